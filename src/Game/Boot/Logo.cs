using Patio.Engine;

namespace Patio.Game;

/// <summary>The name of the game, in Chinese for those who read it.</summary>
public sealed class Logo : Component
{
    [FromDrawing] public SceneObject Latin = null!;

    [FromDrawing] public SceneObject Chinese = null!;

    protected override void OnEnabled()
    {
        Chinese.Active = Owner.Stage.Texts.Language == nameof(Localization.ELanguageCode.ZH);
        Latin.Active = !Chinese.Active;
    }
}
