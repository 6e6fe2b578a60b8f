using SkiaSharp;

namespace Patio.Engine;

/// <summary>
/// Finds a font of the system for characters that Open Sans lacks. Searched only when such a character turns up;
/// what was found, or not found, is remembered.
/// </summary>
internal static class SystemFonts
{
    private static readonly Lock gate = new();
    private static readonly Dictionary<(int Character, bool Bold), Face?> known = [];
    private static readonly List<(Face Face, bool Bold)> used = [];
    private static readonly Lazy<string[]> files = new(ListFiles);

    public static Face? Find(int character, bool bold)
    {
        lock (gate)
        {
            if (known.TryGetValue((character, bold), out var face)) return face;

            // A text mostly stays with one script, and should stay with one font.
            face = used.Find(candidate => candidate.Bold == bold && candidate.Face.Has(character)).Face;
            if (face is null && Search(character, bold) is { } typeface)
            {
                face = new Face(typeface);
                used.Add((face, bold));
            }

            return known[(character, bold)] = face;
        }
    }

    private static SKTypeface? Search(int character, bool bold)
    {
        var style = bold ? SKFontStyle.Bold : SKFontStyle.Normal;
        if (SKFontManager.Default.MatchCharacter(null, style, null, character) is { } match) return match;

        // The drawing library for Linux is built to run on any machine and therefore knows no system fonts.
        foreach (var file in files.Value.OrderBy(file => Unfitness(Path.GetFileName(file), bold)))
        {
            var typeface = SKTypeface.FromFile(file);
            if (typeface is null) continue;
            using var font = new SKFont(typeface);
            if (font.ContainsGlyph(character)) return typeface;
            typeface.Dispose();
        }

        return null;
    }

    private static int Unfitness(string file, bool bold)
    {
        bool Has(string word) => file.Contains(word, StringComparison.OrdinalIgnoreCase);
        return (Has("Italic") || Has("Oblique") ? 4 : 0) + (Has("Serif") || Has("Mono") || Has("Condensed") ? 2 : 0) + (Has("Bold") != bold ? 1 : 0);
    }

    private static string[] ListFiles()
    {
        var home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        string[] folders = ["/usr/share/fonts", "/usr/local/share/fonts", Path.Combine(home, ".local/share/fonts"), Path.Combine(home, ".fonts")];
        return [.. folders.Where(Directory.Exists)
            .SelectMany(folder => Directory.EnumerateFiles(folder, "*", new EnumerationOptions { RecurseSubdirectories = true, IgnoreInaccessible = true }))
            .Where(file => Path.GetExtension(file) is ".ttf" or ".otf" or ".ttc")
            .Order(StringComparer.Ordinal)];
    }
}
