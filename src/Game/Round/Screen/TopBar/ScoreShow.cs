namespace Patio.Game;

public sealed class ScoreShow : NumberShow
{
    protected override int Number => RecordData.hData.score;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        ScoreManager.Instance.AddScoreEvent += Add;
        ScoreManager.Instance.SetScoreEvent += Set;
    }

    protected override void OnDisabled()
    {
        ScoreManager.Instance.AddScoreEvent -= Add;
        ScoreManager.Instance.SetScoreEvent -= Set;
    }
}
