using SkiaSharp;

namespace Patio.Engine;

/// <summary>Shows only a part of its object, from nothing at 0 to all at 1.</summary>
public abstract class Gauge : Component, IClip
{
    public float Value
    {
        get;
        set
        {
            value = Math.Clamp(value, 0, 1);
            if (field == value) return;
            field = value;
            if (Owner is not null) Owner.Stage.NeedsDrawing = true;
        }
    } = 1;

    void IClip.Cut(SKCanvas canvas)
    {
        var box = Owner.Bounds;
        Cut(canvas, new(box.Min.X, -box.Max.Y, box.Max.X, -box.Min.Y));
    }

    private protected abstract void Cut(SKCanvas canvas, SKRect area);
}
