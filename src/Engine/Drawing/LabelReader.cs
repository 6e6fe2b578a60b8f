/*
 * Builds a Label from a text element: its place and lines come from the element and its children,
 * its font and fill from the nearest element around it that sets them. A fill that names a
 * gradient gives two colours, any other a single one.
 */
using System.Globalization;
using System.Numerics;
using System.Xml.Linq;
using SkiaSharp;

namespace Patio.Engine;

/// <summary>Makes labels of the texts in a drawing.</summary>
internal static class LabelReader
{
    /// <summary>Where the text begins, or what else its anchor says, in the space inside the element.</summary>
    public static Vector2 AnchorOf(XElement element)
    {
        // Some editors leave the place to the line inside.
        var placed = element.Attribute("x") is null ? element.Elements().FirstOrDefault() ?? element : element;
        return new(SvgShapes.Value(placed, "x"), SvgShapes.Value(placed, "y"));
    }

    /// <summary>
    /// Only the first number counts, and 16 stands in where nothing around sets a size.
    /// </summary>
    public static float SizeOf(XElement element) => Inherited(element, "font-size") is { } size ? SvgShapes.Numbers(size)[0] : 16;

    /// <param name="file">Where the element stands.</param>
    /// <param name="element">A <c>text</c>.</param>
    /// <param name="origin">The origin of its object, in the space inside the element.</param>
    public static Label Read(SvgFile file, XElement element, Vector2 origin)
    {
        var anchor = AnchorOf(element);
        // Offset turns y round, as the drawing counts downwards and the label upwards: an anchor
        // at (30, 50) with its origin at (20, 80) gives (10, 30).
        var label = new Label
        {
            Text = TextOf(element),
            FontSize = SizeOf(element),
            Weight = WeightOf(Inherited(element, "font-weight")),
            Anchor = Inherited(element, "text-anchor") switch
            {
                "middle" => TextAnchor.Middle,
                "end" => TextAnchor.End,
                _ => TextAnchor.Start,
            },
            Offset = new(anchor.X - origin.X, origin.Y - anchor.Y),
            LetterSpacing = Inherited(element, "letter-spacing") is { } spacing ? SvgShapes.Numbers(spacing)[0] : 0,
        };
        if ((string?)element.Attribute("data-text") is { } key) label.Key = key;
        // Only the last two of exactly four numbers are used; with any other count the label keeps
        // the size it has.
        if (element.Attribute("data-box") is { } box && SvgShapes.Numbers(box.Value) is [_, _, var width, var height]) (label.Width, label.Height) = (width, height);

        var fill = Inherited(element, "fill") ?? "#000";
        if (file.Find(fill) is { } gradient)
        {
            // Only the first and last stops count, in document order. With a single stop both
            // colours are the same.
            var colors = gradient.Elements().Select(static stop => Color((string?)stop.Attribute("stop-color"), (string?)stop.Attribute("stop-opacity"))).ToList();
            (label.Color, label.LowerColor) = (colors[0], colors[^1]);
        }
        else
        {
            label.Color = Color(fill, Inherited(element, "fill-opacity"));
        }

        return label;
    }

    /// <summary>
    /// Goes from the element outwards, so the innermost value wins. An empty attribute counts as
    /// set and ends the search.
    /// </summary>
    private static string? Inherited(XElement element, string name) =>
        element.AncestorsAndSelf().Select(around => (string?)around.Attribute(name)).FirstOrDefault(static value => value is not null);

    private static string TextOf(XElement element)
    {
        // Each child element is a line of its own, and text standing beside them is left out.
        // Without children the element's whole text is one line.
        var lines = element.Elements().Select(static line => line.Value).DefaultIfEmpty(element.Value);
        // Line breaks and indents of the file shrink to single blanks, so only the joined lines
        // break.
        return string.Join('\n', lines.Select(static line => string.Join(' ', line.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries))));
    }

    private static int WeightOf(string? text) => text switch
    {
        null or "normal" => 400,
        "bold" => 700,
        _ => int.Parse(text, CultureInfo.InvariantCulture),
    };

    private static SKColor Color(string? text, string? opacity)
    {
        if (!SKColor.TryParse(text, out var color)) throw new FormatException($"\"{text}\" is no colour for a text: write it as #1D434D");
        // The opacity replaces any alpha in the colour: 0.5 gives 127.5, rounded to 128.
        return opacity is null ? color : color.WithAlpha((byte)MathF.Round(255 * SvgShapes.Numbers(opacity)[0]));
    }
}
