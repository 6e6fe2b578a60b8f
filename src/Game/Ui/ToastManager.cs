using HotFixTag.EventSystem;
using Patio.Engine;

namespace Patio.Game;

/// <summary>Shows short notices, one at a time: a new one takes the place of the last.</summary>
public sealed class ToastManager : MonoSingleton<ToastManager>
{
    private Toast? shown;

    /// <param name="text">What it says.</param>
    /// <param name="seconds">To read it.</param>
    /// <param name="layer">That of the round which it tells of: it goes when something covers that, or another one begins. Else it lies in front of everything.</param>
    public void ShowNewNormalToast(string text, float seconds = 1, SceneObject? layer = null)
    {
        if (shown.Exists()) shown.Owner.Destroy();
        shown = Drawings.Load("toast").Copy(layer ?? Owner).Get<Toast>()!;
        shown.Show(text, seconds);
        if (layer is null) return;
        shown.Listen(EventId.ShowPopup, () => shown.Owner.Destroy());
        shown.Listen(EventId.DestroyBlockGroup, () => shown.Owner.Destroy());
    }
}
