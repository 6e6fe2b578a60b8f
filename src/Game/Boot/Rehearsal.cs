using Patio.Engine;
using SkiaSharp;
using ZaroRivi;

namespace Patio.Game;

/// <summary>
/// Plays each effect once behind the wall, where nobody sees it. The first time takes several frames: its drawing is read,
/// its pictures are made, its code is compiled. In the middle of the first clear the game would stand still for that.
/// </summary>
/// <remarks>It begins with the first picture of the game screen. Where nothing is drawn, there is nothing to rehearse.</remarks>
public sealed class Rehearsal : Visual
{
    /// <summary>As the tables name them; what comes first in a round comes first here.</summary>
    private static readonly string[] effects =
    [
        "normalDestroyEffect/0", "addScorePrefab", "ComboEffectOld", "wave", "createFlyPrefab", "flyPrefab", "BestScoreEffectOld", "vudeUnlockPrefab",
    ];

    /// <summary>Popups would answer to the player if they stood anywhere, so only their drawings are made ready.</summary>
    private static readonly string[] popups = ["PopupFreeRotate", "UIPopupMenu_1", "gameOverDialogIcons", "BonusPopup"];

    private bool isOn;

    protected override void OnStarted() => Run(Play());

    protected override void Draw(SKCanvas canvas, float alpha, float pixels) => isOn = true;

    private static void Begin(SceneObject effect)
    {
        effect.Active = true;
        foreach (var particles in effect.GetAll<Particles>()) particles.Play();
        foreach (var player in effect.GetAll<ClipPlayer>())
        {
            if (player.Clips?.All.FirstOrDefault() is { } clip) player.Play(clip.Name, loop: false);
        }
    }

    private IEnumerator<Wait> Play()
    {
        yield return Wait.Until(() => isOn);
        foreach (var name in effects)
        {
            yield return Assets.Paint(name);
            var effect = ResourcesManager.Instance.GetLoadGameObject(name).Copy(Owner);
            Begin(effect);
            yield return Wait.Seconds(0.1);
            effect.Destroy();
            yield return Wait.NextFrame;
        }

        foreach (var name in popups)
        {
            yield return Assets.Paint(name);
            ResourcesManager.Instance.GetLoadGameObject(name);
        }

        Owner.Destroy();
    }
}
