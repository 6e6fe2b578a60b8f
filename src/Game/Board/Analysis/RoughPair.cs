namespace Patio.Game;

/// <summary>
/// Finds the shapes that can leave a board roughest, for trays that shall be hard. Every place of the first shape and every
/// place of the second after it counts: millions on an empty board. Nearly all are ruled out without a look, since a shape
/// that clears nothing can't add more to the edge after a move than it could before.
/// </summary>
public static class RoughPair
{
    /// <param name="secondAlone">The second shape is judged without the first, which only has to leave it room.</param>
    /// <param name="isLate">Asked after every pair. When time is up the best pair so far is the answer.</param>
    /// <returns>The first of equals in the order of the shapes; none when no two of them fit one after the other.</returns>
    public static (Shape First, Shape Second, int Edge)? Find(Board board, IReadOnlyList<Shape> shapes, bool secondAlone, Func<bool> isLate)
    {
        (Shape, Shape, int Edge)? best = null;
        int[] most = [.. shapes.Select(shape => MostAdded(board, shape))];
        foreach (var first in shapes)
        {
            var moves = MovesOf(board, first);
            for (var i = 0; i < shapes.Count; i++)
            {
                var second = shapes[i];
                if (second == first) continue;
                var known = best?.Edge ?? -1;
                var edge = known;
                if (secondAlone) edge = Alone(board, second, moves, edge);
                else foreach (ref readonly var move in moves.AsSpan()) edge = move.Roughest(second, most[i], edge);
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
    public static int Roughest(Board board, Shape shape) => new Move(board, false).Roughest(shape, shape.Outline, -1);

    /// <summary>Wherever a shape fits after one of these moves, though they aren't made. It may share cells with the board.</summary>
    private static int Alone(Board board, Shape shape, Move[] moves, int known)
    {
        var places = moves.Aggregate(default(CellSet), (places, move) => places | shape.Fits(move.Board));
        var calm = shape.Fits(board) - Clears.Places(board, shape);
        if (Edges.Outer(board) + shape.Outline <= known) places -= calm;
        foreach (var (x, y) in places.Ascending)
        {
            var after = board.With(shape.At(x, y));
            known = Math.Max(known, Edges.Outer(calm[x, y] ? after : Clears.Sweep(after)));
        }

        return known;
    }

    private static Move[] MovesOf(Board board, Shape shape)
    {
        var clearing = Clears.Places(board, shape);
        return
        [
            .. shape.Fits(board).Ascending.Select(place =>
            {
                var (after, clears) = (board.With(shape.At(place.X, place.Y)), clearing[place.X, place.Y]);
                return new Move(clears ? Clears.Sweep(after) : after, clears);
            }),
        ];
    }

    /// <summary>What a shape can add to the outer edge if no line goes.</summary>
    private static int MostAdded(Board board, Shape shape)
    {
        var most = int.MinValue;
        foreach (var (x, y) in shape.Fits(board).Ascending) most = Math.Max(most, Edges.Outer(board.With(shape.At(x, y))));
        return most == int.MinValue ? 0 : most - Edges.Outer(board);
    }

    /// <summary>A board after a move.</summary>
    /// <param name="hasCleared">There is more room than before.</param>
    private readonly struct Move(Board board, bool hasCleared)
    {
        private readonly int edge = Edges.Outer(board);
        private readonly int columnLacks = FewestEmpty(board, board.Bed.Columns);
        private readonly int rowLacks = FewestEmpty(board, board.Bed.Rows);
        private readonly int boxLacks = FewestEmpty(board, board.Bed.Boxes);

        public Board Board => board;

        /// <summary>The longest outer edge that a shape can leave, if it is longer than what is known.</summary>
        /// <param name="most">What the shape could add before the move, without a clear.</param>
        public int Roughest(Shape shape, int most, int known)
        {
            CellSet clearing = default;
            if (columnLacks <= shape.Height || rowLacks <= shape.Width || boxLacks <= shape.Offsets.Count)
            {
                clearing = Clears.Places(board, shape);
                foreach (var (x, y) in clearing.Ascending) known = Math.Max(known, Edges.Outer(Clears.Sweep(board.With(shape.At(x, y)))));
            }

            var limit = edge + (hasCleared ? shape.Outline : most);
            if (limit <= known) return known;
            foreach (var (x, y) in (shape.Fits(board) - clearing).Ascending)
            {
                known = Math.Max(known, Edges.Outer(board.With(shape.At(x, y))));
                if (limit <= known) break;
            }

            return known;
        }

        private static int FewestEmpty(Board board, CellSet[] lines)
        {
            var (fewest, empty) = (int.MaxValue, board.Empty);
            foreach (var line in lines) fewest = Math.Min(fewest, (line & empty).Count);
            return fewest;
        }
    }
}
