/*
 * Counts the label up on AddScoreEvent and rewrites it on SetScoreEvent; both read hData.score, so
 * it must be stored before either is raised.
 */
namespace Patio.Game;

public sealed class ScoreShow : NumberShow
{
    protected override int Number => RecordData.hData.score;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Listen(call => ScoreManager.Instance.AddScoreEvent += call, call => ScoreManager.Instance.AddScoreEvent -= call, Add);
        Listen(call => ScoreManager.Instance.SetScoreEvent += call, call => ScoreManager.Instance.SetScoreEvent -= call, Set);
    }
}
