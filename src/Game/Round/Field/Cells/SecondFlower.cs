using Patio.Engine;
using Patio.Game;

namespace ZaroRivi.Block.SpecialBlock;

/// <summary>A flower under a lid of clay: one clear for the lid, one for the flower.</summary>
public sealed class SecondFlower : CountBlock
{
    [FromDrawing] private SceneObject blossom = null!;
    [FromDrawing("lid")] private SceneObject vude = null!;

    public override void InitBlock(int code, BlockState state)
    {
        vude.Active = true;
        EliminateNumber = 2;
        base.InitBlock(code, state);
    }

    public override void SubtractionEliminateNumber()
    {
        base.SubtractionEliminateNumber();
        if (vude.Active) ClayLid.Break(this, vude);
    }

    public override void EliminateBlock()
    {
        if (EliminateNumber > 0) return;
        Gathering.Fly?.Invoke(blockTag, blossom);
        DestroySelf();
    }
}
