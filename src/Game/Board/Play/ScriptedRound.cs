using Manager;

namespace Patio.Game;

/// <summary>
/// A classic round without a scene: the same rules and events, with a clock that the caller turns. For tests, and for
/// playing thousands of rounds to tune the offer.
/// </summary>
public sealed class ScriptedRound
{
    private const float frame = 1 / 60f;

    private readonly PriorityQueue<Action, (double Due, int Order)> calls = new();
    private readonly MoveRules moves;
    private double now;
    private int order;

    public ScriptedRound(RoundState state, ShapeTable shapes, ScoreSettings scoring, StreakSettings streaks, Random random)
    {
        // Reports and searches look at the running game.
        (RecordData.hData, RecordData.lData) = (state.High, state.Low);
        State = state;
        Score = new(state, scoring, After);
        Streak = new(streaks, state.High);
        Tray = new(state, shapes, random, After);
        Tray.AnswerFor(BoardFacts.Current);
        moves = new(state, Tray, Score, new(Score, BlockManager.Instance.BlockTypeDatas), Streak);
    }

    public RoundState State { get; }

    public RoundHooks Hooks => State.Hooks;

    public ScoreManager Score { get; }

    public StreakManager Streak { get; }

    public Tray Tray { get; }

    /// <summary>Drops a piece that fits there. Its move is over when this returns, but points and tests may still wait.</summary>
    public MoveResult Place(TrayPiece piece, int x, int y)
    {
        var placement = piece.At(x, y);
        if (!moves.Accept(placement)) throw new InvalidOperationException("The tutorial wants another place");
        Wait(frame);
        return moves.Resolve(placement);
    }

    public void Wait(double seconds)
    {
        var end = now + seconds;
        while (calls.TryPeek(out var call, out var priority) && priority.Due <= end)
        {
            calls.Dequeue();
            now = priority.Due;
            call();
        }

        now = end;
        Streak.Update((float)seconds);
    }

    private void After(float seconds, Action call) => calls.Enqueue(call, (now + Math.Max(seconds, frame), order++));
}
