using Patio.Engine;

namespace Patio.Game;

/// <summary>How loud the game is. The player hears it as soon as he rests, and only then is it written down.</summary>
public sealed class VolumeSlider : Component
{
    private const float secondsToRest = 0.2f;

    private bool isKept = true;

    protected override void OnCreated()
    {
        var slider = Get<Slider>()!;
        slider.Value = AudioManager.Instance.Volume;
        slider.Changed += Change;
    }

    protected override void OnDestroyed()
    {
        if (!isKept) AudioManager.Instance.KeepVolume();
    }

    private void Change(float volume)
    {
        AudioManager.Instance.Volume = volume;
        isKept = false;
        CancelCalls();
        After(secondsToRest, Keep);
    }

    private void Keep()
    {
        isKept = true;
        AudioManager.Instance.KeepVolume();
        AudioManager.Instance.PlayButtonClickAudio();
    }
}
