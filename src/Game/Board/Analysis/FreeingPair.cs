namespace Patio.Game;

/// <summary>Finds a shape that clears a line, and one that fits nowhere until this has happened.</summary>
public static class FreeingPair
{
    /// <param name="greys">Shapes that fit nowhere.</param>
    /// <param name="isLate">Asked after every clear. When time is up there is no answer.</param>
    /// <returns>The first shape with a place where it makes room for one that has none.</returns>
    public static (Shape First, Shape Grey)? Find(Board board, IEnumerable<Shape> shapes, IReadOnlyList<Shape> greys, Func<bool> isLate)
    {
        foreach (var shape in shapes)
        {
            foreach (var (x, y) in Clears.Places(board, shape).Ascending)
            {
                var after = Clears.Sweep(board.With(shape.At(x, y)));
                if (isLate()) return null;
                if (greys.FirstOrDefault(grey => Fits.Anywhere(after, grey)) is { } freed) return (shape, freed);
            }
        }

        return null;
    }
}
