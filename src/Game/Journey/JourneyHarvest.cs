using HotFixTag.EventSystem;
using ZaroRivi.Block;

namespace Patio.Game;

/// <summary>What the goals of a level have gathered in one move, for the report about it.</summary>
public sealed class JourneyHarvest
{
    private int apples, gems, birds;

    public void Add(eBlockAddition kind)
    {
        switch (kind)
        {
            case eBlockAddition.Tree: apples++; break;
            case eBlockAddition.LetterBox: birds++; break;
            default: gems++; break;
        }
    }

    /// <summary>What to tell: one kind only, the first that there is any of.</summary>
    public (EventId Event, int Count)? Take()
    {
        (EventId, int)? told = (apples, gems, birds) switch
        {
            ( > 0, _, _) => (EventId.Journey_apple_collect, apples),
            (_, > 0, _) => (EventId.Journey_gem_collect, gems),
            (_, _, > 0) => (EventId.Journey_bird_collect, birds),
            _ => null,
        };
        apples = gems = birds = 0;
        return told;
    }
}
