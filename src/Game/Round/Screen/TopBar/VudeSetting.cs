using Patio.Engine;
using static ZaroRivi.BestScore.BestScoreManager;

namespace Patio.Game;

/// <summary>A top bar that marks a new record: the crown and the score that was beaten shine until the round is over.</summary>
public sealed class VudeSetting : Setting
{
    [FromDrawing] public SceneObject best = null!;
    [FromDrawing] public SceneObject newBest = null!;
    [FromDrawing] public Label newBestScore = null!;

    protected override void initRecordLabel() => Show(RecordData.hData.newHightScore);

    protected override void NewRecord()
    {
        Show(true);
        newBest.PopIn();
    }

    protected override void RemoveNewRecord() => Show(false);

    /// <summary>The best score now is the score itself, which stands right below.</summary>
    private void Show(bool isNew)
    {
        (best.Active, newBest.Active) = (!isNew, isNew);
        newBestScore.Text = Tools.StringTools.ScoreToString(RoundRules.Current.BestScores.GetEarlierBestScore(BestScoreType.LTScore));
    }
}
