namespace Patio.Game;

/// <summary>Which rows and columns are full. A line is named by one number: column x is x, row y is 100 + y.</summary>
public static class FullLines
{
    public const int FirstRow = 100;

    /// <summary>
    /// The lines through these cells that are full, or would be with these cells filled. They come in the order in which
    /// the cells touch them, column before row, since a clear works through them backwards.
    /// </summary>
    public static List<int> Through(Board board, IEnumerable<(int X, int Y)> cells)
    {
        List<int> lines = [];
        foreach (var (x, y) in cells)
        {
            board = board.With(CellSet.Of(x, y));
            if (!lines.Contains(x)) lines.Add(x);
            if (!lines.Contains(FirstRow + y)) lines.Add(FirstRow + y);
        }

        lines.RemoveAll(line => !(Of(line, board.Bed) & board.Empty).IsEmpty);
        return lines;
    }

    /// <summary>The cells of a line, a column from below, a row from the left.</summary>
    public static IEnumerable<(int X, int Y)> Cells(int line, int size) => Of(line, Bed.Of(size)).Ascending;

    private static CellSet Of(int line, Bed bed) => line >= FirstRow ? bed.Rows[line - FirstRow] : bed.Columns[line];
}
