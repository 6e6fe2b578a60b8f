namespace Patio.Jigsaw;

/// <summary>The cells of a jigsaw. A set of them is a number with a bit for each, which makes comparing them quick.</summary>
internal sealed class Panel
{
    private readonly UInt128 firstColumn;

    private Panel(int columns, int rows)
    {
        (Columns, Rows) = (columns, rows);
        firstColumn = Enumerable.Range(0, rows).Aggregate(UInt128.Zero, (all, row) => all | Cell(row, 0));
    }

    /// <summary>Of the jigsaw mode's pictures.</summary>
    public static Panel Large { get; } = new(9, 11);

    /// <summary>Of those with which the story's places are mended.</summary>
    public static Panel Small { get; } = new(6, 7);

    public int Rows { get; }

    public int Columns { get; }

    public UInt128 All => (UInt128.One << (Rows * Columns)) - 1;

    /// <summary>Of a picture, in canvas units: a cell has 98.</summary>
    public int Width => 98 * Columns;

    public int Height => 98 * Rows;

    /// <summary>What the level files write for a cell that isn't there.</summary>
    public const int Hole = -1;

    /// <summary>What they write for a tile that lies there from the start.</summary>
    public const int FixedTile = 101;

    public UInt128 Cell(int row, int column) => UInt128.One << (row * Columns + column);

    /// <summary>The cells beside, above and below some others, which may be among them. Those below the board don't matter.</summary>
    public UInt128 Around(UInt128 set) => set >> Columns | set << Columns | (set & ~firstColumn) >> 1 | (set & ~(firstColumn << (Columns - 1))) << 1;

    /// <summary>Squared.</summary>
    public int Distance(int a, int b)
    {
        var (rows, columns) = (a / Columns - b / Columns, a % Columns - b % Columns);
        return rows * rows + columns * columns;
    }

    public static IEnumerable<int> CellsOf(UInt128 set)
    {
        for (; set != 0; set &= set - 1) yield return (int)UInt128.TrailingZeroCount(set);
    }

    /// <summary>The smallest rectangle around some cells.</summary>
    public (int Top, int Left, int Height, int Width) Box(UInt128 set)
    {
        var (top, left, bottom, right) = (Rows, Columns, 0, 0);
        foreach (var cell in CellsOf(set))
        {
            var (row, column) = Math.DivRem(cell, Columns);
            (top, left, bottom, right) = (Math.Min(top, row), Math.Min(left, column), Math.Max(bottom, row), Math.Max(right, column));
        }

        return (top, left, bottom - top + 1, right - left + 1);
    }
}
