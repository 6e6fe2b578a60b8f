namespace Patio.Game;

/// <summary>Whether there is a round to go on with: the values of <see cref="RecordData.LowFrequencyData.gameState"/>.</summary>
public static class RoundStage
{
    /// <summary>Nobody has played yet. The moves of the first lessons count for nothing.</summary>
    public const int NewPlayer = 0;

    public const int Playing = 1;

    /// <summary>From the moment in which the last page opens. Until then a round in which nothing fits goes on.</summary>
    public const int Over = 2;
}
