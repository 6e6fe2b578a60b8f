using System.Collections.Concurrent;
using System.Text;
using SkiaSharp;

namespace Patio.Engine;

/// <summary>
/// Open Sans in its weights travels with the program, and one bold font for each language whose letters it lacks. What these
/// lack, too, comes from the system's fonts.
/// </summary>
public static class Fonts
{
    private static readonly (int Weight, string Name)[] weights =
        [(300, "Light"), (400, "Regular"), (500, "Medium"), (600, "SemiBold"), (700, "Bold"), (800, "ExtraBold")];

    private static readonly ConcurrentDictionary<int, Lazy<Face>> faces = [];

    private static readonly Dictionary<string, Lazy<Face>> foreign = Directory.EnumerateFiles(Folder, "Noto-*")
        .Order(StringComparer.Ordinal)
        .ToDictionary(static file => Path.GetFileNameWithoutExtension(file)[^2..], static file => new Lazy<Face>(() => Load(file)));

    private static string Folder => Path.Combine(AppContext.BaseDirectory, "fonts");

    /// <summary>Chinese and Japanese write many signs that they share in their own ways, so the player's font is asked first.</summary>
    internal static string Language { get; set; } = "";

    /// <summary>Called first thing in the program: the first text of all takes a twentieth of a second to set.</summary>
    public static void Prepare() =>
        Studio.Run(static () => new TextLayout(new RichText("0", new(46, 700)), default(TextRoom) with { LineSpacing = 1 }).Dispose());

    /// <summary>The face of the nearest weight that there is.</summary>
    public static SKTypeface Typeface(int weight) => Find(weight).Typeface;

    internal static Face Find(int weight)
    {
        var nearest = weights[0];
        foreach (var candidate in weights)
        {
            if (Math.Abs(candidate.Weight - weight) < Math.Abs(nearest.Weight - weight)) nearest = candidate;
        }

        return faces.GetOrAdd(nearest.Weight, static (_, name) => new(() => Load(Path.Combine(Folder, $"OpenSans-{name}.ttf"))), nearest.Name).Value;
    }

    /// <summary>Whether there is a font for each character, here or on this machine.</summary>
    public static bool CanShow(string text) => text.EnumerateRunes().All(static letter => Find(700, letter.Value).Has(letter.Value));

    /// <summary>A face that has the character, or Open Sans, which then shows a sign for "unknown".</summary>
    internal static Face Find(int weight, int character)
    {
        var own = Find(weight);
        return own.Has(character) ? own : FindForeign(character) ?? SystemFonts.Find(character, weight >= 600) ?? own;
    }

    private static Face? FindForeign(int character)
    {
        if (foreign.GetValueOrDefault(Language)?.Value is { } face && face.Has(character)) return face;
        return foreign.Values.Select(static font => font.Value).FirstOrDefault(font => font.Has(character));
    }

    private static Face Load(string file) => new(SKTypeface.FromFile(file) ?? throw new FileNotFoundException("A font of the program is missing", file));
}
