namespace Patio.Game;

public sealed class BestScoreShow : NumberShow
{
    protected override int Number => RecordData.hData.bestScore;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        ScoreManager.Instance.AddBestScoreEvent += Add;
        ScoreManager.Instance.SetBestScoreEvent += Set;
    }

    protected override void OnDisabled()
    {
        ScoreManager.Instance.AddBestScoreEvent -= Add;
        ScoreManager.Instance.SetBestScoreEvent -= Set;
    }
}
