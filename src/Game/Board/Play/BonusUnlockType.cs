namespace HotFixTag.Bonus;

/// <summary>
/// What a bonus task counts. Totals go on from round to round, those of a round begin anew. Play tells the amounts, whether
/// or not such a task is under way. Tables and records know them by number, so a new one comes last.
/// </summary>
public enum BonusUnlockType
{
    None,
    TotalClearCount,
    RoundClearCount,
    TotalComboCount,
    RoundComboCount,
    TotalRoundCount,
    TotalUseRotateCount,
    TotalShowRewardVideoCount,
    SumContinueClearCount,
    TotalUseHoldBlockCount,
    TotalUnlockGrayBlockCoun,
    RoundUnlockGrayBlockCount,
    TotalUse3x3BlockCount,
    TotalGetStarCount,
    RoundPlaceBlockGroupCount,
    TotalPlaceBlockGroupCount,
    JourneyRoundCount,
    ClassicAttainScore,
    ClassicGrandTotalScore,
    ClassicJourneyTotalClearLine,
    ClassicJourneyTotalPlaceBlocks,
}
