namespace HotFixTag.Bonus;

/// <summary>One of today's levels with its task. Its place among the others is its slot, by which its progress is kept.</summary>
public sealed record CurrentBonusItemData(BonusItemData ItemData, BonusUnlockData _BonusUnlockData)
{
    public BonusUnlockType UnlockType => _BonusUnlockData.type;
}
