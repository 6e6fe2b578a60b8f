using System.Numerics;
using SkiaSharp;

namespace Patio.Engine.Tests;

/// <summary>What a picture of the stage shows, measured in canvas units.</summary>
internal static class Ink
{
    /// <summary>The box around everything that was drawn, or around one colour of it.</summary>
    public static Box Find(HeadlessHost host, Func<SKColor, bool>? counts = null)
    {
        counts ??= static color => color.Alpha > 127;
        using var picture = host.Picture();
        var (min, max) = (new Vector2(float.PositiveInfinity), new Vector2(float.NegativeInfinity));
        for (var y = 0; y < picture.Height; y++)
        {
            for (var x = 0; x < picture.Width; x++)
            {
                if (!counts(picture.GetPixel(x, y))) continue;
                min = Vector2.Min(min, new(x, y));
                max = Vector2.Max(max, new(x + 1, y + 1));
            }
        }

        var (corner, other) = (host.Stage.FromPixels(min), host.Stage.FromPixels(max));
        return new(new(corner.X, other.Y), new(other.X, corner.Y));
    }

    public static SKColor At(HeadlessHost host, Vector2 point)
    {
        using var picture = host.Picture();
        var pixel = host.Stage.ToPixels(point);
        return picture.GetPixel((int)pixel.X, (int)pixel.Y);
    }
}
