using Patio.Game;

namespace Patio.Levels;

/// <summary>A puzzle with its solution.</summary>
/// <param name="Tiles">What lies there at the beginning.</param>
/// <param name="Flowers">Those of them that must be gathered; none if all must go.</param>
/// <param name="Answer">Where the pieces belong, in an order that solves it.</param>
internal sealed record BonusLevel(CellSet Tiles, CellSet Flowers, IReadOnlyList<Spot> Answer)
{
    private static readonly Bed bed = Bed.Of(10);

    public Puzzle Puzzle => new(new(bed, Tiles), Flowers.IsEmpty ? Tiles : Flowers, (1 << Answer.Count) - 1);

    public IReadOnlyList<Shape> Shapes => [.. Answer.Select(static spot => spot.Shape)];

    /// <summary>The tiles, and the pieces where they belong.</summary>
    public CellSet Whole => Answer.Aggregate(Tiles, static (cells, spot) => cells | spot.Cells);

    /// <summary>
    /// Builds one backwards: some lines are full, and pieces are taken out of them, as a rule the same on both sides. What
    /// remains is the beginning. None if the pieces can't be put back so that the lines go.
    /// </summary>
    /// <param name="pieces">How many pieces the player gets.</param>
    public static BonusLevel? Make(Random random, IReadOnlyList<Shape> shapes, int pieces, bool hasFlowers)
    {
        var full = Pattern.Draw(random);
        var (free, isEven) = (full, random.Next(4) > 0);
        List<Spot> taken = [];
        for (var tries = 0; taken.Count < pieces && tries < 80; tries++)
        {
            var shape = shapes[random.Next(shapes.Count)];
            var places = shape.Fits(new(bed, bed.Cells - free)).Ascending.ToArray();
            if (places.Length == 0) continue;
            var (x, y) = places[random.Next(places.Length)];
            Spot[] spots = isEven ? Even(shapes, new(shape, x, y)) : [new(shape, x, y)];
            if (spots.Length == 0 || taken.Count + spots.Length > pieces || spots.Any(spot => !(spot.Cells - free).IsEmpty || taken.Exists(other => other.Shape == spot.Shape))) continue;
            taken.AddRange(spots);
            foreach (var spot in spots) free -= spot.Cells;
        }

        if (taken.Count < pieces || free.Count < 8) return null;
        var (tiles, flowers) = (free, default(CellSet));
        if (hasFlowers)
        {
            flowers = Scatter(random, free, random.Next(1, 4));
            tiles |= Scatter(random, bed.Cells - full, random.Next(2, 6));
        }

        if (random.Next(2) == 0) (tiles, flowers, taken) = (Pattern.Turn(tiles), Pattern.Turn(flowers), [.. taken.Select(spot => Find(shapes, Pattern.Turn(spot.Cells))!.Value)]);
        // A line that is full from the beginning would go with the first piece, wherever that lies.
        if (Clears.Sweep(new(bed, tiles)).Filled != tiles) return null;
        return Orders(taken).Select(answer => new BonusLevel(tiles, flowers, answer)).FirstOrDefault(static level => level.IsSolvedByAnswer);
    }

    private bool IsSolvedByAnswer
    {
        get
        {
            var puzzle = Puzzle;
            for (var piece = 0; piece < Answer.Count; piece++) puzzle = puzzle.After(piece, Answer[piece].Cells);
            return puzzle.IsSolved && (!Flowers.IsEmpty || puzzle.Board.Filled.IsEmpty);
        }
    }

    /// <summary>A piece and what it looks like on the other side: one piece in the middle, two elsewhere. None if there is no such shape.</summary>
    private static Spot[] Even(IReadOnlyList<Shape> shapes, Spot spot)
    {
        var other = Pattern.Mirror(spot.Cells);
        if (other == spot.Cells) return [spot];
        return (other & spot.Cells).IsEmpty && Find(shapes, other) is { } second && second.Shape != spot.Shape ? [spot, second] : [];
    }

    private static Spot? Find(IReadOnlyList<Shape> shapes, CellSet cells)
    {
        foreach (var shape in shapes)
        {
            if (shape.Count != cells.Count) continue;
            foreach (var (x, y) in shape.Covering(cells).Ascending) return new(shape, x, y);
        }

        return null;
    }

    /// <summary>Some of these cells, the same on both sides.</summary>
    public static CellSet Scatter(Random random, CellSet among, int pairs)
    {
        CellSet cells = default;
        foreach (var (x, y) in among.Ascending.OrderBy(_ => random.Next()).Take(pairs)) cells |= (CellSet.Of(x, y) | Pattern.Mirror(CellSet.Of(x, y))) & among;
        return cells;
    }

    private static IEnumerable<Spot[]> Orders(IReadOnlyList<Spot> spots) => spots.Count == 0
        ? [[]]
        : spots.SelectMany(first => Orders([.. spots.Where(spot => spot != first)]), static (first, rest) => (Spot[])[first, .. rest]);
}
