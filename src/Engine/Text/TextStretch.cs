/*
 * Cuts a line into stretches that can each be shaped with one font in one direction. Split walks
 * the line in reading order, lengthens the last stretch while style, direction and font stay the
 * same, and leaves the final order to TextDirection.
 */
using System.Globalization;
using System.Text;

namespace Patio.Engine;

/// <summary>Letters next to each other that have one style, one font and one direction.</summary>
internal readonly record struct TextStretch(Range Letters, TextStyle Style, Face Face, bool Leftwards)
{
    /// <summary>The stretches of a line from left to right.</summary>
    public static List<TextStretch> Split(RichText text, Range line)
    {
        var stretches = new List<TextStretch>();
        var (start, end) = (line.Start.Value, line.End.Value);
        var leftwards = TextDirection.Leftwards(text.Text, line);
        for (var at = start; at < end;)
        {
            // A surrogate pair is taken whole, with a length of 2, so that no stretch ends between
            // its halves.
            Rune.DecodeFromUtf16(text.Text.AsSpan(at, end - at), out var rune, out var length);
            var style = text.StyleAt(at);
            var direction = leftwards?[at - start] ?? false;
            var last = stretches.Count > 0 ? stretches[^1] : default;
            var goesOn = stretches.Count > 0 && last.Style == style && last.Leftwards == direction;
            // An accent must stay in the font of its letter to be placed on it, and a blank that
            // this font has would otherwise split the stretch.
            var face = goesOn && (BelongsToLetterBefore(rune) || (Rune.IsWhiteSpace(rune) && last.Face.Has(rune.Value)))
                ? last.Face
                : Fonts.Find(style.Weight, rune.Value);
            if (goesOn && last.Face == face) stretches[^1] = last with { Letters = last.Letters.Start..(at + length) };
            else stretches.Add(new(at..(at + length), style, face, direction));
            at += length;
        }

        // Only now, since lengthening needs the letters just read in the last stretch.
        if (leftwards is not null) TextDirection.Arrange(text.Text, stretches);
        return stretches;
    }

    private static bool BelongsToLetterBefore(Rune rune) => Rune.GetUnicodeCategory(rune) is UnicodeCategory.NonSpacingMark
        or UnicodeCategory.SpacingCombiningMark or UnicodeCategory.EnclosingMark or UnicodeCategory.Format;
}
