namespace Patio.Game;

/// <summary>
/// A board as searches see it: which cells are full. It is a value, so trying a move is free and undoing it means
/// forgetting it. What kind a cell is stays in the record; only that it is more than a plain tile is known here.
/// </summary>
/// <param name="Special">Full cells whose code isn't 1, for searches that aim at them.</param>
public readonly record struct Board(Bed Bed, CellSet Filled, CellSet Special = default)
{
    public const int MaxSize = CellSet.Stride;

    public int Size => Bed.Size;

    public CellSet Empty => Bed.Cells - Filled;

    /// <summary>Takes cell codes by column and row, as records keep them; 0 is empty.</summary>
    public static implicit operator Board(int[,] codes)
    {
        var size = codes.GetLength(0);
        if (size != codes.GetLength(1) || size > MaxSize) throw new ArgumentException($"A board of {size} × {codes.GetLength(1)} cells");
        Bits filled = default, special = default;
        for (var x = 0; x < size; x++)
        {
            for (var y = 0; y < size; y++)
            {
                if (codes[x, y] == 0) continue;
                var cell = Bits.One << CellSet.Index(x, y);
                filled |= cell;
                if (codes[x, y] > 1) special |= cell;
            }
        }

        return new(Bed.Of(size), new(filled), new(special));
    }

    /// <summary>With these cells full, too. Full lines stay.</summary>
    public Board With(CellSet cells) => this with { Filled = Filled | cells };

    public Board Without(CellSet cells) => new(Bed, Filled - cells, Special - cells);
}
