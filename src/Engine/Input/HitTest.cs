/*
 * Walks the object tree from the root down, carrying each object's matrix along, and returns the
 * first hit, trying children from last to first and all of them before their parent.
 */
using System.Numerics;

namespace Patio.Engine;

/// <summary>Finds what lies under a point: the last one drawn that catches touches, whether it can be seen or not.</summary>
internal static class HitTest
{
    public static SceneObject? Find(SceneObject root, Vector2 point) => Find(root, Matrix3x2.Identity, point);

    public static bool IsInteractable(SceneObject target)
    {
        for (var at = target; at is not null; at = at.Parent)
        {
            // One such group on the object or above it is enough; no group further in can undo it.
            if (at.Get<Group>() is { Enabled: true, Interactable: false }) return false;
        }

        return true;
    }

    private static SceneObject? Find(SceneObject target, in Matrix3x2 above, Vector2 point)
    {
        if (!target.ActiveInTree || target.Get<Group>() is { Enabled: true, CatchesTouches: false }) return null;
        var place = target.LocalAtRest * above;
        var clips = target.Get<IClip>() is not null;
        // Without a clip, children can still be hit where they stick out of their parent's bounds.
        if (clips && !Covers(target, place, point)) return null;
        var children = target.ChildList;
        for (var i = children.Count - 1; i >= 0; i--)
        {
            if (Find(children[i], place, point) is { } found) return found;
        }

        return target.CatchesTouches && Covers(target, place, point) ? target : null;
    }

    private static bool Covers(SceneObject target, in Matrix3x2 place, Vector2 point)
    {
        // An object scaled to zero has no inverse matrix, so nothing hits it.
        if (!Matrix3x2.Invert(place, out var back)) return false;
        var local = Vector2.Transform(point, back);
        // Without a filter the comparison is with null, which counts as a catch.
        return target.Bounds.Contains(local) && target.Get<IHitFilter>()?.Catches(local) != false;
    }
}
