using Patio.Engine;

namespace Patio.Game;

/// <summary>The cat of a screen, and the jars beside it, which would shine through a panel: not seen during a <see cref="CatAway"/>.</summary>
public sealed class LeavesWithCat : Component
{
    private static readonly HashSet<LeavesWithCat> all = [];

    /// <summary>There is only one: it leaves for each panel on which a cat lies.</summary>
    public bool IsCat = true;

    static LeavesWithCat() => StaticState.OnReset(all.Clear);

    /// <summary>Lets each of them go or come, as it has to be by now. With another screen it does so at once.</summary>
    public static void Fade(float seconds)
    {
        foreach (var left in all) left.Owner.FadeTo(CatAway.Hides(left) ? 0 : 1, Afterimage.HidesAll ? 0 : seconds);
    }

    protected override void OnCreated() => all.Add(this);

    protected override void OnDestroyed() => all.Remove(this);
}
