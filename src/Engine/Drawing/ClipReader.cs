/*
 * Turns each clip element in the metadata of an element into a Clip. ReadClip sorts the children
 * of a clip into calls and tracks, and ReadTrack hands each piece of its keys to ReadKey. The
 * readers report bad input by throwing FormatException, which Guard turns into an error of the
 * file at the element being read.
 */
using System.Numerics;
using System.Xml.Linq;

namespace Patio.Engine;

/// <summary>
/// Reads the movements that an element keeps in its <c>metadata</c>. They are written as everything in the file is: y
/// counts downwards, turns go with the clock.
/// </summary>
internal static class ClipReader
{
    /// <summary>
    /// Lazy: a clip is read, and its mistakes are thrown, only when the caller enumerates the
    /// result.
    /// </summary>
    public static IEnumerable<Clip> Read(SvgFile file, XElement element) =>
        element.Elements().Where(static child => child.Name.LocalName == "metadata").Elements()
            .Where(static child => child.Name.LocalName == "clip").Select(clip => Guard(file, clip, () => ReadClip(file, clip)));

    private static Clip ReadClip(SvgFile file, XElement element)
    {
        Know(element, "name", "seconds", "loop", "in");
        var tracks = new List<ClipTrack>();
        var events = new List<ClipEvent>();
        foreach (var part in element.Elements())
        {
            // Each part has its own Guard, so that the error is made with the track or call at
            // hand and not with the whole clip.
            Guard(file, part, () =>
            {
                if (part.Name.LocalName == "call") events.Add(ReadCall(part));
                else tracks.Add(ReadTrack(part));
                return true;
            });
        }

        // Without seconds the clip lasts as long as its longest track: last keys at 0.3 and 1.2
        // give 1.2. Calls don't count, and without tracks it is 0.
        var seconds = SvgShapes.Value(element, "seconds", tracks.Select(static track => track.Keys[^1].Time).DefaultIfEmpty().Max());
        // The sort is stable, so calls at the same time keep their order in the file.
        return new Clip(Text(element, "name"), seconds, [.. tracks], [.. events.OrderBy(static call => call.Time)], (bool?)element.Attribute("loop") == true)
        {
            OnlyWide = SvgShapes.OnlyWide(element, "in"),
        };
    }

    private static ClipEvent ReadCall(XElement element)
    {
        Know(element, "at", "method", "text");
        return new(SvgShapes.Value(element, "at"), Text(element, "method"), (string?)element.Attribute("text"));
    }

    private static ClipTrack ReadTrack(XElement element)
    {
        Know(element, "what", "keys", "ease");
        var value = element.Name.LocalName switch
        {
            "move" => ClipValue.Position,
            "turn" => ClipValue.Rotation,
            "scale" => ClipValue.Scale,
            "fade" => ClipValue.Alpha,
            "show" => ClipValue.Picture,
            var other => throw new FormatException($"a clip knows move, turn, scale, fade, show and call, but not {other}"),
        };
        var ease = (string?)element.Attribute("ease") is { } text ? Ease.Parse(text) : null;
        // Empty pieces are dropped, so a semicolon may end the list.
        var keys = Text(element, "keys").Split(';', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        return new((string?)element.Attribute("what") ?? "", value, Array.ConvertAll(keys, key => ReadKey(key, value, ease)));
    }

    /// <summary>"0.3: 12 -4", and "0.3: 12 -4, back-out" where this step has an ease of its own.</summary>
    private static ClipKey ReadKey(string text, ClipValue kind, Ease? ease)
    {
        // Splits at the first two separators, whichever they are. Coordinates therefore need a
        // space between them: in "0.3: 12,-4" the -4 would be taken for an ease.
        if (text.Split([':', ','], 3, StringSplitOptions.TrimEntries) is not [var at, var what, .. var own] || SvgShapes.Numbers(at) is not [var time])
            throw new FormatException($"\"{text}\" is no key: write \"seconds: value\"");
        if (own.Length > 0) ease = Ease.Parse(own[0]);
        // The text stays as it is, and the key carries no ease, not even that of its track.
        if (kind == ClipValue.Picture) return new(time, default, null, what);
        // Y and angles change sign, since the engine counts upwards: "12 -4" becomes (12, 4), a
        // turn of 90 becomes -90.
        return new(time, (kind, SvgShapes.Numbers(what)) switch
        {
            (ClipValue.Position, [var x, var y]) => new(x, -y),
            (ClipValue.Rotation, [var degrees]) => new(-degrees, 0),
            (ClipValue.Scale, [var both]) => new(both),
            (ClipValue.Scale, [var x, var y]) => new(x, y),
            (ClipValue.Alpha, [var alpha]) => new(alpha, 0),
            _ => throw new FormatException($"\"{what}\" has the wrong count of numbers"),
        }, ease);
    }

    /// <summary>A word that nobody reads would be a movement that silently goes wrong.</summary>
    private static void Know(XElement element, params ReadOnlySpan<string> names)
    {
        foreach (var attribute in element.Attributes())
        {
            // Compares without the namespace, and case matters.
            if (!names.Contains(attribute.Name.LocalName)) throw new FormatException($"{attribute.Name.LocalName} means nothing here");
        }
    }

    /// <summary>
    /// Only a missing attribute throws; an empty one passes.
    /// </summary>
    private static string Text(XElement element, string name) =>
        (string?)element.Attribute(name) ?? throw new FormatException($"it needs {name}=\"…\"");

    /// <summary>
    /// Other exceptions than FormatException pass through unchanged.
    /// </summary>
    private static T Guard<T>(SvgFile file, XElement element, Func<T> read)
    {
        try
        {
            return read();
        }
        catch (FormatException exception)
        {
            throw file.Error(element, exception.Message, exception);
        }
    }
}
