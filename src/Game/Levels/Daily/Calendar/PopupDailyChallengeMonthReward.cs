/*
 * Celebrates a full month with its crown. Opening it notes the month as rewarded, and half a
 * second later the button appears. A click then lets the crown fly into the calendar, whose
 * progress bar pays out the reward before this popup closes.
 */
using Patio.Engine;

namespace Patio.Game;

/// <summary>Every day of a month is won: its crown, which then flies to its place in the calendar.</summary>
public sealed class PopupDailyChallengeMonthReward : Component
{
    [FromDrawing] private SceneObject panel = null!;
    [FromDrawing] private SceneObject dimmer = null!;
    [FromDrawing] private SceneObject crownObject = null!;
    [FromDrawing("collect-button")] private SceneObject button = null!;
    [FromDrawing] private Label monthWon = null!;

    /// <summary>
    /// Looked up at each use, and null when the calendar isn't open.
    /// </summary>
    private static PopupDailyChallengle? Calendar => PopupManger.Instance.IsExistDialog(DudoZuza.DailyChallengePopup)?.Get<PopupDailyChallengle>();

    public void ButtonClick()
    {
        // Hidden first, so that a second click can't start another flight.
        button.Active = false;
        if (Calendar?.Owner.Find("month-crown") is not { } place)
        {
            Close();
            return;
        }

        // From here on the crown's position and the target are both measured in the popup, and the
        // panel can fade without it.
        crownObject.AttachInPlace(Owner);
        panel.FadeTo(0, 0.3f);
        dimmer.FadeTo(0, 0.7f);
        var (from, to) = (crownObject.Position, Owner.PlaceOf(place));
        // Both control points lie halfway, which makes the path a straight line.
        var middle = (from + to) / 2;
        crownObject.Sequence()
            .Wait(0.5)
            .Then(crownObject.MoveAlong(Route.Bezier(middle, middle, to), 0.7f).Ease(Ease.QuadIn))
            .With(crownObject.ScaleTo(0.17f, 0.7f).Ease(Ease.QuadIn))
            .Unscaled()
            .OnDone(() =>
            {
                crownObject.Active = false;
                // The calendar is asked for again, as it may have closed during the flight.
                Calendar?.Owner.GetAll<DailyChallengeProgress>()[0].PlayCrownReward();
                Close();
            });
    }

    protected override void OnStarted()
    {
        AudioManager.Instance.PlayGameOverTrophyAudio();
        monthWon.Text = new DayNames(Owner.Stage.Texts.Language).Month((Calendar?.Day ?? DailyChallengeManager.Instance.Days.Today).Month);
        if (Calendar is { Day: var month })
        {
            // This must match the key that the calendar's ShowCrown looks for, or the popup would
            // come again.
            RecordData.lData.successMonthReward.Add($"{month.Year}_{month.Month}");
            DataStorage.setLdata();
        }

        button.Active = false;
        After(0.5f, () =>
        {
            button.Active = true;
            button.PopIn();
        });
    }

    private void Close() => Get<BasePopup>()!.ClosePopup();
}
