using SkiaSharp;

namespace Patio.Engine;

/// <summary>Shows a picture of a drawing on its object.</summary>
public sealed class Picture : Visual
{
    [ThreadStatic] private static SKPaint? brush;

    private SKMatrix last;

    public Art? Art
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Changed();
        }
    }

    protected internal override void Draw(SKCanvas canvas, float alpha, float pixels)
    {
        if (Art is not { } art) return;
        var place = canvas.TotalMatrix;
        var still = last == default || place == last;
        last = place;
        var raster = art.RasterFor(place, still, Owner.Stage.PixelScale);

        // Something better is on its way, or will be asked for once the object rests.
        if (raster is null || !raster.Fits(place)) Changed();
        if (raster is null) return;
        brush ??= new SKPaint();
        brush.Color = SKColors.White.WithAlpha((byte)MathF.Round(255 * Math.Min(alpha, 1)));
        raster.Draw(canvas, place, brush);
    }
}
