namespace Patio.Game;

/// <summary>Finds a way to solve a puzzle from how it lies, whatever the player has done before.</summary>
/// <param name="shapes">All pieces of the level.</param>
/// <param name="patience">How many positions are looked at before it gives up.</param>
public sealed class PuzzleSearch(IReadOnlyList<Shape> shapes, int patience = 400_000)
{
    private readonly HashSet<(CellSet Filled, CellSet Goal, CellSet Covered, int Pieces)> hopeless = [];
    private int left;

    /// <summary>A way to solve it from the beginning. Where the search gives up, it may still lead on.</summary>
    public IReadOnlyList<Spot> KnownWay { get; init; } = [];

    /// <summary>It was given up: nobody knows whether there is a way.</summary>
    public bool IsUnsure => left <= 0;

    /// <summary>The moves, each a piece of the level and its anchor; none if there is no way. What it learns serves the next call.</summary>
    public IReadOnlyList<(int Piece, int X, int Y)>? Solve(Puzzle puzzle)
    {
        left = patience;
        if (new PuzzlePlan(shapes, puzzle).Find() is { } plan) return plan;
        List<(int, int, int)> moves = [];
        if (!Solve(puzzle, moves)) return IsUnsure ? Follow(puzzle, KnownWay) : null;
        moves.Reverse();
        return moves;
    }

    /// <summary>In whatever order it still can be gone.</summary>
    private IReadOnlyList<(int, int, int)>? Follow(Puzzle puzzle, IReadOnlyList<Spot> way)
    {
        if (puzzle.IsSolved) return [];
        foreach (var spot in way)
        {
            var piece = Enumerable.Range(0, shapes.Count).FirstOrDefault(piece => (puzzle.Pieces >> piece & 1) != 0 && shapes[piece] == spot.Shape, -1);
            if (piece < 0 || !spot.Shape.Fits(puzzle.Board)[spot.X, spot.Y]) continue;
            if (Follow(puzzle.After(piece, spot.Cells), [.. way.Where(other => other != spot)]) is { } moves) return [(piece, spot.X, spot.Y), .. moves];
        }

        return null;
    }

    private bool Solve(Puzzle puzzle, List<(int, int, int)> moves)
    {
        if (puzzle.IsSolved) return true;
        var position = (puzzle.Board.Filled, puzzle.Goal, puzzle.Covered, puzzle.Pieces);
        if (left-- <= 0 || !IsWithinReach(puzzle) || !hopeless.Add(position)) return false;
        foreach (var (piece, x, y, cells, _) in Moves(puzzle).OrderByDescending(static move => move.Promise))
        {
            if (!Solve(puzzle.After(piece, cells), moves)) continue;
            moves.Add((piece, x, y));
            hopeless.Remove(position);
            return true;
        }

        // Given up halfway: the next call must look at it again.
        if (IsUnsure) hopeless.Remove(position);
        return false;
    }

    /// <summary>
    /// Each cell of the goal needs its column or its row filled, and there are only so many tiles to come. Where they suffice for
    /// one of the two alone, its gaps are spoken for, which may decide about the next cell.
    /// </summary>
    private bool IsWithinReach(Puzzle puzzle)
    {
        var tiles = 0;
        for (var piece = 0; piece < shapes.Count; piece++)
        {
            if ((puzzle.Pieces >> piece & 1) != 0) tiles += shapes[piece].Count;
        }

        var (bed, empty) = (puzzle.Board.Bed, puzzle.Board.Empty);
        var (undecided, gaps) = (puzzle.Goal, default(CellSet));
        for (var isNews = true; isNews;)
        {
            isNews = false;
            foreach (var (x, y) in undecided.Ascending)
            {
                if (!undecided[x, y]) continue;
                var (withColumn, withRow) = (gaps | (bed.Columns[x] & empty), gaps | (bed.Rows[y] & empty));
                var (canColumn, canRow) = (withColumn.Count <= tiles, withRow.Count <= tiles);
                if (!canColumn && !canRow) return false;
                if (canColumn && canRow) continue;
                (gaps, undecided, isNews) = canColumn ? (withColumn, undecided - bed.Columns[x], true) : (withRow, undecided - bed.Rows[y], true);
            }
        }

        return true;
    }

    /// <summary>A piece that touches no line of the goal is better kept: the last one needn't be placed.</summary>
    private IEnumerable<(int Piece, int X, int Y, CellSet Cells, int Promise)> Moves(Puzzle puzzle)
    {
        var bed = puzzle.Board.Bed;
        CellSet lines = default;
        foreach (var (x, y) in puzzle.Goal.Ascending) lines |= bed.Columns[x] | bed.Rows[y];
        for (var piece = 0; piece < shapes.Count; piece++)
        {
            if ((puzzle.Pieces >> piece & 1) == 0) continue;
            foreach (var (x, y) in shapes[piece].Fits(puzzle.Board).Ascending)
            {
                var cells = shapes[piece].At(x, y);
                var useful = (cells & lines).Count;
                if (useful > 0) yield return (piece, x, y, cells, Clears.Count(puzzle.Board, cells) * 100 + useful);
            }
        }
    }
}
