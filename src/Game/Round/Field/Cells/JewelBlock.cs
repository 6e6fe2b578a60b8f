using Patio.Engine;
using Patio.Game;

namespace ZaroRivi.Block;

/// <summary>A jewel to collect, one of six.</summary>
public sealed class JewelBlock : Block
{
    /// <summary>By code, from the first jewel on.</summary>
    private static readonly string[] spriteFrame = ["emerald-stone", "opal-stone", "sapphire-stone", "amethyst-stone", "ruby-stone", "amber-stone"];

    [FromDrawing("ruby-stone")] private Picture stone = null!;

    public override void InitBlock(int code, BlockState state)
    {
        var textureIndex = code - (int)BlockType.Jewel_Green;
        if ((uint)textureIndex < spriteFrame.Length) stone.Show(spriteFrame[textureIndex]);
        base.InitBlock(code, state);
    }

    public override void EliminateBlock()
    {
        Gathering.Fly?.Invoke(blockTag, stone.Owner);
        DestroySelf();
    }
}
