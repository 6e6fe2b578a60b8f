using Patio.Engine;
using ZaroRivi;
using ZaroRivi.Block;

namespace Patio.Game;

/// <summary>
/// The last thing that is seen of a cell: it goes as its drawing tells, and shards fly. The cell's own view is back in its
/// pool by then, so that the board can go on.
/// </summary>
public sealed class DestroyEffect : Component, BasePool
{
    private const float longest = 2;

    [FromDrawing("leaving-tile")] private Picture tile = null!;
    [FromDrawing] private Particles shards = null!;

    /// <summary>Takes the place of a cell that goes.</summary>
    public void ShowDestroyEffect(Block cell)
    {
        Owner.AttachTo(LayerManager.Instance.EffectLayer);
        (Owner.WorldPosition, Owner.Scale) = (cell.Owner.WorldPosition, cell.TileScale);
        (tile.Art, tile.Alpha) = (cell.Art, cell.Alpha);
        Get<ClipPlayer>()!.Play("leave");
    }

    /// <summary>Called by the drawing when the tile is small enough.</summary>
    public void Shatter() => shards.Play();

    public void RecycleObj()
    {
        CancelCalls();
        tile.Art = null;
    }

    protected override void OnEnabled() => After(longest, () => ObjectPool.recycleObj(Owner));
}
