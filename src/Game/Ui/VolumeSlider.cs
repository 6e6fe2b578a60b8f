using Patio.Engine;

namespace Patio.Game;

/// <summary>How loud the game is. The player hears it as soon as he rests, and only then is it written down.</summary>
public sealed class VolumeSlider : Component
{
    private const float secondsToRest = 0.2f;

    private bool isKept = true;

    /// <summary>It counts for sounds and music alike.</summary>
    private static bool IsAnythingOn => RecordData.lData is { mute: false } or { bgMusic: true };

    protected override void OnCreated()
    {
        var slider = Get<Slider>()!;
        slider.Value = AudioManager.Instance.Volume;
        slider.Changed += Change;
    }

    /// <summary>With both off nobody would hear what he chooses.</summary>
    protected override void OnStep()
    {
        var look = Owner.GetOrAdd<Group>();
        if (look.Interactable == IsAnythingOn) return;
        look.Interactable = IsAnythingOn;
        look.IsGrey = !IsAnythingOn;
        look.Alpha = IsAnythingOn ? 1 : 0.5f;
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
