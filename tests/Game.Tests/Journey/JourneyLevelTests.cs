/*
 * Plays journey levels through the whole game, with clicks, keys and simulated time, and compares
 * what the screen shows with what the record holds. A test usually enters a level, shapes the
 * record or the board, brings about a win or a loss, and lets time run until a page opens. The
 * record, the managers and the open pages are static, so they belong to whichever game is running.
 * Settings are given before a start, since the tests rely on Start to bring them into force.
 * Levels count from 0 in the record and from 1 on the screen.
 */
using System.Text.Json.Nodes;
using HotFixTag.Bonus;
using HotFixTag.EventSystem;
using Patio.Engine;
using ZaroRivi.Block;
using static Patio.Game.DudoZuza;
using static Patio.Game.Tests.JourneyPlay;

namespace Patio.Game.Tests;

/// <summary>What a player sees of a level, from its goal to the way on.</summary>
public sealed class JourneyLevelTests : IDisposable
{
    /// <summary>
    /// Five seconds to decide and two second chances per round. The tests that use it rely on the
    /// five: they wait less to find the countdown open and more to see it run out.
    /// </summary>
    private const string countdown = """
        {"topics": {"topic-journey-strategy": {"revive_strategy": {"countdown_duration": 5, "revive_times_per_round": 2, "show_condition": {"level_progress": 0.1}}}}}
        """;

    /// <summary>
    /// Not readonly, because some tests dispose of this game and make another with settings of its
    /// own. Dispose then ends the one that is current.
    /// </summary>
    private PlayedGame game = new(seed: 3);

    /// <summary>
    /// Read from the static field at each use, so that after a restart a test sees the record that
    /// is in force then and not one it kept from before.
    /// </summary>
    private static RecordData.HighFrequencyData High => RecordData.hData;

    /// <summary>
    /// Single throws unless the level shows exactly one thing to collect, so this serves only
    /// levels with one such goal.
    /// </summary>
    private JourneyCollection Goal => game.Find("goals").GetAll<JourneyCollection>().Single();

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_score_stops_at_its_goal_and_the_record_keeps_the_rest()
    {
        game.EnterLevel(0);
        High.journeyNeedScore = 1500;
        ScoreManager.Instance.setJourneyScore(1400);
        ScoreManager.Instance.addScore(300);
        game.Run(1.5);

        // 1400 + 300 = 1700 passes the goal of 1500 by 200. The number and the bar stop at the
        // goal, and only the record has the surplus.
        Assert.Equal(("1,500", "/ 1,500", 1700), (TextOf("slider-text"), TextOf("target-score-text"), High.currentJourneyScore));
        Assert.Equal(1, game.Find("score-water").Get<Picture>()!.Fill);
    }

    [Fact]
    public void A_won_level_is_celebrated_once_and_a_key_brings_its_button()
    {
        game.EnterLevel(3);
        High.reviveCountRound = 2;
        game.MeetGoal();
        Assert.Equal(2, (int)((JsonNode)game.Events.Single(static report => report.Name == "JourneyLevelWin").Fields!)["ReviveTimes"]!);
        game.RunUntil(() => IsOpen(JourneyPopupWellDone));
        game.Run(0.5);
        Assert.False(game.Find("next-button").Active);

        // The first key only brings the button early and the second one uses it. Level 3 was won,
        // so the record moves to 4, which the button calls Level 5.
        game.Stage.Keyboard.Press(Keys.Enter);
        game.Run(0.4);
        Assert.Equal((true, "Level 5"), (game.Find("next-button").ActiveInTree, TextOf("next-button-text")));

        game.Stage.Keyboard.Press(Keys.Enter);
        game.Run(0.5);
        Assert.Equal((4, 4, true), (High.journeyLevel, High.lastJourneyLevel, IsOpen(JourneyPopupTarget)));
        game.Run(2);
        Assert.Equal(0, PopupManger.Instance.GetShowLayerCount());
    }

    /// <summary>It belongs to the won level and not to a button, and no second one comes for leaving.</summary>
    [Theory]
    [InlineData("next-button")]
    [InlineData("map-button")]
    public void A_won_level_may_bring_one_interstitial_whichever_way_leads_on(string way)
    {
        game.Settings = """
            {"topics": {"topic-journey-strategy": {"journey_ad_strategy": {"interstitial": {"cooldown_time": 1, "show_place": {"level_end": "on", "quit": "on"}}}}}}
            """;
        game.Ads = """{"interstitial": {"fill": true, "seconds": 1}}""";
        game.Start();
        High.journeyTotalSuccessCount = 5;
        game.EnterLevel(3);
        game.MeetGoal();
        game.Run(5);
        game.Click(way);

        // Both places are switched on and the cooldown is short, so settings alone would allow a
        // second one on leaving. The type shows that the one that came belongs to the win.
        Assert.Equal(("JourneyWellDone", 1), (((Plugins.AppLovinMediationAdapter)PlatformBridge.Ads!).GetInterstitialType(), High.journeyInterstitialCount));
    }

    /// <summary>A level counts when it is won, not when that is celebrated.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_won_level_counts_once_for_the_day_and_its_tasks_whether_he_waits_or_leaves(bool leaves)
    {
        game.EnterLevel(3);
        var tasks = 0;
        EventCenter.AddListener<BonusUnlockType, int>(EventId.TriggerBonusStatisticalData, (type, amount) => tasks += type == BonusUnlockType.JourneyRoundCount ? amount : 0);
        game.MeetGoal();
        if (leaves)
        {
            // The win isn't celebrated yet when the game closes. The level must have been counted
            // before that, and the restart must not count it again.
            Assert.False(IsOpen(JourneyPopupWellDone));
            game.Close();
            game.Start();
        }
        else
        {
            game.RunUntil(() => IsOpen(JourneyPopupWellDone));
            game.Run(1);
        }

        Assert.Equal((4, 1, 1), (High.journeyLevel, High.oneDayJourneyLevelCount, tasks));
    }

    [Theory]
    [InlineData(eBlockAddition.Tree, "apple")]
    [InlineData(eBlockAddition.LetterBox, "")] // its cell has rung already
    [InlineData(eBlockAddition.Jewel1, "jewel")]
    public void Each_kind_of_goal_sounds_like_itself_on_its_way(eBlockAddition kind, string sound)
    {
        game.EnterLevel(3);
        High.journeyNeedCollections.Clear();
        High.journeyNeedCollections[kind] = 5;
        // Entering without a refresh shows the goal that was just written into the record, so that
        // the first child of the goals is of the kind under test.
        JourneyManager.Instance.EntranceGame(isNeedRefreshData: false);
        game.Run(1);
        List<string> heard = [];
        ((SilentOutput)game.Stage.Speaker).Played += played => heard.Add(played.Clip.Name);

        Gathering.Fly!((int)kind + 100, game.Find("goals").Children[0]);
        game.Run(2);

        // Intersect drops repeats and other sounds, so this tells which of the three names were
        // heard, not how often. For a letter none of them may be.
        Assert.Equal(sound, string.Join(' ', heard.Intersect(["apple", "jewel", "bird"])));
    }

    /// <summary>An apple has left its tree by the time at which it sets out.</summary>
    [Theory]
    [InlineData(BlockType.Tree, eBlockAddition.Tree)]
    [InlineData(BlockType.LetterBox, eBlockAddition.LetterBox)]
    [InlineData(BlockType.Jewel_Blue, eBlockAddition.Jewel2)]
    public void What_is_cleared_counts_when_it_arrives(BlockType thing, eBlockAddition kind)
    {
        game.EnterLevel(3);
        game.LayRow([thing], (kind, 3));
        game.Place(0, 9, 0);
        // The record counts at once and is at 2, while the label waits for the flight and still
        // says 3.
        Assert.Equal(("3", 2), (Goal.count!.Text, High.journeyNeedCollections[kind]));

        // The next clear has one that hasn't set out yet.
        High.journeyNeedCollections[kind]--;
        game.Run(2);
        // One arrival takes the label from 3 to 2. The record stands at 1 by now, so a label that
        // copied it on arrival would be one ahead of what the player has seen.
        Assert.Equal("2", Goal.count!.Text);
    }

    /// <summary>Its board was already emptied for the next try. What lay there at its beginning would never come back.</summary>
    [Fact]
    public void A_level_keeps_its_tiles_if_the_program_dies_while_it_begins_anew()
    {
        game.Settings = """{"settings": {"Application.Polling.switch": "false"}}""";
        game.Close();
        game.Start();
        game.EnterLevel(3);
        var tiles = Tiles();
        // The reset empties the board in memory, and Kill ends the program at just that point. The
        // tiles can come back only if the emptied board was not what the record kept.
        RecordData.resetJourneyData();
        game.Kill();
        game.Start();
        JourneyManager.Instance.EntranceGame(isNeedRefreshData: false);

        // Without this an empty level would pass the test, as 0 equals 0.
        Assert.NotEqual(0, tiles);
        Assert.Equal(tiles, Tiles());

        static int Tiles() => High.journeyChessData.Cast<int>().Count(static code => code != 0);
    }

    [Fact]
    public void An_apple_flies_as_large_as_it_is_counted()
    {
        game.EnterLevel(3);
        game.LayRow([BlockType.Tree], (eBlockAddition.Tree, 3));
        game.Place(0, 9, 0);
        game.RunUntil(() => game.Stage.GetAll<FlyEffect.FlyEffect>().Count > 0);
        game.Run(1);
        // Both sizes are read at the same moment of the flight, so the apple is compared with the
        // goal as it is then, with a tolerance of 0.2.
        Assert.Equal(Goal.Growth, game.Stage.GetAll<FlyEffect.FlyEffect>().Single().image.Owner.Scale.Y, 0.2f);
    }

    [Theory]
    [InlineData(540, 960)]
    [InlineData(1366, 768)]
    public void The_goal_is_seen_to_be_met_and_the_box_that_it_fills_to_be_full_before_the_next_level_pays(int width, int height)
    {
        game.Stage.Resize(width, height);
        game.EnterLevel(3);
        High.journeyJewelGetNums = 13;
        game.LayRow([BlockType.Jewel_Blue, BlockType.Jewel_Blue, BlockType.Jewel_Blue], (eBlockAddition.Jewel2, 3));
        game.Place(0, 9, 0);
        game.RunUntil(() => Goal.done!.Active);
        game.Run(0.4);
        // The goal is marked as met and the page still has to wait, so that the player sees the
        // mark first.
        Assert.False(IsOpen(JourneyPopupWellDone));
        game.RunUntil(() => IsOpen(JourneyPopupWellDone));
        var bar = HotFixTag.TopProgressJewel.Instance!;
        // 13 jewels and 3 more make 16, enough for a box of 15. The bar must already be full while
        // no turn has been paid; the turn comes only after the button to the next level. The full
        // length is worked out from the bar's own sizes, as it need not be 1.
        Assert.Equal((bar.sumProgressLength / bar.progress.Owner.Size.X, 0), (bar.progress.Fill, High.rotateBlockGroupCount));

        game.RunUntil(() => game.Find("next-button").ActiveInTree);
        game.Run(0.5);
        game.Click("next-button");
        game.RunUntil(() => High.rotateBlockGroupCount == 1);
    }

    [Fact]
    public void The_picture_of_a_lost_bed_melts_with_its_page()
    {
        game.EnterLevel(3);
        PopupManger.Instance.show(JourneyPopupFail);
        game.Run(1);
        Assert.NotEmpty(game.Find("last-board").Find("board")!.Children);

        game.Click("retry-button");
        Assert.True(Afterimage.HidesAll);
    }

    [Fact]
    public void Who_already_reaches_for_the_next_piece_still_sees_that_nothing_fits()
    {
        game.EnterLevel(3);
        GameScene.Instance.Screen.NothingFits();
        game.Run(0.15);
        // The click falls between the verdict and its page. It must neither keep the page from
        // opening nor skip it and lead straight to the lost level.
        game.Click(game.Pieces[0].Owner.WorldPosition);
        game.Run(0.5);

        Assert.True(IsOpen(JourneyPopupNoSpaceLeft) && !IsOpen(JourneyPopupFail));
    }

    [Fact]
    public void Nobody_has_to_hurry_with_a_second_chance()
    {
        game.EnterLevel(3);
        game.FillBoard();
        Assert.True(IsOpen(JourneyPopupNoSpaceLeft));
        game.Run(60);
        Assert.True(IsOpen(JourneyPopupFailRevive));
        // A copy, because the board in the record may be changed in place, and comparing an array
        // with itself would prove nothing.
        var board = (int[,])High.journeyChessData.Clone();

        game.Click("free-button");
        game.Run(1);

        Assert.Equal(board, High.journeyChessData);
        Assert.Equal((0, 1, 0), (High.journeyReviveFreeNum, High.reviveCountRound, PopupManger.Instance.GetShowLayerCount()));
        // The board stays as it was, so the help lies in the new tray: at least one of its pieces
        // must fit.
        Assert.Contains(RoundRules.Current.Tray.Pieces, RoundRules.Current.Tray.Fits);
        Assert.Contains("success", $"{game.Events.Single(static report => report.Name == "Revive_Chance_Click").Fields}");

        game.FillBoard();
        game.Run(4);
        // The free chance is used up, with journeyReviveFreeNum at 0, so the second time the page
        // offers the watch button instead.
        Assert.True(game.Find("watch-button").ActiveInTree);
    }

    [Fact]
    public void Who_leaves_a_second_chance_by_a_slip_of_the_hand_finds_it_again()
    {
        game.EnterLevel(3);
        game.FillBoard();
        game.RunUntil(() => IsOpen(JourneyPopupFailRevive));
        game.Run(1);
        var board = (int[,])High.journeyChessData.Clone();

        game.Stage.Keyboard.Press(Keys.Escape);
        game.RunUntil(() => IsOpen(JourneyPopupMain));
        game.Run(2);
        game.Click("play-button");
        game.RunUntil(() => IsOpen(JourneyPopupFailRevive), 10);

        // Leaving by the key must cost neither the chance nor the board: the way back over the map
        // ends at the same page with the same tiles.
        Assert.Equal(board, High.journeyChessData);
    }

    /// <summary>The last piece is still coming down when he presses the key.</summary>
    [Fact]
    public void The_menu_gives_way_to_a_level_that_is_won()
    {
        game.EnterLevel(3);
        game.LayRow([BlockType.Jewel_Blue], (eBlockAddition.Jewel2, 1));
        game.Hover(0, 9, 0);
        // Letting go starts the piece on its way down, and the key comes before a single step has
        // run. The menu therefore opens first and the win is found behind it.
        game.Stage.Pointer.Up(game.Stage.ToPixels(game.Stage.Pointer.Position));
        game.Stage.Keyboard.Press(Keys.Escape);
        game.Step();
        Assert.True(IsOpen(DudoZuza.PopupMenu));

        game.RunUntil(static () => IsOpen(JourneyPopupWellDone), 5);
        // The comparison is with the whole list of open pages, so it also fails if the menu is
        // left open under the celebration.
        Assert.Equal([JourneyPopupWellDone], PopupManger.ShowLayer.Keys);
    }

    /// <summary>A new tray is looked at a moment after it was dealt: a quick hand has opened something by then.</summary>
    [Theory]
    [InlineData("menu-button", DudoZuza.PopupMenu, "continue-button")]
    [InlineData("home-button", JourneyPopupMain, "play-button")]
    public void A_level_does_not_end_behind_what_the_player_has_opened(string way, DudoZuza page, string back)
    {
        game.EnterLevel(3);
        game.Click(way);
        game.Run(0.5);
        game.FillBoard();
        game.Run(3);
        // The board is full, but only the page that the player opened may be there. The end of the
        // level is put off, not dropped: it comes once he is back.
        Assert.Equal([page], PopupManger.ShowLayer.Keys);

        game.Click(back);
        game.RunUntil(() => IsOpen(JourneyPopupFailRevive), 10);
        game.Run(1);
        Assert.Equal([JourneyPopupFailRevive], PopupManger.ShowLayer.Keys);
    }

    [Fact]
    public void At_a_second_chance_the_old_pieces_may_shrink_away_before_the_new_ones_come()
    {
        game.Settings = """{"settings": {"Application.Journey.shrinkOldPieces": "true"}}""";
        game.Start();
        game.EnterLevel(3);
        game.FillBoard();
        // ToList fixes the old pieces now. A lazy query would read game.Pieces later and find the
        // new ones.
        var old = game.Pieces.Select(static piece => piece.Owner).ToList();
        game.RunUntil(() => IsOpen(JourneyPopupFailRevive));
        game.Run(0.6);
        game.Click("free-button");
        game.Run(0.3);
        Assert.Equal(old.Count, LayerManager.Instance.bottomStage.Children.Count(static child => child.Name == "remains"));
        // While the old pieces still shrink as remains, the new ones are already dealt but have no
        // size. Later all three have grown and the remains are gone.
        Assert.All(game.Pieces, static piece => Assert.Equal(0, piece.Owner.Scale.X));

        game.Run(1.5);
        Assert.Equal((3, null), (game.Pieces.Count(static piece => piece.Owner.Scale.X > 0), LayerManager.Instance.bottomStage.Find("remains")));
    }

    [Fact]
    public void Where_a_time_is_set_it_decides_but_stands_still_during_a_moment()
    {
        game.Dispose();
        game = new(countdown, seed: 3);
        game.EnterLevel(3);
        High.journeyReviveFreeNum = 0;
        game.FillBoard();
        Assert.True(IsOpen(JourneyCountDown));
        game.Run(2.5);
        // 2.5 of the 5 seconds are gone, and the number shown is 3.
        Assert.Equal("3", TextOf("countdown-number"));

        game.Click("watch-button");
        // Four seconds are more than was left on the countdown. That it is still open shows that
        // its time stands still while the player watches.
        game.Run(4);
        Assert.True(IsOpen(JourneyCountDown));
        game.RunUntil(() => High.reviveCountRound == 1, 30);
        game.Run(1);
        Assert.Equal((0, 0), (High.journeyLoseCount, PopupManger.Instance.GetShowLayerCount()));

        List<string> heard = [];
        ((SilentOutput)game.Stage.Speaker).Played += sound => heard.Add(sound.Clip.Name);
        game.FillBoard();
        game.Run(5.4);
        // 5.4 seconds exceed the 5 allowed. Only now does the level count as lost; while the
        // countdown ran, and after the first chance, the count was 0.
        Assert.Equal((true, 1), (IsOpen(JourneyPopupNoSpaceLeft), High.journeyLoseCount));
        game.Run(2.5);
        Assert.True(IsOpen(JourneyPopupFail));
        game.Run(1);
        // Asks for exactly one sound of this name among all that were heard, so the two pages that
        // follow a loss may not both play it.
        Assert.Single(heard, "level-lost");
        game.Click("retry-button");
        game.Run(2.5);
        Assert.Equal((0, 0, true), (High.journeyPlaceCount, High.reviveCountRound, High.isNewJourneyGame));
    }

    /// <summary>The level isn't over: where the settings lead a player back to it, they do.</summary>
    [Fact]
    public void Who_closes_the_window_while_he_has_time_for_a_second_chance_has_left_a_level()
    {
        game.Settings = countdown;
        game.Start();
        game.EnterLevel(3);
        GameScene.curGameState = Whereabouts.JourneyLevel;
        game.FillBoard();
        Assert.Equal((true, Whereabouts.JourneyLevel), (IsOpen(JourneyCountDown), GameScene.curGameState));

        game.RunUntil(() => IsOpen(JourneyPopupNoSpaceLeft), 10);
        // The whereabouts change only when the countdown has run out. Until then a closed window
        // must leave the level as the place to return to.
        Assert.Equal(Whereabouts.BetweenRounds, GameScene.curGameState);
    }

    [Fact]
    public void Jewels_fill_gift_boxes_that_no_restart_can_take()
    {
        game.EnterLevel(3);
        High.journeyJewelGetNums = 14;
        HotFixTag.TopProgressJewel.Instance!.SetProgress();
        ScoreManager.Instance.SetCollectionEvent((int)ZaroRivi.Block.BlockType.Jewel_Red);
        ScoreManager.Instance.SetCollectionEvent((int)ZaroRivi.Block.BlockType.Jewel_Red);
        game.Close();
        game.Start();
        Assert.Equal(16, High.journeyJewelGetNums);

        game.Run(1);
        Assert.Equal(0, High.rotateBlockGroupCount);
        game.Click("journey-play-button");
        game.Run(2);
        // 14 + 2 = 16 jewels fill the first box of 15 and leave 1 for the next, which needs 30.
        // The box was due before the restart but is paid only on entering the level.
        Assert.Equal((1, 1, 1), (High.rotateBlockGroupCount, High.journeyJewelGetBoxNums, High.journeyJewelGetNums));
        Assert.Equal(0, PopupManger.Instance.GetShowLayerCount());
        Assert.Equal(new BarStep(1, 30), HotFixTag.TopProgressJewel.Instance!.Rewards.Rest);
    }

    /// <summary>A number that can't be true begins anew.</summary>
    [Theory]
    [InlineData(290, 290)]
    [InlineData(501, 0)]
    public void A_large_gift_box_keeps_what_was_gathered_for_it(int gathered, int kept)
    {
        game.Settings = """{"topics": {"topic-journey-strategy": {"journey_gift_box_strategy": {"journey_gift_box_enabled": "true", "box_need_gems": [300]}}}}""";
        game.Start();
        // Set after the start and before entering, because it is on entering that the number is
        // judged. 290 is short of the 300 needed, so no box is due and it must stay as it is.
        High.journeyJewelGetNums = gathered;

        game.EnterLevel(3);

        Assert.Equal(kept, High.journeyJewelGetNums);
    }

    [Theory]
    [InlineData(3, 3)]
    [InlineData(-1, 1)]
    [InlineData(int.MaxValue, 1000)]
    public void A_gift_box_takes_no_turns_away_whatever_the_settings_say(int set, int turns)
    {
        game.Settings = $$$"""{"topics": {"topic-journey-strategy": {"journey_gift_box_strategy": {"box_need_gems": [5], "reward_rotate_num": {{{set}}} } } } }""";
        game.Start();
        // A sensible number is taken as it is, -1 is raised to 1 and a huge one is cut to 1000.
        Assert.Equal(turns, new HotFixTag.TopProgressDataJewel().RewardCount);
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    public void Where_gift_boxes_have_a_panel_a_moment_multiplies_from_the_second_one_on(int boxesBefore, bool isDrawn)
    {
        game.Dispose();
        game = new("""
            {"topics": {"topic-journey-strategy": {"journey_gift_box_strategy": {"journey_gift_box_enabled": "true", "box_need_gems": [15, 30], "multiple": [2, 3, 4, 5]}}}}
            """, seed: 3);
        game.EnterLevel(3);
        RecordData.lData.GameRotateGuide = true;
        (High.journeyJewelGetBoxNums, High.journeyJewelGetNums) = (boxesBefore, 30);
        PopupManger.Instance.show(PopupFreeRotateJewel);
        game.Step();
        var gift = game.Find("box");
        var start = gift.X;
        game.Run(0.2);
        Assert.True(gift.X > start, "The gift doesn't fly straight to its place");
        game.Run(0.8);
        Assert.Equal(isDrawn, game.Find("lucky-draw").Active);

        // A pointer within 25 units of the middle stands on the factor 5, so one turn becomes
        // five. Without a draw the condition holds at once, because && binds before ||.
        game.RunUntil(() => PlatformBridge.isRewardVideoReady() && Math.Abs(game.Find("pointer").X) < 25 || !isDrawn);
        game.Click(isDrawn ? "watch-button" : "collect-button");
        game.Run(1);
        game.RunUntil(() => !game.Stage.IsFrozen, 30);
        Assert.Equal((isDrawn ? 5 : 1, boxesBefore + 1), (High.rotateBlockGroupCount, High.journeyJewelGetBoxNums));
    }

    [Theory]
    [InlineData(9, "Clear lines with letter boxes", "letter")]
    [InlineData(15, "Clear lines with apple trees", "apple-1")]
    public void Where_letters_and_apples_come_from_is_told_once(int level, string note, string counted)
    {
        game.StandAt(level);
        JourneyManager.Instance.EntranceGame(isNeedRefreshData: true);
        game.Run(2.5);
        Assert.Equal((true, note), (game.Find("note").Active, TextOf("note-text")));
        Assert.StartsWith(counted, game.Find("collect").GetAll<JourneyCollection>().Single().Owner.Find("picture")!.Children.Single().Name, StringComparison.Ordinal);

        game.Click(game.Find("score-goal").WorldPosition);
        game.Run(1);
        JourneyManager.Instance.EntranceGame(isNeedRefreshData: true);
        game.Run(1);
        // The click has sent the goal away after the note was shown once, so entering the same
        // level again must bring no note.
        Assert.False(game.Find("note").Active);
    }

    [Fact]
    public void Whoever_knows_his_move_takes_the_piece_through_the_goal()
    {
        game.StandAt(1);
        JourneyManager.Instance.EntranceGame(isNeedRefreshData: true);
        game.Run(0.7);
        Assert.True(IsOpen(JourneyPopupTarget));

        game.Place(0, 4, 4);

        // Placing the piece works although the goal is still open: the page goes, and two of the
        // three pieces are left.
        Assert.Equal((false, 2), (IsOpen(JourneyPopupTarget), game.Pieces.Count));
    }

    [Fact]
    public void A_lost_level_shows_its_board_and_leads_to_the_map()
    {
        game.EnterLevel(3);
        (High.journeyReviveFreeNum, High.reviveCountRound) = (0, 9);
        game.FillBoard();
        game.RunUntil(() => IsOpen(JourneyPopupFail));
        game.Run(1);
        Assert.Equal(99, game.Find("last-board").Find("board")!.Children.Count);
        Assert.Equal([9, 9, 9, 0], game.Find("left-pieces").Children.Select(static place => place.Children.Count));

        game.Click("map-button");
        game.Run(1);
        Assert.True(IsOpen(JourneyPopupMain));
    }

    [Fact]
    public void One_step_back_from_a_level_is_the_map_where_it_waits()
    {
        game.EnterLevel(3);
        High.journeyPlaceCount = 5;
        game.Click("home-button");
        game.Run(1);
        Assert.True(IsOpen(JourneyPopupMain));

        game.Click("play-button");
        game.Run(1);
        Assert.Equal((0, 5), (PopupManger.Instance.GetShowLayerCount(), High.journeyPlaceCount));
    }

    /// <summary>Its board lies behind the home screen when the player comes back.</summary>
    [Fact]
    public void A_won_level_does_not_win_the_next_one_after_a_jigsaw()
    {
        game.EnterLevel(3);
        game.MeetGoal();
        game.RunUntil(() => IsOpen(JourneyPopupWellDone));
        PuzzleGame.JigsawScreen.Enter();
        game.Run(1);
        PuzzleGame.JigsawScreen.Leave();
        game.Run(3);

        // One win takes the level from 3 to 4. A second win, found on the old board after the
        // return, would make it 5.
        Assert.Equal((PlayMode.Journey, 4), (GameScene.Instance.Mode, High.journeyLevel));
    }

    /// <summary>Lost tries make the next one easier. The game screen that comes after a jigsaw is a new one, with the level behind it.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_jigsaw_makes_no_level_easier(bool isLost)
    {
        (High.journeyLevelDegree, High.journeyLoseCount) = (27, 2);
        game.EnterLevel(11);
        var degree = High.journeyLevelDegree;
        // Entering has already lowered the degree from 27 for the two lost tries. The lower bound
        // leaves room for another step down, without which a second easing could go unnoticed.
        Assert.InRange(degree, 2, 26);
        if (isLost) JourneyManager.Instance.LoseLevel();
        PuzzleGame.JigsawScreen.Enter();
        game.Run(3);
        PuzzleGame.JigsawScreen.Leave();
        game.Run(2);

        Assert.Equal((degree, PlayMode.Journey), (High.journeyLevelDegree, GameScene.Instance.Mode));
    }

    private string TextOf(string name) => game.Find(name).Get<Label>()!.Text;
}
