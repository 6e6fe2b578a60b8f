using System.Numerics;

namespace Patio.Game;

/// <summary>Where the cells lie on the screen, measured from the middle of the board.</summary>
/// <param name="Size">Cells in a row and in a column.</param>
/// <param name="Pitch">Width and height of a cell with its gap.</param>
public readonly record struct BoardGrid(int Size, Vector2 Pitch)
{
    private Vector2 LowerLeft => Pitch * Size / -2;

    public Vector2 Centre(float x, float y) => LowerLeft + Pitch * new Vector2(x + 0.5f, y + 0.5f);

    /// <summary>The cell under a point. None to the left of the board and below it; to the right and above cells go on.</summary>
    public (int X, int Y)? CellAt(Vector2 point)
    {
        var cell = (point - LowerLeft) / Pitch;
        return cell.X < 0 || cell.Y < 0 ? null : ((int)cell.X, (int)cell.Y);
    }
}
