/*
 * Shows the stored best score at once on enabling and on SetBestScoreEvent, while
 * AddBestScoreEvent makes the label count up to it.
 */
namespace Patio.Game;

public sealed class BestScoreShow : NumberShow
{
    protected override int Number => RecordData.hData.bestScore;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Listen(call => ScoreManager.Instance.AddBestScoreEvent += call, call => ScoreManager.Instance.AddBestScoreEvent -= call, Add);
        Listen(call => ScoreManager.Instance.SetBestScoreEvent += call, call => ScoreManager.Instance.SetBestScoreEvent -= call, Set);
    }
}
