namespace Patio.Game;

public static class ClearingShapes
{
    /// <summary>
    /// The shapes that can complete a line now, each a line of its own: two that are good for the same column only count
    /// once. Each is judged by one move alone, so a shape may be missed.
    /// </summary>
    public static IEnumerable<Shape> Find(Board board, IEnumerable<Shape> shapes)
    {
        HashSet<int> claimed = [];
        foreach (var shape in shapes)
        {
            var lines = Clears.Places(board, shape).Descending.Take(1).SelectMany(place => FullLines.Through(board, shape.At(place.X, place.Y).Ascending));
            if (lines.Any(claimed.Add)) yield return shape;
        }
    }
}
