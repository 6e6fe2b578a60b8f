namespace Patio.Game;

public enum Praise
{
    /// <summary>The move cleared nothing.</summary>
    None,

    /// <summary>Only the points fly up.</summary>
    Score,
    Combo,
    Streak,
}

/// <summary>From how many lines or clears in a row on a move is praised or shakes the board. 999 is never.</summary>
public sealed record PraiseLimits(int Streak = 1, int Combo = 1, int StreakShake = 999, int ComboShake = 999);
