using HotFixTag.Bonus;
using HotFixTag.EventSystem;

namespace Patio.Game;

/// <summary>Tells the bonus tasks what happens in play. They decide whether anybody counts it.</summary>
public static class BonusTasks
{
    public static void Count(BonusUnlockType type, int amount = 1) => EventCenter.Broadcast(EventId.TriggerBonusStatisticalData, type, amount);

    /// <summary>A piece of a classic round or a daily level.</summary>
    public static void CountPlaced(RoundState round, Placement move)
    {
        if (round.High.BonusGuideState > 0 && round.Hooks.BonusTaskRuns()) round.High.unlockBonusBlockGroup++;
        Count(BonusUnlockType.RoundPlaceBlockGroupCount);
        Count(BonusUnlockType.TotalPlaceBlockGroupCount);
        if (move.Id != ShapeTable.LargeSquare) return;
        EventCenter.Broadcast(EventId.Use3x3BlockGroup);
        Count(BonusUnlockType.TotalUse3x3BlockCount);
    }

    /// <summary>The lines of a move there.</summary>
    public static void CountCleared(int lines)
    {
        Count(BonusUnlockType.TotalClearCount, lines);
        Count(BonusUnlockType.RoundClearCount, lines);
    }

    /// <summary>A move of a classic round is taken back. Its points go with the score.</summary>
    public static void TakeBack(int lines, int stars)
    {
        Count(BonusUnlockType.RoundPlaceBlockGroupCount, -1);
        Count(BonusUnlockType.TotalPlaceBlockGroupCount, -1);
        Count(BonusUnlockType.ClassicJourneyTotalPlaceBlocks, -1);
        if (stars > 0) Count(BonusUnlockType.TotalGetStarCount, -stars);
        if (lines == 0) return;
        CountCleared(-lines);
        Count(BonusUnlockType.ClassicJourneyTotalClearLine, -lines);
    }
}
