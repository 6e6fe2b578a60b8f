using HotFixTag.Bonus;
using HotFixTag.EventSystem;
using Patio.Engine;
using ZaroRivi;

namespace Patio.Game;

/// <summary>Ways from the last page of a round into other modes, as far as the settings want them there, and what waits in each.</summary>
public sealed class RoundEndShortcuts : Component
{
    [FromDrawing] private SceneObject journeyButton = null!;
    [FromDrawing] private SceneObject journeyTime = null!;
    [FromDrawing] private Label journeyTimeText = null!;
    [FromDrawing] private SceneObject bonusButton = null!;
    [FromDrawing] private SceneObject bonusTime = null!;
    [FromDrawing("bonus-time-text")] private CountDown bonusRest = null!;
    [FromDrawing] private SceneObject bonusAllWon = null!;
    [FromDrawing] private SceneObject bonusBadge = null!;
    [FromDrawing] private Label bonusBadgeCount = null!;
    [FromDrawing("story-button")] private MiniGame.EntranceIcon story = null!;

    private static JourneyManager Journey => JourneyManager.Instance;

    public void ShowHome()
    {
        // Where the next round leads home anyway, every button of the page is reported as this one.
        if (!JourneyInvitation.IsNext) Report("Click", "EndGameHomeButton");
        Leave(DudoZuza.JourneyPopupHome);
    }

    public void ShowJourney()
    {
        Report("Journey_Shortcut_Click");
        GameConfig.JourneySceneShow = "classic_end_game";
        EventDataManger.Instance.JourneySceneShow(GameConfig.JourneySceneShow);

        // A map whose time is up while he looks at this page closes at home.
        var isOpen = Journey.IsJourneyOpen && Journey.Calendar.TimeLeft is not { Ticks: <= 0 };
        Leave(isOpen ? DudoZuza.JourneyPopupMain : DudoZuza.JourneyPopupHome);
    }

    /// <summary>The list lies over the page: who closes it is still here.</summary>
    public void ShowBonus()
    {
        Report("BonusGame_Shortcut_Click");
        RecordData.hData.clickBonusTime = Surroundings.Now;
        RecordData.hData.firstShowOrClickBonus = true;
        PopupManger.Instance.show(DudoZuza.PopupBonusEntrance);
        SendBonusEvents.SendBonusListEvent("endgame_icon", "Show");
    }

    protected override void OnCreated()
    {
        Report("Show", "EndGameHomeButton");
        Report("Show");
        var modes = TrafficControl.GetIconSwitch();
        Owner.Active = modes.Count > 0;
        journeyButton.Active = Journey.GameOverEntranceIconState;
        bonusButton.Active = modes.Contains("bonus") && BonusManager.Instance.GetBonusEntranceState() == 1;

        // It knows itself whether there is a story.
        story.Owner.Active = modes.Contains("minigame");
        if (journeyButton.Active) Report("Journey_Shortcut_Show");
        if (!bonusButton.Active) return;
        PlatformBridge.LogTopicEvent(GameConfig.BONUSGAME_DESIGN_TOPIC_ID, "bonus_icon_show");
        Report("BonusGame_Shortcut_Show");
    }

    protected override void OnStarted()
    {
        Every(0, 1, ShowJourneyTime);
        ShowBonusNews();
        this.Listen(EventId.HidePopup, ShowBonusNews);
    }

    private void ShowJourneyTime()
    {
        var left = Journey.Calendar.UntilChange;
        journeyTime.Active = left is not null;
        if (left is { } time) journeyTimeText.Text = Tools.StringTools.GetTimeStrHM((float)time.TotalSeconds);
    }

    private void ShowBonusNews()
    {
        if (!bonusButton.Active) return;
        BonusManager.Instance.InitBonusData();
        bonusTime.Active = true;
        bonusRest.StartCounDown(BonusManager.NextList, ShowBonusNews);
        bonusAllWon.Active = BonusManager.Instance.ShowsAllWon();
        var badge = BonusManager.Instance.GetBadge();
        (bonusBadge.Active, bonusBadgeCount.Text) = (badge is not null, badge ?? "");

        // As on the home screen there is one badge at most.
        story.MayHaveBadge = badge is null;
    }

    private static void Report(string action, string name = "ClassicEndPage") =>
        PlatformBridge.Events?.Log(name, new Dictionary<string, object?> { ["Action"] = action });

    /// <summary>The next round begins behind what opens.</summary>
    private static void Leave(DudoZuza next)
    {
        EventCenter.Broadcast(EventId.CloseGameOverDialogIcons);

        // That round may have opened the home screen already, where the settings show Journey to a newcomer like that.
        if (PopupManger.Instance.IsExistDialog(next) is null) PopupManger.Instance.show(next);
    }
}
