/*
 * Has FindFreeing look for a first piece and a grey one that belong together, then draws a third
 * as third_block says. InitStepData changes the shared facts.Greys on the way, so whatever reads
 * that list later sees it shortened. GetGroupId may be asked only after InitStepData returned
 * true.
 */
using System.Text.Json.Nodes;
using Patio.Game;

namespace HotFixTag.BaseDifficult;

/// <summary>Offers a piece that clears a line, and one that fits only once this has happened.</summary>
public sealed class InterferenceNonFatalGreyBlock(JsonNode? data) : InterferenceBaseData(data)
{
    private readonly string third = LitJsonTool.GetStringValue(data, "third_block");
    private int[] found = [];

    /// <summary>The third piece fits nowhere, either.</summary>
    public bool Grey2Tag { get; private set; }

    internal override InterferenceCounts Counts { get; } = new(static record => ref record.nonfatal_grey_block, static record => ref record.nonfatal_grey_times);

    /// <summary>
    /// Results are reset before the first exit, so a declined tray leaves neither old ids nor an
    /// old Grey2Tag.
    /// </summary>
    public override bool InitStepData(BaseDifficultModes facts)
    {
        (found, Grey2Tag) = ([], false);
        if (facts.UnavailableTag) return false;

        // It takes too much luck to make room for it.
        facts.Greys.Remove(ShapeTable.LargeSquare);
        var shapes = facts.NamedShapes;
        // The large square is already gone here, so a list that held nothing else counts as empty.
        if (facts.Greys.Count == 0 || facts.FindFreeing(shapes) is not var (first, grey)) return false;

        // Taken out before the third draw, so that "grey" picks among the remaining greys.
        facts.Greys.Remove(grey.Id);
        var last = DrawThird(facts, shapes);
        found = [first.Id, grey.Id, last.Id];
        Grey2Tag = !Fits.Anywhere(facts.Board, last);
        var record = facts.Round.High;
        // The conditional yields a reference, so the increment lands in one of the record's two
        // counters.
        if (record.isInNormalGame) (Grey2Tag ? ref record.grey_can_put_grey2_num : ref record.grey_can_put_grey1_num)++;
        return true;
    }

    public override int? GetGroupId(int index) => found[index + 1];

    private Shape DrawThird(BaseDifficultModes facts, List<Shape> shapes)
    {
        // Ids count from 1, hence the −1. With "grey" but no greys left, the draw falls through to
        // all named shapes.
        if (third == "grey" && facts.Greys.Count > 0) return facts.Shapes.At(facts.Greys[facts.Random.Next(facts.Greys.Count)] - 1);
        var white = third == "white" ? shapes.FindAll(shape => !facts.Greys.Contains(shape.Id)) : shapes;
        return white[facts.Random.Next(white.Count)];
    }
}
