using Difficult.DynamicDifficult;

namespace Patio.Game;

/// <summary>
/// Proposes three shapes that leave a board as hard as the round's curve says, if the player finds the best place for each.
/// </summary>
public sealed partial class DifficultSegment(IDynamicDifficult curve, RoundState round, ShapeTable shapes, Random random) : IBaseModel
{
    /// <summary>Only the first shapes of the table are judged.</summary>
    private const int candidates = 19;

    private int[]? chosen;

    public void SetStepData() { }

    public int GetBlockGroupDataId(int index)
    {
        if (index == -1) chosen = FindThree(curve.GetWeightNum());
        return chosen?[index + 1] ?? 0;
    }

    /// <summary>None when fewer than three shapes fit.</summary>
    private int[]? FindThree(float target)
    {
        Board board = round.Board;
        var values = shapes.All.Take(candidates).Select(shape => (shape.Id, Value: BestValue(board, shape))).Where(static shape => shape.Value is not null).ToArray();
        random.Shuffle(values);

        var (best, found) = (float.MaxValue, default(int[]));
        for (var a = 0; a < values.Length; a++)
        {
            for (var b = a + 1; b < values.Length; b++)
            {
                for (var c = b + 1; c < values.Length; c++)
                {
                    var distance = Math.Abs((values[a].Value!.Value + values[b].Value!.Value + values[c].Value!.Value) / 3 - target);
                    if (distance < best) (best, found) = (distance, [values[a].Id, values[b].Id, values[c].Id]);
                }
            }
        }

        return found;
    }

    /// <summary>
    /// How hard the board is at best after the shape went down, from 0 to 1: where it completes lines, or where it breaks up the
    /// free cells least. None when it fits nowhere.
    /// </summary>
    private static float? BestValue(Board board, Shape shape)
    {
        var places = shape.Fits(board);
        if (places.IsEmpty) return null;
        var calmest = places.Ascending.MinBy(place => FreeRuns(After(place)));
        return Clears.Places(board, shape).Ascending.Append(calmest).Min(place => Tool.NewcanBlockPlaceNumDifficult(After(place)));

        Board After((int X, int Y) place) => Clears.Sweep(board.With(shape.At(place.X, place.Y)));
    }

    /// <summary>In how many stretches the free cells of all lines lie.</summary>
    private static int FreeRuns(Board board)
    {
        var free = board.Empty.Bits;

        // Below the first row lies the last one of the column before.
        var inColumns = new CellSet(free & ~(free << 1)) | board.Empty & board.Bed.Rows[0];
        return inColumns.Count + (free & ~(free << CellSet.Stride)).Count;
    }
}
