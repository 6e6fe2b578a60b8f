using System.Numerics;

namespace Patio.Engine;

/// <summary>
/// Keeps an object at the edge it was drawn at when the window shows more than the design. Only for objects whose
/// parents stand in the middle of the canvas, as the roots of drawings do.
/// </summary>
public sealed class Anchor : Component
{
    private Vector2 moved;

    /// <summary>Where it belongs: (0, 1) at the top edge, (1, -1) in the lower right corner.</summary>
    public Vector2 Edge { get; set; }

    /// <summary>It widens with the canvas, as a background does.</summary>
    public bool Spreads { get; set; }

    protected internal override void OnEnabled()
    {
        Listen(call => Owner.Stage.Resized += call, call => Owner.Stage.Resized -= call, Place);
        Place();
    }

    internal override void OnCopied(Component copy, IReadOnlyDictionary<SceneObject, SceneObject> copies) => copy.Owner.Position -= moved;

    private void Place()
    {
        var canvas = Owner.Stage.CanvasSize;
        if (Spreads) Owner.Scale = canvas / Stage.Design;

        // Only the difference counts: the game may have moved the object in the meantime.
        var wanted = (canvas - Stage.Design) / 2 * Edge;
        Owner.Position += wanted - moved;
        moved = wanted;
    }
}
