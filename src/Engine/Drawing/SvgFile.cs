using System.Numerics;
using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;
using SkiaSharp;

namespace Patio.Engine;

/// <summary>An SVG file that can be cut into pieces, each of them a small SVG of its own.</summary>
internal sealed partial class SvgFile
{
    /// <summary>What belongs to an object and not to its picture.</summary>
    private static readonly HashSet<string> objectOnly = ["id", "display", "clip-path"];

    private readonly Dictionary<string, XElement> byId = [];

    /// <summary>A drawing may come from elsewhere. The library would fetch for it whatever it names, from any host and any folder.</summary>
    static SvgFile() => Svg.SvgDocument.ResolveExternalImages = Svg.SvgDocument.ResolveExternalElements = Svg.ExternalType.None;

    public SvgFile(string name, TextReader text)
    {
        Name = name;
        try
        {
            using var reader = XmlReader.Create(text, new XmlReaderSettings { DtdProcessing = DtdProcessing.Ignore });
            Root = XDocument.Load(reader, LoadOptions.SetLineInfo).Root!;
        }
        catch (XmlException exception)
        {
            throw new DrawingException($"{name}, line {exception.LineNumber}: {exception.Message}", exception);
        }

        foreach (var element in Root.DescendantsAndSelf())
        {
            SpellOutStyle(element);

            // The library fetches fonts for such rules, whatever it is told about images.
            if (element.Name.LocalName == "style" && element.Value.Contains('@')) throw Error(element, "rules that begin with @ can't be part of a drawing");
            if ((string?)element.Attribute("id") is { } id && !byId.TryAdd(id, element)) throw Error(element, "another element has this id");
        }

        Shapes = new SvgShapes(byId);
    }

    public string Name { get; }

    public XElement Root { get; }

    public SvgShapes Shapes { get; }

    public XElement? Find(string? link) => Links().Match(link ?? "") is { Success: true } match ? byId.GetValueOrDefault(match.Groups[1].Value) : null;

    public string PlaceOf(XElement element) => $"{Name}, line {((IXmlLineInfo)element).LineNumber}";

    public DrawingException Error(XElement element, string what, Exception? inner = null) =>
        new($"{PlaceOf(element)}, <{element.Name.LocalName}{((string?)element.Attribute("id") is { } id ? $" id=\"{id}\"" : "")}>: {what}", inner);

    /// <summary>Draws some elements as they stand in the file, with all that they inherit, and nothing else.</summary>
    public SKPicture? Draw(IReadOnlyList<XElement> content, SKRect view)
    {
        using var reader = Cut(content, view).CreateReader();

        // Not disposed: that would end the picture too.
        return new Svg.Skia.SKSvg().Load(reader);
    }

    /// <summary>A text that is the same for elements that look the same, in whatever file they stand.</summary>
    public string LooksOf(IReadOnlyList<XElement> content, SKRect view)
    {
        var piece = Cut(content, view);
        piece.Elements().Attributes().Where(static attribute => attribute.Name.LocalName is "id" or ['d', 'a', 't', 'a', '-', ..]).Remove();
        return piece.ToString(SaveOptions.DisableFormatting);
    }

    /// <summary>Copies and never changes what is there: several pieces are cut at a time.</summary>
    private XElement Cut(IReadOnlyList<XElement> content, SKRect view)
    {
        var svg = Root.Name.Namespace;
        var shared = new XElement(svg + "defs", Root.Elements(svg + "style"));
        var piece = new XElement(svg + "svg",
            Root.Attributes().Where(static attribute => attribute.Name.LocalName is not ("viewBox" or "width" or "height") && IsPaint(attribute)),
            new XAttribute("viewBox", FormattableString.Invariant($"{view.Left} {view.Top} {view.Width} {view.Height}")),
            new XAttribute("width", view.Width),
            new XAttribute("height", view.Height),
            shared);
        foreach (var element in content)
        {
            var wrapped = new XElement(element);
            wrapped.SetAttributeValue("display", null);
            wrapped.Descendants().Where(SvgShapes.IsMock).Remove();
            foreach (var around in element.Ancestors().TakeWhile(around => around != Root))
                wrapped = new XElement(svg + "g", around.Attributes().Where(IsPaint), wrapped);
            piece.Add(wrapped);
        }

        var known = new HashSet<XElement>();
        AddLinked(piece);
        return piece;

        void AddLinked(XElement user)
        {
            foreach (var link in user.DescendantsAndSelf().Attributes().Where(static attribute => attribute.Value.Contains('#')).Select(static attribute => attribute.Value).ToList())
            {
                if (Find(link) is not { } target || !known.Add(target)) continue;
                shared.Add(target);
                AddLinked(target);
            }
        }
    }

    private static bool IsPaint(XAttribute attribute) =>
        !objectOnly.Contains(attribute.Name.LocalName) && !attribute.Name.LocalName.StartsWith("data-", StringComparison.Ordinal);

    /// <summary>Some editors write <c>style="fill:red"</c> for <c>fill="red"</c>.</summary>
    private static void SpellOutStyle(XElement element)
    {
        if (element.Attribute("style") is not { } style) return;
        style.Remove();
        foreach (var rule in style.Value.Split(';', StringSplitOptions.RemoveEmptyEntries))
        {
            if (rule.Split(':', 2, StringSplitOptions.TrimEntries) is [{ Length: > 0 } name, var value] && !name.StartsWith('-')) element.SetAttributeValue(name, value);
        }
    }

    [GeneratedRegex(@"^(?:url\(['""]?)?#([^'"")]+)")]
    private static partial Regex Links();
}
