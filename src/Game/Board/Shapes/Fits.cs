namespace Patio.Game;

/// <summary>Where shapes fit on a board.</summary>
public static class Fits
{
    public static bool At(Board board, Shape shape, int x, int y) => shape.Fits(board)[x, y];

    public static bool Anywhere(Board board, Shape shape) => !shape.Fits(board).IsEmpty;

    /// <summary>The anchors where a shape fits, from the highest column and row down.</summary>
    public static IEnumerable<(int X, int Y)> Places(Board board, Shape shape) => shape.Fits(board).Descending;
}
