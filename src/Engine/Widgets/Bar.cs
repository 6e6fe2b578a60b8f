using SkiaSharp;

namespace Patio.Engine;

/// <summary>A bar that grows to the right and keeps its round end.</summary>
public sealed class Bar : Gauge
{
    private readonly SKRoundRect shown = new();

    private protected override void Cut(SKCanvas canvas, SKRect area)
    {
        // Short bars slide in from the left: squeezed, their ends would lose their shape.
        var end = area.Left + area.Width * Value;
        var radius = area.Height / 2;
        shown.SetRect(new(Math.Min(area.Left, end - area.Height), area.Top, end, area.Bottom), radius, radius);
        canvas.ClipRoundRect(shown, antialias: true);
    }
}
