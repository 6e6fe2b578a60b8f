using Patio.Engine;
using ZaroRivi.Block;

namespace Patio.Game;

/// <summary>A small picture of the board, of a part of it or of a piece, laid with the tiles that the player knows.</summary>
public sealed class SmallBoard : Component
{
    /// <summary>Cells in a row.</summary>
    public int Rank = 10;

    /// <param name="x">May lie between two columns, as may <paramref name="y"/> between rows.</param>
    /// <param name="code">What the board holds for the cell.</param>
    public void Lay(float x, float y, int code, BlockState state = BlockState.Normal)
    {
        BoardGrid grid = new(Rank, Owner.Size / Rank);
        var tile = AssetManager.Instance.getBlock(code);
        tile.AttachTo(Owner);

        // The next level may begin while the page with the picture still fades.
        ObjectPool.KeepPoolObj(tile);
        tile.Get<Block>()!.InitBlock(code, state);
        (tile.Position, tile.Rotation) = (grid.Centre(x, y), 0);
        tile.Scale = grid.Pitch / new System.Numerics.Vector2(GameConfig.blockWidth, GameConfig.blockHeight);
    }

    /// <summary>A piece in the middle of the picture.</summary>
    public void Lay(TrayPiece piece, BlockState state)
    {
        var cells = piece.At(0, 0).Cells;
        var (left, right, lowest, highest) = (cells.Min(cell => cell.X), cells.Max(cell => cell.X), cells.Min(cell => cell.Y), cells.Max(cell => cell.Y));
        foreach (var (x, y, code) in cells) Lay(x + (Rank - 1 - left - right) / 2f, y + (Rank - 1 - lowest - highest) / 2f, code, state);
    }
}
