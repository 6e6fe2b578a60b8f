using System.Numerics;
using SkiaSharp;

namespace Patio.Engine;

/// <summary>A rectangle in canvas units: the lower left and the upper right corner.</summary>
public readonly record struct Box(Vector2 Min, Vector2 Max)
{
    public float Width => Max.X - Min.X;

    public float Height => Max.Y - Min.Y;

    public Vector2 Center => (Min + Max) / 2;

    /// <summary>This rectangle as canvases count, downwards.</summary>
    public SKRect OnCanvas => new(Min.X, -Max.Y, Max.X, -Min.Y);

    /// <summary>The area that both cover.</summary>
    public float SharedWith(Box other)
    {
        var shared = Vector2.Max(Vector2.Min(Max, other.Max) - Vector2.Max(Min, other.Min), Vector2.Zero);
        return shared.X * shared.Y;
    }

    public bool Contains(Vector2 point) => point.X >= Min.X && point.X <= Max.X && point.Y >= Min.Y && point.Y <= Max.Y;
}
