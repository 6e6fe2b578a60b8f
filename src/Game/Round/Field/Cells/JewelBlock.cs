using Patio.Engine;
using Patio.Game;

namespace ZaroRivi.Block;

/// <summary>A jewel to collect, one of six.</summary>
public sealed class JewelBlock : Block
{
    /// <summary>By code, from the first jewel on.</summary>
    private static readonly string[] spriteFrame = ["emerald-stone", "opal-stone", "sapphire-stone", "amethyst-stone", "ruby-stone", "amber-stone"];

    [FromDrawing("ruby-stone")] private Picture stone = null!;

    /// <summary>The picture of a cell's jewel, or none if it has none.</summary>
    public static string? StoneOf(int code) => spriteFrame.ElementAtOrDefault(code - (int)BlockType.Jewel_Green);

    public override void InitBlock(int code, BlockState state)
    {
        if (StoneOf(code) is { } picture) stone.Show(picture);
        base.InitBlock(code, state);
    }

    public override void EliminateBlock()
    {
        Gathering.Fly?.Invoke(blockTag, stone.Owner);
        DestroySelf();
    }
}
