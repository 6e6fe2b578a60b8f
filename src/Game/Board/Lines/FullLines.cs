namespace Patio.Game;

/// <summary>
/// What is full and clears. Each line is named by one number: column x is x, row y is 100 + y. On the board of nine the boxes of
/// three by three clear, too, and some boards clear the middle of a line by itself: see <see cref="InnerLines"/>.
/// </summary>
public static class FullLines
{
    public const int FirstRow = 100;
    public const int FirstBox = 200;
    public const int FirstInnerColumn = 300;
    public const int FirstInnerRow = 400;

    /// <summary>
    /// The lines through these cells that are full, or would be with these cells filled. They come in the order in which
    /// the cells touch them, column before row, since a clear works through them backwards. Boxes and inner lines stand before
    /// all others: they get what those leave.
    /// </summary>
    public static List<int> Through(Board board, IEnumerable<(int X, int Y)> cells, InnerLines inner = InnerLines.None)
    {
        List<int> parts = [];
        List<int> lines = [];
        var bed = board.Bed;
        foreach (var (x, y) in cells)
        {
            board = board.With(CellSet.Of(x, y));
            if (!lines.Contains(x)) lines.Add(x);
            if (!lines.Contains(FirstRow + y)) lines.Add(FirstRow + y);
            if (bed.Boxes.Length > 0 && FirstBox + bed.BoxOf(x, y) is var box && !parts.Contains(box)) parts.Add(box);
            if (inner == InnerLines.None || !Middle(bed)[x, y]) continue;
            if (!parts.Contains(FirstInnerColumn + x)) parts.Add(FirstInnerColumn + x);
            if (!parts.Contains(FirstInnerRow + y)) parts.Add(FirstInnerRow + y);
        }

        if (inner == InnerLines.Alone) lines.RemoveAll(line => !(Of(line, bed) & Middle(bed)).IsEmpty);
        lines.RemoveAll(IsOpen);

        // A whole line takes its middle along, and counts once.
        parts.RemoveAll(part => IsOpen(part) || lines.Contains(part - FirstInnerColumn));
        return [.. parts, .. lines];

        bool IsOpen(int line) => !(Of(line, bed) & board.Empty).IsEmpty;
    }

    /// <summary>The cells of a line, a column from below, a row from the left, a box column by column.</summary>
    public static IEnumerable<(int X, int Y)> Cells(int line, int size) => Of(line, Bed.Of(size)).Ascending;

    /// <summary>All cells of some lines.</summary>
    public static CellSet Cover(IEnumerable<int> lines, int size) => lines.Aggregate(default(CellSet), (all, line) => all | Of(line, Bed.Of(size)));

    public static bool IsRow(int line) => line is >= FirstRow and < FirstBox or >= FirstInnerRow;

    public static bool IsBox(int line) => line is >= FirstBox and < FirstInnerColumn;

    private static CellSet Of(int line, Bed bed) => line switch
    {
        >= FirstInnerRow => bed.Rows[line - FirstInnerRow] & Middle(bed),
        >= FirstInnerColumn => bed.Columns[line - FirstInnerColumn] & Middle(bed),
        >= FirstBox => bed.Boxes[line - FirstBox],
        >= FirstRow => bed.Rows[line - FirstRow],
        _ => bed.Columns[line],
    };

    /// <summary>The bed without its edge.</summary>
    private static CellSet Middle(Bed bed) => bed.Middle(GameConfig.minChessRank);
}
