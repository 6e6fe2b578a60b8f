using SkiaSharp;

namespace Patio.Engine;

/// <summary>A ring or disc that fills clockwise from the top.</summary>
public sealed class Ring : Gauge
{
    private SKPath? shown;
    private (SKRect Area, float Value) shownFor;

    private protected override void Cut(SKCanvas canvas, SKRect area)
    {
        if (Value >= 1) return;
        if (shown is null || shownFor != (area, Value))
        {
            shown?.Dispose();
            shown = Sector(area);
            shownFor = (area, Value);
        }

        canvas.ClipPath(shown, antialias: true);
    }

    private SKPath Sector(SKRect area)
    {
        using var sector = new SKPathBuilder();
        sector.MoveTo(area.MidX, area.MidY);

        // Reaches beyond the corners, so that it cuts by its angle only.
        sector.ArcTo(SKRect.Inflate(area, area.Width, area.Height), -90, 360 * Value, forceMoveTo: false);
        sector.Close();
        return sector.Detach();
    }
}
