using System.Text.Json.Nodes;
using Patio.Game;

namespace GameStrategyModule;

/// <summary>How likely each shape is, by the number of the tray.</summary>
public sealed partial class BlockWeightConfig
{
    private readonly List<(Condition? Condition, IReadOnlyList<(int BlockId, float Weight)> Weights)> entries = [];

    public BlockWeightConfig(JsonNode? config, ConditionsHelper conditions)
    {
        foreach (var entry in config!["block_weight"]!.AsArray())
        {
            Condition? condition = null;
            foreach (var (key, bounds) in entry!.AsObject().Where(static member => member.Key != "weight_cfg")) condition = conditions.CreateCondition(key, bounds);
            entries.Add((condition, [.. entry["weight_cfg"]!.AsArray().Select(static pair => ((int)pair![0]!.GetValue<float>(), pair[1]!.GetValue<float>())).Where(IsShape)]));
        }
    }

    /// <summary>None when nothing is said about this tray: then every shape may come.</summary>
    public IReadOnlyList<(int BlockId, float Weight)>? GetBlocksWeight(ConditionData data)
    {
        var found = entries.Find(entry => entry.Condition?.IsMatch(data) == true).Weights;
        if (found is null) StrategyLog.Warning("块权重模块：未找到相关规则");
        else StrategyLog.Info($"块权重模块：选择块池：{string.Join(", ", found.Select(static entry => entry.BlockId))}");
        return found;
    }

    /// <summary>A shape that doesn't exist would be dealt like any other.</summary>
    private static bool IsShape((int BlockId, float Weight) entry)
    {
        if (entry.BlockId >= 1 && entry.BlockId <= ShapeTable.Current.Count) return true;
        StrategyLog.Error($"块权重模块：{entry.BlockId}");
        return false;
    }
}
