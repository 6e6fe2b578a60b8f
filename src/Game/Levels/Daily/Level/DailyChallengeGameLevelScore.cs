using Patio.Engine;

namespace Patio.Game;

/// <summary>Counts down what a daily level wants in place of gems. Nothing flies here, so the number goes with the move.</summary>
public sealed class DailyChallengeGameLevelScore : Component
{
    [FromDrawing] private Label count = null!;

    public void checkChessBlock()
    {
        StopRoutines();
        Run(Roll(DailyChallengeManager.Instance.Level.Left));
    }

    protected override void OnEnabled()
    {
        var hooks = RoundState.Current.Hooks;
        Listen(call => hooks.MoveScored += call, call => hooks.MoveScored -= call, checkChessBlock);
    }

    private IEnumerator<Wait> Roll(int left)
    {
        yield return Run(CollectionGameLevelScore.ScoreChange(count, left));
        Get<DailyChallengeCollection>()!.SetLeft(left);
    }
}
