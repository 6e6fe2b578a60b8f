/*
 * Prints one table row for each level of each map. JourneyRun plays the level with three kinds of
 * players for the win rates, then lets careless players repeat it until they win for the column of
 * tries.
 */
using HotFixTag.Journey;
using ZaroRivi.Block;

namespace Patio.Game.Benchmarks;

/// <summary>Prints how often each kind of player wins each level of Journey.</summary>
public static class JourneyTable
{
    /// <summary>
    /// Turns pieces into minutes: 40 pieces take 140 seconds and show as 2.3.
    /// </summary>
    private const double secondsForPiece = 3.5;

    public static void Print(int tries, params IReadOnlyList<string> settings)
    {
        var maps = JourneyMap.Read(Assets.Text("JourneyPara"));
        JourneyLevelDataList levels = new(maps, JourneyLevelDataList.levelName + "{0}", new());
        Console.WriteLine("| level | goal | minutes | careless | tries | greedy | looking ahead |\n|---|---|---|---|---|---|---|");
        for (var map = 0; map < maps.journey.Count; map++)
        {
            var all = levels.GetJourneyMotifAllLevelData(map)!.AllLevelDatas;
            foreach (var level in all)
            {
                // The order sets the indices below: 0 is careless, 1 greedy and 2 looking ahead,
                // whose pieces also give the minutes.
                var runs = new[] { Hand.Careless, Hand.Greedy, Hand.LookAhead }.Select(player => JourneyRun.Play(level, player, tries, all.Count, settings: settings)).ToArray();
                // Half as many players as tries, rounded down, so tries must be at least 2 for the
                // lookups below to find an entry. The result is sorted: of 50 players, entries 25
                // and 45 are shown.
                var careless = JourneyRun.CountTries(level, Hand.Careless, tries / 2, all.Count, settings);
                Console.WriteLine($"| {map + 1}.{level.level_id + 1} | {Goal(level)} | {runs[^1].Pieces * secondsForPiece / 60:0.0} | {runs[0].Wins:0%} | {careless[careless.Length / 2]}, {careless[careless.Length * 9 / 10]} | {runs[1].Wins:0%} | {runs[2].Wins:0%} |");
            }
        }
    }

    private static string Goal(LevelData level)
    {
        if (level.IsScore) return $"{level.ScoreGoal * GameConfig.ScoreBase / 10:N0} points";
        // The first collection names the things for the whole goal, while the counts of all are
        // joined, as in "5 + 3 jewels".
        var things = level.Collections[0].Kind switch { eBlockAddition.LetterBox => "letters", eBlockAddition.Tree => "apples", _ => "jewels" };
        return $"{string.Join(" + ", level.Collections.Select(static part => part.Count))} {things}";
    }
}
