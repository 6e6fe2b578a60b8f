namespace Patio.Jigsaw;

/// <summary>Cuts an area into connected pieces of about one size, by letting them grow from single cells.</summary>
internal sealed class Cutter
{
    private const int MostTries = 1000;

    private readonly Random random;
    private readonly Panel panel;
    private readonly UInt128[] pieces;
    private readonly int longest;
    private UInt128 free;

    private Cutter(Random random, Panel panel, UInt128 area, int count)
    {
        (this.random, this.panel) = (random, panel);
        free = area;
        pieces = Seeds(count);
        foreach (var seed in pieces) free &= ~seed;

        // The tray has room for five cells, and a little less for the six that a quarter of a picture needs. Those of a small
        // picture are larger.
        longest = panel == Panel.Small ? 4 : UInt128.PopCount(area) / (UInt128)count < 12 ? 5 : 6;
    }

    public static UInt128[] Cut(Random random, Panel panel, UInt128 area, int count) =>
        TryCut(random, panel, area, count) ?? throw new InvalidOperationException($"There is no way to cut {UInt128.PopCount(area)} cells into {count} pieces");

    /// <summary>None if it doesn't work out: the area may be in parts, or too narrow.</summary>
    public static UInt128[]? TryCut(Random random, Panel panel, UInt128 area, int count)
    {
        var usual = (double)UInt128.PopCount(area) / count;
        for (var tries = 0; tries < MostTries; tries++)
        {
            var cutter = new Cutter(random, panel, area, count);
            if (cutter.Grow() && Array.TrueForAll(cutter.pieces, piece => (double)UInt128.PopCount(piece) / usual is > 0.6 and < 1.5)) return cutter.pieces;
        }

        return null;
    }

    /// <summary>One cell for each piece, far from each other.</summary>
    private UInt128[] Seeds(int count)
    {
        var cells = Panel.CellsOf(free).ToArray();
        var seeds = new List<int> { cells[random.Next(cells.Length)] };
        while (seeds.Count < count)
        {
            random.Shuffle(cells);
            seeds.Add(cells.Take(12).MaxBy(cell => seeds.Min(seed => panel.Distance(seed, cell))));
        }

        return [.. seeds.Select(static seed => UInt128.One << seed)];
    }

    /// <summary>The smallest that can goes first, so that all grow alike. Fails if cells are left that no piece may have.</summary>
    private bool Grow()
    {
        while (free != 0)
        {
            var order = Enumerable.Range(0, pieces.Length).OrderBy(piece => (int)UInt128.PopCount(pieces[piece])).ThenBy(_ => random.Next());
            if (!order.Any(TryGrow)) return false;
        }

        return true;
    }

    /// <summary>Rather into a corner of its own than into a long arm.</summary>
    private bool TryGrow(int index)
    {
        var piece = pieces[index];
        var cells = Panel.CellsOf(panel.Around(piece) & free).Where(cell => panel.Box(piece | UInt128.One << cell) is var box && box.Height <= longest && box.Width <= longest).ToArray();
        if (cells.Length == 0) return false;
        var best = UInt128.One << cells.MaxBy(cell => (int)UInt128.PopCount(panel.Around(UInt128.One << cell) & piece) + 2 * random.NextDouble());
        pieces[index] |= best;
        free &= ~best;
        return true;
    }
}
