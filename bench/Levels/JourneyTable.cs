using HotFixTag.Journey;

namespace Patio.Game.Benchmarks;

/// <summary>Prints how often each kind of player wins each level of Journey.</summary>
public static class JourneyTable
{
    public static void Print(int tries)
    {
        var maps = JourneyMap.Read(Assets.Text("JourneyPara"));
        JourneyLevelDataList levels = new(maps, JourneyLevelDataList.levelName + "{0}", new());
        Console.WriteLine("| level | goal | careless | greedy | looking ahead |\n|---|---|---|---|---|");
        for (var map = 0; map < maps.journey.Count; map++)
        {
            foreach (var level in levels.GetJourneyMotifAllLevelData(map)!.AllLevelDatas)
            {
                Console.WriteLine(
                    $"| {map + 1}.{level.level_id + 1} | {level.level_goal} | {JourneyRun.Wins(level, Hand.Careless, tries):0%} | {JourneyRun.Wins(level, Hand.Greedy, tries):0%} | {JourneyRun.Wins(level, Hand.LookAhead, tries):0%} |");
            }
        }
    }
}
