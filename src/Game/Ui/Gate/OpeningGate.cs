using Patio.Engine;

namespace Patio.Game;

/// <summary>
/// Whatever opens without being asked for goes through here: offers, records, alerts, hints. One at a time comes in, by
/// rank, when the player has a moment, and never right after the last one. What he asked for himself opens at once. The log says
/// what becomes of each.
/// </summary>
/// <param name="isFree">Whether the player has a moment: nothing in his hand, and in front of him no popup but the one to which this belongs.</param>
/// <param name="gap">The least time from the end of one to the next.</param>
/// <param name="offerGap">The same between two offers, whatever comes between them.</param>
public sealed class OpeningGate(TimeProvider clock, Func<Opening, bool> isFree, TimeSpan gap, TimeSpan offerGap)
{
    private readonly List<(Opening Opening, long Since)> waiting = [];
    private Opening? seen;
    private OpeningRank lastRank;
    private long? lastSeen;
    private long? lastOffer;
    private bool bringsOffer;

    public void Ask(Opening opening)
    {
        if (IsWaiting(opening)) return;
        waiting.Add((opening, clock.GetTimestamp()));
        Tell(opening, "waits");
    }

    public bool IsWaiting(Opening opening) => waiting.Exists(entry => entry.Opening == opening);

    /// <summary>
    /// For an offer that isn't alone: a reward may bring one along. True if the player has seen none lately; then this one
    /// counts, and lasts as long as what is open.
    /// </summary>
    public bool TryBringOffer()
    {
        if (!IsOver(lastOffer, offerGap)) return false;
        CountOffer();
        return true;
    }

    /// <summary>The player sees an offer that can't wait for its time: the next one keeps its distance.</summary>
    public void CountOffer() => (lastOffer, bringsOffer) = (clock.GetTimestamp(), seen is not null);

    /// <summary>The player has left his round, or the mode with all its rounds.</summary>
    public void Leave(OpeningScope left) => Forget(entry => entry.Opening.Scope >= left, $"is forgotten with its {left}");

    /// <summary>To be called again and again.</summary>
    public void Step()
    {
        if (seen is not null)
        {
            lastSeen = clock.GetTimestamp();
            if (seen.Rank == OpeningRank.Offer || bringsOffer) lastOffer = lastSeen;
            if (seen.IsOpen()) return;
            (lastRank, seen, bringsOffer) = (seen.Rank, null, false);
        }

        if (waiting.Count == 0) return;
        Forget(entry => clock.GetElapsedTime(entry.Since) > entry.Opening.Patience, "would come too late");
        while (Next() is { } next)
        {
            waiting.RemoveAll(entry => entry.Opening == next);
            if (!next.IsWanted())
            {
                Tell(next, "isn't wanted any more");
                continue;
            }

            Tell(next, "opens");
            seen = next;
            next.Open();
            return;
        }
    }

    private static void Tell(Opening opening, string fate) => Log.Info($"{opening.Name} {fate}");

    private void Forget(Predicate<(Opening Opening, long Since)> isOver, string fate) => waiting.RemoveAll(entry =>
    {
        if (!isOver(entry)) return false;
        Tell(entry.Opening, fate);
        return true;
    });

    /// <summary>The highest in rank of those that may come now; of equals, who asked first.</summary>
    private Opening? Next() => waiting.Select(static entry => entry.Opening).Where(MayCome).Where(isFree).MaxBy(static opening => opening.Rank);

    private bool MayCome(Opening opening) => opening.Rank switch
    {
        OpeningRank.Reward => true,
        OpeningRank.Offer => IsOver(lastSeen, gap) && IsOver(lastOffer, offerGap),
        _ => IsOver(lastSeen, gap) || opening.Follows.Contains(lastRank),
    };

    private bool IsOver(long? since, TimeSpan least) => since is not { } moment || clock.GetElapsedTime(moment) >= least;
}
