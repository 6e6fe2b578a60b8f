using ZaroRivi.Block;

namespace Patio.Game;

/// <summary>A piece in the tray. The rotate tool turns it; records keep what was dealt.</summary>
public sealed class TrayPiece(Shape shape, int texture, int position)
{
    public int Id { get; } = shape.Id;

    /// <summary>The piece as it lies now.</summary>
    public Shape Shape { get; set; } = shape;

    /// <summary>The cell code of its plain cells.</summary>
    public int Texture => texture;

    /// <summary>−1, 0 and 1 for the slots from left to right, 2 for the hold slot.</summary>
    public int Position { get; set; } = position;

    /// <summary>The cell that carries a star, by its place in the shape; none for most pieces.</summary>
    public int? Star { get; set; }

    public TrayEntry Entry => new(Id, texture, Position);

    public Placement At(int x, int y) =>
        new(Id, Position, x, y, [.. Shape.Offsets.Select((cell, index) => (x + cell.X, y + cell.Y, index == Star ? (int)BlockType.Star : texture))]);
}
