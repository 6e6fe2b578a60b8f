/*
 * Gives the widget tests a plain visible shape whose pixels are easy to find and measure.
 */
using System.Numerics;
using SkiaSharp;

namespace Patio.Engine.Tests;

/// <summary>Fills its object's rectangle with a colour.</summary>
internal sealed class Block : Visual
{
    public SKColor Color { get; set; } = SKColors.Red;

    public static SceneObject Add(string name, Vector2 size, SceneObject? parent = null, SKColor? color = null)
    {
        var target = new SceneObject(name, parent) { Size = size };
        target.Add(new Block { Color = color ?? SKColors.Red });
        return target;
    }

    protected override void Draw(SKCanvas canvas, float alpha, float pixels)
    {
        var box = Owner.Bounds;
        using var paint = new SKPaint();
        // The given alpha replaces the colour's own: 0.5 becomes 127.
        paint.Color = Color.WithAlpha((byte)(255 * alpha));
        // The canvas counts y downwards and the stage upwards, so the upper edge is the negated
        // maximum.
        canvas.DrawRect(box.Min.X, -box.Max.Y, box.Width, box.Height, paint);
    }
}
