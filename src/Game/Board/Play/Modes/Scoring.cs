namespace Patio.Game;

/// <summary>What becomes of the points of a move.</summary>
public enum Scoring
{
    /// <summary>Levels with other goals have none.</summary>
    None,

    /// <summary>They count towards the level's goal.</summary>
    Level,

    /// <summary>They are the player's score, and may be his best.</summary>
    Round,
}
