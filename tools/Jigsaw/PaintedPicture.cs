using SkiaSharp;
using Svg.Skia;

namespace Patio.Jigsaw;

/// <summary>A picture as small as the gallery shows it.</summary>
internal sealed class PaintedPicture
{
    /// <summary>In pixels. The gallery's are at most 17 wide on a usual screen.</summary>
    private const int Cell = 28;

    private readonly SKBitmap pixels = new(Cell * Board.Columns, Cell * Board.Rows);

    public PaintedPicture(string file)
    {
        using var svg = new SKSvg();
        var drawn = svg.Load(file) ?? throw new InvalidDataException($"{file} is no picture");
        if (drawn.CullRect.Size != new SKSize(98 * Board.Columns, 98 * Board.Rows)) throw new InvalidDataException($"{file} must be {98 * Board.Columns} wide and {98 * Board.Rows} high");
        using var canvas = new SKCanvas(pixels);
        canvas.Scale(Cell / 98f);
        canvas.DrawPicture(drawn);
    }

    public byte[] Encoded()
    {
        using var data = pixels.Encode(SKEncodedImageFormat.Webp, 82);
        return data.ToArray();
    }

    /// <summary>
    /// How much there is to see in a cell, from 0 for plain sky to 1: the share of pixels that differ clearly from the one to
    /// the right or below. A sky's slow change of colour is no difference.
    /// </summary>
    public float Detail(int cell)
    {
        const int clear = 20;
        var (row, column) = Math.DivRem(cell, Board.Columns);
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
