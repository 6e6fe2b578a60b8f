namespace Patio.Game;

/// <summary>
/// Finds two shapes that make a combo together: the first completes nothing, and with it on the board the second completes
/// several columns or several rows at once.
/// </summary>
/// <param name="shapes">In the order in which they are tried.</param>
/// <param name="lines">Columns, or rows, that the second shape must complete.</param>
public sealed class ComboSearch(IReadOnlyList<Shape> shapes, int lines, TimeProvider clock)
{
    /// <summary>An emptier board has too many moves and too few combos.</summary>
    private const int mostEmpty = 49;

    private static readonly TimeSpan budget = TimeSpan.FromMilliseconds(50);

    public (Spot First, Spot Second)? Find(Board board)
    {
        if (board.Empty.Count > mostEmpty) return null;
        var start = clock.GetTimestamp();
        foreach (var shape in shapes)
        {
            if (clock.GetElapsedTime(start) >= budget) break;
            if (StartingWith(shape, board) is { } found) return found;
        }

        return null;
    }

    private (Spot First, Spot Second)? StartingWith(Shape shape, Board board)
    {
        var fits = shape.Fits(board);
        if (fits.IsEmpty) return null;
        foreach (var column in Columns(board))
        {
            foreach (var (x, y) in (fits & column).Descending)
            {
                var cells = shape.At(x, y);
                if (Clears.Count(board, cells) > 0) continue;
                if (Completing(board.With(cells), cells) is { } second) return (new(shape, x, y), second);
            }
        }

        return null;
    }

    /// <summary>
    /// The columns worth a first move, from the left. From the right edge on, a column that is more than half empty leads
    /// straight to the next one that isn't.
    /// </summary>
    private static Stack<CellSet> Columns(Board board)
    {
        Stack<CellSet> columns = [];
        var all = board.Bed.Columns;
        var x = board.Size - 1;
        while (true)
        {
            columns.Push(all[x]);
            if (x == 0) return columns;
            var isDense = IsDense(x);
            x--;
            while (!isDense && !IsDense(x)) x--;
        }

        bool IsDense(int column) => column <= 1 || (all[column] & board.Empty).Count <= 5;
    }

    /// <summary>The second move. Its anchor lies in a column or row that the first one touched.</summary>
    private Spot? Completing(Board board, CellSet touched)
    {
        var columns = board.Bed.Columns.Where(column => !(column & touched).IsEmpty).ToArray();
        var rows = board.Bed.Rows.Where(row => !(row & touched).IsEmpty).ToArray();
        if (columns.Length < lines && rows.Length < lines) return null;

        var area = columns.Concat(rows).Aggregate((all, line) => all | line);
        foreach (var shape in shapes)
        {
            foreach (var (x, y) in (Clears.Places(board, shape) & area).Descending)
            {
                var completed = Clears.CountApart(board, shape.At(x, y));
                if (completed.Columns >= lines || completed.Rows >= lines) return new(shape, x, y);
            }
        }

        return null;
    }
}
