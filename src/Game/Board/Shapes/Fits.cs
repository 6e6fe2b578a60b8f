namespace Patio.Game;

/// <summary>Where shapes fit on a board.</summary>
public static class Fits
{
    public static bool At(Board board, Shape shape, int x, int y) => shape.Fits(board)[x, y];

    public static bool Anywhere(Board board, Shape shape) => !shape.Fits(board).IsEmpty;

    /// <summary>Whether all these shapes can be placed one after the other, in some order and with the lines that they clear.</summary>
    public static bool Together(Board board, params ReadOnlySpan<Shape> shapes)
    {
        if (shapes is [var last]) return Anywhere(board, last);
        for (var i = 0; i < shapes.Length; i++)
        {
            if (shapes[..i].Contains(shapes[i])) continue;

            // For a last one that fits nowhere only a clear makes room.
            Shape[] others = [.. shapes[..i], .. shapes[(i + 1)..]];
            var places = others is [var stuck] && !Anywhere(board, stuck) ? Clears.Places(board, shapes[i]) : shapes[i].Fits(board);
            foreach (var (x, y) in places.Ascending)
            {
                if (Together(Clears.Sweep(board.With(shapes[i].At(x, y))), others)) return true;
            }
        }

        return shapes.IsEmpty;
    }

    /// <summary>The anchors where a shape fits, from the highest column and row down.</summary>
    public static IEnumerable<(int X, int Y)> Places(Board board, Shape shape) => shape.Fits(board).Descending;
}
