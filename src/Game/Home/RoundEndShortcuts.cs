using HotFixTag.Bonus;
using HotFixTag.EventSystem;
using Patio.Engine;
using ZaroRivi;

namespace Patio.Game;

/// <summary>Ways from the last page of a round into other modes, as far as the settings want them there.</summary>
public sealed class RoundEndShortcuts : Component
{
    [FromDrawing] private SceneObject journeyButton = null!;
    [FromDrawing] private SceneObject bonusButton = null!;

    private static JourneyManager Journey => JourneyManager.Instance;

    public void ShowHome() => Leave(DudoZuza.JourneyPopupHome);

    public void ShowJourney()
    {
        Report("Journey_Shortcut_Click");
        GameConfig.JourneySceneShow = "classic_end_game";
        EventDataManger.Instance.JourneySceneShow(GameConfig.JourneySceneShow);
        Leave(Journey.IsJourneyOpen ? DudoZuza.JourneyPopupMain : DudoZuza.JourneyPopupHome);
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
        var modes = TrafficControl.GetIconSwitch();
        Owner.Active = modes.Count > 0;
        journeyButton.Active = TrafficControl.ShowsJourney;
        bonusButton.Active = modes.Contains("bonus") && BonusManager.Instance.GetBonusEntranceState() == 1;
        if (journeyButton.Active) Report("Journey_Shortcut_Show");
        if (bonusButton.Active) Report("BonusGame_Shortcut_Show");
    }

    private static void Report(string action) => PlatformBridge.Events?.Log("ClassicEndPage", new Dictionary<string, object?> { ["Action"] = action });

    /// <summary>The next round begins behind what opens.</summary>
    private static void Leave(DudoZuza next)
    {
        EventCenter.Broadcast(EventId.CloseGameOverDialogIcons);

        // That round may have opened the home screen already, to show Journey to a newcomer.
        if (PopupManger.Instance.IsExistDialog(next) is null) PopupManger.Instance.show(next);
    }
}
