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

    /// <summary>Lays such a picture into a place that a screen keeps for it.</summary>
    /// <param name="hasTile">With the tile on which it lies on the bed.</param>
    public static void Lay(string stone, SceneObject place, bool hasTile)
    {
        var look = (hasTile ? Assets.Template("JewelCell").Find("tile")! : Assets.Template($"tiles/{stone}")).Copy(place);
        look.Position = default;
        if (hasTile) look.Find("ruby-stone")!.Get<Picture>()!.Show(stone);
    }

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
