using Patio.Game;

namespace HotFixTag.Bonus;

/// <summary>The daily levels, one for each day. After the last one they begin anew: whole weeks, so that Sundays stay the hardest.</summary>
public sealed record DailyChallengeDatas(IReadOnlyList<DailyChallengeData> Levels)
{
    public static DailyChallengeDatas Load() => LevelTable.Read(GameConfig.DailyChallengeLevelData, static (DailyChallengeDatas all) =>
        all.Levels.FirstOrDefault(static level => level.level_goal.Count < 2 || level.block_init.Count == 0 || level.level_init.Any(static cell => cell < 0)) is { } wrong
            ? throw new FormatException($"level {wrong.level_id} can't be played")
            : all);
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
