using Patio.Engine;
using Patio.Game;

namespace ZaroRivi.Block;

/// <summary>A plain tile in one of the glazes. A star may lie on it, or a lid.</summary>
public class MainBlock : Block
{
    [FromDrawing("gold-star", Optional = true)] private SceneObject? star = null;
    [FromDrawing("lid", Optional = true)] private SceneObject? vude = null;
    private BlockAddition? _blockAddition;

    public override void InitBlock(int code, BlockState state)
    {
        _blockAddition = (BlockType)code switch
        {
            BlockType.Star when star is not null => new StarBlock(star),
            BlockType.SecondClear when vude is not null => new SecondClearBlock(this, vude),
            _ => null,
        };
        _blockAddition?.ShowBlockAddition();

        // A star takes the place of the glint that a glaze has.
        if (_blockAddition is not StarBlock) Glaze = GlazeOf(code);
        base.InitBlock(code, state);
    }

    public override void EliminateBlock()
    {
        _blockAddition?.EliminateBlock();
        if (_blockAddition is not SecondClearBlock { EliminateCount: > 0 }) DestroySelf();
    }

    public override void DestroySelf()
    {
        _blockAddition?.HidBlockAddition();
        _blockAddition = null;
        base.DestroySelf();
    }

    protected virtual Art GlazeOf(int code) => Glazes.Next(Art.Drawing, code);
}
