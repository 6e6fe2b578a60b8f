using Patio.Engine;

namespace Patio.Game;

/// <summary>As long as this is seen, the cat isn't on the bed: there is only one, and it lies on a panel or would be in the way.</summary>
public sealed class CatAway : Component
{
    private static readonly HashSet<CatAway> seen = [];

    static CatAway() => StaticState.OnReset(seen.Clear);

    protected override void OnEnabled()
    {
        seen.Add(this);
        if (GameScene.Instance.Exists()) GameScene.Instance.cat.FadeTo(0, 0.15f);
    }

    protected override void OnDisabled()
    {
        seen.Remove(this);
        if (seen.Count == 0 && GameScene.Instance.Exists() && GameScene.Instance.cat.Exists()) GameScene.Instance.cat.FadeTo(1, 0.2f);
    }
}
