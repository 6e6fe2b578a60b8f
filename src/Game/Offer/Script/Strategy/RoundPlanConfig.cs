using System.Text.Json;
using System.Text.Json.Nodes;
using HotFixTag;

namespace GameStrategyModule;

/// <summary>Scripts: each divides a round into stretches and names the module that serves each of them.</summary>
public sealed class RoundPlanConfig
{
    private readonly Dictionary<string, IReadOnlyList<PickerCondition>> planes = [];

    public RoundPlanConfig(JsonNode? scripts, ConditionsHelper conditions)
    {
        foreach (var script in scripts!.AsArray())
        {
            // Of two scripts with one name the first counts. One without a name spoils the text.
            planes.TryAdd(script!["script_name"]!.ToString(), [.. script["script_cfg"]!.AsArray().SelectMany(entry => Read(entry!.AsObject(), conditions))]);
        }
    }

    /// <summary>None when there is no such script, or nothing in it for now.</summary>
    public string GetWeaponPickerName(RoundPlanSetting setting, ConditionData data)
    {
        if (setting.SelectPlanName == "")
        {
            StrategyLog.Error("没有设置局内剧本名称");
            return "";
        }

        if (!planes.TryGetValue(setting.SelectPlanName, out var pickers))
        {
            StrategyLog.Error($"开始寻找武器库，未找到策略为：{setting.SelectPlanName}");
            return "";
        }

        StrategyLog.Info($"选择的剧本为：{setting.SelectPlanName}");
        if (pickers.FirstOrDefault(picker => picker.Condition is null
                ? setting.SpecialPlaneCondition?.IsMatch(data, setting.Multiple) == true
                : picker.Condition.IsMatch(data, setting.Target)) is { } found)
        {
            if (found.Condition is null) StrategyLog.Info("当前满足MOT条件，使用MOT剧本");
            StrategyLog.Info((found.Condition is null ? "选择的武器库为：" : "选择的片段为：") + found.PickerName);
            return found.PickerName;
        }

        StrategyLog.Error("未找到可用的武器库");
        return "";
    }

    private static IEnumerable<PickerCondition> Read(JsonObject entry, ConditionsHelper conditions)
    {
        foreach (var (key, value) in entry.Where(static member => member.Key != "module"))
        {
            var modules = entry["module"]!.AsArray().Where(static name => name?.GetValueKind() == JsonValueKind.String).Select(LitJsonTool.Text).ToArray();
            if (key != conditions.StretchKey)
            {
                // It stands for the special condition, whatever it is called.
                yield return new(null, modules[0]);
                continue;
            }

            float[] thresholds = value is JsonArray list && list.All(static threshold => threshold?.GetValueKind() == JsonValueKind.Number)
                ? [.. list.Select(static threshold => threshold!.GetValue<float>())]
                : [];
            if (thresholds.Length == 0 || thresholds.Length >= modules.Length)
            {
                StrategyLog.Error("局内策略：TsRange配置错误");
                continue;
            }

            float[] ends = [0, .. thresholds, -1];
            for (var i = 0; i <= thresholds.Length; i++) yield return new(conditions.CreateCondition(key, new JsonArray(ends[i], ends[i + 1])), modules[i]);
        }
    }

    /// <param name="Condition">None for the modules of the special condition.</param>
    private sealed record PickerCondition(Condition? Condition, string PickerName);
}
