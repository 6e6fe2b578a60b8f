/*
 * Wraps another offer and adds up the thread's time in SetStepData and the GetBlockGroupID calls
 * that follow, until call 1 completes the tray's entry.
 */
namespace Patio.Game.Benchmarks;

/// <summary>Notes how long each tray takes to choose. All of it happens in one frame.</summary>
public sealed class TimedOffer(IPieceOffer offer) : IPieceOffer
{
    private double time;

    public List<double> Milliseconds { get; } = [];

    public IReadOnlyCollection<int> AllowedIds => offer.AllowedIds;

    /// <summary>
    /// Forwarded like all the rest, so that the wrapped offer still hears of it.
    /// </summary>
    public void BeginRound() => offer.BeginRound();

    public void EndRound() => offer.EndRound();

    public void SetStepData()
    {
        // Starts the sum anew: begun at 100 and done at 103, it holds 3.
        time = -WatchedGame.ThreadTime();
        offer.SetStepData();
        time += WatchedGame.ThreadTime();
    }

    public int GetBlockGroupID(int call)
    {
        time -= WatchedGame.ThreadTime();
        var piece = offer.GetBlockGroupID(call);
        time += WatchedGame.ThreadTime();
        if (call == 1) Milliseconds.Add(time);
        return piece;
    }

    public IReadOnlyList<int> Repair(IReadOnlyList<int> pieces) => offer.Repair(pieces);

    public int GetTestPiece(int slot) => offer.GetTestPiece(slot);
}
