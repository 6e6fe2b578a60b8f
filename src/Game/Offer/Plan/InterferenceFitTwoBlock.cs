/*
 * Filters the allowed shapes by the configured ids, shuffles them and has EdgeSearch.Several pick
 * up to block_num of them for the current board. InitStepData must run before the pieces are read,
 * since GetGroupId only looks up what it stored; until then each index gives null.
 */
using System.Text.Json.Nodes;
using Patio.Game;
using Tools;

namespace HotFixTag.BaseDifficult;

/// <summary>Offers shapes that go well together: each clears two lines or smooths the board.</summary>
public sealed class InterferenceFitTwoBlock(JsonNode? data) : InterferenceBaseData(data)
{
    private const string usual = "2,3,4,5,6,7,8,9,10,11,12,13,14,15,16,17,18,19,24,25,26,27,28,29,30,31,36,37,38,39,40,41,42,43,44";

    private readonly int block_num = LitJsonTool.GetIntValue(data, "block_num", 3);
    private readonly int[] blockList = ArrayTools.SplitStringToIntArray(LitJsonTool.GetStringValue(data, "fit2_set", usual), ',');
    private IReadOnlyList<FitTwoBlockData> found = [];

    internal override InterferenceCounts Counts { get; } = new(
        static record => ref record.fitTwoBlock, static record => ref record.fitTwo_times,
        static record => ref record.journeyFitTwoBlock, static record => ref record.journeyFitTwoBlockTime,
        static record => ref record.Fit2List);

    /// <summary>The record keeps the places, so that reports can tell whether the player found them.</summary>
    public override bool InitStepData(BaseDifficultModes facts)
    {
        // An empty blockList filters nothing, so the whole of Allowed goes into the shuffle.
        var shapes = facts.Shuffled(facts.Allowed.Where(shape => blockList.Length == 0 || blockList.Contains(shape.Id)));
        found = EdgeSearch.Several(facts.Board, shapes, 2, block_num);
        // Written even when nothing was found, so that the places of an earlier tray don't linger
        // in the record.
        facts.Round.High.Fit2GroupDatas = [.. found];
        facts.Round.High.Fit2PutTag = 0;
        return found.Count > 0;
    }

    /// <summary>
    /// Indexes start at −1: with two shapes found, −1 and 0 give their ids and 1 gives null.
    /// </summary>
    public override int? GetGroupId(int index) => index + 1 < found.Count ? found[index + 1].BlockID : null;
}
