using System.Text.Json.Nodes;
using HotFixTag;

namespace GameStrategyModule;

/// <summary>What the levels of a map follow, each by its place there.</summary>
/// <param name="journey_lv_number">The levels of the maps that it is made for.</param>
/// <param name="fuuu_target">By how many tenths the goal of each level is lowered, or raised below 0, when scripts measure it.</param>
public sealed record JourneySchedulerRule(
    int journey_lv_number, IReadOnlyList<int> fuuu_target, string default_script, IReadOnlyList<(List<int> Levels, string Script)> lv_script_owr)
{
    public static IReadOnlyList<JourneySchedulerRule> ReadAll(JsonNode? rules) => [.. rules!.AsArray().Select(static rule => new JourneySchedulerRule(
        LitJsonTool.GetIntValue(rule, "journey_lv_number"), LitJsonTool.GetIntArrayValue(rule, "fuuu_target"), LitJsonTool.GetStringValue(rule, "default_script"),
        [.. (rule!["lv_script_owr"] as JsonArray ?? []).Select(static other => (LitJsonTool.GetIntArrayValue(other, "lv_id"), LitJsonTool.GetStringValue(other, "script_name")))]))];

    /// <summary>The last one also counts for levels behind it.</summary>
    public int TargetOf(int level) => fuuu_target.Count > 0 ? fuuu_target[Math.Min(level, fuuu_target.Count - 1)] : 0;

    public string ScriptOf(int level) => lv_script_owr.FirstOrDefault(other => other.Levels.Contains(level)).Script ?? default_script;
}
