/*
 * Reads a flat list in which a condition is followed by its action, and makes one rule of each
 * pair. JourneySchedulerHelper asks IsMatch for each tray, then lets Apply turn the setting into
 * the next one.
 */
using System.Text.Json.Nodes;
using HotFixTag;
using Patio.Game;

namespace GameStrategyModule;

/// <summary>After several wins, losses or second chances in a row a level follows another script, by another target.</summary>
public sealed record JourneySpecialRule(Predicate<RecordData.HighFrequencyData> IsMatch, bool IsAdded, int FUUU_Target, string ScriptName)
{
    /// <summary>Those that make sense. The others are told in the log.</summary>
    public static IReadOnlyList<JourneySpecialRule> ReadAll(JsonNode? rules) => [.. (rules?.AsArray().Chunk(2) ?? []).Select(Read).OfType<JourneySpecialRule>()];

    /// <summary>
    /// The script is replaced either way. From a target of 2, a FUUU_Target of 1 gives 3 when added
    /// and 1 otherwise.
    /// </summary>
    public RoundPlanSetting Apply(RoundPlanSetting setting) => new(ScriptName, IsAdded ? setting.Target + FUUU_Target : FUUU_Target);

    private static JourneySpecialRule? Read(JsonNode?[] pair)
    {
        // An odd item at the end comes as a chunk of one, doesn't fit this pattern and ends in the
        // log.
        if (pair is [JsonObject condition, JsonArray { Count: 3 } action] && CreateSpecialStrategy(condition) is { } isMatch)
            return new(isMatch, action[0].Text() == "adj", LitJsonTool.GetIntValue(action[1], "fuuu_target"), LitJsonTool.GetStringValue(action[2], "script"));
        StrategyLog.Error($"局间策略：没有对应的特殊策略{pair[0].Text()}");
        return null;
    }

    private static Predicate<RecordData.HighFrequencyData>? CreateSpecialStrategy(JsonObject condition)
    {
        // The first key found decides; others in the same object are ignored.
        if (condition.ContainsKey("continuous_win")) return record => record.journeyContinuousWinCount >= Count("continuous_win");
        if (condition.ContainsKey("continuous_lose")) return record => record.journeyLoseCount >= Count("continuous_lose");
        if (condition.ContainsKey("revive")) return record => record.reviveCountRound >= Count("revive");
        return null;

        int Count(string key) => LitJsonTool.GetIntValue(condition, key);
    }
}
