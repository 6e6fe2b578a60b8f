using HotFixTag.EventSystem;
using Patio.Engine;
using Patio.Game;
using Tools;

namespace ZaroRivi.BestScore;

/// <summary>
/// The card that names the score to beat when a round begins. It goes by itself, or as soon as anything is pressed; no touch
/// is lost on it, so whoever knows where his piece belongs can take it at once.
/// </summary>
public sealed class BestScoreTargetDialog : Component, IShownWithTag
{
    /// <summary>To read it, from when it has arrived.</summary>
    private const float seconds = 1.6f;

    private const float flightSeconds = 0.7f;

    [FromDrawing("crown")] private PeriodCrown _Crown = null!;
    [FromDrawing("goal-score")] private Label _Score = null!;
    [FromDrawing("goal-period")] private Label _title = null!;
    [FromDrawing] private SceneObject dimmer = null!;
    [FromDrawing] private SceneObject panel = null!;

    public void Shown(int tag)
    {
        var scores = RoundRules.Current.BestScores;
        scores.TargetCardSeen();
        if (scores.CurrentType == BestScoreManager.BestScoreType.End)
        {
            PopupManger.Instance.recyclePopLayer(DudoZuza.BestScoreTargetDialog);
            return;
        }

        _Crown.Show(scores.CurrentType);
        _title.Key = PeriodTexts.Goal(scores.CurrentType);
        _Score.Text = StringTools.ScoreToString(scores.GetCurrentBestScore);
        After(Get<BasePopup>()!.ArriveTime + seconds, FlyToTopBar);
    }

    public void Close() => Get<BasePopup>()!.ClosePopup();

    /// <summary>The crown goes to where the score to beat stands during the round.</summary>
    private void FlyToTopBar()
    {
        var crown = _Crown.Owner;
        if (TopNewBestScoreUI.Instance?.Crown is not { } place)
        {
            Close();
            return;
        }

        dimmer.FadeTo(0, 0.2f);
        panel.FadeTo(0, 0.2f);
        crown.ScaleTo(place.Size.X / crown.Size.X * place.Scale.X, flightSeconds);
        crown.MoveToWorld(place.WorldPosition, flightSeconds).Ease(Ease.QuadIn).OnDone(() =>
        {
            PopupManger.Instance.recyclePopLayer(DudoZuza.BestScoreTargetDialog);
            EventCenter.Broadcast(EventId.PlayNewBestScoreTopUI);
        });
    }
}
