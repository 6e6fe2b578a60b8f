using System.Text.Json.Nodes;

namespace GameStrategyModule;

/// <summary>Makes the conditions that classic rounds, or levels, know by name.</summary>
public sealed class ConditionsHelper
{
    private const float MAXComplexity = 1000;

    private readonly Dictionary<string, (Func<ConditionData, float> Fact, bool IsShare)> kinds = new()
    {
        ["ts_range"] = (static data => data.CurScore, true),
        ["step_num_range"] = (static data => data.CurStep, false),
        ["board_complexity"] = (static data => data.CurComplexity / MAXComplexity, false),
    };

    private ConditionsHelper(string stretchKey) => StretchKey = stretchKey;

    public static ConditionsHelper Classic { get; } = new("ts_range");

    public static ConditionsHelper Journey { get; } = new("target_range") { kinds = { ["target_range"] = (static data => data.CurRange, false) } };

    /// <summary>The condition by which a script divides a round.</summary>
    public string StretchKey { get; }

    /// <summary>None for a name that doesn't exist. What depends on it never comes.</summary>
    public Condition? CreateCondition(string name, JsonNode? bounds)
    {
        if (kinds.TryGetValue(name, out var kind)) return Condition.Create(kind.Fact, bounds, kind.IsShare);
        StrategyLog.Error($"当前没有对应的条件{name}");
        return null;
    }

    /// <summary>All of them must hold. Without any, it always does.</summary>
    public Predicate<ConditionData> CreateMultiCondition(JsonObject conditions)
    {
        var all = conditions.Select(condition => CreateCondition(condition.Key, condition.Value)).ToArray();
        return data => all.All(condition => condition?.IsMatch(data) == true);
    }
}
