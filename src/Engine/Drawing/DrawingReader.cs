using System.Numerics;
using System.Text.RegularExpressions;
using System.Xml.Linq;
using SkiaSharp;

namespace Patio.Engine;

/// <summary>Finds the objects in an SVG file: what has an id is one, all the rest belongs to somebody's picture.</summary>
internal sealed partial class DrawingReader(SvgFile file)
{
    private static readonly Matrix3x2 middleOfWide = Matrix3x2.CreateTranslation(Stage.WideDesign / 2);

    public DrawnObject Read()
    {
        var root = file.Root;
        if (SvgShapes.Numbers((string?)root.Attribute("viewBox") ?? "") is not [var x, var y, var width, var height])
            throw file.Error(root, "it needs a viewBox with four numbers");
        var box = SKRect.Create(x, y, width, height);
        var frame = new Frame(root, box, Matrix3x2.Identity) { ToWide = middleOfWide };
        var drawn = new DrawnObject
        {
            Name = Path.GetFileNameWithoutExtension(file.Name),
            Element = root,
            Size = frame.Size,
            Pivot = frame.Pivot,
            Wide = frame.Size == Stage.Design ? new() { Needs = NeedsOfAll(root) } : null,
        };
        ReadContent(root, drawn, Matrix3x2.Identity, frame);
        drawn.Clips.AddRange(ClipReader.Read(file, root));
        return drawn;
    }

    private DrawnObject ReadObject(XElement element, Matrix3x2 around, Frame parent)
    {
        try
        {
            var inside = SvgShapes.Transform(element) * around;
            var window = element.Name.LocalName == "g" ? file.Find((string?)element.Attribute("clip-path")) : null;
            var box = window is null ? Bounds(element) : file.Shapes.Bounds(window, Matrix3x2.Identity);
            var frame = new Frame(element, box, inside);
            Matrix3x2.Invert(parent.ToFile, out var back);
            var inParent = frame.ToFile * back;
            var place = Upwards(inParent);
            var wide = WideOf(element, frame);

            // A page as large as the canvas may lie anywhere in the file, but is shown in the middle of the window.
            var isPage = frame.Size == Stage.Design && parent.ToWide == middleOfWide;
            frame = frame with { ToWide = wide ?? (isPage ? middleOfWide : inParent * parent.ToWide) };
            Matrix3x2? placeInWide = wide is null ? null : Upwards(Back(inParent) * frame.ToWide * Back(parent.ToWide));
            if (MathF.Abs(place.M11 * place.M21 + place.M12 * place.M22) > 0.001f) throw new FormatException("an object can be moved, turned and scaled, but not slanted");
            var drawn = new DrawnObject
            {
                Name = NameOf(element),
                Element = element,
                Place = place,
                Wide = WideArrangement.Of(placeInWide, WideSizeOf(element), SvgShapes.OnlyWide(element, "data-in"), NeedsOf(element)),
                Size = frame.Size,
                Pivot = frame.Pivot,
                Origin = frame.Origin,
                IsHidden = (string?)element.Attribute("display") == "none",
                Window = window is null ? null : file.Shapes.Outline(window, frame.FromInside),
                Inner = element.Name.LocalName == "image" ? OtherDrawing(element) : null,
            };
            if (drawn.Inner is not null || element.Name.LocalName == "text") return drawn;
            if (IsMixed(element)) ReadContent(element, drawn, inside, frame);
            else if (box != SKRect.Empty) drawn.Art = ArtOf([element], drawn.Name, frame);
            drawn.Clips.AddRange(ClipReader.Read(file, element));
            return drawn;
        }
        catch (FormatException exception)
        {
            throw file.Error(element, exception.Message, exception);
        }
    }

    /// <summary>
    /// Goes through an element that holds objects. Shapes before the first of them are the picture of the element's own
    /// object; shapes between and after them get objects without a name, or they would be hidden below.
    /// </summary>
    private void ReadContent(XElement element, DrawnObject owner, Matrix3x2 inside, Frame frame)
    {
        var shapes = new List<XElement>();
        Go(element, inside);
        Close();

        void Go(XElement group, Matrix3x2 space)
        {
            foreach (var child in group.Elements())
            {
                if (IsObject(child))
                {
                    Close();
                    owner.Children.Add(ReadObject(child, space, frame));
                }
                else if (SvgShapes.IsLeftOut(child))
                {
                    continue;
                }
                else if (child.Attributes().FirstOrDefault(static attribute => attribute.Name.LocalName.StartsWith("data-", StringComparison.Ordinal)) is { } lost)
                {
                    throw file.Error(child, $"{lost.Name} is for objects, so it needs an id");
                }
                else if (!IsMixed(child))
                {
                    shapes.Add(child);
                }
                else
                {
                    if (child.Attribute("clip-path") is not null) throw file.Error(child, "it cuts objects, so it needs an id itself");
                    Go(child, SvgShapes.Transform(child) * space);
                }
            }
        }

        void Close()
        {
            if (shapes.Count == 0) return;
            var art = ArtOf([.. shapes], owner.Name, frame);
            if (owner.Children.Count == 0) owner.Art = art;
            else owner.Children.Add(new DrawnObject { Name = "", Element = shapes[0], Size = frame.Size, Pivot = frame.Pivot, Art = art });
            shapes.Clear();
        }
    }

    private Art ArtOf(XElement[] content, string name, Frame frame)
    {
        Matrix3x2.Invert(frame.ToFile, out var fromFile);
        return new Art(name, frame.Box, file, content, fromFile);
    }

    /// <summary>The rectangle of an element in its own space, before its transform.</summary>
    private SKRect Bounds(XElement element)
    {
        Matrix3x2.Invert(SvgShapes.Transform(element), out var back);
        return file.Shapes.Bounds(element, back);
    }

    private static bool IsMixed(XElement element) =>
        element.Elements().Any(static child => IsObject(child) || (!SvgShapes.IsLeftOut(child) && IsMixed(child)));

    /// <summary>Hidden objects count: they wait until the game shows them.</summary>
    private static bool IsObject(XElement element) =>
        element.Name.LocalName == "text" ? !SvgShapes.IsMock(element) :
        element.Name.LocalName is "g" or "use" or "image" or "rect" or "circle" or "ellipse" or "path" or "line" or "polyline" or "polygon" &&
        (string?)element.Attribute("id") is { } id && !SvgShapes.IsMock(element) && !MadeUpId().IsMatch(id);

    private static string NameOf(XElement element) =>
        (string?)element.Attribute("data-name") ?? (string?)element.Attribute("id") ?? element.Name.LocalName;

    private static string OtherDrawing(XElement element)
    {
        if (SvgShapes.Link(element) is not { } link || !link.EndsWith(".svg", StringComparison.Ordinal))
            throw new FormatException("an image with an id stands for another drawing: link it to an .svg file");
        return Drawings.Has(link[..^4]) ? link[..^4] : throw new FormatException($"there is no drawing \"{link}\"");
    }

    private static Matrix3x2 Upwards(Matrix3x2 m) => new(m.M11, -m.M12, -m.M21, m.M22, m.M31, -m.M32);

    /// <summary>Editors number all elements that have no id: "path12", "g7-3".</summary>
    [GeneratedRegex(@"^(g|use|image|rect|circle|ellipse|path|line|polyline|polygon|layer)[0-9][0-9-]*$")]
    private static partial Regex MadeUpId();

    /// <summary>An object's own space: where its origin is and what it covers.</summary>
    private readonly struct Frame
    {
        public Frame(XElement element, SKRect box, Matrix3x2 inside)
        {
            if ((string?)element.Attribute("data-box") is { } given)
                box = SvgShapes.Numbers(given) is [var x, var y, var width, var height] ? SKRect.Create(x, y, width, height) : throw new FormatException("data-box needs four numbers: x y width height");
            Origin = new(box.MidX, box.MidY);

            // A text grows around the middle of its letters, and where it is drawn it stands on its feet.
            if (element.Name.LocalName == "text" && box == SKRect.Empty)
            {
                Origin = LabelReader.AnchorOf(element) - new Vector2(0, LabelReader.SizeOf(element) * TextLayout.CapitalHeight / 2);
                box.Location = new(Origin.X, Origin.Y);
            }

            if ((string?)element.Attribute("data-pivot") is { } pivot)
                Origin = SvgShapes.Numbers(pivot) is [var x, var y] ? new(x, y) : throw new FormatException("data-pivot needs two numbers: x y");

            // A text without a box of its own has none, and its place is the middle of its letters.
            Box = box == SKRect.Empty ? default : SKRect.Create(box.Left - Origin.X, box.Top - Origin.Y, box.Width, box.Height);
            ToFile = Matrix3x2.CreateTranslation(Origin) * inside;
        }

        /// <summary>In the space inside the element.</summary>
        public Vector2 Origin { get; }

        /// <summary>In the object's own space, y downwards.</summary>
        public SKRect Box { get; }

        public Vector2 Size => new(Box.Width, Box.Height);

        public Vector2 Pivot => new(Part(-Box.Left, Box.Width), Part(Box.Bottom, Box.Height));

        /// <summary>From the object's own space, y downwards from its origin, to the file's.</summary>
        public Matrix3x2 ToFile { get; }

        /// <summary>From the object's own space to the canvas of a wide window.</summary>
        public Matrix3x2 ToWide { get; init; }

        /// <summary>From the space inside the element to the object's own.</summary>
        public Matrix3x2 FromInside => Matrix3x2.CreateTranslation(-Origin);

        private static float Part(float distance, float length) => length == 0 ? 0.5f : distance / length;
    }
}
