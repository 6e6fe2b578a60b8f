using Patio.Engine;
using ZaroRivi.Block;

namespace Patio.Game;

/// <summary>
/// The pictures of plain tiles: a glaze for each of the codes 1 to 8, a pale one for what doesn't count, and four firings of each. Chance chooses the firing,
/// never the same twice in a row, or a bed of one glaze would look printed.
/// </summary>
public static class Glazes
{
    private const int firings = 4;

    private static readonly string[] names =
    [
        .. new[] { "turquoise", "saffron", "coral", "cobalt", "olive", "plum", "cream", "rose", "celadon" }.SelectMany(glaze => "abcd".Select(firing => $"{glaze}-{firing}")),
    ];

    // Of its own, since looks must not change which pieces a seed deals.
    private static Random random = new(1);
    private static int last;

    static Glazes() => StaticState.OnReset(() => (random, last) = (new(1), 0));

    /// <summary>Any other code is a cell that lost its special kind, and turquoise.</summary>
    public static Art Next(Drawing drawing, int code)
    {
        last = (last + random.Next(1, firings)) % firings;
        var glaze = code switch
        {
            >= 1 and <= 8 => code - 1,
            (int)BlockType.Filler => 8,
            _ => 0,
        };
        return drawing.Art(names[glaze * firings + last]);
    }
}
