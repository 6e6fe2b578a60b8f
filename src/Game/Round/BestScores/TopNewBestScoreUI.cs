using HotFixTag.EventSystem;
using Patio.Engine;
using Patio.Game;
using Tools;
using static ZaroRivi.BestScore.BestScoreManager;

namespace ZaroRivi.BestScore;

/// <summary>
/// The score to beat in the top bar. While that is the best of all time, the usual crown and number stand there; a shorter
/// period has its own crown and is named.
/// </summary>
public sealed class TopNewBestScoreUI : Component
{
    [FromDrawing] private SceneObject allTime = null!;
    [FromDrawing] private SceneObject goal = null!;
    [FromDrawing] private PeriodCrown goalCrown = null!;
    [FromDrawing] private Label goalScore = null!;
    [FromDrawing] private SceneObject bestCrown = null!;

    /// <summary>The number that can be read.</summary>
    private int _currentScore;
    private Tween? rolling;

    static TopNewBestScoreUI() => StaticState.OnReset(() => Instance = null);

    /// <summary>The one in the top bar on screen, if there is any.</summary>
    public static TopNewBestScoreUI? Instance { get; private set; }

    public SceneObject Crown => goal.Active ? goalCrown.Owner : bestCrown;

    protected override void OnCreated() => Instance = this;

    protected override void OnEnabled()
    {
        this.Listen<BestScoreType, int>(EventId.SetBestScore, setBestScoreStyle);
        this.Listen<int>(EventId.RollBestScoreText, rollLabelScore);
        this.Listen(EventId.PlayNewBestScoreTopUI, () => (goal.Active ? goal : allTime).PopIn());
        var scores = RoundRules.Current.BestScores;
        setBestScoreStyle(scores.CurrentType, scores.GetCurrentBestScore);
    }

    protected override void OnDestroyed()
    {
        if (Instance == this) Instance = null;
    }

    private void setBestScoreStyle(BestScoreType period, int target)
    {
        rolling?.Stop();
        EventCenter.Broadcast(EventId.SetCrownPosition, (int)period);
        goal.Active = period is not (BestScoreType.LTScore or BestScoreType.End);
        allTime.Active = !goal.Active;
        if (!goal.Active) return;
        goalCrown.Show(period);
        Tell(period, target);
    }

    /// <summary>Counts up to another score, never down.</summary>
    private void rollLabelScore(int score)
    {
        if (!goal.Active || score < _currentScore) return;
        rolling?.Stop();
        rolling = goal.Count(_currentScore, score, new ScoreRoll(_currentScore, score).Seconds, now => Tell(goalCrown.Period, (int)now));
    }

    private void Tell(BestScoreType period, int score)
    {
        _currentScore = score;
        goalScore.Text = $"{StringTools.ScoreToString(score)} <size=30>{Owner.Stage.Texts.Get(PeriodTexts.Goal(period))}</size>";
    }
}
