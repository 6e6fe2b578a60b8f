using SkiaSharp;

namespace Patio.Engine;

/// <summary>How a picture that shows only a part of itself grows.</summary>
public enum FillWay
{
    Right,
    Up,

    /// <summary>With the clock, from the top.</summary>
    Round,
}

/// <summary>Shows a picture of a drawing on its object.</summary>
public sealed class Picture : Visual
{
    [ThreadStatic] private static SKPaint? brush;

    private SKMatrix last;
    private double moved = double.NegativeInfinity;
    private Art? seen;
    private SKColorFilter? tinting;
    private SKPath? sector;

    public Art? Art { get; set => SetSeen(ref field, value); }

    /// <summary>Multiplies all colours.</summary>
    public SKColor Tint
    {
        get;
        set
        {
            if (!SetSeen(ref field, value)) return;
            tinting?.Dispose();
            tinting = null;
        }
    } = SKColors.White;

    /// <summary>How much of it shows, 0 to 1: the water in a bar, the hand of a clock.</summary>
    public float Fill
    {
        get;
        set
        {
            if (!SetSeen(ref field, value)) return;
            sector?.Dispose();
            sector = null;
        }
    } = 1;

    public FillWay FillWay { get; set => SetSeen(ref field, value); }

    /// <summary>
    /// It takes its object's size, whatever it was drawn at: corners of this size stay as they are, the rest is stretched.
    /// A bar with round ends then keeps them at any <see cref="Fill"/>. Without it a picture keeps its own size.
    /// </summary>
    public float? Corners { get; set => SetSeen(ref field, value); }

    /// <summary>
    /// For one of many objects that each show a part of the same large picture: it takes pixels that are there already for about its
    /// size, rather than have all of the picture painted once more for its own place.
    /// </summary>
    public bool SharesPixels { get; set; }

    /// <summary>Shows another picture of the same drawing.</summary>
    public void Show(string name) => Art = Art?.Drawing.Art(name);

    protected internal override void Draw(SKCanvas canvas, float alpha, float pixels)
    {
        if (Art is not { } art || Fill <= 0) return;
        var place = canvas.TotalMatrix;
        var stage = Owner.Stage;
        if (last != default && !Raster.IsShifted(place, last)) moved = stage.Above.RealSeconds;
        last = place;

        // Pieces grow into the tray out of nothing: until then nobody misses them.
        if (Raster.ScaleOf(place) == 0) return;
        var still = !SharesPixels && stage.Above.RealSeconds - moved >= stage.RestTime;

        var wanted = Corners is null ? place : Upright(art.Box, place, pixels);
        var raster = art.RasterFor(wanted, still, stage.PixelScale, out var final, SharesPixels);

        // As sharp as it gets without pixels of its own.
        final |= SharesPixels && raster is not null && raster.IsSharpFor(wanted);

        // Something better is on its way, or will be asked for once the object rests.
        if (!final && (still || raster is null)) Changed();
        else if (!final) stage.DrawLater(Owner);

        // While a new picture is being made the one before it stays, or a tile would vanish for a moment when it lights up.
        if (raster is not null) seen = art;
        else raster = seen?.RasterFor(wanted, false, stage.PixelScale, out _);
        if (raster is null)
        {
            stage.IsUnfinished = true;
            return;
        }

        if (stage.Light > 0 && raster.WaitsForLight) Changed();
        brush ??= new SKPaint();
        brush.Color = SKColors.White.WithAlpha((byte)MathF.Round(255 * Math.Min(alpha, 1)));
        brush.ColorFilter = Tint == SKColors.White ? null : tinting ??= SKColorFilter.CreateBlendMode(Tint, SKBlendMode.Modulate);
        if (Corners is { } corners)
        {
            DrawStretched(canvas, raster, art.Box, corners, brush);
            return;
        }

        if (Fill < 1)
        {
            canvas.Save();
            if (FillWay == FillWay.Round) canvas.ClipPath(sector ??= Sector(art.Box), antialias: true);
            else canvas.ClipRect(Part(art.Box), antialias: true);
        }

        raster.Draw(canvas, place, brush, stage.Light);
        if (Fill < 1) canvas.Restore();
    }

    /// <summary>A bar that just begins would have its round ends squeezed into a straight edge: it comes out of its left end instead.</summary>
    private void DrawStretched(SKCanvas canvas, Raster raster, SKRect drawn, float corners, SKPaint brush)
    {
        var (place, part) = (canvas.TotalMatrix, Part(Owner.Bounds.OnCanvas));
        var isShort = Fill < 1 && FillWay == FillWay.Right && part.Width < part.Height;
        if (isShort)
        {
            canvas.Save();
            canvas.ClipRect(part, antialias: true);
            part.Right = part.Left + part.Height;
        }

        raster.DrawStretched(canvas, place, drawn, part, corners, brush, Owner.Stage.Light);
        if (isShort) canvas.Restore();
    }

    /// <summary>
    /// What is stretched in the object's own space has to stand upright there, and its edges have to lie between pixels
    /// where the object's edges do.
    /// </summary>
    private SKMatrix Upright(SKRect drawn, in SKMatrix place, float pixels)
    {
        var box = Owner.Bounds.OnCanvas;
        return new(pixels, 0, place.TransX + (box.Left - drawn.Left) * pixels, 0, pixels, place.TransY + (box.Top - drawn.Top) * pixels, 0, 0, 1);
    }

    private SKRect Part(SKRect box) => FillWay switch
    {
        FillWay.Right => box with { Right = box.Left + Fill * box.Width },
        FillWay.Up => box with { Top = box.Bottom - Fill * box.Height },
        _ => box,
    };

    private SKPath Sector(SKRect box)
    {
        var reach = box.Width + box.Height;
        var around = new SKRect(box.MidX - reach, box.MidY - reach, box.MidX + reach, box.MidY + reach);
        using var path = new SKPathBuilder();
        path.MoveTo(box.MidX, box.MidY);
        path.ArcTo(around, -90, 360 * Fill, false);
        path.Close();
        return path.Detach();
    }
}
