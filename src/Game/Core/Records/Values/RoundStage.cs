namespace Patio.Game;

/// <summary>Whether there is a round to go on with: the values of <see cref="RecordData.LowFrequencyData.gameState"/>.</summary>
public static class RoundStage
{
    /// <summary>Nobody has played yet. The moves of the first lessons count for nothing.</summary>
    public const int NewPlayer = 0;

    public const int Playing = 1;

    /// <summary>From the moment in which nothing fits, before the last page comes.</summary>
    public const int Over = 2;
}
