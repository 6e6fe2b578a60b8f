using HotFixTag.EventSystem;
using Patio.Engine;
using Patio.Game;

namespace HotFixTag.Bonus;

/// <summary>
/// Counts for the day's tasks what happens on the game screen, and tells the player of those that he has finished: as a rule
/// when his round is over.
/// </summary>
public sealed class BonusEventTrigger : Component
{
    /// <summary>The first picture needs the processor for itself.</summary>
    private const float secondsToStart = 1;

    private readonly Opening alert = new(OpeningRank.Alert, DudoZuza.PopupBonusDialog)
    {
        IsWanted = static () => IsFree() && Manager.FindReady(),
        Seen = static () =>
        {
            High.sessionEntrancePopup = true;
            High.bonusListPopShow = [.. High.bonusListPopShow.Select(static _ => false)];
            SendBonusEvents.SendBonusTaskCompleteAlertEvent("Show", Manager.bonusTaskIndex);
        },
    };

    private readonly Opening list = new(OpeningRank.Alert, DudoZuza.PopupBonusEntrance)
    {
        IsWanted = IsFree,
        Seen = static () =>
        {
            High.sessionEntrancePopup = true;
            SendBonusEvents.SendBonusListEvent("TaskCompleteAlert", "Show");
        },
    };

    /// <summary>The result has counted up by then, and a best score had its crown.</summary>
    private const float secondsToSeeResult = 4.5f;

    /// <summary>The day's levels are there.</summary>
    private bool hasBegun;

    private static BonusManager Manager => BonusManager.Instance;

    private static RecordData.HighFrequencyData High => RecordData.hData;

    protected override void OnCreated() =>
        RoundRules.Current.Hooks.BonusTaskRuns = static () => BonusManager.IsThere && Manager.Day.Count(BonusUnlockState.Normal) > 0;

    protected override void OnEnabled()
    {
        this.Listen<BonusUnlockType, int>(EventId.TriggerBonusStatisticalData, TriggerBonusStatisticalData);
        this.Listen(EventId.ReplayGame, SetDefaultRoundData);
        this.Listen(EventId.GameOverDialog, GameOver);
        this.Listen(EventId.PlacedBlockGroup, static () => Manager.StepShowTips());
        this.Listen<float>(EventId.ShowBonusEntrancDialog, delay => After(delay, () => PopupManger.Instance.Gate.Ask(alert)));
        this.Listen<float>(EventId.ShowPopupBonus, delay => After(delay, () => PopupManger.Instance.Gate.Ask(list)));
        this.Listen<float>(EventId.BonusAlertShow, delay => After(delay, ShowAlert));
        After(secondsToStart, Begin);
    }

    /// <summary>The player may have left the window open overnight.</summary>
    protected override void OnPaused(bool paused)
    {
        if (!paused && hasBegun) Manager.InitBonusData();
    }

    /// <summary>Nothing of all that is shown in a bonus level, or over another word of it.</summary>
    private static bool IsFree() => !GameScene.Instance.IsBonus && !IsOpen(DudoZuza.PopupBonusEntrance) && !IsOpen(DudoZuza.PopupBonusDialog);

    private static bool IsOpen(DudoZuza id) => PopupManger.Instance.IsExistDialog(id) is not null;

    private void Begin()
    {
        hasBegun = true;
        Manager.InitBonusData();
        EventCenter.Broadcast(EventId.CheckButtonState);
        Manager.SessionOpenShowPopup();
    }

    private void TriggerBonusStatisticalData(BonusUnlockType type, int amount)
    {
        // Who plays on past midnight plays for the new day.
        Manager.InitBonusData();
        if (Manager.GetBonusEntranceState() == 0) return;
        for (var slot = 0; slot < Manager.Day.UnderwayItemData.Count; slot++)
        {
            var item = Manager.Day.UnderwayItemData[slot];
            if (item.UnlockType != type || item.ItemData.UnlockState != BonusUnlockState.Normal) continue;
            var isFinished = Manager.Day.Count(slot, amount);

            // A streak that is too short is no step.
            if (!isFinished && type == BonusUnlockType.SumContinueClearCount) continue;
            if (amount > 0) EventCenter.Broadcast(EventId.PlayBonusButtonAnimation);
            if (isFinished) Tell(slot);
            else if (amount > 0 && type is not (BonusUnlockType.RoundPlaceBlockGroupCount or BonusUnlockType.TotalPlaceBlockGroupCount))
                Manager.UnlockadvanceShowPopup();
            EventCenter.Broadcast(EventId.ChangeTopUIBonusButtonProgress);
        }
    }

    /// <summary>A task is finished.</summary>
    private void Tell(int slot)
    {
        SendBonusEvents.SendBonusUnlockLevel(slot);

        // Who is being guided, or plays for the day, hears nothing of it, and no report says that he did.
        var isFree = !GameScene.Instance.IsDaily && Owner.Stage.GetAll<GuideManager>().Count == 0;
        if (isFree)
        {
            PlatformBridge.LogTopicEvent(GameConfig.BONUSGAME_DESIGN_TOPIC_ID, "level_unlock");
            High.bonusGameTaskCounts++;
            SendBonusEvents.LogDailyTaskCompleteEs(slot);
        }

        Manager.unlockcompleteShowPopup();
        After(1, static () => EventCenter.Broadcast(EventId.PlayReadyAnimation, true));
        var announcement = Manager.Settings.Popups.PopupSwich;
        if (announcement == BonusAnnouncement.None || !isFree) return;

        Manager.UnlockPopupTag = true;
        Manager.bonusTaskIndex = slot;
        switch (announcement)
        {
            case BonusAnnouncement.List: PopupManger.Instance.Gate.Ask(list); break;
            case BonusAnnouncement.RoundEnd: High.bonusListPopShow[slot] = true; break;
            default: PopupManger.Instance.Gate.Ask(alert); break;
        }
    }

    /// <summary>The round is over, and its page is seen. Who has gone on meanwhile is told when the next one is over.</summary>
    private void ShowAlert()
    {
        if (!IsFree() || !Manager.FindReady()) return;
        if (IsOpen(DudoZuza.GameOverDialog) && PopupManger.Instance.GetShowLayerCount() > 1)
        {
            // Something else lies in front of the page: one after the other.
            After(1, ShowAlert);
        }
        else if (IsOpen(DudoZuza.GameOverDialog) || IsOpen(DudoZuza.JourneyPopupWellDone))
        {
            alert.Open();
        }
    }

    /// <summary>A level begins in the same way, but the classic round only waits: what it has counted stays.</summary>
    private void SetDefaultRoundData()
    {
        if (RoundState.Current.Mode.Kind != PlayMode.Classic) return;
        Manager.Day.BeginRound();
        if (High.BonusGuideState != 0) Manager.RoundstartShowPopup();
        else Manager.FirstWay?.Begin();
    }

    private void GameOver()
    {
        SendBonusEvents.CompleteRoundLevel();
        if (!High.bonusListPopShow.Contains(true) || JourneyInvitation.IsNext) return;
        Manager.bonusTaskIndex = High.bonusListPopShow.LastIndexOf(true);
        EventCenter.Broadcast(EventId.BonusAlertShow, secondsToSeeResult);
    }
}
