namespace Patio.Game;

/// <summary>
/// Finds the shapes that can leave a board roughest, for trays that shall be hard. Every place of the first shape and every
/// place of the second after it is looked at: millions on an empty board.
/// </summary>
public static class RoughPair
{
    /// <param name="secondAlone">The second shape is judged without the first, which only has to leave it room.</param>
    /// <param name="isLate">Asked after every pair. When time is up the best pair so far is the answer.</param>
    /// <returns>The first of equals in the order of the shapes; none when no two of them fit one after the other.</returns>
    public static (Shape First, Shape Second, int Edge)? Find(Board board, IReadOnlyList<Shape> shapes, bool secondAlone, Func<bool> isLate)
    {
        (Shape, Shape, int Edge)? best = null;
        foreach (var first in shapes)
        {
            var moves = first.Fits(board).Ascending.Select(place => Clears.Sweep(board.With(first.At(place.X, place.Y)))).ToArray();
            foreach (var second in shapes)
            {
                if (second == first) continue;
                var known = best?.Edge ?? -1;
                var edge = known;
                if (secondAlone) edge = Roughest(board, second, moves.Aggregate(default(CellSet), (places, move) => places | second.Fits(move)), edge);
                else foreach (var move in moves) edge = Roughest(move, second, second.Fits(move), edge);
                if (edge > known) best = (first, second, edge);
                if (isLate()) return best;
            }
        }

        return best;
    }

    /// <summary>
    /// Such a pair, and the shape that is worst on the board as it lies. If even that one smooths it, or there is no pair,
    /// there is nothing to offer.
    /// </summary>
    public static IReadOnlyList<Shape> FindTray(Board board, IReadOnlyList<Shape> shapes, bool secondAlone, Func<bool> isLate)
    {
        if (Find(board, shapes, secondAlone, isLate) is not var (first, second, _)) return [];
        var (last, edge) = shapes.Select(shape => (shape, Edge: Roughest(board, shape))).MaxBy(candidate => candidate.Edge);
        return edge >= Edges.Outer(board) ? [first, second, last] : [];
    }

    /// <summary>The longest outer edge that a shape can leave, full lines gone; −1 when it fits nowhere.</summary>
    public static int Roughest(Board board, Shape shape) => Roughest(board, shape, shape.Fits(board), -1);

    private static int Roughest(Board board, Shape shape, CellSet places, int known)
    {
        // A shape that clears nothing adds at most its own outline, and does so wherever it touches nothing.
        var calm = shape.Fits(board) - Clears.Places(board, shape);
        if (Edges.Outer(board) + shape.Outline <= known) places -= calm;
        foreach (var (x, y) in places.Ascending)
        {
            var after = board.With(shape.At(x, y));
            known = Math.Max(known, Edges.Outer(calm[x, y] ? after : Clears.Sweep(after)));
        }

        return known;
    }
}
