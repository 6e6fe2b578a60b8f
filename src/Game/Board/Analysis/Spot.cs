namespace Patio.Game;

/// <summary>A shape with its anchor at a cell.</summary>
public readonly record struct Spot(Shape Shape, int X, int Y)
{
    public CellSet Cells => Shape.At(X, Y);

    /// <summary>The cells in the shape's own order, the anchor first.</summary>
    public IEnumerable<(int X, int Y)> Places
    {
        get
        {
            var (x, y) = (X, Y);
            return Shape.Offsets.Select(offset => (x + offset.X, y + offset.Y));
        }
    }
}
