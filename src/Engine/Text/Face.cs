using HarfBuzzSharp;
using SkiaSharp;
using SkiaSharp.HarfBuzz;
using Buffer = HarfBuzzSharp.Buffer;

namespace Patio.Engine;

/// <summary>One font file, and what turns characters into its glyphs.</summary>
internal sealed class Face
{
    [ThreadStatic] private static Buffer? buffer;

    private readonly HarfBuzzSharp.Font shaper;
    private readonly float unitsPerEm;
    private readonly uint unknown;

    public Face(SKTypeface typeface)
    {
        Typeface = typeface;
        using var data = typeface.OpenStream(out var index).ToHarfBuzzBlob();
        using var face = new HarfBuzzSharp.Face(data, index);
        unitsPerEm = face.UnitsPerEm;

        // In the font's own units nothing is rounded: text is as wide here as in a vector editor.
        shaper = new HarfBuzzSharp.Font(face);
        shaper.SetScale(face.UnitsPerEm, face.UnitsPerEm);
        shaper.SetFunctionsOpenType();

        // Open Sans draws nothing at all for what it lacks, and a gap can't be noticed.
        shaper.TryGetNominalGlyph('\uFFFD', out unknown);
    }

    public SKTypeface Typeface { get; }

    public bool Has(int character) => shaper.TryGetNominalGlyph(character, out _);

    /// <summary>Without hinting, so that a text that moves or grows does not tremble.</summary>
    public SKFont Font(TextStyle style) => new(Typeface, style.Size)
    {
        Subpixel = true,
        LinearMetrics = true,
        BaselineSnap = false,
        Hinting = SKFontHinting.None,
        Edging = SKFontEdging.Antialias,
        Embolden = style.Weight >= 600 && Typeface.FontWeight < 600,
    };

    /// <summary>Adds the glyphs of a piece of text from left to right and returns how wide it is.</summary>
    public float Shape(ReadOnlySpan<char> text, bool leftwards, float size, float letterSpacing, List<ushort> glyphs, List<SKPoint> places)
    {
        buffer ??= new Buffer();
        buffer.ClearContents();
        buffer.AddUtf16(text);
        buffer.GuessSegmentProperties();
        buffer.Direction = leftwards ? Direction.RightToLeft : Direction.LeftToRight;
        shaper.Shape(buffer);

        var infos = buffer.GetGlyphInfoSpan();
        var positions = buffer.GetGlyphPositionSpan();
        var unit = size / unitsPerEm;
        var x = 0f;
        for (var i = 0; i < infos.Length; i++)
        {
            var glyph = infos[i].Codepoint == 0 ? unknown : infos[i].Codepoint;
            glyphs.Add((ushort)glyph);
            places.Add(new(x + positions[i].XOffset * unit, -positions[i].YOffset * unit));
            x += (infos[i].Codepoint == 0 ? shaper.GetHorizontalGlyphAdvance(glyph) : positions[i].XAdvance) * unit;

            // Marks belong to their letter: the space comes after the last glyph of each.
            if (i + 1 == infos.Length || infos[i + 1].Cluster != infos[i].Cluster) x += letterSpacing;
        }

        return x;
    }
}
