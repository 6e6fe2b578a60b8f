using System.Numerics;

namespace Patio.Engine;

/// <summary>
/// Keeps an object at the edge it was drawn at when the window shows more than the design. Only for objects whose
/// parents stand in the middle of the canvas, as the roots of drawings do.
/// </summary>
public sealed class Anchor : Component
{
    /// <summary>Where it belongs: (0, 1) at the top edge, (1, -1) in the lower right corner.</summary>
    public Vector2 Edge { get; set; }

    /// <summary>Where it belongs in a wide window, if that differs.</summary>
    public Vector2? WideEdge { get; set; }

    /// <summary>
    /// It widens with the canvas, as a background does. Within something that has a place of its own in a wide window it keeps
    /// its height there: the colours of a sky belong to what stands before it.
    /// </summary>
    public bool Spreads { get; set; }

    protected internal override void OnEnabled()
    {
        Listen(call => Owner.Stage.Fitted += call, call => Owner.Stage.Fitted -= call, Place);
        Place();
    }

    /// <summary>For a <see cref="Mirror"/>, before it is first placed.</summary>
    internal void ChangeSides()
    {
        var flip = new Vector2(-1, 1);
        (Edge, WideEdge) = (Edge * flip, WideEdge * flip);
    }

    private void Place()
    {
        var canvas = Owner.CanvasSize;
        var isWide = Owner.Stage.IsWide;
        if (Spreads && isWide && Owner.Parent is { Wide.Place: not null } scene)
        {
            var edge = new Vector2(Owner.Stage.CanvasSize.X / 2, 0);
            var (left, right) = (scene.FromWorld(-edge).X, scene.FromWorld(edge).X);
            Owner.Scale = new((right - left) / Stage.Design.X, 1);
            Owner.Shift = new((left + right) / 2, 0);
            return;
        }

        if (Spreads) Owner.Scale = canvas / Stage.Design;
        Owner.Shift = (canvas - (isWide && Owner.Wide is not null ? Stage.WideDesign : Stage.Design)) / 2 * (isWide ? WideEdge ?? Edge : Edge);
    }
}
