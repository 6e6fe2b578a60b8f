using ZaroRivi.Block;

namespace Patio.Game;

// Cells and marks on the bed.
public sealed partial class BlockManager
{
    /// <summary>Lays a cell of that code on the bed.</summary>
    public static Block creatOneBlock(int code, int x, int y)
    {
        var bed = ChessManager.Instance;
        var cell = AssetManager.Instance.getBlock(code).Get<Block>()!;
        cell.Owner.AttachTo(bed.RowLayer(y));
        cell.setLocalPosition(x, y);
        cell.InitBlock(code, BlockState.Down);
        bed.Put(cell, x, y);
        return cell;
    }
}
