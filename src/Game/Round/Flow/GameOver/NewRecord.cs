using HotFixTag.EventSystem;
using Patio.Engine;
using Tools;
using static ZaroRivi.BestScore.BestScoreManager;

namespace Patio.Game;

/// <summary>What the last page shows of a round that has beaten the best score of a period: the cat gets its crown.</summary>
public sealed class NewRecord : Component
{
    [FromDrawing("record-title")] private Label title = null!;
    [FromDrawing("record-score")] private Label score = null!;
    [FromDrawing("previous-score")] private Label previous = null!;
    [FromDrawing] private SceneObject earned = null!;
    [FromDrawing("earned-crown")] private PeriodCrown crown = null!;

    /// <summary>Gives the label that is to count up.</summary>
    public Label Show(BestScoreType period)
    {
        title.Key = PeriodTexts.NewBest(period);
        previous.Key = new("last_best", StringTools.ScoreToString(RoundRules.Current.BestScores.GetEarlierBestScore(period)));
        crown.Show(period);
        (score.Text, earned.Active, Owner.Active) = ("0", false, true);
        return score;
    }

    public void Crown() => earned.Active = true;

    public void Continue() => EventCenter.Broadcast(EventId.GameOverClickReplay);
}
