using Patio.Engine;

namespace Patio.Game;

/// <summary>Shows short notices, one at a time: a new one takes the place of the last.</summary>
public sealed class ToastManager : MonoSingleton<ToastManager>
{
    private Toast? shown;

    /// <param name="text">What it says.</param>
    /// <param name="seconds">To read it.</param>
    /// <param name="layer">Where it lies. In front of everything if nothing else is said.</param>
    public void ShowNewNormalToast(string text, float seconds = 1, SceneObject? layer = null)
    {
        if (shown.Exists()) shown.Owner.Destroy();
        shown = Drawings.Load("toast").Copy(layer ?? Owner).Get<Toast>()!;
        shown.Show(text, seconds);
    }
}
