using System.Collections.Concurrent;
using SkiaSharp;

namespace Patio.Engine;

/// <summary>Open Sans in its weights travels with the program. What it lacks comes from the system's fonts.</summary>
public static class Fonts
{
    private static readonly (int Weight, string Name)[] weights =
        [(300, "Light"), (400, "Regular"), (500, "Medium"), (600, "SemiBold"), (700, "Bold"), (800, "ExtraBold")];

    private static readonly ConcurrentDictionary<int, Lazy<Face>> faces = [];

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

        return faces.GetOrAdd(nearest.Weight, static (_, name) => new(() => Load(name)), nearest.Name).Value;
    }

    /// <summary>A face that has the character, or Open Sans, which then shows a sign for "unknown".</summary>
    internal static Face Find(int weight, int character)
    {
        var own = Find(weight);
        return own.Has(character) ? own : SystemFonts.Find(character, weight >= 600) ?? own;
    }

    private static Face Load(string name)
    {
        var file = Path.Combine(AppContext.BaseDirectory, "fonts", $"OpenSans-{name}.ttf");
        return new(SKTypeface.FromFile(file) ?? throw new FileNotFoundException("A font of the program is missing", file));
    }
}
