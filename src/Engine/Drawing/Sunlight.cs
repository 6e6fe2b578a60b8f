using SkiaSharp;

namespace Patio.Engine;

/// <summary>
/// A little more sun on what the pointer rests on: it is brighter, and white porcelain turns warmer. It falls on each picture
/// and text by itself, since a layer for the whole object would take as long as all else on the screen.
/// </summary>
internal static class Sunlight
{
    private static readonly SKColorFilter[] steps = [.. Enumerable.Range(1, 8).Select(static step => Filter(step / 8f))];

    /// <param name="light">More than 0, and 1 in full sun.</param>
    public static SKColorFilter At(float light) => steps[(int)(light * (steps.Length - 1))];

    /// <summary>Glaze keeps its hue and becomes brighter. White can't, so there the sun takes some blue away.</summary>
    private static SKColorFilter Filter(float light)
    {
        var (same, brighter, warmer) = (new byte[256], new byte[256], new byte[256]);
        for (var i = 0; i < 256; i++)
        {
            var tone = i / 255f;
            same[i] = (byte)i;
            var lit = tone + 0.25f * light * tone * (1 - tone);
            brighter[i] = (byte)(255 * lit);
            warmer[i] = (byte)(255 * (lit - 0.08f * light * MathF.Pow(tone, 8)));
        }

        return SKColorFilter.CreateTable(same, brighter, brighter, warmer);
    }
}
