namespace Patio.Game;

/// <summary>Says what the day's level asks for.</summary>
public sealed class DailyPopupTarget() : DailyBanner(2)
{
    protected override void OnStarted()
    {
        base.OnStarted();
        After(0.2f, AudioManager.Instance.PlayDefaultStartAudio);
    }

    protected override void GoOn() { }
}
