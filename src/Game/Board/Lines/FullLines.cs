namespace Patio.Game;

/// <summary>Which rows and columns are full. A line is named by one number: column x is x, row y is 100 + y.</summary>
public static class FullLines
{
    public const int FirstRow = 100;

    /// <summary>
    /// The lines through these cells that are full, or would be with these cells filled. They come in the order in which
    /// the cells touch them, column before row, since a clear works through them backwards.
    /// </summary>
    public static List<int> Through(int[,] board, IReadOnlyCollection<(int X, int Y)> cells)
    {
        List<int> lines = [];
        foreach (var (x, y) in cells)
        {
            if (!lines.Contains(x)) lines.Add(x);
            if (!lines.Contains(FirstRow + y)) lines.Add(FirstRow + y);
        }

        lines.RemoveAll(line => !Cells(line, board.GetLength(0)).All(cell => board[cell.X, cell.Y] != 0 || cells.Contains(cell)));
        return lines;
    }

    public static bool IsRow(int line) => line >= FirstRow;

    /// <summary>The cells of a line, a column from below, a row from the left.</summary>
    public static IEnumerable<(int X, int Y)> Cells(int line, int length)
    {
        for (var i = 0; i < length; i++) yield return IsRow(line) ? (i, line - FirstRow) : (line, i);
    }
}
