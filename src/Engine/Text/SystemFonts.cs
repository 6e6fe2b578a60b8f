using SkiaSharp;

namespace Patio.Engine;

/// <summary>
/// Finds a font of the system for characters that Open Sans lacks. Searched only when such a character turns up;
/// what was found, or not found, is remembered.
/// </summary>
internal static class SystemFonts
{
    private static readonly Lock gate = new();
    private static readonly Dictionary<int, Face?> known = [];
    private static readonly List<Face> used = [];

    public static Face? Find(int character)
    {
        lock (gate)
        {
            if (known.TryGetValue(character, out var face)) return face;

            // A text mostly stays with one script, and should stay with one font.
            face = used.Find(candidate => candidate.Has(character));
            if (face is null && Search(character) is { } typeface)
            {
                face = new Face(typeface);
                used.Add(face);
            }

            return known[character] = face;
        }
    }

    private static SKTypeface? Search(int character) => SKFontManager.Default.MatchCharacter(character);
}
