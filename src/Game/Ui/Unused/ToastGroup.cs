using Patio.Engine;

namespace Patio.Game;

/// <summary>Two earlier ways to show a <see cref="Toast"/>: one that stands below and only fades, and one that lets nobody hurry it.</summary>
public sealed class ToastGroup : Component
{
    private const float height = 100;

    private Toast? shown;
    private bool canPlayNext = true;
    private bool isWaitTime = true;

    public void ShowToast(string text) => Play(text, 800, -700, 2);

    /// <summary>The first text comes at once, the next one a second later, and what comes meanwhile is dropped.</summary>
    public void ShowNewToast(string text)
    {
        if (canPlayNext)
        {
            canPlayNext = false;
            Play(text, WidthOf(text), 0, 4);
        }
        else if (isWaitTime)
        {
            isWaitTime = false;
            After(1, () =>
            {
                canPlayNext = isWaitTime = true;
                Play(text, WidthOf(text), 0, 4);
            });
        }
    }

    private static float WidthOf(string text) => text.Length * 28 + 100;

    private void Play(string text, float width, float y, float seconds)
    {
        if (shown.Exists()) shown.Owner.Destroy();
        shown = Drawings.Load("toast").Copy(Owner).Get<Toast>()!;
        shown.toastText.Text = text;
        shown.plate.Size = new(width, height);
        var toast = shown.Owner;
        toast.Y = y;
        toast.Sequence().Wait(seconds).Then(toast.FadeTo(0, 1).Ease(Ease.Linear)).Then(() => toast.Destroy());
    }
}
