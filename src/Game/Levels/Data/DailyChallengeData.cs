using System.Globalization;
using Patio.Game;
using ZaroRivi.Block;

namespace HotFixTag.Bonus;

/// <summary>The daily levels, one for each day. After the last one they begin anew: whole weeks, so that Sundays stay the hardest.</summary>
/// <param name="Days">If a day has several levels, or not the next one: for each day their places in the table, from 0 and with ":" between them.</param>
/// <param name="startTime">What the player must have done before there is a daily challenge.</param>
public sealed record DailyChallengeDatas(IReadOnlyList<DailyChallengeData> Levels, IReadOnlyList<string>? Days = null, DailyStart? startTime = null)
{
    public static DailyChallengeDatas Load() => LevelTable.Read(GameConfig.DailyChallengeLevelData, static (DailyChallengeDatas all) =>
    {
        if (all.Levels.FirstOrDefault(static level => !level.CanBePlayed) is { } wrong) throw new FormatException($"level {wrong.level_id} can't be played");
        for (var day = 0; day < all.Days?.Count; day++)
        {
            if (all.LevelsOf(day).Any(place => place < 0 || place >= all.Levels.Count)) throw new FormatException($"day {day} has a level that isn't there");
        }

        return all;
    });

    /// <summary>The places of a day's levels. Days are counted from 0.</summary>
    public IReadOnlyList<int> LevelsOf(int day) => Days is { Count: > 0 }
        ? [.. Days[day % Days.Count].Split(':').Select(static place => int.Parse(place, CultureInfo.InvariantCulture))]
        : [day % Levels.Count];
}

/// <param name="Unit">"round", "session" or "day".</param>
public sealed record DailyStart(string Unit, int Count);

/// <summary>A daily level. Which gems it has is up to the month.</summary>
/// <param name="level_goal">What to clear, and how many: 5 stands for the month's gem, 0 for tiles and 1 for flowers.</param>
/// <param name="level_init">The board's cells as column × 10 + row, with 500 more where a gem lies.</param>
/// <param name="block_init">The shapes that come, three by three and then from the beginning, with 500 more if they bring a gem.</param>
public sealed record DailyChallengeData(int level_id, IReadOnlyList<int> level_goal, IReadOnlyList<int> level_init, IReadOnlyList<int> block_init)
{
    /// <summary>What marks a gem in the table.</summary>
    public const int Gem = 500;

    internal bool CanBePlayed => level_goal is [0 or 1 or 5, > 0, ..] && block_init.Count > 0 && level_init.All(static cell => cell >= 0);

    /// <summary>What it asks for in a month with that gem.</summary>
    public DailyCollectType Goal(DailyCollectType gem) => level_goal[0] switch { 0 => DailyCollectType.tiles, 1 => DailyCollectType.flowers, _ => gem };
}
