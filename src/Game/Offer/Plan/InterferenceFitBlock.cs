using System.Text.Json.Nodes;
using Patio.Game;
using Tools;

namespace HotFixTag.BaseDifficult;

/// <summary>Offers shapes that fit snugly somewhere, those that close a gap on all sides first.</summary>
public sealed class InterferenceFitBlock(JsonNode? data) : InterferenceBaseData(data)
{
    private readonly int BlockNum = LitJsonTool.GetIntValue(data, "block_num");
    private readonly int[] GroupIds = ArrayTools.SplitStringToIntArray(LitJsonTool.GetStringValue(data, "fit_set"), ',');
    private readonly int[] CloseGroupIds = ArrayTools.SplitStringToIntArray(LitJsonTool.GetStringValue(data, "fit_set_close"), ',');
    private BaseDifficultModes.CloseData[] found = [];

    internal override InterferenceCounts Counts { get; } = new(
        static record => ref record.fitblock, static record => ref record.fitblock_times,
        static record => ref record.journeyFitblock, static record => ref record.journeyFitblock_times,
        static record => ref record.FitList);

    public override bool InitStepData(BaseDifficultModes facts)
    {
        var close = facts.fitBlockArray.Reverse().ToLookup(fit => fit.closeCount == 0 && CloseGroupIds.Contains(fit.groupId));
        found = [.. close[true].Concat(close[false].Where(fit => GroupIds.Contains(fit.groupId))).Take(BlockNum)];
        return found.Length > 0;
    }

    /// <summary>The tray's first shape was offered for this place. No other counts, so that a tray helps once at most.</summary>
    public bool IsMeant(int id, int x, int y) => found is [var first, ..] && (first.groupId, first.x, first.y) == (id, x, y);

    public override int? GetGroupId(int index) => index + 1 < found.Length ? found[index + 1].groupId : null;
}
