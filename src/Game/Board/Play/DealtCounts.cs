/*
 * Sorts a dealt shape by its id into one counter of the record, with separate counters for
 * journeys; Mode.CountDealt passes false for isJourney.
 */
namespace Patio.Game;

/// <summary>How often each kind of shape was dealt, for the reports at the end of a round or level.</summary>
public static class DealtCounts
{
    public static void Count(RecordData.HighFrequencyData record, int id, bool isJourney)
    {
        // An id that no case names raises nothing, so the counters can add up to less than the
        // pieces dealt.
        switch (id)
        {
            // The ref picks the field itself, so ++ changes the record: id 13 in a journey raises
            // JourneyMiniBlockNum. Zero and negative ids land here, too.
            case <= 3 or (>= 12 and <= 15): (isJourney ? ref record.JourneyMiniBlockNum : ref record.MiniBlockNum)++; break;
            case ShapeTable.LargeSquare: (isJourney ? ref record.JourneyBigCubeNum : ref record.BigCubeNum)++; break;
            case >= 8 and <= 11: (isJourney ? ref record.JourneyLBlockNum : ref record.LBlockNum)++; break;
            case >= 28 and <= 31: (isJourney ? ref record.JourneyTBlockNum : ref record.TBlockNum)++; break;
            case >= 24 and <= 27: (isJourney ? ref record.JourneyZBlockNum : ref record.ZBlockNum)++; break;
            case 6 or 7 or 17 or 18: (isJourney ? ref record.JourneyLongBlockNum : ref record.LongBlockNum)++; break;
            case >= 37 and <= 40: (isJourney ? ref record.JourneyUBlockNum : ref record.UBlockNum)++; break;
            case 91 or 92: (isJourney ? ref record.JourneyRectBlockNum : ref record.RectBlockNum)++; break;
        }
    }
}
