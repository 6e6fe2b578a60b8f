namespace Patio.Game;

/// <summary>
/// A board as searches see it: which cells are full. It is a value, so trying a move is free and undoing it means
/// forgetting it. What kind a cell is stays in the record; only that it is more than a plain tile is known here.
/// </summary>
/// <param name="Special">Full cells that hold more than a plain tile, for searches that aim at them.</param>
public readonly record struct Board(int Size, CellSet Filled, CellSet Special = default)
{
    public const int MaxSize = CellSet.Stride;

    /// <summary>All cells of the bed, full or not.</summary>
    public CellSet Bed => beds[Size];

    public CellSet Empty => Bed - Filled;

    private static readonly CellSet[] beds = [.. Enumerable.Range(0, MaxSize + 1).Select(size => CellSet.Corner(size, size))];

    /// <summary>Takes cell codes by column and row, as records keep them; 0 is empty.</summary>
    public static implicit operator Board(int[,] codes)
    {
        var size = codes.GetLength(0);
        if (size != codes.GetLength(1) || size > MaxSize) throw new ArgumentException($"A board of {size} × {codes.GetLength(1)} cells");
        UInt128 filled = 0, special = 0;
        for (var x = size - 1; x >= 0; x--)
        {
            for (var y = size - 1; y >= 0; y--)
            {
                if (codes[x, y] == 0) continue;
                var cell = UInt128.One << CellSet.Index(x, y);
                filled |= cell;
                if (codes[x, y] > 1) special |= cell;
            }
        }

        return new(size, new(filled), new(special));
    }

    /// <summary>With these cells full, too. Full lines stay.</summary>
    public Board With(CellSet cells) => this with { Filled = Filled | cells };
}
