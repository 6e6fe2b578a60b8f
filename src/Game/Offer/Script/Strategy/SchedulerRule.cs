/*
 * Turns the JSON list of classic rules into records, from which VudeSchedulerHelper picks one for
 * a round and works out its target. A rule without a usable "ts" is logged and dropped, while an
 * unreadable "fuuu_target" only falls back to 0.
 */
using System.Globalization;
using System.Text.Json.Nodes;
using HotFixTag;

namespace GameStrategyModule;

/// <summary>What a classic round may follow.</summary>
/// <param name="FuuTarget">Tenths by which the target is lowered, or raised below 0.</param>
public sealed record SchedulerRule(string ScriptName, SpecialValue Ts, float FuuTarget, Condition? SpecialPurpose)
{
    /// <summary>Those that make sense. The others are told in the log.</summary>
    public static IReadOnlyList<SchedulerRule> ReadAll(JsonNode? rules) => ReadAll(rules!.AsArray().AsEnumerable());

    /// <inheritdoc cref="ReadAll(JsonNode)"/>
    public static IReadOnlyList<SchedulerRule> ReadAll(IEnumerable<JsonNode?> rules) => [.. rules.Select(Read).OfType<SchedulerRule>()];

    private static SchedulerRule? Read(JsonNode? rule)
    {
        var members = rule!.AsObject();
        if (SpecialValue.CreateSpecialValue(members["ts"]) is not { } ts)
        {
            StrategyLog.Error($"局间策略：当前Ts:{members["ts"].Text()}不是字符串也不是数字");
            return null;
        }

        Condition? purpose = null;
        // Any other member is read as a condition. Only the last one counts, and an unknown name
        // leaves none.
        foreach (var (key, bounds) in members.Where(static member => member.Key is not ("script_name" or "ts" or "fuuu_target")))
            purpose = ConditionsHelper.Classic.CreateCondition(key, bounds);
        return new(members["script_name"].Text(), ts, ReadTarget(members["fuuu_target"]), purpose);
    }

    /// <summary>
    /// The scheduler multiplies the score by 1 − tenths / 10: 2 makes 800 of 1000, −1 makes 1100,
    /// and 0 changes nothing.
    /// </summary>
    private static float ReadTarget(JsonNode? target)
    {
        if (target is null) return 0;
        // Parsing also accepts NaN and infinity, which JSON numbers can't hold when the target is
        // saved.
        if (float.TryParse(target.Text(), CultureInfo.InvariantCulture, out var tenths) && float.IsFinite(tenths)) return tenths;
        StrategyLog.Error($"局间策略：无法将'{target.Text()}'转为FuuTarget");
        return 0;
    }
}
