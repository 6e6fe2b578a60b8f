using Patio.Engine;
using Patio.Game;

namespace ZaroRivi.Block;

/// <summary>A clay lid over the tile. The first clear breaks it, the second one takes the tile.</summary>
public sealed class SecondClearBlock(Block tile, SceneObject vude) : BlockAddition
{
    public int EliminateCount { get; private set; } = 2;

    public override void ShowBlockAddition() => vude.Active = true;

    public override void HidBlockAddition() => vude.Active = false;

    public override void EliminateBlock()
    {
        if (vude.Active) ClayLid.Break(tile, vude);
        EliminateCount--;
    }
}
