/*
 * Shows the current map with a countdown that ShowTime keeps up to date, and either leads on to
 * the map or just leaves.
 */
using HotFixTag.Journey;
using Patio.Engine;
using Patio.Game;

namespace ZaroRivi.BestScore.Journey;

/// <summary>Less than a day is left to win the rest of a map.</summary>
public sealed class JourneyPopupUrge : JourneyDialog
{
    [FromDrawing] private SceneObject illustrationImage = null!;
    [FromDrawing] private Label titleText = null!;
    [FromDrawing] private SceneObject timeGroup = null!;
    [FromDrawing] private Label timeText = null!;

    public void OnPlayButtonClick() => Leave(static () =>
    {
        GoToMap();
        PopupManger.Instance.IsExistDialog(DudoZuza.JourneyPopupHome)?.Get<BasePopup>()!.ClosePopup();
    });

    public void OnCloseButtonClick() => Leave(static () => { });

    protected override void OnStarted()
    {
        titleText.Text = Journey.GetJourneyNameByIndex(Journey.GetCurrentMap());
        JourneyScenery.ShowView(Journey.GetCurrentMap(), illustrationImage);
        // Fills the label at once, so that it needn't wait for the first repeat.
        ShowTime();
        Every(1, 1, ShowTime);
    }

    private void ShowTime()
    {
        var left = Journey.Calendar.TimeLeft;
        // A null time compares as false, so the group hides for null as well as for zero or less.
        timeGroup.Active = left > TimeSpan.Zero;
        if (left is { } time) timeText.Text = JourneyCalendar.GetHMSTime(time.TotalSeconds);
    }
}
