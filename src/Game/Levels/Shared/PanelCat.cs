using Patio.Engine;

namespace Patio.Game;

/// <summary>The cat on a panel. There is only one in the game, so the one on the bed is away as long as this one is seen.</summary>
public sealed class PanelCat : Component
{
    private static readonly HashSet<PanelCat> seen = [];

    static PanelCat() => StaticState.OnReset(seen.Clear);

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
