namespace Patio.Game;

/// <summary>What wants to open by itself. Of several that wait, the last in this list comes first.</summary>
public enum OpeningRank
{
    /// <summary>Help for somebody who seems to be stuck.</summary>
    Hint,

    /// <summary>Something that he may get. Between two of them lies a gap of their own.</summary>
    Offer,

    /// <summary>A request to rate the game.</summary>
    Rating,

    /// <summary>News of a task or another mode.</summary>
    Alert,

    /// <summary>A best score that was beaten, or is within reach.</summary>
    Record,

    /// <summary>What the player has earned already. It needs no gap, for he waits for it.</summary>
    Reward,
}
