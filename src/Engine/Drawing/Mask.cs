using SkiaSharp;

namespace Patio.Engine;

/// <summary>Shows its object, and all below it, only inside a shape. A drawing makes one of a group's clip-path.</summary>
public sealed class Mask : Component, IClip
{
    /// <summary>In the object's own space, y downwards. Without one the object's rectangle is taken.</summary>
    public SKPath? Shape { get; set; }

    public void Cut(SKCanvas canvas)
    {
        if (Shape is not null) canvas.ClipPath(Shape, antialias: true);
        else canvas.ClipRect(Owner.Bounds.OnCanvas, antialias: true);
    }
}
