/*
 * Plays Journey levels in a simulated game and checks the fields of the reports it sends and the
 * counters behind them. Tests set up the shared record, reached as High, and then move the game on
 * with the helpers of PlayedGame or with direct calls to the JourneyManager. Say picks the one
 * report of a name from the recorded events and joins chosen fields to a line of text, so a test
 * that causes the same report twice has to clear the events in between.
 */
using System.Text.Json.Nodes;
using ResourceTools;

namespace Patio.Game.Tests;

public sealed class JourneyReportsTests : IDisposable
{
    private readonly PlayedGame game = new("""{"topics": {"topic-journey-strategy": {"journey_switch": true}}}""", seed: 3);

    private static RecordData.HighFrequencyData High => RecordData.hData;

    private static JourneyManager Journey => JourneyManager.Instance;

    public void Dispose() => game.Dispose();

    /// <summary>The last level of a map has a medal and ends the map: all three reports look back at the same level.</summary>
    [Fact]
    public void A_won_level_is_named_although_the_player_has_left_it()
    {
        // Level 19 is the one before pass 20, so the win has to raise the total from 19 to 20
        // while the level that is named stays 19.
        game.EnterLevel(19);
        High.journeyTotalSuccessCount = 19;
        // 2.2 days since the opening are reported below as 3 days of play.
        High.journeyCurrentLevelOpenTime = Surroundings.Now.AddDays(-2.2);
        // Has to be read before the goal is met, because the win moves the player on and the
        // reports must still name this level.
        var id = Journey.GetLevel();
        game.MeetGoal();

        Assert.Equal($"{id} 19 20 3", Say("JourneyMedalClaim", "JourneyLevelID", "JourneyCurrentLevelID", "JourneyTotalPass", "MedalID"));
        Assert.Equal("0 19 20 3 \"complete\"", Say("JourneyComplete", "JourneyID", "JourneyCurrentLevelID", "JourneyTotalPass", "PlayDays", "Reason"));
        Assert.Equal($"{id} 19 20 \"really_safe\" 0", Say("JourneyLevelWin", "JourneyLevelID", "JourneyCurrentLevelID", "JourneyTotalPass", "end_game_condition", "hidden_death"));
    }

    [Fact]
    public void A_level_begins_with_its_own_degree_and_not_that_of_the_last_one()
    {
        // A degree left over from an earlier level; entering must replace it before the start
        // report is sent.
        High.journeyLevelDegree = 7;
        game.EnterLevel(3);

        Assert.Equal($"{Journey.CurrentLevelData!.level_degree} 0", Say("JourneyLevelStart", "LevelDegree", "StepBeforeDieComplexity"));
    }

    [Fact]
    public void A_level_that_is_lost_again_counts_as_hard_and_each_try_for_itself()
    {
        game.EnterLevel(3);
        // Three clears, of which the second met no goal: the report says 3 for all entries and 2
        // for those above zero.
        High.journeyEliminateGoalSequence.AddRange([2, 0, 1]);
        Journey.LoseLevel();
        Assert.Equal("3 \"2,0,1\" 2 1", Say("JourneyLevelLose", "EliminateNumber", "EliminateGoalSequence", "EliminateWithGoalNumber", "PlayTimes"));

        // Say accepts exactly one report of a name, so the first loss must be gone before the
        // second is read.
        game.Events.Clear();
        Journey.LoseLevel();
        Assert.Equal("0 2", Say("JourneyLevelLose", "EliminateNumber", "PlayTimes"));
        // Two losses of one level make one entry in the replay list, while the number of the try
        // has gone from 1 to 3.
        Assert.Equal((1, 1, 3), (High.journeyFailReplayList.Count, High.journeyFailReplayLevelCount, High.journeyRoundsPlayed));

        // A win sets the number of tries back to 1, but the level stays counted among those that
        // were replayed.
        Journey.WinLevel();
        Assert.Equal((1, 1), (High.journeyRoundsPlayed, High.journeyFailReplayLevelCount));
    }

    /// <summary>
    /// With 500 of 1000 points, the cases fit a goal that shrinks by a tenth for each step of the
    /// shift: 5 gives 500/500 = 1, -5 gives 500/1500 = 0.33. At 10 the goal would be zero, and 9999
    /// stands in for the division.
    /// </summary>
    [Theory]
    [InlineData(0, 0.5)]
    [InlineData(5, 1)]
    [InlineData(-5, 0.33)]
    [InlineData(10, 9999)]
    public void Scripts_measure_a_level_by_another_goal(int shift, float share)
    {
        (High.journeyNeedScore, High.currentJourneyScore) = (1000, 500);

        Assert.Equal(share, Journey.GetTargetGap(shift));
    }

    /// <summary>The levels of one day are told on the next, also if the program was closed in between.</summary>
    [Fact]
    public void Levels_are_counted_day_by_day()
    {
        game.EnterLevel(3);
        for (var level = 0; level < 3; level++) Journey.LoseLevel();
        var day = High.FrontDayDatas[default];
        Assert.Equal([3], day.StatisticData);
        Assert.DoesNotContain("Property like_journey", game.Reports);

        // Moves the last login to yesterday, so that the next start finds a finished day and tells
        // its count of 3 before a new one begins at 0.
        day.LastLoginTime = day.LastLoginTime.AddDays(-1);
        game.Close();
        game.Start();

        Assert.Equal([0], High.FrontDayDatas[default].StatisticData);
        Assert.Equal("{ value = 3, apply = False }", $"{game.Events.Single(report => report.Name == "like_journey").Fields}");
    }

    /// <summary>Whoever has won all maps has no other, whatever is on its way.</summary>
    [Theory]
    [InlineData(false, false, 0)]
    [InlineData(false, true, 102)]
    [InlineData(true, true, 404)]
    public void The_map_that_is_told_of_is_the_one_that_the_player_can_see(bool hasWonAll, bool isDownloading, int told)
    {
        game.EnterLevel(3);
        High.journeyIsFinish = hasWonAll;
        if (isDownloading)
        {
            // The checkout runs in the background and reports back through Update, so the loop has
            // to pump it until the callback sets this flag. The limit of 20 seconds is real time,
            // not that of the game.
            var isChecked = false;
            FileUtil.CreateFile(Util.GetReadWritePath(AssetBundlesConfig.ManifestFileName), new ResourceToolsManifest
            {
                Bundles = [new() { BundleName = "maps.bundle", Group = "Journey", Hash = new('a', 32), Length = 5, VersionName = "1" }],
            });
            ResourceToolsUpdater.CheckoutBundles((_, _) => isChecked = true);
            Assert.True(SpinWait.SpinUntil(
                () =>
                {
                    AssetBundlesManager.Update();
                    return isChecked;
                },
                TimeSpan.FromSeconds(20)));
        }

        EventDataManger.Instance.JourneySceneShow("home");

        Assert.Equal($"{told} \"home\"", Say("JourneySceneShow", "JourneyID", "JourneyEntrance"));
    }

    private string Say(string report, params string[] fields)
    {
        // Single throws when the report is missing or was sent twice. Values keep their JSON form,
        // so strings come with quotes, and a field that is absent leaves an empty place between
        // the blanks.
        var sent = (JsonObject)game.Events.Single(sent => sent.Name == report).Fields!;
        return string.Join(' ', fields.Select(field => sent[field]?.ToJsonString()));
    }
}
