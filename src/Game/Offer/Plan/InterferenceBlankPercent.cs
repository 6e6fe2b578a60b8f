/*
 * Gives trays to entries whose window holds the board's number of empty cells. ReadAll picks the
 * form by type and hands each entry that shared window; GetStepSwitch asks for it and for the
 * entry's own window in the base class. InitStepData then prepares the tray and stores the random
 * source that GetGroupId draws from, so it must run first.
 */
using System.Text.Json.Nodes;
using Patio.Game;

namespace HotFixTag.BaseDifficult;

/// <summary>Steps in while a share of the board is empty. Either form holds entries with windows of their own.</summary>
public abstract class InterferenceBlankPercent(JsonNode? data, (int From, int To) percent) : InterferenceBaseData(data)
{
    /// <summary>The entries of all the plan's shares, in the order in which they are tried.</summary>
    public static IEnumerable<InterferenceBlankPercent> ReadAll(JsonNode? data, RoundProgress now)
    {
        if (LitJsonTool.GetIntArrayValue(data, "percent") is not [var from, var to, ..]) return [];
        var entries = data!["array"] as JsonArray ?? [];
        // An unknown type gives no entries. Select is lazy and builds new entries on each pass, so
        // the caller must store the result once: InitStepData keeps its findings in the entry
        // itself.
        return LitJsonTool.GetStringValue(data, "type") switch
        {
            "multi_clear" => entries.Select(entry => new InterferenceBlankPercentClearData(entry, (from, to))),
            "switch_set" => entries.Select(entry => new InterferenceBlankPercentSwitchData(entry, (from, to), now.IsJourney)),
            _ => [],
        };
    }

    public override bool GetStepSwitch(RoundProgress now, Board board)
    {
        var empty = board.Empty.Count;
        return percent.From <= empty && empty <= percent.To && base.GetStepSwitch(now, board);
    }
}

/// <summary>Offers some of the shapes that can complete a line now.</summary>
public sealed class InterferenceBlankPercentClearData(JsonNode? data, (int, int) percent) : InterferenceBlankPercent(data, percent)
{
    private readonly int multi_clear = LitJsonTool.GetIntValue(data, "multi_clear");
    private int[] clearing = [];
    private Random random = null!;

    /// <summary>
    /// FirstId 1 writes shape 5 as "5," in the list; the switch form, counting from 0, writes "4,".
    /// </summary>
    internal override InterferenceCounts Counts { get; } = new(
        static record => ref record.chance_multi_clear, static record => ref record.multi_clear_times,
        static record => ref record.journeyChance_multi_clear, static record => ref record.journeyMulti_clear_times,
        static record => ref record.MultiClearList, FirstId: 1);

    public override bool InitStepData(BaseDifficultModes facts)
    {
        (clearing, random) = ([.. ClearingShapes.Find(facts.Board, facts.Allowed).Select(shape => shape.Id)], facts.Random);
        return clearing.Length >= multi_clear;
    }

    /// <summary>
    /// With multi_clear 2, calls −1 and 0 draw a shape and call 1 leaves the proposal. The draws
    /// are independent, so a shape can come twice.
    /// </summary>
    public override int? GetGroupId(int index) => index + 1 < multi_clear ? clearing[random.Next(clearing.Length)] : null;
}

/// <summary>Offers the whole tray by other weights.</summary>
public sealed class InterferenceBlankPercentSwitchData(JsonNode? data, (int, int) percent, bool isJourney) : InterferenceBlankPercent(data, percent)
{
    private readonly (int Id, int Weight)[] AllGroupIdWeight = WeightsOf(LitJsonTool.GetStringValue(data, "switch_set"), isJourney);
    private Random random = null!;

    internal override InterferenceCounts Counts { get; } = new(
        static record => ref record.chance_switch_set, static record => ref record.switch_set_times,
        static record => ref record.journeyChance_switch_set, static record => ref record.journeySwitch_set_times,
        static record => ref record.SwitchSetList);

    public override bool InitStepData(BaseDifficultModes facts)
    {
        random = facts.Random;
        // Neither the board nor the allowed shapes are asked, so GetGroupId can offer any shape
        // that has a weight.
        return AllGroupIdWeight.Length > 0;
    }

    /// <summary>A draw of 0 goes to the first entry, which so gets a little more than its weight.</summary>
    public override int? GetGroupId(int index)
    {
        // With weights 3 and 2 the draw is 0 to 4: 0 to 3 choose the first entry, 4 the second. It
        // stays below the sum, so First finds an entry.
        var value = random.NextInt64(AllGroupIdWeight.Sum(entry => (long)entry.Weight));
        return AllGroupIdWeight.First(entry => (value -= entry.Weight) <= 0).Id;
    }

    private static (int, int)[] WeightsOf(string name, bool isJourney)
    {
        var text = isJourney ? GameConfig.Journey_Block_Weight : GameConfig.LT_Block_Weight;
        var builtIn = isJourney ? GameConfig.BuiltInJourneyBlockWeight : GameConfig.BuiltInBlockWeight;
        var row = RemoteText.Read(nameof(InterferenceBlankPercentSwitchData), text, builtIn, weights => (weights!["weight_blank"]?[name] as JsonArray)?[0]);
        // The cast cuts fractions: 0.5 becomes 0 and is dropped. At the head of the list a weight
        // of 0 would still win on a draw of 0.
        return [.. WeightTables.ReadWeights(row, ShapeTable.Current.Count).Select(entry => (entry.Key, (int)entry.Value)).Where(entry => entry.Item2 > 0)];
    }
}
