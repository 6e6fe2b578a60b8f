using Patio.Engine;

namespace Patio.Game;

/// <summary>
/// As long as this is seen, the cat isn't where it lies on the screen (<see cref="LeavesWithCat"/>): there is only one, and it
/// lies on a panel or would be in the way.
/// </summary>
public sealed class CatAway : Component
{
    private static readonly HashSet<CatAway> seen = [];

    /// <summary>In which it goes.</summary>
    public float Seconds = 0.15f;

    /// <summary>
    /// With it only that goes which would look out from under this panel or its cat, and the cat itself if there is another one here. All
    /// else stays, in the dusk.
    /// </summary>
    public SceneObject? Panel;

    [FromDrawing(Optional = true)] private SceneObject? cat = null;

    static CatAway() => StaticState.OnReset(seen.Clear);

    /// <summary>Whether any of them wants this away.</summary>
    public static bool Hides(LeavesWithCat thing) => seen.Any(away =>
        away.Panel is not { } panel || IsUnder(thing.Owner, panel) || (away.cat is { } cat && (thing.IsCat || IsUnder(thing.Owner, cat))));

    protected override void OnCreated()
    {
        if (Panel is not null) Listen(call => Owner.Stage.Resized += call, call => Owner.Stage.Resized -= call, () => LeavesWithCat.Fade(0));
    }

    protected override void OnEnabled()
    {
        seen.Add(this);
        LeavesWithCat.Fade(Seconds);
    }

    protected override void OnDisabled()
    {
        seen.Remove(this);
        LeavesWithCat.Fade(0.2f);
    }

    private static bool IsUnder(SceneObject thing, SceneObject panel)
    {
        var (low, high) = (panel.ToWorld(panel.Bounds.Min), panel.ToWorld(panel.Bounds.Max));
        var (from, to) = (thing.ToWorld(thing.Bounds.Min), thing.ToWorld(thing.Bounds.Max));
        return from.X < high.X && to.X > low.X && from.Y < high.Y && to.Y > low.Y;
    }
}
