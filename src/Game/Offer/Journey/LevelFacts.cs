namespace Patio.Game;

/// <summary>What offers ask of the Journey level that is played. Journey answers; without it there is one level, just begun.</summary>
public sealed record LevelFacts
{
    /// <summary>How much of the goal is reached, in percent.</summary>
    public Func<int> Progress { get; init; } = static () => 0;

    /// <summary>How much would be reached of a goal that is so many tenths lower, or higher below 0, in percent.</summary>
    public Func<int, int> ShiftedProgress { get; init; } = static _ => 0;

    /// <summary>How hard the level is meant to be.</summary>
    public Func<int> Degree { get; init; } = static () => 1;

    /// <summary>The level's place on the map, counted from 0.</summary>
    public Func<int> Index { get; init; } = static () => 0;

    /// <summary>The levels of the map.</summary>
    public Func<int> Count { get; init; } = static () => 1;
}
