namespace Patio.Game;

/// <summary>The day's level is complete. The calendar shows what that means for the month.</summary>
public sealed class DailyPopupSuccess : DailyDialog
{
    public void GotoJourneyMain() => Leave(static () => PopupManger.Instance.show(DudoZuza.DailyChallengePopup));

    protected override void OnStarted() => AudioManager.Instance.playPassLevelPopup();
}
