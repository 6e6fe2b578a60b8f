using SkiaSharp;

namespace Patio.Engine;

/// <summary>Shows its object, and all below it, only inside a shape. A drawing makes one of a group's clip-path.</summary>
public sealed class Mask : Component, IClip
{
    /// <summary>In the object's own space, y downwards. Without one the object's rectangle is taken.</summary>
    public SKPath? Shape { get; set; }

    public void Cut(SKCanvas canvas)
    {
        // By whole pixels: what lies behind soft edges takes half as long again to draw.
        if (Shape is null) canvas.ClipRect(Owner.Bounds.OnCanvas);
        else canvas.ClipPath(Shape, antialias: true);
    }
}
