using Patio.Engine;

namespace Patio.Game;

/// <summary>
/// As long as this is seen, the cat isn't on the bed: there is only one, and it lies on a panel or would be in the way. The jars
/// beside it go with it, or they would shine through.
/// </summary>
public sealed class CatAway : Component
{
    private static readonly HashSet<CatAway> seen = [];

    /// <summary>In which they go.</summary>
    public float Seconds = 0.15f;

    static CatAway() => StaticState.OnReset(seen.Clear);

    protected override void OnEnabled()
    {
        seen.Add(this);
        Fade(0, Seconds);
    }

    protected override void OnDisabled()
    {
        seen.Remove(this);
        if (seen.Count == 0) Fade(1, 0.2f);
    }

    private static void Fade(float alpha, float seconds)
    {
        if (!GameScene.Instance.Exists()) return;
        SceneObject[] shelfAndCat = [GameScene.Instance.cat, GameScene.Instance.chestBar];
        foreach (var left in shelfAndCat.Where(static left => left.Exists())) left.FadeTo(alpha, seconds);
    }
}
