using System.Numerics;
using System.Xml.Linq;

namespace Patio.Engine;

/// <summary>What a drawing says of its arrangement in a wide window.</summary>
internal sealed partial class DrawingReader
{
    /// <summary>A little less than the canvas of most displays, so that nothing shrinks at 16:10 already.</summary>
    private const float UsualWidth = 1800;

    /// <summary>How much of the window's height a panel takes at most.</summary>
    private const float Comfortable = 0.88f;

    private static Vector2 NeedsOfAll(XElement root)
    {
        var knowsWide = root.DescendantsAndSelf().Attributes().Any(static attribute => attribute.Name.LocalName is "data-wide" or "data-in" or "data-wide-needs" or "data-anchor.wide-edge");
        return knowsWide ? NeedsOf(root) ?? Stage.WideDesign with { X = UsualWidth } : Stage.Design;
    }

    private static Vector2? NeedsOf(XElement element) => (string?)element.Attribute("data-wide-needs") is not { } text ? null
        : SvgShapes.Numbers(text) switch
        {
            [var width] => Stage.WideDesign with { X = width },
            [var width, var height] => new(width, height),
            _ => throw new FormatException("data-wide-needs needs one or two numbers: width height"),
        };

    private static Vector2? WideSizeOf(XElement element) => (string?)element.Attribute("data-wide-size") is not { } text ? null
        : SvgShapes.Numbers(text) is [var width, var height] ? new(width, height)
        : throw new FormatException("data-wide-size needs two numbers: width height");

    /// <summary>From an object's own space to the wide canvas, if the drawing says where its middle lies there.</summary>
    private Matrix3x2? WideOf(XElement element, Frame frame)
    {
        if ((string?)element.Attribute("data-wide") is not { } text) return null;
        var middle = Vector2.Transform(new(frame.Box.MidX, frame.Box.MidY), frame.ToFile);
        if (text == "fill")
        {
            // A panel: as large as is comfortable with all that stands out. A tail beside it doesn't push it out of the middle.
            var all = file.Shapes.Bounds(element, Back(SvgShapes.Transform(element)) * frame.FromInside * frame.ToFile);
            var fill = Math.Min(1, Comfortable * Stage.WideDesign.Y / all.Height);
            return frame.ToFile * Matrix3x2.CreateTranslation(-middle.X, -all.MidY) * Matrix3x2.CreateScale(fill) * Matrix3x2.CreateTranslation(Stage.WideDesign / 2);
        }

        var (x, y, scale) = SvgShapes.Numbers(text) switch
        {
            [var left, var top] => (left, top, 1f),
            [var left, var top, var size] => (left, top, size),
            _ => throw new FormatException("data-wide needs two or three numbers: x y scale"),
        };
        return frame.ToFile * Matrix3x2.CreateTranslation(-middle) * Matrix3x2.CreateScale(scale) * Matrix3x2.CreateTranslation(x, y);
    }

    private static Matrix3x2 Back(Matrix3x2 matrix) => Matrix3x2.Invert(matrix, out var back) ? back : Matrix3x2.Identity;
}
