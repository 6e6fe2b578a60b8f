using System.Globalization;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using System.Xml.Linq;
using SkiaSharp;

namespace Patio.Engine;

/// <summary>
/// Where the shapes of an SVG file lie, read without drawing them: objects need their size at once, their pictures
/// can wait. All coordinates count downwards, as the file has them.
/// </summary>
internal sealed partial class SvgShapes(IReadOnlyDictionary<string, XElement> byId)
{
    /// <summary>How far a blur reaches, as a multiple of its deviation.</summary>
    private const float BlurReach = 3;

    private static readonly SKRect everywhere = new(-1e6f, -1e6f, 1e6f, 1e6f);

    private static readonly XNamespace svg = "http://www.w3.org/2000/svg";
    private static readonly XName xlink = XName.Get("href", "http://www.w3.org/1999/xlink");

    public static string? Link(XElement element) => (string?)element.Attribute("href") ?? (string?)element.Attribute(xlink);

    /// <summary>From the space inside an element to the one around it.</summary>
    public static Matrix3x2 Transform(XElement element)
    {
        var result = Matrix3x2.Identity;
        if ((string?)element.Attribute("transform") is not { } text) return result;
        foreach (Match call in Calls().Matches(text))
        {
            var n = Numbers(call.Groups[2].Value);
            result = (call.Groups[1].Value, n.Length) switch
            {
                ("translate", 1) => Matrix3x2.CreateTranslation(n[0], 0),
                ("translate", 2) => Matrix3x2.CreateTranslation(n[0], n[1]),
                ("scale", 1) => Matrix3x2.CreateScale(n[0]),
                ("scale", 2) => Matrix3x2.CreateScale(n[0], n[1]),
                ("rotate", 1) => Matrix3x2.CreateRotation(n[0] * MathF.PI / 180),
                ("rotate", 3) => Matrix3x2.CreateRotation(n[0] * MathF.PI / 180, new Vector2(n[1], n[2])),
                ("matrix", 6) => new Matrix3x2(n[0], n[1], n[2], n[3], n[4], n[5]),
                _ => throw new FormatException($"\"{call.Value}\" is no transform that a drawing may have"),
            } * result;
        }

        return result;
    }

    /// <summary>The numbers of a list such as "0 0 1080 1920" or "12px,4".</summary>
    public static float[] Numbers(string text) =>
        Array.ConvertAll(text.Split([' ', ',', '\t', '\n', '\r'], StringSplitOptions.RemoveEmptyEntries), Number);

    /// <summary>The rectangle around an element as editors show it: without lines, shadows and blur.</summary>
    public SKRect Bounds(XElement element, Matrix3x2 space)
    {
        var bounds = SKRect.Empty;
        Visit(element, new Pen(space), (path, pen) => Add(ref bounds, path, pen.Space));
        return bounds;
    }

    /// <summary>All that an element paints, lines and blur too.</summary>
    /// <param name="element">Any element of the file: what it inherits counts.</param>
    /// <param name="space">From the file's own space to the wanted one.</param>
    public SKRect PaintedBounds(XElement element, Matrix3x2 space)
    {
        var pen = new Pen(space) { Window = everywhere };
        foreach (var around in element.Ancestors().Reverse()) pen = Inside(around, pen);
        var bounds = SKRect.Empty;
        Visit(element, pen, (path, pen) =>
        {
            var own = SKRect.Empty;
            Add(ref own, path, pen.Space);
            if (pen.Strokes)
            {
                using var paint = new SKPaint { Style = SKPaintStyle.Stroke, StrokeWidth = pen.Width, StrokeCap = SKStrokeCap.Square };
                using var line = paint.GetFillPath(path);
                if (line is not null) Add(ref own, line, pen.Space);
            }

            own.Inflate(pen.Blur, pen.Blur);
            own.Intersect(pen.Window!.Value);
            Unite(ref bounds, own);
        });
        return bounds;
    }

    /// <summary>One outline of all shapes in an element, a <c>clipPath</c> for one.</summary>
    public SKPath Outline(XElement element, Matrix3x2 space)
    {
        using var outline = new SKPathBuilder();
        Visit(element, new Pen(space), (path, pen) => outline.AddPath(path, ToSkia(pen.Space)));
        return outline.Detach();
    }

    public static SKMatrix ToSkia(Matrix3x2 matrix) =>
        new(matrix.M11, matrix.M21, matrix.M31, matrix.M12, matrix.M22, matrix.M32, 0, 0, 1);

    /// <summary>Not to be seen: definitions, notes for the artist, what an editor has hidden.</summary>
    public static bool IsLeftOut(XElement element) =>
        element.Name.Namespace != svg ||
        element.Name.LocalName is "defs" or "metadata" or "title" or "desc" or "style" ||
        (string?)element.Attribute("display") == "none" || IsMock(element);

    /// <summary>It shows the artist what lies behind or is put there by the game.</summary>
    public static bool IsMock(XElement element) => ((string?)element.Attribute("id"))?.StartsWith("mock-", StringComparison.Ordinal) == true;

    private void Visit(XElement element, Pen pen, Action<SKPath, Pen> found)
    {
        var blur = pen.Blur;
        pen = Inside(element, pen);
        if (pen.Window is { } window && Named(element, "clip-path") is { } clip)
        {
            // A blur around the cut reaches further.
            using var outline = Outline(clip, pen.Space);
            pen = pen with { Window = SKRect.Intersect(window, SKRect.Inflate(outline.TightBounds, blur, blur)) };
        }

        switch (element.Name.LocalName)
        {
            case "g" or "svg" or "a" or "symbol" or "clipPath":
                foreach (var child in element.Elements())
                {
                    if (!IsLeftOut(child)) Visit(child, pen, found);
                }

                break;
            case "use":
                var target = Link(element) is ['#', .. var id] ? byId.GetValueOrDefault(id) : null;
                if (target is null) throw new FormatException($"\"{Link(element)}\" is not in this file");
                if (!RuntimeHelpers.TryEnsureSufficientExecutionStack()) throw new FormatException("it contains itself");
                Visit(target, pen with { Space = Matrix3x2.CreateTranslation(Value(element, "x"), Value(element, "y")) * pen.Space }, found);
                break;
            case "text":
                break;
            default:
                using (var path = PathOf(element)) found(path, pen);
                break;
        }
    }

    /// <summary>What changes for the shapes inside an element.</summary>
    private Pen Inside(XElement element, Pen pen)
    {
        pen = pen with { Space = Transform(element) * pen.Space };
        if ((string?)element.Attribute("stroke") is { } stroke) pen = pen with { Strokes = stroke != "none" };
        if ((string?)element.Attribute("stroke-width") is { } width) pen = pen with { Width = Number(width) };
        if (Named(element, "filter") is not { } filter) return pen;
        var deviation = filter.Descendants().Select(static part => (string?)part.Attribute("stdDeviation")).OfType<string>().SelectMany(Numbers).DefaultIfEmpty().Max();
        return pen with { Blur = pen.Blur + BlurReach * deviation * MathF.Sqrt(MathF.Abs(pen.Space.GetDeterminant())) };
    }

    /// <summary>What an attribute such as <c>filter="url(#blur)"</c> means.</summary>
    private XElement? Named(XElement element, string attribute) =>
        (string?)element.Attribute(attribute) is ['u', 'r', 'l', '(', '#', .. var id, ')'] ? byId.GetValueOrDefault(id) : null;

    private static void Add(ref SKRect bounds, SKPath path, Matrix3x2 space)
    {
        using var moved = new SKPath();
        path.Transform(ToSkia(space), moved);
        Unite(ref bounds, moved.TightBounds);
    }

    /// <summary>Unlike Skia's own union this one counts a rectangle without area: a straight line has its place too.</summary>
    private static void Unite(ref SKRect bounds, SKRect other)
    {
        if (bounds == SKRect.Empty) bounds = other;
        else if (other != SKRect.Empty)
            bounds = new(Math.Min(bounds.Left, other.Left), Math.Min(bounds.Top, other.Top), Math.Max(bounds.Right, other.Right), Math.Max(bounds.Bottom, other.Bottom));
    }

    private static SKPath PathOf(XElement element)
    {
        if (element.Name.LocalName == "path")
            return SKPath.ParseSvgPathData((string?)element.Attribute("d") ?? "") ?? throw new FormatException("the path makes no sense");
        using var path = new SKPathBuilder();
        switch (element.Name.LocalName)
        {
            case "rect" or "image":
                var radius = Value(element, "rx", Value(element, "ry"));
                path.AddRoundRect(SKRect.Create(Value(element, "x"), Value(element, "y"), Value(element, "width"), Value(element, "height")), radius, Value(element, "ry", radius), SKPathDirection.Clockwise);
                break;
            case "circle":
                path.AddCircle(Value(element, "cx"), Value(element, "cy"), Value(element, "r"), SKPathDirection.Clockwise);
                break;
            case "ellipse":
                var oval = new SKRect(Value(element, "cx"), Value(element, "cy"), Value(element, "cx"), Value(element, "cy"));
                oval.Inflate(Value(element, "rx"), Value(element, "ry"));
                path.AddOval(oval, SKPathDirection.Clockwise);
                break;
            case "line":
                path.MoveTo(Value(element, "x1"), Value(element, "y1"));
                path.LineTo(Value(element, "x2"), Value(element, "y2"));
                break;
            case "polyline" or "polygon":
                var numbers = Numbers((string?)element.Attribute("points") ?? "");
                path.AddPoly([.. numbers.Chunk(2).Select(static pair => new SKPoint(pair[0], pair[^1]))], element.Name.LocalName == "polygon");
                break;
            default:
                throw new FormatException($"<{element.Name.LocalName}> can't be part of a drawing");
        }

        return path.Detach();
    }

    public static float Value(XElement element, string name, float otherwise = 0) =>
        (string?)element.Attribute(name) is { } text ? Number(text) : otherwise;

    /// <summary>Whether it says "wide" or "tall"; most belong to both arrangements.</summary>
    public static bool? OnlyWide(XElement element, string name) => (string?)element.Attribute(name) switch
    {
        null => null,
        "wide" => true,
        "tall" => false,
        var other => throw new FormatException($"{name} is \"wide\" or \"tall\", not \"{other}\""),
    };

    private static float Number(string text) =>
        float.TryParse(text.EndsWith("px", StringComparison.Ordinal) ? text[..^2] : text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw new FormatException($"\"{text}\" is no number");

    [GeneratedRegex(@"(\w+)\s*\(([^)]*)\)")]
    private static partial Regex Calls();

    /// <summary>What a shape inherits from the elements around it.</summary>
    private readonly record struct Pen(Matrix3x2 Space, bool Strokes = false, float Width = 1, float Blur = 0)
    {
        /// <summary>Clip paths let nothing be seen outside of it. None where they don't matter.</summary>
        public SKRect? Window { get; init; }
    }
}
