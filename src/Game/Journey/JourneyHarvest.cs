using HotFixTag.EventSystem;

namespace Patio.Game;

/// <summary>Goal items that a move has gathered. Two counters add each of them, so what is told is half.</summary>
public sealed class JourneyHarvest
{
    public int Apples, Gems, Birds;

    /// <summary>What to tell of this move: one kind only, the first that there is any of.</summary>
    public (EventId Event, int Count)? Take()
    {
        if (Apples > 0) return (EventId.Journey_apple_collect, TakeHalf(ref Apples));
        if (Gems > 0) return (EventId.Journey_gem_collect, TakeHalf(ref Gems));
        if (Birds > 0) return (EventId.Journey_bird_collect, TakeHalf(ref Birds));
        return null;
    }

    private static int TakeHalf(ref int tally)
    {
        var half = tally / 2;
        tally = 0;
        return half;
    }
}
