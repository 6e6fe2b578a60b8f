using HotFixTag.EventSystem;
using HotFixTag.Journey;
using Patio.Engine;
using Patio.Game;

namespace ZaroRivi.BestScore.Journey;

/// <summary>Tells of a new map, and opens it.</summary>
public sealed class JourneyPopup : JourneyDialog
{
    [FromDrawing] private SceneObject illustrationImage = null!;
    [FromDrawing] private Label titleText = null!;
    [FromDrawing] private Label goButtonText = null!;
    [FromDrawing] private SceneObject timeGroup = null!;
    [FromDrawing] private Label timeText = null!;
    [FromDrawing] private SceneObject hand = null!;
    [FromDrawing] private SceneObject cat = null!;
    [FromDrawing] private SceneObject closeButton = null!;

    /// <summary>On the one long way the first level begins, else the map is shown first.</summary>
    public void OnPlayButtonClick() => Leave(() =>
    {
        EventDataManger.Instance.JourneyGuideClick();
        if (Journey.Strategy.IsJourneyMainLine)
        {
            PopupManger.Instance.recyclePopLayer(DudoZuza.JourneyPopupHome);
            PopupManger.Instance.recyclePopLayer(DudoZuza.JourneyPopupMain);
            PlayLevel();
            return;
        }

        // Who was on the map screen already hasn't come there by this.
        var isOnMap = PopupManger.Instance.IsExistDialog(DudoZuza.JourneyPopupMain) is not null;
        ShowNewMap();
        if (isOnMap) return;
        GameConfig.JourneySceneShow = "guide";
        EventDataManger.Instance.JourneySceneShow(GameConfig.JourneySceneShow);
    });

    public void OnCloseButtonClick() => Leave(static () =>
    {
        EventDataManger.Instance.JourneyGuideClose();
        ShowNewMap();
        EventCenter.Broadcast(EventId.BestScoreTargetDialog);
    });

    protected override void OnStarted()
    {
        ShowHandAnimation();
        EventDataManger.Instance.JourneyGuideShow(1);
        Journey.OpenNextMap();

        titleText.Text = Journey.GetJourneyNameByIndex(Journey.GetCurrentMap());
        JourneyScenery.ShowView(Journey.GetCurrentMap(), illustrationImage);
        goButtonText.Key = Journey.Strategy.IsJourneyMainLine ? new("journey_main_button", Journey.LevelNumber) : new("journey_new_start_title");
        timeGroup.Active = Journey.Calendar.Days is not null;
        if (Journey.Calendar.Days is { } days) timeText.Key = new("journey_new_days", days);
    }

    /// <summary>Who has never been to Journey is led there. Settings may want that nothing else can be pressed then.</summary>
    private void ShowHandAnimation()
    {
        if (High is not { journeyCurrentMap: < 0, JourneyGuideIndex: 0 }) return;
        High.JourneyGuideIndex = 1;
        (hand.Active, cat.Active) = (true, false);
        closeButton.Active = !Journey.Strategy.ForceGuide;
    }

    private static void ShowNewMap()
    {
        if (PopupManger.Instance.IsExistDialog(DudoZuza.JourneyPopupMain)?.Get<JourneyPopupMain>() is { } screen) screen.RefreshUI();
        else GoToMap();
    }
}
