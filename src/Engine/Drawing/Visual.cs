using SkiaSharp;

namespace Patio.Engine;

/// <summary>
/// A component that can be seen. The canvas stands in the object's own space, y downwards as pictures have it, with
/// the object's origin at (0, 0).
/// </summary>
public abstract class Visual : Component
{
    /// <summary>Fades this visual alone; a <see cref="Group"/> fades everything below an object.</summary>
    public float Alpha { get; set => SetSeen(ref field, value); } = 1;

    /// <param name="canvas">Where to draw.</param>
    /// <param name="alpha">How much of it shows, with all groups above counted in.</param>
    /// <param name="pixels">How many pixels one of the object's units takes: the sharpness that is needed.</param>
    protected internal abstract void Draw(SKCanvas canvas, float alpha, float pixels);

    protected void Changed() => Owner?.Stage.Change(Owner);
}

/// <summary>Fades, disables or lets touches through for everything below an object.</summary>
public sealed class Group : Component
{
    public float Alpha { get; set => SetSeen(ref field, value); } = 1;

    /// <summary>
    /// While it fades, nothing shines through its parts, as if it were one picture. For what fills the screen: that takes its
    /// time to draw.
    /// </summary>
    public bool FadesAsOne { get; set => SetSeen(ref field, value); }

    /// <summary>Everything loses its colour, as a button does that can't be pressed now.</summary>
    public bool IsGrey { get; set => SetSeen(ref field, value); }

    /// <summary>Buttons and other handlers below answer to touches.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>False lets touches through to what lies behind.</summary>
    public bool CatchesTouches { get; set; } = true;
}
