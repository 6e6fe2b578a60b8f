namespace HotFixTag.Bonus;

/// <summary>One of today's Bonus levels, with the task that opens it.</summary>
public sealed class BonusItemData
{
    public int index; // counts from 1
    public string itemName = ""; // "level" and the index
    public int levelDataId;
    public int unlockDataId;
    public BonusUnlockState UnlockState;
}
