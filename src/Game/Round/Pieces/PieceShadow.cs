using System.Numerics;
using Patio.Engine;
using SkiaSharp;

namespace Patio.Game;

/// <summary>
/// The one soft shadow of all tiles of a lifted piece. Its drawing says where it falls when the piece is in the hand; a
/// piece that lies has none.
/// </summary>
public sealed class PieceShadow : Visual
{
    /// <summary>Pixels for a unit. So soft a thing needs no more.</summary>
    private const float sharpness = 0.25f;

    private readonly SKPaint brush = new();
    private Vector2 furthest;
    private SKImage? image;
    private SKRect area;

    public SKColor Color { get; set; }

    public float Blur { get; set; }

    /// <summary>How much the corners are rounded.</summary>
    public float Radius { get; set; }

    /// <summary>How high the piece floats: 0 on the ground, 1 in the hand.</summary>
    public float Height
    {
        get;
        set
        {
            field = value;
            Owner.Position = furthest * value;
            Alpha = value;
        }
    }

    /// <summary>Takes the outline of tiles of that size, each given by its middle.</summary>
    public void Cover(IReadOnlyCollection<Vector2> tiles, Vector2 size)
    {
        // Shrunk by the radius and drawn with a round pen of that width, the tiles grow together and only the outline is rounded.
        using SKPathBuilder outline = new();
        foreach (var tile in tiles)
        {
            outline.AddRect(Around(tile, tile));
            foreach (var step in (Vector2[])[size with { Y = 0 }, size with { X = 0 }])
            {
                if (tiles.Any(other => Vector2.Distance(other, tile + step) < 1)) outline.AddRect(Around(tile, tile + step));
            }
        }

        using var path = outline.Detach();
        area = SKRect.Inflate(path.Bounds, Radius + 3 * Blur, Radius + 3 * Blur);
        SKSizeI pixels = new((int)MathF.Ceiling(area.Width * sharpness), (int)MathF.Ceiling(area.Height * sharpness));
        using var surface = SKSurface.Create(new SKImageInfo(pixels.Width, pixels.Height));
        surface.Canvas.Scale(sharpness);
        surface.Canvas.Translate(-area.Left, -area.Top);
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, Blur);
        using SKPaint pen = new()
        {
            Color = Color,
            MaskFilter = blur,
            IsAntialias = true,
            Style = SKPaintStyle.StrokeAndFill,
            StrokeWidth = 2 * Radius,
            StrokeJoin = SKStrokeJoin.Round,
        };
        surface.Canvas.DrawPath(path, pen);
        image?.Dispose();
        image = surface.Snapshot();
        area.Size = new(pixels.Width / sharpness, pixels.Height / sharpness);
        Changed();

        // Pictures count downwards.
        SKRect Around(Vector2 first, Vector2 last) => SKRect.Inflate(
            new(first.X, -last.Y, last.X, -first.Y), size.X / 2 - Radius, size.Y / 2 - Radius);
    }

    protected override void OnCreated()
    {
        furthest = Owner.Position;
        Height = 0;
    }

    protected override void Draw(SKCanvas canvas, float alpha, float pixels)
    {
        if (image is null) return;
        brush.Color = SKColors.White.WithAlpha((byte)(255 * alpha));
        canvas.DrawImage(image, area, new SKSamplingOptions(SKFilterMode.Linear), brush);
    }

    protected override void OnDestroyed()
    {
        image?.Dispose();
        brush.Dispose();
    }
}
