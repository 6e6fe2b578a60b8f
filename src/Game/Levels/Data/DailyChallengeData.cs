using Patio.Game;

namespace HotFixTag.Bonus;

/// <summary>The daily levels, one for each day. After the last one they begin anew: whole weeks, so that Sundays stay the hardest.</summary>
public sealed record DailyChallengeDatas
{
    public IReadOnlyList<DailyChallengeData> Levels { get; set; } = [];

    public static DailyChallengeDatas Load() => LevelTable.Read<DailyChallengeDatas>(GameConfig.DailyChallengeLevelData);
}

/// <summary>A daily level. Which gems it has is up to the month.</summary>
/// <param name="level_goal">5, which stands for the month's gem, and how many of them to clear.</param>
/// <param name="level_init">The board's cells as column × 10 + row, with 500 more where a gem lies.</param>
/// <param name="block_init">The shapes that come, three by three and then from the beginning, with 500 more if they bring a gem.</param>
public sealed record DailyChallengeData(int level_id, IReadOnlyList<int> level_goal, IReadOnlyList<int> level_init, IReadOnlyList<int> block_init)
{
    /// <summary>What marks a gem in the table.</summary>
    public const int Gem = 500;
}
