/*
 * Plays the Journey levels by machine to show that they can be won. Levels names 60 cases, 20 for
 * each of three maps, and A_level_can_be_won reads the map's table and lets JourneyRun play the
 * level.
 */
using HotFixTag.Journey;
using Patio.Game.Benchmarks;

namespace Patio.Game.Tests;

/// <summary>The levels of Journey as they are shipped. How hard they are stands in docs/levels.md.</summary>
public sealed class JourneyLevelsTests : IDisposable
{
    private readonly Player player = new();

    public static TheoryData<int, int> Levels
    {
        get
        {
            TheoryData<int, int> all = [];
            for (var map = 0; map < 3; map++)
            {
                for (var level = 0; level < 20; level++) all.Add(map, level);
            }

            return all;
        }
    }

    public void Dispose() => player.Dispose();

    [Theory]
    [MemberData(nameof(Levels))]
    public void A_level_can_be_won(int map, int number)
    {
        JourneyLevelDataList levels = new(JourneyMap.Read(Assets.Text("JourneyPara")), JourneyLevelDataList.levelName + "{0}", new());
        var level = levels.GetJourneyMotifAllLevelData(map)!.AllLevelDatas[number];

        // The place in the table must also be the level's id, counted from 0.
        Assert.Equal(number, level.level_id);
        // Four tries with a hand that looks ahead; at least half must be won, so one lucky round
        // is not enough.
        Assert.True(JourneyRun.Play(level, Hand.LookAhead, tries: 4).Wins >= 0.5);
    }
}
