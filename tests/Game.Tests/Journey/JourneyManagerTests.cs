/*
 * Plays journey mode in a running game and checks what it leaves in the stored progress: won
 * levels, medals, jewels still wanted, second chances and ad breaks. A test puts the player on a
 * level with StandAt or EnterLevel, calls JourneyManager, lets time pass with Run and compares the
 * fields of RecordData. Restart closes and starts the game in between, so that what follows has to
 * come from stored data. Content tables are changed either before a start or in the loaded lists,
 * which a test must do before it enters the level.
 */
using HotFixTag.EventSystem;
using Patio.Engine;
using ZaroRivi.Block;

namespace Patio.Game.Tests;

public sealed class JourneyManagerTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of the class for every test case, so no case meets the progress
    /// of another one.
    /// </summary>
    private readonly PlayedGame game = new("""{"topics": {"topic-journey-strategy": {"journey_switch": true}}}""", seed: 3);

    /// <summary>
    /// Read anew at each use, so nothing here holds on to an object from before a restart.
    /// </summary>
    private static RecordData.HighFrequencyData High => RecordData.hData;

    private static JourneyManager Journey => JourneyManager.Instance;

    public void Dispose() => game.Dispose();

    /// <summary>Three maps, with several tests for the end on their way after each move, and the program closed in between.</summary>
    [Fact]
    public void Every_level_is_won_once_and_each_map_opens_the_next()
    {
        High.isNeedOpenJourney = true;
        List<(int, int)> won = [];
        for (var map = 0; map < 3; map++)
        {
            Journey.SetJourneyOpenStatus(true);
            Assert.Equal((map, 0, true), (High.journeyCurrentMap, High.journeyLevel, High.isJourneyOpen));
            while (!Journey.IsFinishedAllLevel)
            {
                // Falls on levels 3, 10 and 17 of a map, before they are entered.
                if (High.journeyLevel % 7 == 3) Restart();
                // Noted before the win: a level that came twice or was left out would show in the
                // comparison with all sixty below.
                won.Add((map, High.journeyLevel));
                Assert.True(Journey.EntranceGame(isNeedRefreshData: false));
                game.Run(0.2);
                game.MeetGoal();
            }

            // The map is won but not closed yet, so closing it has to work from the stored
            // progress alone.
            Restart();
            Journey.CloseFinishedMap();
        }

        // Twenty levels to a map: 0 becomes (0, 0), 20 becomes (1, 0) and 59 becomes (2, 19).
        Assert.Equal(Enumerable.Range(0, 60).Select(level => (level / 20, level % 20)), won);
        Assert.Equal((true, false, 60), (High.journeyIsFinish, High.isNeedOpenJourney, High.journeyTotalSuccessCount));
        Assert.False(Journey.EntranceGame(isNeedRefreshData: false));
        var day = Surroundings.Now.ToString("yyyy.MM.dd");
        // A map keeps a list of three medals, and a medal is a dictionary with a single entry from
        // its number to its day. Single() fails where one was given twice into the same entry.
        Assert.All(RecordData.lData.JourneyAwardsDictionary.Values, medals => Assert.Equal([(1, day), (2, day), (3, day)], medals.Select(medal => (medal.Single().Key, medal.Single().Value))));
        Assert.Equal(3, RecordData.lData.JourneyAwardsDictionary.Count);
    }

    /// <summary>The first is no table, the second one of something else. Levels that a folder lacks are the shipped ones.</summary>
    [Theory]
    [InlineData("nope")]
    [InlineData("style")]
    [InlineData("")]
    public void Wrong_maps_in_the_settings_leave_those_there_are(string maps)
    {
        game.Settings = """{"topics": {"topic-journey-strategy": {"journey_switch": true}, "topic-journey-level-design": {"base_config": {"event_config": "MAPS", "level_config": "no{where"}}}}"""
            .Replace("MAPS", maps);
        // The settings are set before the start, so that the start already meets the wrong names.
        game.Start();
        Assert.Equal(3, Journey.JourneyMap.journey.Count);
        game.EnterLevel(2);
        Assert.True(GameScene.Instance.IsJourney);

        // They may also come while he plays.
        EventCenter.Broadcast(EventId.RefreshJourneyData);
        // No time runs between the broadcast and this check: the new data must be complete when
        // the broadcast returns.
        Assert.Equal((3, true), (Journey.JourneyMap.journey.Count, Journey.InitDataOver));
        Assert.Equal(20, Journey.LevelCount);
    }

    /// <summary>New content has fewer levels than he has won, or just as many.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void A_map_that_ends_before_the_player_s_level_gives_way_to_the_next(int level)
    {
        game.StandAt(level);
        // Gives the first map a table with one level and answers null for other paths. Level 1 is
        // then just past the end, level 2 further out.
        ContentFiles.Lay(static path => path == "tables/journey_0.json" ? new(default, static () => new MemoryStream("""
            {"journey_0": [{"level_id": 0, "level_type": "score", "level_degree": 1, "level_goal": "0,40", "level_init": [], "jewel_frequency": [], "jewel_rate": [], "jewel_limit": [], "block_init": []}]}
            """u8.ToArray())) : null);
        try
        {
            Restart();
            Assert.True(Journey.OpenDueMap());
        }
        finally
        {
            // What was laid is static and would otherwise stay for later tests, also when an
            // assertion fails.
            ContentFiles.Lay(null);
        }

        Assert.Equal((1, 0, true), (High.journeyCurrentMap, High.journeyLevel, High.isJourneyOpen));
    }

    [Fact]
    public void A_jewel_level_counts_what_is_cleared_and_goes_on_after_a_restart()
    {
        game.EnterLevel(3);
        var (kind, goal) = High.journeyNeedCollections.Single();
        // A jewel lies on the board as its kind plus 100, which is also the form in which a
        // cleared one is reported.
        Assert.Contains((int)kind + 100, High.journeyChessData.Cast<int>());

        ScoreManager.Instance.SetCollectionEvent((int)kind + 100);
        // A kind the level doesn't ask for. It must change nothing, so one jewel is counted below
        // and not two.
        ScoreManager.Instance.SetCollectionEvent((int)eBlockAddition.Tree + 100);
        Restart();
        Assert.True(Journey.EntranceGame(isNeedRefreshData: false));
        game.Run(0.2);

        Assert.Equal(goal - 1, High.journeyNeedCollections[kind]);
        // A whole percentage, rounded down: one jewel of 12 would give 8.
        Assert.Equal(100 / goal, Journey.GetLevelProgress());
        // Runs goal times although goal - 1 are missing. The one too many must leave the count at
        // 0, not at -1.
        for (var jewel = 1; jewel < goal + 1; jewel++) ScoreManager.Instance.SetCollectionEvent((int)kind + 100);
        Assert.Equal((0, true), (High.journeyNeedCollections[kind], Journey.Goal.IsMet));
    }

    /// <summary>
    /// Only single tiles fit, here and in the corner that was left open. Three of the level's own pieces are still to come, but not now.
    /// </summary>
    [Fact]
    public void A_second_chance_that_finds_two_pieces_keeps_them_and_the_offer_adds_the_third_alone()
    {
        game.EnterLevel(6);
        game.FillBoard();
        // The open corner is what lets a single tile fit on the otherwise filled board.
        High.journeyChessData[7, 7] = 0;

        var mode = (JourneyMode)RoundState.Current.Mode;
        mode.Offer = new FixedOffer(5, 1, 1);

        mode.Rescue(RoundRules.Current.Tray, isModest: false);

        // Sorted, because it doesn't matter in which slot a piece lies.
        Assert.Equal([1, 1, 5], RoundRules.Current.Tray.Pieces.Select(static piece => piece.Id).Order());
    }

    [Fact]
    public void A_lost_level_begins_anew_and_a_second_chance_keeps_its_board()
    {
        game.EnterLevel(3);
        game.FillBoard();
        var screen = (JourneyScreen)GameScene.Instance.Screen;
        Assert.True(screen.CheckIsShowCountDown());
        // A copy, as the comparison after the second chance would otherwise hold a board against
        // itself if it were changed in place.
        var board = (int[,])High.journeyChessData.Clone();
        var jewels = High.journeyJewelAppearedCount.Values.Single();

        screen.Revive();
        game.Run(0.5);

        Assert.Equal(board, High.journeyChessData);
        Assert.Equal(3, RoundRules.Current.Tray.Pieces.Count(RoundRules.Current.Tray.Fits));
        // The three new pieces may bring jewels of their own, so the count may rise, but by three
        // at most.
        Assert.InRange(High.journeyJewelAppearedCount.Values.Single(), 0, jewels + 3);

        Journey.LoseLevel();
        Assert.Equal(1, High.journeyLoseCount);
        Assert.True(Journey.EntranceGame(isNeedRefreshData: false));
        // Even without asking for fresh data a lost level must not go on with its old board.
        Assert.NotEqual(board, High.journeyChessData);
    }

    [Theory]
    [InlineData(9, false)]
    [InlineData(10, true)]
    public void A_tenth_of_the_goal_is_enough_for_a_second_chance(int progress, bool isEnough)
    {
        // The same in both cases, so the progress alone decides: 9 is too little, 10 is just
        // enough.
        High.journeyPlaceCount = 3;
        Assert.Equal(isEnough, Journey.Strategy.CheckIsShowRevivePop(progress));
    }

    /// <summary>The levels of a map may be told to come in another order.</summary>
    [Theory]
    [InlineData(8, 8)]
    [InlineData(77, 0)]
    public void A_level_is_found_by_its_id_and_else_it_is_the_first(int id, int entered)
    {
        game.StandAt(3);
        var levels = (IList<HotFixTag.Journey.LevelData>)Journey.LevelDatas.GetJourneyMotifAllLevelData(0)!.AllLevelDatas;
        // The id at the player's place says where to go. With 8 there the ninth entry is entered,
        // not the fourth that now bears this id; 77 points to none of the twenty, so the first one
        // is taken.
        levels[3] = levels[3] with { level_id = id };

        Assert.True(Journey.EntranceGame(isNeedRefreshData: true));

        Assert.Same(levels[entered], Journey.CurrentLevelData);
    }

    /// <summary>New content came while it waited, begun.</summary>
    [Fact]
    public void A_level_that_asks_for_points_now_waits_for_no_jewels()
    {
        game.EnterLevel(3);
        var levels = (IList<HotFixTag.Journey.LevelData>)Journey.LevelDatas.GetJourneyMotifAllLevelData(0)!.AllLevelDatas;
        // Puts the first level's content, which asks for points, at the place where a jewel level
        // has been begun.
        levels[3] = levels[0] with { level_id = 3 };

        Assert.True(Journey.EntranceGame(isNeedRefreshData: false));

        // The jewels still on record from before must neither make it a jewel level nor count as a
        // goal already met.
        Assert.Equal((true, false), (Journey.Goal.IsScore, Journey.Goal.IsMet));
    }

    /// <summary>Each place for its own reason, and again some time after the last one.</summary>
    [Fact]
    public void Interstitials_come_where_they_are_wanted_after_some_levels_and_not_too_often()
    {
        Assert.Equal([eJourneyInterstitial.JourneyRestart, eJourneyInterstitial.JourneyWellDone, eJourneyInterstitial.JourneyFail], Journey.AdData.JourneyInterstitials);
        High.journeyTotalSuccessCount = 1;
        Assert.False(Journey.DisplayAd(eJourneyInterstitial.JourneyFail));
        // Two levels won in all are enough, one is not. Quitting stays without an ad, since it
        // isn't among the three places above.
        High.journeyTotalSuccessCount = 2;
        Assert.Equal((true, false), (Journey.DisplayAd(eJourneyInterstitial.JourneyFail), Journey.DisplayAd(eJourneyInterstitial.JourneyQuit)));

        // Starts the wait over, which refuses the very place that was allowed a moment ago; 31
        // seconds later it is allowed again.
        Journey.AdTime = 0;
        Assert.False(Journey.DisplayAd(eJourneyInterstitial.JourneyFail));
        game.Run(31);
        Assert.True(Journey.DisplayAd(eJourneyInterstitial.JourneyFail));
    }

    private void Restart()
    {
        game.Close();
        game.Start();
    }
}
