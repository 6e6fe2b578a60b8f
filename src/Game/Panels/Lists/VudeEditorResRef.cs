using Patio.Engine;

namespace VudeEditor;

/// <summary>Which picture stands for a kind of cell where levels are made.</summary>
public static class VudeEditorResRef
{
    private const int firstKind = 101;
    private const int coveredFlower = 104;

    /// <summary>Pictures of tiles.svg. Numbers that no cell has yet show the plain tile.</summary>
    private static readonly string[] spriteFrame =
    [
        "turquoise-a", "gold-star", "lid", "blossom", "emerald-stone", "opal-stone", "sapphire-stone", "amethyst-stone", "ruby-stone", "amber-stone",
        "letter", "tree",
    ];

    public static Art GetSpriteByBlockTypeId(int id) => Sprite(IndexOf(id));

    /// <summary>What shows once its first clear has passed: a covered flower has lost its lid.</summary>
    public static Art GetDefaultBlockSprite(int id) => Sprite(id == coveredFlower ? 3 : 0);

    public static int IndexOf(int id) => id switch
    {
        < firstKind => 0,
        coveredFlower => 2,
        < 110 => id - 100,
        < 116 => id - 106,
        < 120 => id - 100,
        _ => id - 110,
    };

    private static Art Sprite(int index) => Drawings.Get("tiles").Art(spriteFrame.ElementAtOrDefault(index) ?? spriteFrame[0]);
}
