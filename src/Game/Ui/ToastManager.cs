using Patio.Engine;

namespace Patio.Game;

/// <summary>Shows short notices, one at a time: a new one takes the place of the last.</summary>
public sealed class ToastManager : MonoSingleton<ToastManager>
{
    private Toast? shown;

    public void ShowNewNormalToast(string text, float seconds = 1)
    {
        if (shown.Exists()) shown.Owner.Destroy();
        shown = Drawings.Load("toast").Copy(Owner).Get<Toast>()!;
        shown.Show(text, seconds);
    }
}
