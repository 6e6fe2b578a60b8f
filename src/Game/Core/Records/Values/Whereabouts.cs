namespace Patio.Game;

/// <summary>Where the player was last, which says on which page the next start finds him. Stored as a number.</summary>
public static class Whereabouts
{
    /// <summary>Nowhere yet: this is his very first start.</summary>
    public const int None = 0;

    public const int ClassicRound = 1;
    public const int JourneyLevel = 2;

    /// <summary>At home, or in a level that nobody is led back to.</summary>
    public const int BetweenRounds = 3;
}
