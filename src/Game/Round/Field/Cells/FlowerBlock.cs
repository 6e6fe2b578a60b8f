/*
 * One clear hands the blossom to Gathering, then pools the cell.
 */
using Patio.Engine;
using Patio.Game;

namespace ZaroRivi.Block.SpecialBlock;

/// <summary>A flower to collect.</summary>
public sealed class FlowerBlock : Block
{
    [FromDrawing] private SceneObject blossom = null!;

    public override void EliminateBlock()
    {
        // Without a Fly handler nothing is collected, yet the cell still goes.
        Gathering.Fly?.Invoke(blockTag, blossom);
        DestroySelf();
    }
}
