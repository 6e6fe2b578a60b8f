using Patio.Game;

namespace Patio.Levels;

/// <summary>A puzzle with its solution.</summary>
/// <param name="Tiles">What lies there at the beginning.</param>
/// <param name="Flowers">Those of them that must be gathered; none if all must go.</param>
/// <param name="Answer">Where the pieces belong, in the order in which the tray shows them.</param>
internal sealed record BonusLevel(CellSet Tiles, CellSet Flowers, IReadOnlyList<Spot> Answer)
{
    public Puzzle Puzzle => new(new(Bed.Of(10), Tiles), Flowers.IsEmpty ? Tiles : Flowers, (1 << Answer.Count) - 1);

    public IReadOnlyList<Shape> Shapes => [.. Answer.Select(static spot => spot.Shape)];

    /// <summary>
    /// Builds one backwards: some lines are full, and pieces are taken out of them. What remains is the beginning. None if the
    /// pieces wouldn't clear it in their order.
    /// </summary>
    /// <param name="lines">How many lines there are to clear.</param>
    /// <param name="pieces">How many pieces the player gets.</param>
    /// <param name="debris">Tiles that lie elsewhere, in the way; only where flowers are the goal.</param>
    public static BonusLevel? Make(Random random, IReadOnlyList<Shape> shapes, int lines, int pieces, int debris)
    {
        var bed = Bed.Of(10);
        var full = Pattern.Draw(random, lines);
        List<Spot> answer = [];
        var (free, taken) = (full, default(CellSet));
        for (var tries = 0; answer.Count < pieces && tries < 60; tries++)
        {
            var shape = shapes[random.Next(shapes.Count)];
            if (answer.Exists(spot => spot.Shape == shape)) continue;
            var places = shape.Fits(new(bed, bed.Cells - free)).Ascending.ToArray();
            if (places.Length == 0) continue;
            var (x, y) = places[random.Next(places.Length)];
            answer.Add(new(shape, x, y));
            free -= answer[^1].Cells;
            taken |= answer[^1].Cells;
        }

        if (answer.Count < pieces) return null;
        var tiles = full - taken;
        CellSet flowers = default;
        if (debris > 0)
        {
            foreach (var cell in tiles.Ascending.OrderBy(_ => random.Next()).Take(random.Next(3, 7))) flowers |= CellSet.Of(cell.X, cell.Y);
            for (var tile = 0; tile < debris; tile++)
            {
                var cell = CellSet.Of(random.Next(10), random.Next(10));
                if ((cell & full).IsEmpty) tiles |= cell;
            }
        }

        if (tiles.Count < 8) return null;
        BonusLevel level = new(tiles, flowers, answer);
        return level.IsSolvedByAnswer ? level : null;
    }

    private bool IsSolvedByAnswer
    {
        get
        {
            var puzzle = Puzzle;
            for (var piece = 0; piece < Answer.Count; piece++)
            {
                if (!(Answer[piece].Cells & puzzle.Board.Filled).IsEmpty) return false;
                puzzle = puzzle.After(piece, Answer[piece].Cells);
            }

            return puzzle.IsSolved && (!Flowers.IsEmpty || puzzle.Board.Filled.IsEmpty);
        }
    }
}
