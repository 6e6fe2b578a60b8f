/*
 * Sorts the shapes by how many places they have on the current board and takes three such counts
 * whose average comes near the curve's target. A call with index -1 opens a tray and must come
 * first: it empties the list of offered shapes and, after the early trays, works out the classes
 * and the triple that the tray's other calls read. How often each shape was offered is kept in the
 * round's record.
 */
using System.Globalization;
using System.Text.Json.Nodes;
using HotFixTag;
using Patio.Game;

namespace Difficult.DynamicDifficult;

/// <summary>
/// Proposes shapes by how much room they have on the board as it is, so that a round gets as tight as its curve says. The
/// first trays are drawn evenly.
/// </summary>
public sealed class DynamicDifficultConfig(IDynamicDifficult curve, RoundState round, ShapeTable shapes, Random random) : IBaseModel
{
    /// <summary>
    /// The curve takes over at 15 placed pieces, which is the sixth tray: 15 / 3 + 1 = 6.
    /// </summary>
    private const int piecesBeforeCurve = 14;
    private const int mostDraws = 35;

    private readonly List<int> offered = [];
    private Dictionary<int, List<int>> classes = [];
    private (int First, int Second, int Third)? chosen;

    private RecordData.HighFrequencyData High => round.High;

    /// <param name="data">A curve over trays or over the score; without either the one that the settings name holds.</param>
    public static IDynamicDifficult ReadCurve(JsonNode? data, RecordData.HighFrequencyData record)
    {
        if (LitJsonTool.GetJsonDataValue(data, "step", out var steps))
            return new StepDynamicDifficult([.. Entries(steps).Select(DynamicDifficultStepData.Read)], record);
        if (!LitJsonTool.GetJsonDataValue(data, "score", out var scores))
            return StepDynamicDifficult.ReadTable(EventDataManger.Instance.getBlockDifficultLevel(), record);
        var standIn = LitJsonTool.GetIntValue(scores, "default_best_score", 6000);
        return new ScoreDynamicDifficult([.. Entries(scores).Select(DynamicDifficultScoreData.Read)], standIn, record);

        static JsonArray Entries(JsonNode? curve) => curve!["datas"] as JsonArray ?? [];
    }

    public void SetStepData() { }

    public int GetBlockGroupDataId(int index)
    {
        if (index == -1) offered.Clear();
        if (High.placedBlock.Count <= piecesBeforeCurve) return DrawEarly();
        if (index == -1) PrepareTray();
        // No triple was even or uneven enough, so the draw ignores the board. The last shape of
        // the table can't come here.
        if (chosen is not var (first, second, third)) return Draw(shapes.All.Count - 1, IsThirdOfAKind);

        // With [7, 3] as the class for all three pieces and both shapes new, this gives 7, then 3,
        // then 3 again, as the last one repeats when nothing is new.
        var id = FromClass(classes[index switch { -1 => first, 0 => second, _ => third }]);
        offered.Add(id);
        High.blockGroupCanplaceArray[id] = High.blockGroupCanplaceArray.GetValueOrDefault(id) + 1;
        return id;
    }

    /// <summary>Neither tiny shapes nor three of a family.</summary>
    private int DrawEarly()
    {
        var id = Draw(shapes.All.Count, id => Of(id).Count < 3 || (offered.Count == 2 && offered.TrueForAll(other => Of(other).Type == Of(id).Type)));
        offered.Add(id);
        return id;
    }

    private int Draw(int count, Predicate<int> isUnwanted)
    {
        var id = shapes.All[random.Next(count)].Id;
        // The limit keeps the loop finite: after 35 draws the last shape stands, even an unwanted
        // one.
        for (var draw = 1; draw < mostDraws && isUnwanted(id); draw++) id = shapes.All[random.Next(count)].Id;
        return id;
    }

    private bool IsThirdOfAKind(int id) => offered is [var first, var second] && first == second && second == id;

    private void PrepareTray()
    {
        var target = curve.GetWeightNum();
        // Must run before the ignored list is read, because it sets the step which that list
        // belongs to.
        List<int> ignored = [.. curve.GetIgnoredList()];
        if (round.HoldIsBlocked && TrayEntry.Parse(round.Hold[0]) is { } held) ignored.Add(held.Id);

        Board board = round.Board;
        var pool = shapes.All.Where(shape => !ignored.Contains(shape.Id)).ToArray();
        // The order within a class decides which shape is offered, so without shuffling equal
        // boards would favour the same ones.
        random.Shuffle(pool);
        classes = pool.GroupBy(shape => shape.Fits(board).Count, shape => shape.Id).ToDictionary(group => group.Key, group => group.ToList());
        (chosen, var share) = RoomyTriple.Find(classes, board.Bed.Cells.Count, target);
        // Shares are joined by colons, as in "0.62:0.55", with none before the first.
        if (High.dynamicDifficultStepEsValue is not null) High.dynamicDifficultStepEsValue += ":";
        High.dynamicDifficultStepEsValue += share.ToString("0.00", CultureInfo.InvariantCulture);
    }

    /// <summary>What the round hasn't had yet comes first.</summary>
    private int FromClass(List<int> ids) => ids.Find(id => High.blockGroupCanplaceArray.GetValueOrDefault(id) == 0) is > 0 and var fresh ? fresh : ids[^1];

    private Shape Of(int id) => shapes.At(id - 1);
}
