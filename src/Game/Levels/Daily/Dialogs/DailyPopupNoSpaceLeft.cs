namespace Patio.Game;

/// <summary>Gives the player a moment to see that nothing fits.</summary>
public sealed class DailyPopupNoSpaceLeft() : DailyBanner(2.4f)
{
    /// <summary>Nothing lies in front of the cat.</summary>
    protected override void OnCreated() { }

    protected override void OnStarted()
    {
        base.OnStarted();
        AudioManager.Instance.PlayOutMoveAudio();
    }

    protected override void GoOn()
    {
        DailyScreen.OfferAd("restart");
        PopupManger.Instance.ShowUnasked(DudoZuza.DailyPopupFail);
    }
}
