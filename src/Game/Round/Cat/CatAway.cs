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

    static CatAway() => StaticState.OnReset(seen.Clear);

    protected override void OnEnabled()
    {
        seen.Add(this);
        LeavesWithCat.Fade(0, Seconds);
    }

    protected override void OnDisabled()
    {
        seen.Remove(this);
        if (seen.Count == 0) LeavesWithCat.Fade(1, 0.2f);
    }
}
