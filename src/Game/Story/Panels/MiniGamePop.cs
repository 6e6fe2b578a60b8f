/*
 * Takes the shown place from DataManager when it starts and draws it twice, once unmended and once
 * mended. Enter and Close both report first and then leave, one for the story scene, the other by
 * shutting the popup and broadcasting an event. LogEs reads the place, so OnStarted has to come
 * before either of them. Place names the screen the player is on at the moment of a report.
 */
using HotFixTag.EventSystem;
using Patio.Engine;
using Patio.Game;
using Tools;

namespace MiniGame;

/// <summary>Invites to a place that the player doesn't know yet. Where a paw has wiped the dust away he sees what it could be.</summary>
public sealed class MiniGamePop : Component
{
    [FromDrawing("picture")] private PlacePicture SceneImage = null!;
    [FromDrawing] private PlacePicture pictureMended = null!;
    [FromDrawing("words")] private Label DesTxt = null!;
    [FromDrawing("enter-button")] private Button EnterBtn = null!;

    private SceneData place = null!;

    private static bool IsOnHomeScreen => PopupManger.Instance.IsExistDialog(DudoZuza.JourneyPopupHome) is not null;

    public void Enter()
    {
        LogEs("click");
        // A second click must not report and change scenes again.
        EnterBtn.IsClickable = false;
        MainStorySceneActions.GotoMainStoryScene(IsOnHomeScreen);
    }

    public void Close()
    {
        LogEs("close");
        Get<BasePopup>()!.ClosePopup();
        EventCenter.Broadcast(EventId.BestScoreTargetDialog);
    }

    protected override void OnStarted()
    {
        place = DataManager.ShownPlace;
        SceneImage.Show(place, isMended: false);
        pictureMended.Show(place, isMended: true);
        DesTxt.Key = new(place.SceneRawMeta.SceneNotFinishDes);
        LogEs("show");
        ReportFirst();
        PlatformBridge.LogTopicEvent(GameConfig.MINIGAME_TOPIC_ID, "new_story_board_show");
    }

    /// <summary>
    /// The first match wins: a game-over dialog counts as the end of a round even while
    /// curGameState still says ClassicRound.
    /// </summary>
    private static string Place =>
        IsOnHomeScreen ? "homepage"
        : PopupManger.Instance.IsExistDialog(DudoZuza.GameOverDialog) is not null ? "classic_end_game"
        : GameScene.curGameState == Whereabouts.ClassicRound ? "classic_in_game"
        : "others";

    private static void ReportFirst()
    {
        var high = RecordData.hData;
        // An unset time means that it was never shown. The time is stored before the report goes
        // out, so later invitations stop here.
        if (high.New_Story_Board_First_Show != default) return;
        high.New_Story_Board_First_Show = Surroundings.Now;
        DataStorage.setHdata();
        var seconds = TimeTools.DiffSeconds(RecordData.lData.firstOpenAppDateTime, high.New_Story_Board_First_Show);
        // A range leaves out its upper end: 45 seconds give "30_60", exactly 60 give "60_120", and
        // 600 or more give "600".
        StoryReports.Log("New_Story_Board_First_Show", new()
        {
            ["WaitTime"] = seconds switch { < 30 => "0_30", < 60 => "30_60", < 120 => "60_120", < 300 => "120_300", < 600 => "300_600", _ => "600" },
            ["Place"] = Place,
            ["ShowTime"] = seconds,
        });
    }

    private void LogEs(string action) => StoryReports.Log("New_Story_Board", new() { ["StoryId"] = place.Id, ["Entrance"] = Place, ["Action"] = action });
}
