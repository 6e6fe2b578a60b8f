using System.Text.Json.Nodes;
using HotFixTag;

namespace GameStrategyModule;

/// <summary>How a level gets easier from try to try: the tenths that are added to its target, in turn.</summary>
public sealed class JourneySingleLvRules
{
    private readonly List<int> general;
    private readonly List<(int Levels, List<int> Ids, List<int>? Cycle)> own;

    /// <summary>The general cycle counts only where some levels have one of their own.</summary>
    public JourneySingleLvRules(JsonNode? rules)
    {
        general = LitJsonTool.GetIntArrayValue(rules, "single_lv_fuuu_target_cycle");
        own =
        [
            .. (rules!["special_lv_fuuu_target_adj"] as JsonArray ?? []).Chunk(2).Where(static pair => pair.Length == 2).Select(static pair =>
                (LitJsonTool.GetIntValue(pair[0], "journey_lv_count"), LitJsonTool.GetIntArrayValue(pair[0], "lv_id"),
                    pair[1] is JsonArray { Count: 2 } action ? LitJsonTool.GetIntArrayValue(action[1], "fuuu_target_cycle") : null)),
        ];
    }

    /// <param name="levels">Of the maps that the level's rule is made for.</param>
    public IReadOnlyList<int> CycleOf(int level, int levels)
    {
        if (own.Count == 0) return [];
        var index = own.FindIndex(rule => rule.Levels == levels && rule.Ids.Contains(level));
        return index < 0 ? general : own[index].Cycle ?? [];
    }
}
