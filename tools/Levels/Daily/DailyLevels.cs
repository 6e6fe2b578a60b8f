using HotFixTag;
using HotFixTag.Bonus;
using Patio.Game;
using Patio.Game.Benchmarks;

namespace Patio.Levels;

/// <summary>A year of daily levels: whole weeks, each from an easy Monday to a hard Sunday. Who looks ahead wins them all.</summary>
internal static class DailyLevels
{
    private const int days = 52 * 7;
    private const int fewestPieces = 16;
    private const int fewestGems = 4;

    /// <summary>From Monday on: cells that are full in the beginning, the table of shapes, and how many careless players win.</summary>
    private static readonly (int Tiles, string Weights, double Wins)[] week =
    [
        (10, "small", 0.85), (12, "small", 0.78), (14, "small", 0.72), (14, "mixed", 0.66), (16, "mixed", 0.6), (18, "mixed", 0.52), (22, "large", 0.4),
    ];

    public static DailyChallengeData[] Make()
    {
        PlatformBridge.Native = new DesktopSide();
        var tables = LitJsonTool.ToObject(PlatformBridge.GetStringToTestNow(GameConfig.JOURNEY_LEVEL_DESIGN, "journey_block_weight", ""))!["weight_journey"]!;
        var weights = week.Select(day => WeightTables.ReadWeights(tables[day.Weights]![0], ShapeTable.Current.Count)).ToArray();
        var levels = new DailyChallengeData[days];
        Parallel.For(0, days, Workers.Half, day => levels[day] = Make(day, weights[day % week.Length]));
        return levels;
    }

    private static DailyChallengeData Make(int day, IReadOnlyDictionary<int, float> weights)
    {
        Random random = new(day);
        var (tiles, _, wins) = week[day % week.Length];
        while (true)
        {
            var level = DailyLevel.Make(random, tiles, weights);
            if (FindGoal(level, wins) is { } goal) return level.Ask(day, goal);
        }
    }

    /// <summary>So many gems that about the wanted share of careless players gathers them. None if there is no such number, or it takes too short or too long.</summary>
    private static int? FindGoal(DailyLevel level, double wins)
    {
        var careful = Play(level, Hand.LookAhead, 10);
        var most = careful.Min(static run => run.Count);
        if (most < fewestGems) return null;
        var careless = Play(level, Hand.Careless, 40);
        for (var goal = most; goal >= fewestGems && careful.Average(run => run[goal - 1]) >= fewestPieces; goal--)
        {
            var won = careless.Count(run => run.Count >= goal) / 40d;
            if (Math.Abs(won - wins) <= 0.06) return goal;
            if (won > wins) return null;
        }

        return null;
    }

    private static List<int>[] Play(DailyLevel level, Func<Random, Hand> player, int tries) =>
        [.. Enumerable.Range(1, tries).Select(seed => level.Play(player(new(seed)), new(seed)))];
}
