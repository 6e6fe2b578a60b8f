namespace Patio.Game;

/// <summary>Finds two shapes that can be placed one after the other, and that won't bring the player a line.</summary>
public static class QuietPair
{
    /// <summary>A partner must stay quiet after more than this share of the first one's moves.</summary>
    private const float enough = 0.8f;

    /// <summary>The shape fits, but completes no line wherever it goes.</summary>
    public static bool IsQuiet(Board board, Shape shape) => Fits.Anywhere(board, shape) && Clears.Places(board, shape).IsEmpty;

    /// <summary>One of the quiet shapes by chance, and a partner if there is one; it may be the same shape again.</summary>
    public static IReadOnlyList<Shape> Find(Board board, IReadOnlyList<Shape> shapes, Random random)
    {
        // A package can bring one twice, and the count would take it for two.
        shapes = [.. shapes.Distinct()];
        var quiet = shapes.Where(shape => IsQuiet(board, shape)).ToArray();
        if (quiet.Length == 0) return [];

        var first = quiet[random.Next(quiet.Length)];
        var moves = first.Fits(board).Ascending.Select(place => Clears.Sweep(board.With(first.At(place.X, place.Y)))).ToArray();
        OrderedDictionary<Shape, int> counts = [];
        foreach (var next in moves)
        {
            foreach (var shape in shapes)
            {
                if (IsQuiet(next, shape)) counts[shape] = counts.GetValueOrDefault(shape) + 1;
            }
        }

        // The first of equals is the one that was found first.
        var partner = counts.OrderByDescending(entry => entry.Value).FirstOrDefault();
        return (float)partner.Value / moves.Length > enough ? [first, partner.Key] : [first];
    }
}
