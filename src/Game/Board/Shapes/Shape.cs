namespace Patio.Game;

/// <summary>
/// A piece's form. Its anchor is the cell that names where it lies: the first column's highest. The places that it can
/// take are worked out once.
/// </summary>
public sealed class Shape
{
    /// <summary>With more columns its cells would lie more than 64 bits apart, which <see cref="Fits"/> can't see.</summary>
    private const int widest = 6;

    /// <summary>Its cells from the lower left corner on. Shifted, they lie anywhere.</summary>
    private readonly Bits cells;

    /// <summary>The anchors that keep it on the largest bed. A smaller one has no empty cells beyond its own.</summary>
    private readonly CellSet anchors;

    /// <summary>The anchors from which it covers a cell, by the cell's index.</summary>
    private readonly CellSet[] covering = new CellSet[CellSet.Stride * CellSet.Stride];

    /// <summary>How far its other cells lie behind the first one in a <see cref="CellSet"/>.</summary>
    private readonly int[] steps;

    /// <summary>How far the anchor does, being its column's highest cell and not the lowest.</summary>
    private readonly int lift;

    /// <param name="type">Shapes that are turns of one another share it.</param>
    /// <param name="count">Its number of cells, unless a table says otherwise.</param>
    public Shape(int[,] form, int id = 0, int type = 0, int? count = null)
    {
        (Form, Id, Type) = (form, id, type);
        List<(int X, int Y)> places = [];
        for (var x = 0; x < form.GetLength(0); x++)
        {
            for (var y = form.GetLength(1) - 1; y >= 0; y--)
            {
                if (form[x, y] != 0) places.Add((x, y));
            }
        }

        if (places.Count == 0 || places[^1].X - places[0].X >= widest) throw new ArgumentException($"A shape has cells in 1 to {widest} columns");
        Offsets = [.. places.Select(cell => (cell.X - places[0].X, cell.Y - places[0].Y))];
        Count = count ?? places.Count;
        Width = places.Select(cell => cell.X).Distinct().Count();
        Height = places.Select(cell => cell.Y).Distinct().Count();
        Outline = Offsets.Sum(cell => 4 - Offsets.Count(other => Math.Abs(other.X - cell.X) + Math.Abs(other.Y - cell.Y) == 1));
        lift = -Offsets.Select(offset => CellSet.Index(offset.X, offset.Y)).Min();
        steps = [.. Offsets.Select(offset => CellSet.Index(offset.X, offset.Y) + lift).Where(step => step > 0)];
        cells = steps.Aggregate(Bits.One, (all, step) => all | Bits.One << step);
        foreach (var (x, y) in CellSet.Corner(CellSet.Stride, CellSet.Stride).Ascending)
        {
            if (!Offsets.All(offset => CellSet.IsOnLargestBed(x + offset.X, y + offset.Y))) continue;
            anchors |= CellSet.Of(x, y);
            foreach (var offset in Offsets) covering[CellSet.Index(x + offset.X, y + offset.Y)] |= CellSet.Of(x, y);
        }
    }

    /// <summary>Counted from 1. A shape's place in the table is one less.</summary>
    public int Id { get; }

    public int Type { get; }

    public int Count { get; }

    /// <summary>Columns in which it has cells.</summary>
    public int Width { get; }

    /// <summary>Rows in which it has cells.</summary>
    public int Height { get; }

    /// <summary>The length of its outline in sides of cells.</summary>
    public int Outline { get; }

    /// <summary>By column and row, upwards; what isn't 0 is a cell.</summary>
    public int[,] Form { get; }

    /// <summary>The cells as seen from the anchor, which comes first: columns from the left, each from above.</summary>
    public IReadOnlyList<(int X, int Y)> Offsets { get; }

    /// <summary>The cells it covers with its anchor there; none where it would leave the largest bed.</summary>
    public CellSet At(int x, int y) => anchors[x, y] ? new(cells << CellSet.Index(x, y) - lift) : default;

    /// <summary>The anchors from which it covers all these cells, on the largest bed.</summary>
    public CellSet Covering(CellSet cells)
    {
        var found = Bits.All;
        for (var rest = cells.Bits; !rest.IsEmpty && !found.IsEmpty; rest = rest.WithoutLowest) found &= covering[rest.Lowest].Bits;
        return new(found);
    }

    /// <summary>All anchors where it fits, found at once: a place is left when each cell seen from it is empty.</summary>
    public CellSet Fits(Board board)
    {
        var (high, low) = board.Empty.Bits;
        var (leftLow, leftHigh) = (low, high);

        // By halves: this is the innermost loop of every search, and a shift of all 128 bits is slower.
        foreach (var step in steps)
        {
            leftLow &= low >> step | high << 64 - step;
            leftHigh &= high >> step;
        }

        return new CellSet(new Bits(leftHigh, leftLow) << lift) & anchors;
    }

    /// <summary>Where each cell comes to lie among those of another shape, when clockwise quarter turns make this one into it.</summary>
    public int[] PlacesAfterTurn(Shape turned, int quarters)
    {
        var cells = Offsets.ToArray();
        for (; quarters > 0; quarters--) cells = [.. cells.Select(cell => (cell.Y, -cell.X))];
        var (left, top) = cells.OrderBy(cell => cell.Item1).ThenByDescending(cell => cell.Item2).First();
        var offsets = turned.Offsets.ToList();
        int[] places = [.. cells.Select(cell => offsets.IndexOf((cell.Item1 - left, cell.Item2 - top)))];
        return places.Contains(-1) ? throw new ArgumentException($"Shape {turned.Id} is no such turn of shape {Id}") : places;
    }
}
