using System.Text.Json.Nodes;
using HotFixTag;

namespace GameStrategyModule;

/// <summary>Rules that take a round over when something is true of the player's last ones.</summary>
public sealed record SpecialSchedulerRule(BaseSpecialStrategy Conditions, IReadOnlyList<SchedulerRule> Rules)
{
    /// <inheritdoc cref="SchedulerRule.ReadAll(JsonNode)"/>
    public static IReadOnlyList<SpecialSchedulerRule> ReadAll(JsonNode? rules) => [.. (rules?.AsArray().Chunk(2) ?? []).Select(Read).OfType<SpecialSchedulerRule>()];

    private static SpecialSchedulerRule? Read(JsonNode?[] pair)
    {
        // The first item of the list says what it does, and there is only one such thing.
        if (pair is [var condition, JsonArray list] && BaseSpecialStrategy.CreateSpecialStrategy(condition) is { } strategy && SchedulerRule.ReadAll(list.Skip(1)) is { Count: > 0 } rules)
            return new(strategy, rules);
        StrategyLog.Error($"局间策略：没有对应的特殊策略{pair[0].Text()}");
        return null;
    }
}
