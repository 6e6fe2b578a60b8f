using Patio.Engine;

namespace Patio.Game;

/// <summary>Lies over all while something loads. See <see cref="ZaroRivi.ResourcesManager.showSaildLayer"/>.</summary>
public sealed class PopupShieldLayer : Component
{
    [FromDrawing] private SceneObject loadingIcon = null!;

    protected override void OnStarted() => loadingIcon.SpinTo(-360, 3).Ease(Ease.Linear).Loop().Unscaled();
}
