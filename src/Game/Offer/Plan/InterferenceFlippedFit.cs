/*
 * Takes the shapes that fit snugly, keeps those that can turn, and queues another member of each
 * one's family in its place. InitStepData refills the queue for a tray and GetGroupId empties it,
 * so pieces come in the order of the calls and not by index.
 */
using System.Text.Json.Nodes;
using Patio.Game;
using Tools;

namespace HotFixTag.BaseDifficult;

/// <summary>Offers shapes that would fit snugly, but turned: the player must find the turn.</summary>
public sealed class InterferenceFlippedFit(JsonNode? data) : InterferenceBaseData(data)
{
    private readonly int BlockNum = LitJsonTool.GetIntValue(data, "block_num");
    private readonly int[] GroupIds = ArrayTools.SplitStringToIntArray(LitJsonTool.GetStringValue(data, "fit_set"), ',');
    private readonly Queue<int> found = [];

    private readonly bool rotateSwitch = LitJsonTool.GetBoolValue(data, "rotate_switch");

    /// <summary>The player shall be shown that the latest piece wants to be turned.</summary>
    public bool ShowsTurn { get; private set; }

    internal override InterferenceCounts Counts { get; } = new(
        static record => ref record.flipped_fit_num, static record => ref record.flipped_fitblock_time,
        static record => ref record.journeyFlipped_fit_num, static record => ref record.journeyFlipped_fitblock_time,
        static record => ref record.FlippedFitList);

    public override bool InitStepData(BaseDifficultModes facts)
    {
        found.Clear();
        // The queue is cleared before this exit, so a refused tray can't hand out ids left from
        // the last one.
        if (facts.Round.High.rotateBlockGroupCount == 0) return false;
        // Group ids count from 1 and the table from 0: id 5 is At(4).
        var fits = facts.fitBlockArray.Where(fit => GroupIds.Contains(fit.groupId)).Select(fit => facts.Shapes.At(fit.groupId - 1));
        // CanTurn has to filter first, because the loop takes element 0 of the other family
        // members and would fail on a shape that has none.
        foreach (var shape in facts.Shuffled(fits.Where(facts.Shapes.CanTurn)).Take(BlockNum))
            found.Enqueue(facts.Shuffled(facts.Shapes.Family(shape).Where(turned => turned != shape))[0].Id);
        return found.Count > 0;
    }

    public override int? GetGroupId(int index)
    {
        // Each call uses up an id, so asking twice for one index gives two different answers. Once
        // the queue is empty the result is null and ShowsTurn falls back to false.
        var isFound = found.TryDequeue(out var id);
        ShowsTurn = isFound && rotateSwitch;
        return isFound ? id : null;
    }
}
