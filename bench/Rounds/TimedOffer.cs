using System.Diagnostics;

namespace Patio.Game.Benchmarks;

/// <summary>Notes how long each tray takes to choose. All of it happens in one frame.</summary>
public sealed class TimedOffer(IPieceOffer offer) : IPieceOffer
{
    private readonly Stopwatch watch = new();

    public List<double> Milliseconds { get; } = [];

    public IReadOnlyCollection<int> AllowedIds => offer.AllowedIds;

    public void BeginRound() => offer.BeginRound();

    public void EndRound() => offer.EndRound();

    public void SetStepData()
    {
        watch.Restart();
        offer.SetStepData();
        watch.Stop();
    }

    public int GetBlockGroupID(int call)
    {
        watch.Start();
        var piece = offer.GetBlockGroupID(call);
        watch.Stop();
        if (call == 1) Milliseconds.Add(watch.Elapsed.TotalMilliseconds);
        return piece;
    }

    public IReadOnlyList<int> Repair(IReadOnlyList<int> pieces) => offer.Repair(pieces);

    public int GetTestPiece(int slot) => offer.GetTestPiece(slot);
}
