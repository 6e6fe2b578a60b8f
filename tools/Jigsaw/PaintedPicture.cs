using SkiaSharp;
using Svg.Skia;

namespace Patio.Jigsaw;

/// <summary>A picture in the size of the gallery.</summary>
internal sealed class PaintedPicture : IDisposable
{
    /// <summary>In pixels. The gallery needs 16 where a canvas unit is a pixel, and larger pictures flicker in a small window.</summary>
    private const int Cell = 18;

    /// <summary>Painted larger and then shrunk, or seams show between shapes that touch.</summary>
    private const int Finer = 4;

    private readonly Panel panel;
    private readonly SKBitmap pixels;

    public PaintedPicture(string file, Panel panel)
    {
        this.panel = panel;
        pixels = new(Cell * panel.Columns, Cell * panel.Rows);
        using var svg = new SKSvg();
        var drawn = svg.Load(file) ?? throw new InvalidDataException($"{file} is no picture");
        if (drawn.CullRect.Size != new SKSize(panel.Width, panel.Height)) throw new InvalidDataException($"{file} must be {panel.Width} wide and {panel.Height} high");
        using var large = new SKBitmap(Finer * pixels.Width, Finer * pixels.Height);
        using (var canvas = new SKCanvas(large))
        {
            canvas.Scale((float)large.Width / panel.Width);
            canvas.DrawPicture(drawn);
        }

        large.ScalePixels(pixels, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
    }

    public void Dispose() => pixels.Dispose();

    public byte[] Encoded()
    {
        using var data = pixels.Encode(SKEncodedImageFormat.Webp, 88);
        return data.ToArray();
    }

    /// <summary>
    /// How much there is to see in a cell, from 0 for plain sky to 1: the share of pixels that differ clearly from the one to
    /// the right or below. A sky's slow change of colour is no difference.
    /// </summary>
    public float Detail(int cell)
    {
        const int clear = 24;
        var (row, column) = Math.DivRem(cell, panel.Columns);
        var edges = 0;
        for (var y = row * Cell; y < (row + 1) * Cell - 1; y++)
        {
            for (var x = column * Cell; x < (column + 1) * Cell - 1; x++)
            {
                var here = pixels.GetPixel(x, y);
                if (Difference(here, pixels.GetPixel(x + 1, y)) > clear || Difference(here, pixels.GetPixel(x, y + 1)) > clear) edges++;
            }
        }

        return edges / (float)((Cell - 1) * (Cell - 1));
    }

    private static int Difference(SKColor a, SKColor b) => Math.Max(Math.Abs(a.Red - b.Red), Math.Max(Math.Abs(a.Green - b.Green), Math.Abs(a.Blue - b.Blue)));
}
