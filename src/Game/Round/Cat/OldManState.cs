namespace ZaroRivi.TopUi;

/// <summary>What the play asks of the cat.</summary>
public enum OldManState
{
    Idle,

    /// <summary>It is pleased.</summary>
    Level1State,

    /// <summary>It is delighted.</summary>
    Level2State,

    /// <summary>It worries about pieces that fit nowhere.</summary>
    Nervous,
}
