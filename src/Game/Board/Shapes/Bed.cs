namespace Patio.Game;

/// <summary>What all boards of a size have in common.</summary>
public sealed class Bed
{
    /// <summary>Boxes in a row on the board of nine, and cells in a row of each.</summary>
    private const int boxes = 3;

    private static readonly Bed[] all = [.. Enumerable.Range(0, Board.MaxSize + 1).Select(size => new Bed(size))];

    private Bed(int size)
    {
        Size = size;
        Cells = CellSet.Corner(size, size);
        Columns = [.. Enumerable.Range(0, size).Select(x => new CellSet(CellSet.Corner(1, size).Bits << CellSet.Index(x, 0)))];
        Rows = [.. Enumerable.Range(0, size).Select(y => new CellSet(CellSet.Corner(size, 1).Bits << y))];
        Boxes = size == boxes * boxes ? [.. Enumerable.Range(0, size).Select(box => new CellSet(CellSet.Corner(boxes, boxes).Bits << CellSet.Index(box % boxes * boxes, box / boxes * boxes)))] : [];
        HasRight = CellSet.Corner(Math.Max(size - 1, 0), size);
        HasAbove = CellSet.Corner(size, Math.Max(size - 1, 0));
        Walls = CellSet.Corner(Board.MaxSize, Board.MaxSize) - Cells;
    }

    public int Size { get; }

    public CellSet Cells { get; }

    /// <summary>From the left.</summary>
    public CellSet[] Columns { get; }

    /// <summary>From below.</summary>
    public CellSet[] Rows { get; }

    /// <summary>On the board of nine its boxes, from the lowest row up, in each from the left. No other bed has any.</summary>
    public CellSet[] Boxes { get; }

    /// <summary>Cells with a neighbour on the right.</summary>
    public CellSet HasRight { get; }

    /// <summary>Cells with a neighbour above.</summary>
    public CellSet HasAbove { get; }

    /// <summary>What the largest bed has more.</summary>
    public CellSet Walls { get; }

    public static Bed Of(int size) => all[size];

    /// <summary>Which of the <see cref="Boxes"/> a cell lies in.</summary>
    public int BoxOf(int x, int y) => y / boxes * boxes + x / boxes;

    /// <summary>The cells that are at least so many steps away from the edge.</summary>
    public CellSet Middle(int edge) => new(CellSet.Corner(Size - 2 * edge, Size - 2 * edge).Bits << CellSet.Index(edge, edge));
}
