using SkiaSharp;

namespace Patio.Engine;

/// <summary>
/// What a host draws on without a graphics card. There are two of them: while a picture is kept on one, the next is drawn on the other.
/// New memory each time would come from the system page by page, which can take longer than the picture.
/// </summary>
public sealed class Sheets : IDisposable
{
    private readonly SKImageInfo size;
    private Task<SKSurface> front;
    private Task<SKSurface>? back;

    public Sheets(int width, int height)
    {
        size = new(width, height, SKColorType.Bgra8888, SKAlphaType.Premul);
        front = Task.FromResult(Make());
    }

    public SKCanvas Canvas => front.Result.Canvas;

    /// <summary>Of what is drawn now. The next picture may have others.</summary>
    public SKPixmap Pixels => front.Result.PeekPixels();

    /// <summary>The picture as it is now, until the next one is kept. What comes after it has to be drawn whole.</summary>
    public SKImage Keep()
    {
        var kept = front.Result.Snapshot();
        (front, back) = (back ?? Task.Run(MakeReady), front);
        return kept;
    }

    public void Dispose()
    {
        front.Result.Dispose();
        back?.Result.Dispose();
    }

    private SKSurface Make() =>
        SKSurface.Create(size) ?? throw new InvalidOperationException($"There is no room for {size.Width} × {size.Height} pixels");

    /// <summary>It takes its memory here, and not with its first picture.</summary>
    private SKSurface MakeReady()
    {
        var sheet = Make();
        sheet.Canvas.Clear();
        return sheet;
    }
}
