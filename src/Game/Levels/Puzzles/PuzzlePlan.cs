namespace Patio.Game;

/// <summary>
/// Looks for a way to solve a puzzle as a person would: which lines must go, and how do the pieces fill their gaps? Only then
/// it asks in which order. It misses ways in which a piece needs the room that another one's line leaves.
/// </summary>
internal sealed class PuzzlePlan(IReadOnlyList<Shape> shapes, Puzzle puzzle)
{
    /// <summary>Steps after which it gives up. Shipped levels take some hundred, but many small pieces fill a gap in endless ways.</summary>
    private const int patience = 20_000;

    private readonly CellSet empty = puzzle.Board.Empty;
    private int steps;

    /// <summary>The moves in their order, each a piece of the level and its anchor; none if there is no such way.</summary>
    public IReadOnlyList<(int Piece, int X, int Y)>? Find() => ChooseLines(puzzle.Goal, default);

    /// <summary>Each cell of the goal goes with its column or with its row.</summary>
    private IReadOnlyList<(int, int, int)>? ChooseLines(CellSet undecided, CellSet gaps)
    {
        if (steps++ > patience || gaps.Count > Tiles(puzzle.Pieces)) return null;
        if (undecided.IsEmpty) return Fill(gaps, puzzle.Pieces, []);
        var (x, y) = undecided.Ascending.First();
        var (column, row) = (puzzle.Board.Bed.Columns[x], puzzle.Board.Bed.Rows[y]);
        return ChooseLines(undecided - column, gaps | (column & empty)) ?? ChooseLines(undecided - row, gaps | (row & empty));
    }

    private IReadOnlyList<(int, int, int)>? Fill(CellSet gaps, int pieces, List<(int Piece, Spot Spot)> placed)
    {
        if (steps++ > patience) return null;
        if (gaps.IsEmpty) return Order(puzzle, placed);
        var board = placed.Aggregate(puzzle.Board, static (board, move) => board.With(move.Spot.Cells));
        var (gapX, gapY) = gaps.Ascending.First();
        for (var piece = 0; piece < shapes.Count; piece++)
        {
            if ((pieces >> piece & 1) == 0) continue;
            var rest = pieces & ~(1 << piece);
            foreach (var (x, y) in (shapes[piece].Covering(CellSet.Of(gapX, gapY)) & shapes[piece].Fits(board)).Ascending)
            {
                Spot spot = new(shapes[piece], x, y);
                var left = gaps - spot.Cells;
                if (left.Count <= Tiles(rest) && Fill(left, rest, [.. placed, (piece, spot)]) is { } moves) return moves;
            }
        }

        return null;
    }

    /// <summary>Where lines cross, the first one to go takes a cell out of the other.</summary>
    private IReadOnlyList<(int, int, int)>? Order(Puzzle now, IReadOnlyList<(int Piece, Spot Spot)> left)
    {
        if (now.IsSolved) return [];
        if (steps++ > patience) return null;
        foreach (var move in left)
        {
            if (Order(now.After(move.Piece, move.Spot.Cells), [.. left.Where(other => other != move)]) is { } moves) return [(move.Piece, move.Spot.X, move.Spot.Y), .. moves];
        }

        return null;
    }

    private int Tiles(int pieces)
    {
        var tiles = 0;
        for (var piece = 0; piece < shapes.Count; piece++) tiles += (pieces >> piece & 1) * shapes[piece].Count;
        return tiles;
    }
}
