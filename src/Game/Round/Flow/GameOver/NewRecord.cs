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
    [FromDrawing] private SceneObject previous = null!;
    [FromDrawing] private Label previousScore = null!;

    /// <summary>An older drawing has a trophy, and no crown for the cat.</summary>
    [FromDrawing(Optional = true)] private SceneObject? earned = null;

    [FromDrawing("earned-crown", Optional = true)] private PeriodCrown? crown = null;

    /// <summary>It stands where the word for the round is.</summary>
    public bool HasTrophy => earned is null;

    /// <summary>Gives the label that is to count up.</summary>
    public Label Show(BestScoreType period)
    {
        // Its parts come to life when it is first seen.
        Owner.Active = true;
        title.Key = PeriodTexts.NewBest(period);
        var earlier = RoundRules.Current.BestScores.GetEarlierBestScore(period);
        previousScore.Key = new("last_best", StringTools.ScoreToString(earlier));
        previous.Active = earlier > 0;
        crown?.Show(period);
        if (earned is not null) earned.Active = false;
        score.Text = "0";
        return score;
    }

    public void Crown()
    {
        if (earned is not null) earned.Active = true;
    }

    public void Continue() => EventCenter.Broadcast(EventId.GameOverClickReplay);
}
