using SkiaSharp;

namespace Patio.Engine;

/// <summary>A picture as pixels, made for one place: size, turn and the fraction of a pixel it starts at.</summary>
internal sealed class Raster(Art art, SKMatrix place, float window) : IDisposable
{
    /// <summary>How fine an image is that only stands in for a better one, beside the window.</summary>
    public const float Coarse = 0.25f;

    /// <summary>In pixels. To filter that many takes about a millisecond.</summary>
    private const int LargestToFilter = 64 << 10;

    private SKPointI corner;
    private SKImage? image;
    private SKImage? lit;
    private bool willBeLit;
    private volatile bool isReady;

    public Art Art => art;

    /// <summary>Of its coarser side: what was made while its object was squeezed, as eyes are in a blink, is no good for the open ones.</summary>
    public float Scale { get; } = MathF.Min(Length(place.ScaleX, place.SkewY), Length(place.ScaleY, place.SkewX));

    /// <summary>Pixels in a canvas unit of the window that it was made for.</summary>
    public float Window => window;

    /// <summary>Made, or impossible to make.</summary>
    public bool IsReady => isReady;

    public bool IsCoarse => Scale <= Coarse * window;

    public long Bytes { get; private set; }

    /// <summary>It was made in advance as long as it wasn't.</summary>
    public bool IsSeen { get; private set; }

    /// <summary>In milliseconds of the machine's own clock.</summary>
    public long LastDrawn { get; private set; } = Environment.TickCount64;

    public static float ScaleOf(in SKMatrix place) => MathF.Max(Length(place.ScaleX, place.SkewY), Length(place.ScaleY, place.SkewX));

    /// <summary>A place with both sides scaled like the longer one, and all of it by a factor.</summary>
    public static SKMatrix Even(in SKMatrix place, float by)
    {
        var scale = by * ScaleOf(place);
        var (x, y) = (Length(place.ScaleX, place.SkewY), Length(place.ScaleY, place.SkewX));
        return x == 0 || y == 0
            ? new(scale, 0, place.TransX, 0, scale, place.TransY, 0, 0, 1)
            : place.PreConcat(SKMatrix.CreateScale(scale / x, scale / y));
    }

    /// <summary>One place is the other, or whole pixels away: what fits the one fits the other, and its object is as good as at rest.</summary>
    public static bool IsShifted(in SKMatrix place, in SKMatrix other) =>
        place == other || (place.ScaleX == other.ScaleX && place.ScaleY == other.ScaleY && place.SkewX == other.SkewX && place.SkewY == other.SkewY &&
        IsWhole(place.TransX - other.TransX, 0.01f) && IsWhole(place.TransY - other.TransY, 0.01f));

    /// <summary>It can be laid on the screen pixel by pixel.</summary>
    public bool Fits(in SKMatrix other) =>
        Same(place.ScaleX, other.ScaleX) && Same(place.ScaleY, other.ScaleY) && Same(place.SkewX, other.SkewX) && Same(place.SkewY, other.SkewY) &&
        IsWhole(place.TransX - other.TransX) && IsWhole(place.TransY - other.TransY);

    /// <summary>Fine enough that nothing better is painted for an object in motion.</summary>
    public bool IsSharpFor(in SKMatrix other) => Scale >= 0.75f * ScaleOf(other);

    /// <summary>Rather too sharp than too coarse, but not much.</summary>
    public bool IsBetterThan(Raster other, float needed) =>
        other.Scale < 0.9f * needed ? Scale > other.Scale : Scale >= 0.9f * needed && Scale < other.Scale;

    public void Paint(SKPicture? picture, in SKMatrix space, SKRect bounds)
    {
        var area = SKRectI.Ceiling(place.MapRect(bounds), true);
        area.Inflate(1, 1);
        if (picture is not null && SKSurface.Create(new SKImageInfo(area.Width, area.Height)) is { } surface)
        {
            using (surface)
            {
                var canvas = surface.Canvas;
                canvas.Translate(-area.Left, -area.Top);
                canvas.Concat(place);
                canvas.Concat(space);
                canvas.DrawPicture(picture);
                corner = area.Location;
                image = surface.Snapshot();
            }

            Bytes = 4L * area.Width * area.Height;

            // The library keeps up to 128 MB of what blurs have left, in case the picture is painted again.
            SKGraphics.PurgeResourceCache();
        }

        isReady = true;
    }

    /// <summary>It can't be shown in full sun yet.</summary>
    public bool WaitsForLight => image is not null && lit is null;

    public void GiveUp() => isReady = true;

    public void Dispose()
    {
        image?.Dispose();
        lit?.Dispose();
    }

    /// <param name="canvas">Where to draw.</param>
    /// <param name="target">From the object's own space to pixels.</param>
    /// <param name="paint">How much of it shows, and in which tint.</param>
    /// <param name="light">How much more sun it catches.</param>
    public void Draw(SKCanvas canvas, in SKMatrix target, SKPaint paint, float light)
    {
        See();
        if (Lit(paint, light) is not { } image || !place.TryInvert(out var back)) return;
        if (Fits(target))
        {
            canvas.SetMatrix(SKMatrix.CreateTranslation(MathF.Round(target.TransX - place.TransX), MathF.Round(target.TransY - place.TransY)));
            canvas.DrawImage(image, corner.X, corner.Y, new SKSamplingOptions(SKFilterMode.Nearest), paint);
            return;
        }

        // From the nearest of the smaller copies: to mix two of them takes forty times as long.
        var shrinks = ScaleOf(target) < 0.6f * Scale;
        canvas.SetMatrix(target.PreConcat(back));
        canvas.DrawImage(image, corner.X, corner.Y, new SKSamplingOptions(SKFilterMode.Linear, shrinks ? SKMipmapMode.Nearest : SKMipmapMode.None), paint);
    }

    /// <summary>Draws it so that one rectangle of the object's space comes to lie on another, but for its corners.</summary>
    public void DrawStretched(SKCanvas canvas, in SKMatrix target, SKRect from, SKRect to, float corners, SKPaint paint, float light)
    {
        See();
        if (Lit(paint, light) is not { } image) return;
        place.TryInvert(out var back);
        canvas.SetMatrix(target.PreConcat(back));

        // The shadow around the rectangle keeps its width too.
        var inner = place.MapRect(from);
        var outer = place.MapRect(to);
        var rest = new SKRect(
            corner.X + outer.Left - inner.Left, corner.Y + outer.Top - inner.Top,
            corner.X + image.Width + outer.Right - inner.Right, corner.Y + image.Height + outer.Bottom - inner.Bottom);
        inner.Offset(-corner.X, -corner.Y);
        inner.Inflate(-Math.Min(corners * Scale, inner.Width / 2 - 1), -Math.Min(corners * Scale, inner.Height / 2 - 1));
        canvas.DrawImageNinePatch(image, SKRectI.Round(inner), rest, SKFilterMode.Linear, paint);
    }

    /// <summary>
    /// Full sun is painted once, on another thread. While it comes and goes, the paint filters small pictures. With a large card that
    /// would take longer than all else on the screen, so there it comes at once, as soon as it can.
    /// </summary>
    private SKImage? Lit(SKPaint paint, float light)
    {
        if (light <= 0 || image is null) return image;
        if (!willBeLit) Studio.Run(Illuminate);
        willBeLit = true;
        var isLarge = image.Width * image.Height > LargestToFilter;
        if (lit is not null && light >= (isLarge ? 0.5f : 1)) return lit;
        if (isLarge) return image;
        paint.ColorFilter = paint.ColorFilter is { } tint ? SKColorFilter.CreateCompose(Sunlight.At(light), tint) : Sunlight.At(light);
        return image;
    }

    private void Illuminate()
    {
        using var surface = SKSurface.Create(new SKImageInfo(image!.Width, image.Height));
        using SKPaint sun = new() { ColorFilter = Sunlight.At(1) };
        surface.Canvas.DrawImage(image, 0, 0, new SKSamplingOptions(SKFilterMode.Nearest), sun);
        lit = surface.Snapshot();
        Bytes *= 2;
    }

    private void See()
    {
        LastDrawn = Environment.TickCount64;
        IsSeen = true;
    }

    private static float Length(float x, float y) => MathF.Sqrt(x * x + y * y);

    private static bool Same(float a, float b) => MathF.Abs(a - b) < 1e-4f;

    private static bool IsWhole(float distance, float error = 0.13f) => MathF.Abs(distance - MathF.Round(distance)) < error;
}
