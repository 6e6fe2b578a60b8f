namespace HotFixTag.Bonus;

public enum BonusUnlockState
{
    /// <summary>The task that opens the level is running.</summary>
    Normal,

    /// <summary>The level is won.</summary>
    Finish,
    Lock,

    /// <summary>The task is done, the level can be played.</summary>
    Ready,
}
