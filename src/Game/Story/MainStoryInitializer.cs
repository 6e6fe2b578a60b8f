using FlyEffect;
using HotFixTag.EventSystem;
using Patio.Engine;
using Patio.Game;

namespace MiniGame;

/// <summary>
/// The story's part in the game screen: takes in the stars of each round, invites to a new place, and brings turns that were earned
/// elsewhere to the rotate tool when the screen is seen again.
/// </summary>
public sealed class MainStoryInitializer : Component
{
    /// <summary>Seconds in which the player sees the home screen first.</summary>
    private const float inviteLater = 2;

    /// <summary>Nobody is interrupted: it comes to who looks around.</summary>
    private readonly Opening invitation = new(OpeningRank.Alert, DudoZuza.MiniGamePopup)
    {
        Page = DudoZuza.JourneyPopupHome,
        IsWanted = static () => PopupManger.Instance.IsExistDialog(DudoZuza.JourneyPopupHome) is not null,
        Seen = static () => Strategy.NoteInvited(),
    };

    private static TurnStock Turns => RoundState.Current.Turns;

    private static MiniGameStrategyManager Strategy => MiniGameStrategyManager.Current;

    private static RecordData.HighFrequencyData High => RecordData.hData;

    protected override void OnStarted()
    {
        // The program may have ended in the story, and places may have come while he was there.
        High.isInMiniGame = false;
        DataManager.Instance.ReadAgain();
        StarDataControl.Open();
        Listen(call => RecordData.RoundReset += call, call => RecordData.RoundReset -= call, RoundReset);
        this.Listen(EventId.GameOverDialog, StarDataControl.TakeIn);
        this.Listen(EventId.ChangeScore, ActiveAction);
        this.Listen<string>(EventId.DownloaderBundleFinish, _ => DownloaderBundleFinish());
        this.Listen<Action<bool>?>(EventId.NewStoryPop, ShowNewMiniGamePop);
        this.Listen<int>(EventId.GetBonusBoxRotate, PlayGetRotateAnim);
        if (Turns.Coming == 0 || PopupManger.Instance.IsExistDialog(DudoZuza.JourneyPopupHome) is not null)
            EventCenter.Broadcast<Action<bool>?>(EventId.NewStoryPop, null);
        else PlayGetRotateAnim(Turns.Coming);
    }

    /// <summary>A round was given up, or its last page was left.</summary>
    private static void RoundReset()
    {
        StarDataControl.TakeIn();
        StarDataControl.Open();
    }

    /// <summary>The story may open in the middle of a round.</summary>
    private static void ActiveAction() => StarDataControl.Open();

    /// <summary>The story may have a place only now, whatever group it came with: it is painted, invites, and has its way on the home screen.</summary>
    private void DownloaderBundleFinish()
    {
        DataManager.Instance.ReadAgain();
        ActiveAction();
        if (MainStorySceneActions.IsThere) MainStorySceneActions.Prepare();
        ShowNewMiniGamePop(static _ => { });
        EventCenter.Broadcast(EventId.ActiveIcon);
    }

    /// <summary>Tells whether it has asked for the invitation: then the home screen points to nothing else.</summary>
    private void ShowNewMiniGamePop(Action<bool>? callback)
    {
        var isDue = callback is not null && MainStorySceneActions.IsThere && Turns.Coming == 0 && !High.isIntoScene && Strategy.IsMiniGameOpen && !DataManager.Instance.CheckAllSceneIsFinished()
            && DataManager.Instance.GetCurrentScene()!.CheckUnlockConditionIsCompleted() && Strategy.IsShowNewStoryPopUp();
        if (isDue)
        {
            MainStorySceneActions.Prepare();

            // The round that opens the story may have begun behind the home screen.
            EventCenter.Broadcast(EventId.ActiveIcon);
            Run(Invite());
        }

        callback?.Invoke(isDue);
    }

    /// <summary>It lies on a canvas of its own, which is in front of the start screen.</summary>
    private IEnumerator<Wait> Invite()
    {
        yield return Wait.Seconds(inviteLater);
        yield return Wait.Until(() => Owner.Stage.GetAll<Curtain>().Count == 0);
        PopupManger.Instance.Gate.Ask(invitation);
    }

    private void PlayGetRotateAnim(int count)
    {
        if (BlockGroupRotate.Instance is not { } tool) return;
        EventCenter.Broadcast(EventId.AddShieldingLayer);
        AudioManager.Instance.PlayStoryEndRotateFlyToClassicAudio();
        var flight = FlyEffect.FlyEffect.From(Owner);
        flight.PlayFlyAnimation(tool.AwaitTurns(), FlyEffectType.NewRotate, count, static () =>
        {
            EventCenter.Broadcast(EventId.RotateAnim);
            EventCenter.Broadcast<int, Action>(EventId.RotateChangeAnim, Turns.Coming, static () => EventCenter.Broadcast(EventId.RemoveShieldingLayer));
        });
    }
}
