namespace GameStrategyModule;

/// <summary>The facts of a new tray by which scripts decide.</summary>
public sealed record ConditionData
{
    /// <summary>Another number is another round; of Journey it is the level's place on its map.</summary>
    public int RoundId { get; init; }

    /// <summary>The levels of the map.</summary>
    public int LevelCount { get; init; }

    /// <summary>Counted from 1.</summary>
    public int CurStep { get; init; }

    /// <summary>How cluttered the board is.</summary>
    public float CurComplexity { get; init; }

    /// <summary>By the older formula, as are all scores that settings name.</summary>
    public int CurScore { get; init; }

    public int BestScore { get; init; }

    /// <summary>How much of a level's goal is reached, in percent. No bounds hold it in a classic round.</summary>
    public float CurRange { get; init; } = float.NaN;
}
