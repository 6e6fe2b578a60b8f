using System.Numerics;
using Patio.Engine;
using SkiaSharp;

namespace Patio.Game;

/// <summary>Cuts a hole into a dimmer where another object lies, through which that one can be seen and touched.</summary>
public sealed class HollowOutMask : Component, IClip, IHitFilter, IPointerClick
{
    /// <summary>Lies where the hole is. While there is none, or it is hidden, the dimmer is whole.</summary>
    public SceneObject? Target;

    /// <summary>How much smaller than its target the hole is on each side, as the target's rim wants it.</summary>
    public float Inset;

    /// <summary>How much its corners are rounded.</summary>
    public float Radius;

    /// <summary>A click has met the dimmer, and nothing below it.</summary>
    public event Action? Clicked;

    /// <summary>In the dimmer's own space.</summary>
    private Box? Hole
    {
        get
        {
            if (Target is not { ActiveInTree: true } target || target.Size == Vector2.Zero) return null;
            var (inset, bounds) = (new Vector2(Inset), target.Bounds);
            return new(Owner.FromWorld(target.ToWorld(bounds.Min + inset)), Owner.FromWorld(target.ToWorld(bounds.Max - inset)));
        }
    }

    public bool Catches(Vector2 localPoint) => Hole?.Contains(localPoint) != true;

    public void Cut(SKCanvas canvas)
    {
        if (Hole is not { } hole) return;

        // A dimmer is stretched over the window, and its corners must not be.
        var radius = new Vector2(Radius) / Owner.Scale;
        using SKRoundRect shape = new(hole.OnCanvas, radius.X, radius.Y);
        canvas.ClipRoundRect(shape, SKClipOperation.Difference, antialias: true);
    }

    void IPointerClick.OnPointerClick(in PointerEvent pointer) => Clicked?.Invoke();
}
