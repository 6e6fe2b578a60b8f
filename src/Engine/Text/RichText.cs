/*
 * Turns marked-up text into plain letters and a list of style changes, in one pass of the
 * constructor. Read decides on each mark, with a stack of the earlier styles to return to at its
 * end. Afterwards StyleAt and LargestSize look up indices into Text, not into the marked text.
 */
using System.Globalization;
using System.Text;
using SkiaSharp;

namespace Patio.Engine;

/// <summary>How a stretch of text looks. Without a colour it has the label's own.</summary>
internal readonly record struct TextStyle(float Size, int Weight, SKColor? Color = null);

/// <summary>
/// Text with the marks taken out: <c>&lt;color=#fb1b04&gt;</c>, <c>&lt;b&gt;</c>, <c>&lt;size=40&gt;</c> or
/// <c>&lt;size=120%&gt;</c>, each with its end. What is no such mark is shown as it stands.
/// </summary>
internal sealed class RichText
{
    private const int Bold = 800;

    /// <summary>
    /// Starts ascend and the first is 0, so StyleAt finds an entry for any index from 0 on. Marks
    /// side by side share a start; the last one counts.
    /// </summary>
    private readonly List<(int Start, TextStyle Style)> styles = [];

    public RichText(string text, TextStyle style)
    {
        styles.Add((0, style));
        if (!text.Contains('<'))
        {
            Text = text;
            return;
        }

        var plain = new StringBuilder();
        var open = new Stack<(string Name, TextStyle Before)>();
        for (var i = 0; i < text.Length;)
        {
            // A refused mark gives up only its "<", and reading goes on right behind it:
            // "<<b>x</b>" becomes "<x" with a bold x.
            if (text[i] == '<' && text.IndexOf('>', i) is > 0 and var end && Read(text[(i + 1)..end], open, ref style))
            {
                styles.Add((plain.Length, style));
                i = end + 1;
            }
            else
            {
                plain.Append(text[i++]);
            }
        }

        Text = plain.ToString();
    }

    public string Text { get; }

    public TextStyle StyleAt(int index) => styles[styles.FindLastIndex(style => style.Start <= index)].Style;

    /// <summary>The size that decides how high a line is.</summary>
    public float LargestSize(Range letters)
    {
        // The style at the start may have been set long before it. This also gives an empty line
        // its height.
        var largest = StyleAt(letters.Start.Value).Size;
        foreach (var (start, style) in styles)
        {
            if (start > letters.Start.Value && start < letters.End.Value) largest = Math.Max(largest, style.Size);
        }

        return largest;
    }

    private static bool Read(string mark, Stack<(string Name, TextStyle Before)> open, ref TextStyle style)
    {
        if (mark.StartsWith('/'))
        {
            // Only the innermost open mark can be closed; an end out of order stays in the text as
            // letters.
            if (open.Count == 0 || open.Peek().Name != mark[1..]) return false;
            style = open.Pop().Before;
            return true;
        }

        var name = mark.Split('=')[0];
        if (Apply(name, mark[name.Length..].TrimStart('='), style) is not { } changed) return false;
        open.Push((name, style));
        style = changed;
        return true;
    }

    private static TextStyle? Apply(string name, string value, TextStyle style) => name switch
    {
        "b" when value == "" => style with { Weight = Bold },
        "color" when SKColor.TryParse(value, out var color) => style with { Color = color },
        "size" when ReadSize(value, style.Size) is { } size => style with { Size = size },
        _ => null,
    };

    private static float? ReadSize(string value, float size)
    {
        var isPart = value.EndsWith('%');
        if (!float.TryParse(value.TrimEnd('%'), NumberStyles.Float, CultureInfo.InvariantCulture, out var number) || number is not (> 0 and < 2000))
            return null;
        // A percentage is of the size around the mark: 50% inside 50% of 40 gives 10.
        return isPart ? size * number / 100 : number;
    }
}
