using HotFixTag.BaseDifficult;

namespace Patio.Game;

/// <summary>Finds moves that leave a board smoother than it was. Lines that they complete stay on it.</summary>
public static class EdgeSearch
{
    /// <summary>The move that lowers the edge the most, the first of equals; none when no move lowers it.</summary>
    public static FitTwoBlockData? Smoothest(Board board, IEnumerable<Shape> shapes) => Find(board, shapes, null);

    /// <summary>
    /// The smoothest of the moves that complete so many lines, however rough it is; without one the move that lowers the
    /// edge the most.
    /// </summary>
    public static FitTwoBlockData? Clearing(Board board, IEnumerable<Shape> shapes, int lines) => Find(board, shapes, lines);

    /// <summary>So many moves one after the other, each the best on what the others left. Fewer when there are no more.</summary>
    /// <param name="lines">See <see cref="Clearing"/>; none for the smoothest moves.</param>
    public static IReadOnlyList<FitTwoBlockData> Several(Board board, IReadOnlyList<Shape> shapes, int? lines, int count)
    {
        List<FitTwoBlockData> moves = [];
        while (moves.Count < count && Find(board, shapes, lines) is { } move)
        {
            moves.Add(move);
            board = board.With(shapes.First(shape => shape.Id == move.BlockID).At(move.Position.Value1, move.Position.Value2));
        }

        return moves;
    }

    private static FitTwoBlockData? Find(Board board, IEnumerable<Shape> shapes, int? lines)
    {
        FitTwoBlockData? smoothest = null, clearing = null;
        var lowest = Edges.Inner(board);
        foreach (var shape in shapes)
        {
            var completing = lines is null ? default : Clears.Places(board, shape);
            foreach (var (x, y) in Fits.Places(board, shape))
            {
                var cells = shape.At(x, y);
                var edge = Edges.Inner(board.With(cells));
                if (edge < lowest) (smoothest, lowest) = (Move(false), edge);
                if ((clearing is null || edge < clearing.Edge) && completing[x, y] && Clears.Count(board, cells) >= lines) clearing = Move(true);

                FitTwoBlockData Move(bool clears) => new() { BlockID = shape.Id, Position = new(x, y), Edge = edge, ClearData = clears };
            }
        }

        return clearing ?? smoothest;
    }
}
