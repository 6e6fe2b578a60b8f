using SkiaSharp;

namespace Patio.Engine;

/// <summary>
/// A small picture of its own within the screen. When nothing else has changed, only its part of the window is drawn: a
/// cat that breathes doesn't cost a whole screen each time. Nothing below its object can be seen outside of that part.
/// </summary>
public sealed class Vignette : Component, IClip
{
    /// <summary>Room around the object's rectangle, in its own units, for what sometimes reaches out.</summary>
    public float Margin { get; set; } = 40;

    public void Cut(SKCanvas canvas)
    {
        // By whole pixels, or a faint line would stay at the edges when only this part is drawn.
        var part = On(canvas.TotalMatrix);
        canvas.SetMatrix(SKMatrix.Identity);
        canvas.ClipRect(part);
    }

    /// <summary>The one that surrounds this object, whose own changes show outside of it.</summary>
    internal static Vignette? Around(SceneObject target)
    {
        for (var above = target.Parent; above is not null; above = above.Parent)
        {
            if (above.Get<Vignette>() is { Enabled: true } found) return found;
        }

        return null;
    }

    /// <summary>Its part of the window, in pixels.</summary>
    internal SKRectI On(in SKMatrix place) => SKRectI.Ceiling(place.MapRect(SKRect.Inflate(Owner.Bounds.OnCanvas, Margin, Margin)), true);
}
