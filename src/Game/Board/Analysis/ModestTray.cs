namespace Patio.Game;

/// <summary>Finds pieces that let a round go on and don't win it: each completes a line at most, now and after those before it.</summary>
public static class ModestTray
{
    /// <summary>So many shapes, or fewer. One of them may complete more lines where there is no other way.</summary>
    public static IReadOnlyList<Shape> Find(Board board, IReadOnlyList<Shape> shapes, int count)
    {
        var then = board;
        List<Shape> chosen = [];
        while (chosen.Count < count && Best() is { } next)
        {
            chosen.Add(next);
            var (x, y) = Fits.Places(then, next).First();
            then = LinesOf(next) > 0 ? Clears.AfterBest(then, next) : then.With(next.At(x, y));
        }

        return chosen;

        // Each fits at once, whichever the player takes first.
        Shape? Best() => shapes.Where(shape => Fits.Anywhere(then, shape))
            .OrderByDescending(shape => Fits.Anywhere(board, shape)).ThenBy(Excess).ThenBy(chosen.Contains).ThenByDescending(LinesOf).FirstOrDefault();

        int LinesOf(Shape shape) => Clears.Best(then, shape)?.Lines ?? 0;

        int Excess(Shape shape) => Math.Max(0, Math.Max(LinesOf(shape), Clears.Best(board, shape)?.Lines ?? 0) - 1);
    }
}
