/*
 * Plays the journey map through its screens: a test stores a place in the progress, opens the map,
 * clicks nodes by name and then asks which nodes are active and which popups are open. Time passes
 * only as the test lets it with Run, RunUntil or Step, so the seconds in between decide whether a
 * click falls into an animation or after it. OpenMap stands the player on a level and shows the
 * map. Change rewrites a map in the loaded table and starts the game for that, so it comes before
 * OpenMap or EnterLevel.
 */
using System.Numerics;
using HotFixTag.Journey;
using Patio.Engine;
using static Patio.Game.DudoZuza;
using static Patio.Game.Tests.JourneyPlay;

namespace Patio.Game.Tests;

public sealed class JourneyMapTests : IDisposable
{
    /// <summary>
    /// Not readonly: a test that needs other settings or another language disposes of this game and
    /// puts its own here, which Dispose then closes.
    /// </summary>
    private PlayedGame game = new(seed: 3);

    private static RecordData.HighFrequencyData High => RecordData.hData;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Six_bends_repeat_below_the_goal()
    {
        // Thirteen levels, 0 to 7 in place 0 and 8 to 12 in place 1. The entry with -2 is not
        // counted among the levels, as the thirteen bends below show.
        JourneyPath path = new([.. Enumerable.Range(0, 13).Select(level => new LevelParaData(level, level / 8)), new(-2, 0)]);

        // Bend 0 belongs to the first level alone. After it 1 to 6 repeat, so level 7 has bend 1
        // again and level 12 has bend 6.
        Assert.Equal([0, 1, 2, 3, 4, 5, 6, 1, 2, 3, 4, 5, 6], Enumerable.Range(0, path.Levels).Select(JourneyPath.BendOf));
        // 500 and two rounds of six bends at 1220 each put the foot of 13 at 2940. With the 1100
        // above it the path is 4040 high.
        Assert.Equal((500 + 1220 + 1220, 1100), (path.FootOf(13), path.Height - path.FootOf(13)));
        // Place 1 begins with level 8 and ends where the thirteen levels do.
        Assert.Equal((path.FootOf(8), path.FootOf(13)), path.PlaceOf(1));
        Assert.True(path.LeadsOn);
    }

    /// <summary>
    /// More than 50 to the left turns the page, exactly 50 doesn't. The last case goes 80 to the
    /// side but 90 along the height, so it counts as scrolling.
    /// </summary>
    [Theory]
    [InlineData(-51, 10, true)]
    [InlineData(-50, 10, false)]
    [InlineData(-80, 90, false)]
    public void A_sweep_to_the_side_turns_the_page(float x, float y, bool turns)
    {
        OpenMap(level: 7);
        // The second point is where the drag ends, not how far it goes; y is therefore added to
        // the 100 of its start.
        game.Drag(new Vector2(0, 100), new(x, 100 + y));
        game.Run(0.5);

        Assert.Equal(turns, game.Find("awards-look").Active);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_sweep_turns_the_page_and_back_also_before_the_first_medal_or_while_no_map_is_open(bool isClosed)
    {
        game.StandAt(2);
        // The maps are 0 to 2, so with 3 none is open and the sign board stands in its place.
        if (isClosed) High.journeyCurrentMap = 3;
        OpenMap();
        Assert.Equal((isClosed, true), (game.Find("sign-board").Active, game.Find("open-awards").Active));
        // Left first, which brings the medals, then right, which must bring the map back.
        foreach (var way in (int[])[-200, 200])
        {
            game.Drag(new Vector2(0, 100), new(way, 100));
            game.Run(0.5);
            Assert.Equal(way < 0, game.Find("awards-look").Active);
        }
    }

    [Theory]
    [InlineData(4, true)]
    [InlineData(5, false)]
    public void A_medal_is_seen_at_the_level_that_brings_it_also_when_that_is_next(int level, bool hasMedal)
    {
        OpenMap(level);
        // The stone marked as doing is the one to be played next. Single also makes sure that no
        // other bears the mark.
        var next = game.Find("content").GetAll<ZaroRivi.BestScore.Journey.JourneyCheckPointItem>().Single(static item => item.Owner.Find("doing")!.Active);
        // Levels count from 0, so 4 is the fifth level, the one that brings a medal; at 5 the
        // medal lies behind him.
        Assert.Equal(hasMedal, next.Owner.Find("medal-ahead")!.ActiveInTree);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_has_never_been_there_is_led_into_the_first_map(bool isForced)
    {
        // The settings go in with the constructor, so the game made for this instance has to give
        // way to a new one.
        game.Dispose();
        game = new("""{"topics": {"topic-journey-strategy": {"journey_guide_type": "TYPE"}}}""".Replace("TYPE", isForced ? "forced" : "optional"), seed: 3);
        PopupManger.Instance.show(JourneyPopup);
        game.Run(1);
        // The hand points the way in both cases, but a forced guide takes away the button to
        // close.
        Assert.Equal((0, true, !isForced), (High.journeyCurrentMap, game.Find("panel").Find("hand")!.Active, game.Find("panel").Find("close-button")!.Active));

        // Now the first map is over and the next one wanted. The second time there is no hand, and
        // the popup can be closed even where the guide was forced.
        PopupManger.Instance.recyclePopLayer(JourneyPopup);
        (High.isJourneyOpen, High.isNeedOpenJourney) = (false, true);
        PopupManger.Instance.show(JourneyPopup);
        game.Run(1);
        Assert.Equal((1, false, true), (High.journeyCurrentMap, game.Find("panel").Find("hand")!.Active, game.Find("panel").Find("close-button")!.Active));
    }

    [Fact]
    public void A_medal_is_celebrated_finds_its_level_and_the_next_map_opens()
    {
        game.EnterLevel(19);
        game.MeetGoal();
        game.Run(5);
        // A level that brings a medal offers the medal button in place of the one to the next
        // level.
        Assert.False(game.Find("next-button").Active);
        game.Click("medal-button");
        game.RunUntil(() => IsOpen(JourneyAwardPopup));

        // He goes on clicking, and hasn't seen it yet.
        game.Run(0.3);
        // Too early to count: after 30 more seconds the last step is still noted as unseen, at 19
        // and not 20.
        game.Click("skip");
        game.Run(30);
        Assert.Equal(19, High.levelWhenPlayButton);

        // The medal has been shown by now, so this click ends it. Only then does the step count as
        // seen and the next map get announced.
        game.Click("skip");
        game.RunUntil(() => High.levelWhenPlayButton == 20);
        game.RunUntil(() => IsOpen(JourneyPopup));
        game.Run(1);
        Assert.Equal("Cedar Terrace", game.Find("title-text").Get<Label>()!.Text);
        game.Click("go-button");
        game.Run(3);

        Assert.Equal((1, 0, true), (High.journeyCurrentMap, High.journeyLevel, GameScene.Instance.IsJourney));
        // The way into the level must leave no popup lying over the round.
        Assert.Equal(0, PopupManger.Instance.GetShowLayerCount());
    }

    /// <summary>He comes back from them before the words over the map have gone, or later.</summary>
    [Theory]
    [InlineData(0.5)]
    [InlineData(4)]
    public void Who_looks_at_his_medals_when_a_map_is_complete_hears_of_the_next_one_on_the_map(double seconds)
    {
        game.StandAt(20);
        // All twenty levels are won, and the calendar has to know that the map is done before the
        // screen opens.
        JourneyManager.Instance.Calendar.Finish();
        OpenMap();
        game.RunUntil(() => game.Find("congratulation").Active);
        game.Click("awards-toggle");
        game.Run(seconds);
        // The news of the next map must not come up over the medals, however long he looks at
        // them.
        Assert.False(IsOpen(JourneyPopup));

        game.Click("map-toggle");
        game.Run(4);
        Assert.True(IsOpen(JourneyPopup));
        // Closing the news instead of pressing go still moves him to the next map, with its first
        // level ready to play.
        game.Click("close-button");
        game.Run(1);
        Assert.Equal((1, false, true), (High.journeyCurrentMap, game.Find("awards-look").Active, game.Find("play-button").Active));
    }

    [Fact]
    public void Who_leaves_during_a_step_has_seen_it_and_no_further_one()
    {
        game.StandAt(4);
        // One behind the level he stands on, so exactly one step is waiting to be shown when the
        // map opens.
        High.levelWhenPlayButton = 3;
        PopupManger.Instance.show(JourneyPopupMain);
        game.Run(0.5);
        // Half a second is within the step. Leaving there has to note it as seen, or it would play
        // again next time.
        game.Click("back-button");
        game.Run(1);

        Assert.Equal(4, High.levelWhenPlayButton);
    }

    [Theory]
    [InlineData("back-button", DudoZuza.JourneyPopupHome)]
    [InlineData("play-button", JourneyPopupTarget)]
    public void A_medal_does_not_follow_who_leaves_the_map_at_once(string way, DudoZuza to)
    {
        game.EnterLevel(4);
        game.MeetGoal();
        game.Run(5);
        game.Click("medal-button");
        // He leaves before the medal has come up; the two cases are the way home and the way into
        // the next level.
        game.Run(0.3);
        game.Click(way);
        game.Run(1);

        Assert.Equal((true, false), (IsOpen(to), IsOpen(JourneyAwardPopup)));

        // It waits on the map, and comes there once.
        game.Run(3);
        // The way back depends on where he went: out of the level by its home button, or from the
        // home screen by the card.
        game.Click(to == JourneyPopupTarget ? "home-button" : "journey-card");
        game.RunUntil(static () => IsOpen(JourneyAwardPopup), 4);
        game.Run(1);
        game.Click("skip");
        game.Run(3);
        game.Click("back-button");
        game.Run(1);
        // A second visit after the medal was shown. The map opens without it.
        game.Click("journey-card");
        game.Run(3);
        Assert.Equal((true, false), (IsOpen(JourneyPopupMain), IsOpen(JourneyAwardPopup)));
    }

    [Fact]
    public void The_last_level_has_an_ending_that_leads_to_the_medals_and_stays_on_the_home_card()
    {
        // The last level of the last map. After its medal comes the ending, as there is no further
        // map to announce.
        game.StandAt(19, map: 2);
        JourneyManager.Instance.EntranceGame(isNeedRefreshData: true);
        game.Run(2.5);
        game.MeetGoal();
        game.Run(5);
        game.Click("medal-button");
        game.RunUntil(() => IsOpen(JourneyAwardPopup));
        game.Run(1);
        game.Click("skip");
        game.RunUntil(() => IsOpen(JourneyPopupEnd));
        game.Run(1);

        // One press brings the end of it, the next one leads on.
        game.Stage.Keyboard.Press(Keys.Enter);
        game.Run(0.1);
        // Full alpha straight after the first press means that the ending jumped to its last state
        // instead of closing.
        Assert.Equal(1, game.Find("continue-button").Get<Group>()!.Alpha);
        game.Stage.Keyboard.Press(Keys.Enter);
        game.Run(1);
        // The ending leads to the medals, and nothing is left to play.
        Assert.Equal((true, false, false), (game.Find("awards-look").Active, game.Find("play-button").Active, IsOpen(JourneyPopupEnd)));

        game.Click("back-button");
        game.Run(1);
        Assert.Equal((true, false), (game.Find("journey-complete").ActiveInTree, game.Find("journey-play-button").Active));
        game.Click("journey-complete");
        game.Run(1);
        Assert.True(game.Find("awards-look").Active);
        game.Click("map-toggle");
        game.Run(1);
        // Back on the map he finds the way he has gone, without a play button and without news of
        // a map that doesn't exist.
        Assert.Equal((true, false, false), (game.Find("view").Active, game.Find("play-button").Active, IsOpen(JourneyPopup)));
    }

    /// <summary>He has seen his last step, and leaves before anything is said of it.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_ending_of_all_maps_waits_for_who_leaves_right_before_it(bool closesWindow)
    {
        game.StandAt(20, map: 2);
        JourneyManager.Instance.Calendar.Finish();
        // Long enough for the last step to be seen, too short for the ending to open.
        OpenMap(seconds: 0.6);
        if (closesWindow)
        {
            game.Close();
            game.Start();
            PopupManger.Instance.show(DudoZuza.JourneyPopupHome);
        }
        else
        {
            game.Click("back-button");
        }

        game.Run(1);
        // The ending belongs to the map: the home screen must not show it, and the card leads to
        // it.
        Assert.False(IsOpen(JourneyPopupEnd));
        game.Click("journey-complete");
        game.Run(2);
        Assert.True(IsOpen(JourneyPopupEnd));
    }

    /// <summary>
    /// After 3 seconds the ending still plays and is shown again later. After 9 it counts as seen,
    /// and the card leads to the medals instead.
    /// </summary>
    [Theory]
    [InlineData(3, true)]
    [InlineData(9, false)]
    public void Who_closes_the_window_while_the_ending_plays_finds_it_again_but_not_once_he_has_seen_it(double seconds, bool again)
    {
        game.StandAt(20, map: 2);
        JourneyManager.Instance.Calendar.Finish();
        OpenMap(seconds: 0.6);
        game.RunUntil(() => IsOpen(JourneyPopupEnd));
        game.Run(seconds);
        // Ended by Kill and not by Close, so whether he has seen the ending must be on record by
        // this moment.
        game.Kill();
        game.Start();
        PopupManger.Instance.show(DudoZuza.JourneyPopupHome);
        game.Run(1);
        game.Click("journey-complete");
        game.Run(2);

        Assert.Equal((again, !again), (IsOpen(JourneyPopupEnd), game.Find("awards-look").Active));
    }

    /// <summary>After several levels in a row he has time to do something else on the way.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_medal_waits_until_he_looks_at_the_map(bool looksAtMedals)
    {
        game.EnterLevel(4);
        // Set back to 2, so that steps to 3, 4 and 5 are due after the win and leave time for a
        // detour.
        High.levelWhenPlayButton = 2;
        game.MeetGoal();
        game.Run(5);
        game.Click("medal-button");
        // In the midst of those steps. Either the medals page or the menu now covers the map.
        game.Run(0.8);
        if (looksAtMedals) game.Click("awards-toggle");
        else PopupManger.Instance.show(DudoZuza.PopupMenu);
        game.Run(5);
        // Five seconds would do for the steps, yet the medal must not appear while the map is out
        // of sight.
        Assert.False(IsOpen(JourneyAwardPopup));

        game.Click(looksAtMedals ? "map-toggle" : "continue-button");
        game.RunUntil(() => IsOpen(JourneyAwardPopup), 4);
    }

    [Fact]
    public void Who_had_come_to_the_end_goes_on_when_a_new_map_comes()
    {
        // When he won the last level, there was no second map.
        game.StandAt(20);
        (High.isJourneyOpen, High.journeyIsFinish, High.journeyFinishAnimation) = (false, true, true);
        // The record says that all is finished, but the table has a second map. After the start
        // and the home screen the journey must be open again on map 1.
        game.Close();
        game.Start();
        PopupManger.Instance.show(DudoZuza.JourneyPopupHome);
        game.Run(1);

        Assert.Equal((1, true), (High.journeyCurrentMap, High.isJourneyOpen));
        var card = game.Find("journey-card");
        // The card offers to play and no longer says that the journey is complete.
        Assert.Equal((false, true), (card.Find("journey-complete")!.Active, card.Find("journey-play-button")!.Active));
    }

    [Fact]
    public void Where_each_map_stands_alone_its_levels_count_from_one()
    {
        game.Dispose();
        game = new("""{"topics": {"topic-journey-level-design": {"journey_form": {"form": "themed"}}}}""", seed: 3);
        OpenMap(level: 3, map: 1);

        // Level 3 of the second map is the fourth one. Counted through all maps it would be 24,
        // and the first stone 21 instead of 1.
        Assert.Equal("Level 4", game.Find("play-button-text").Get<Label>()!.Text);
        var numbers = game.Find("content").GetAll<ZaroRivi.BestScore.Journey.JourneyCheckPointItem>().SelectMany(level => level.Owner.GetAll<Label>()).Select(label => label.Text).ToArray();
        Assert.Contains("1", numbers);
        Assert.DoesNotContain("21", numbers);
    }

    [Theory]
    [InlineData("doing", true)]
    [InlineData("finished", false)]
    [InlineData("locked", false)]
    public void The_stone_with_the_flag_plays_its_level_and_the_others_lead_back_to_it(string stone, bool plays)
    {
        OpenMap(level: 3);
        var view = game.Find("content").Parent!.Get<ScrollView>()!;
        var home = view.Scroll;
        // Moved a little from where the map opened, so that coming back can be told from never
        // having moved.
        view.Scroll += 60;
        // Several stones may be finished or locked, so the last that can be seen is taken.
        var level = game.Find("content").GetAll<ZaroRivi.BestScore.Journey.JourneyCheckPointItem>().Last(level => level.Owner.Find(stone)!.ActiveInTree);
        game.Click(level.Owner.WorldPosition);
        game.Run(3);

        Assert.Equal((plays, !plays), (GameScene.Instance.IsJourney, IsOpen(JourneyPopupMain)));
        // A stone other than the one with the flag starts nothing and scrolls the view back to its
        // first position.
        if (!plays) Assert.Equal(home, view.Scroll, 1f);
    }

    [Fact]
    public void Only_what_is_near_the_view_is_put_together()
    {
        OpenMap(level: 19, map: 2);
        // Hidden ones are counted too, since a stone that exists but isn't shown would have cost
        // the work all the same.
        var levels = game.Find("content").GetAll<ZaroRivi.BestScore.Journey.JourneyCheckPointItem>(hiddenToo: true);
        Assert.InRange(levels.Count, 5, 30);
        // The player stands at the very end, so the stone of the last level, 2 * 20 + 20, must be
        // among the few.
        Assert.Contains("60", levels.SelectMany(level => level.Owner.GetAll<Label>()).Select(label => label.Text));
    }

    /// <summary>The least wide window that has the wide arrangement.</summary>
    [Theory]
    [InlineData("ru")]
    [InlineData("fr")]
    public void The_name_of_a_map_finds_room_beside_the_tabs(string language)
    {
        game.Dispose();
        // Not started by the constructor: language and window size have to be set before the
        // start.
        game = new(start: false) { Language = language };
        game.Stage.Resize(1350, 1080);
        game.Start();
        OpenMap(level: 1);

        var (name, tabs) = (game.Find("map-name"), game.Find("tabs"));
        // The label is centred on its node, so half the width of its text gives the right end of
        // the name.
        var end = name.ToWorld(new(name.Get<Label>()!.TextSize.X / 2, 0)).X;
        // At least 10 units must stay free between the name and the tabs.
        Assert.True(end + 10 < tabs.ToWorld(tabs.Bounds.Min).X, $"{end}");
    }

    [Fact]
    public void Another_window_leaves_the_player_where_he_is()
    {
        OpenMap(level: 11, map: 1);
        var level = game.Find("content").GetAll<ZaroRivi.BestScore.Journey.JourneyCheckPointItem>().Single(level => level.Owner.Find("cat-flag")!.ActiveInTree).Owner;
        var height = level.WorldPosition.Y;
        game.Stage.Resize(1920, 1080);
        game.Step();
        // The wide arrangement shows the way at four fifths of its size: a stone at a height of
        // 200 is then at 160. That holds only if the view keeps to the same spot.
        Assert.Equal(height * 0.8f, level.WorldPosition.Y, 1f);

        // In the middle of its way, too.
        game.Click("awards-toggle");
        // Stops in the middle of the page turn, so the new size comes while the page still moves.
        // It must end at the centre nonetheless, and not where the old width would have put it.
        game.Run(0.1);
        game.Stage.Resize(1440, 1080);
        game.Run(0.5);
        Assert.Equal(0, game.Find("reward-obj").WorldPosition.X);
        game.Click("map-toggle");
        game.Run(0.5);
        // Back to the narrow window, where the stone has to be at its first height again, without
        // drift from the sizes in between.
        game.Stage.Resize(540, 960);
        game.Step();
        Assert.Equal(height, level.WorldPosition.Y, 1f);
    }

    [Fact]
    public void The_land_reaches_to_the_edges_of_any_window_and_is_hidden_where_nobody_sees_it()
    {
        OpenMap(level: 11, map: 1);
        // The narrow window of the start has no room beside the way, so the land at its sides
        // stays hidden.
        Assert.False(game.Find("west").ActiveInTree);
        foreach (var (width, height) in ((int, int)[])[(600, 960), (1190, 960), (1920, 1080), (3840, 1080)])
        {
            game.Stage.Resize(width, height);
            game.Step();
            var (west, east) = (game.Find("west"), game.Find("east"));
            Assert.True(west.ActiveInTree && east.ActiveInTree);
            // The middle of the canvas is 0, so on a canvas 1920 wide the outer edge must lie at
            // -959 or beyond. The 4000 keeps it from reaching out without end.
            Assert.InRange(west.ToWorld(west.Bounds.Min).X, -4000, -game.Stage.CanvasSize.X / 2 + 1);
            Assert.InRange(east.ToWorld(east.Bounds.Max).X, game.Stage.CanvasSize.X / 2 - 1, 4000);
        }
    }

    [Theory]
    [InlineData(540, 960)]
    [InlineData(1366, 768)]
    public void The_map_that_is_played_comes_first_among_the_medals(int width, int height)
    {
        game.Stage.Resize(width, height);
        // One medal each for the first two maps, in the form the game stores: a dictionary from
        // the medal's number to its day, written as year, month and day.
        RecordData.lData.JourneyAwardsDictionary[0] = [new() { [1] = "2026.11.02" }];
        RecordData.lData.JourneyAwardsDictionary[1] = [new() { [1] = "2026.12.12" }];
        OpenMap(level: 2, map: 2);
        game.Click("awards-toggle");
        game.Run(0.5);

        var cards = game.Find("awards-view").GetAll<ZaroRivi.BestScore.Journey.JourneyAwardItem>();
        // The played map leads although it has no medal yet. The others follow from the newest to
        // the oldest.
        Assert.Equal(["Night Market 0 / 3", "Cedar Terrace 1 / 3", "Lemon Bay 1 / 3"], cards.Select(card => $"{Text(card, "award-name")} {Text(card, "award-count")}"));
        // The card names day and month and leaves out the year.
        Assert.Equal("12 December", Text(cards[1], "time-string"));
        Assert.Equal(0, cards[0].Owner.WorldPosition.X);
        // Y grows upwards, so the first card lies above the second in the narrow window and in the
        // wide one.
        Assert.True(cards[0].Owner.WorldPosition.Y > cards[1].Owner.WorldPosition.Y);

        static string Text(Component card, string name) => card.Owner.Find(name)!.Get<Label>()!.Text;
    }

    [Fact]
    public void Where_the_settings_lead_a_newcomer_he_can_press_nothing_but_the_first_level()
    {
        game.Dispose();
        game = new("""{"topics": {"topic-journey-strategy": {"journey_guide_type": "forced"}}}""", seed: 3);
        game.StandAt(0);
        High.JourneyGuideIndex = 2;
        OpenMap();
        // The tab, the back button and the Escape key are tried in turn, and none may take him
        // away from the map while he is being led.
        game.Click("awards-toggle");
        game.Click("back-button");
        game.Stage.Keyboard.Press(Keys.Escape);
        game.Run(1);
        Assert.Equal((true, false), (IsOpen(JourneyPopupMain), game.Find("awards-look").Active));

        // The one way that is left open, and it leads straight into the round.
        game.Click("play-button");
        game.Run(1);
        Assert.Equal((false, true), (IsOpen(JourneyPopupMain), GameScene.Instance.IsJourney));
    }

    [Fact]
    public void A_map_that_the_table_lacks_is_closed_until_it_is_back()
    {
        game.StandAt(4);
        // One past the last map in the table, as if the content he had played were gone.
        High.journeyCurrentMap = 3;
        game.Close();
        game.Start();
        PopupManger.Instance.show(DudoZuza.JourneyPopupHome);
        game.Run(2);
        Assert.False(game.Find("journey-play-button").ActiveInTree);
        game.Click("journey-card");
        game.Run(1);

        Assert.Equal((true, false, "Journey"), (game.Find("sign-board").Active, game.Find("play-button").Active, Text("closed-name")));
        // The stored place stays untouched, so he can go on at level 4 once the table has this map
        // again.
        Assert.Equal((3, 4, true), (High.journeyCurrentMap, High.journeyLevel, High.isJourneyOpen));
    }

    [Theory]
    [InlineData(1, "Next map: Night Market")]
    [InlineData(2, "The time is up: Night Market")]
    public void A_map_whose_time_is_up_too_soon_is_closed(int map, string sign)
    {
        // The interval is the break before the next map. The last one has none to wait for and
        // keeps -1.
        Change(map, last => last with { last_time = 1, interval = last.IsLast ? -1 : 2 });
        OpenMap(level: 7, map);
        Assert.False(game.Find("sign-board").Active);
        // Without a stored start the time of the map counts as up. The open screen has to notice
        // this by itself while time runs.
        StoredSettings.DeleteKey("StartJourneyTimeStamp");
        game.Run(2);

        Assert.Equal((true, true, false), (IsOpen(JourneyPopupEnd), game.Find("sign-board").Active, game.Find("play-button").Active));
        // After map 1 the sign names the map that comes next, after the last one the map that has
        // just closed.
        Assert.Equal(sign, $"{Text("closed-label")}: {Text("closed-name")}");

        // More of the way would be in view now, if it were seen.
        game.Stage.Resize(540, 2000);
        game.Run(1);
        Assert.True(game.Find("sign-board").ActiveInTree);
    }

    [Fact]
    public void Who_plays_while_the_time_of_his_map_runs_out_hears_of_it_on_the_map_before_the_next_one_opens()
    {
        Change(0, first => first with { last_time = 1 });
        // He is inside a round before the start is deleted below, so the time runs out while he
        // plays and the round still goes to its end.
        game.EnterLevel(7);
        StoredSettings.DeleteKey("StartJourneyTimeStamp");
        game.Run(2);
        game.MeetGoal();
        game.Run(5);
        game.Click("next-button");
        game.Run(2);
        // The next level is not entered. The map opens with the news about the old map, and the
        // next one has to wait.
        Assert.Equal((true, false, "Lemon Bay"), (IsOpen(JourneyPopupEnd), IsOpen(JourneyPopup), Text("title-text")));

        // Only closing the first news lets the second one come.
        PopupManger.Instance.recyclePopLayer(JourneyPopupEnd);
        game.Run(2);
        Assert.Equal((false, true, "Cedar Terrace"), (IsOpen(JourneyPopupEnd), IsOpen(JourneyPopup), Text("title-text")));
    }

    /// <summary>Whoever goes on to Journey from there meets no other moment for it.</summary>
    [Fact]
    public void A_map_that_closes_soon_is_told_of_on_the_home_screen()
    {
        // A short time to stay open, so that there is something to hurry for.
        Change(0, first => first with { last_time = 1 });
        game.StandAt(7);
        PopupManger.Instance.show(DudoZuza.JourneyPopupHome);
        JourneyManager.Instance.HurryUp();
        game.Run(1);
        Assert.True(IsOpen(JourneyPopupUrge));

        game.Click("go-button");
        game.Run(1);
        // One layer remains: the reminder and the home screen are both gone from under the map.
        Assert.Equal((true, 1), (IsOpen(JourneyPopupMain), PopupManger.Instance.GetShowLayerCount()));
    }

    /// <summary>
    /// One value lies below all levels, the other is the largest int, where adding 1 would wrap
    /// around to a negative number.
    /// </summary>
    [Theory]
    [InlineData(-3)]
    [InlineData(int.MaxValue)]
    public void A_level_that_no_map_can_have_leaves_a_way_to_be_seen(int level)
    {
        game.StandAt(3, map: 2);
        // Written after StandAt, straight into the record, and then carried through a restart as a
        // broken store would be.
        High.journeyLevel = level;
        game.Close();
        game.Start();
        OpenMap();

        Assert.True(game.Find("view").Active);
    }

    [Fact]
    public void The_last_medal_is_seen_before_a_break()
    {
        // With a break after the first map, the next one can't be announced right after the medal.
        Change(0, first => first with { interval = 2 });
        game.EnterLevel(19);
        game.MeetGoal();
        game.Run(5);
        game.Click("medal-button");
        game.RunUntil(() => IsOpen(JourneyAwardPopup));
        game.Run(1);
        game.Click("skip");
        // The medals page opens in place of the next map's news, and the journey is closed by
        // then.
        game.RunUntil(() => game.Find("awards-look").Active);
        Assert.False(High.isJourneyOpen);
        game.Run(1);

        game.Click("map-toggle");
        game.Run(1);
        Assert.Equal((true, "Cedar Terrace"), (game.Find("sign-board").Active, Text("closed-name")));
        // The first day of the break of two has begun, so one whole day is left. Only this
        // beginning is compared, as the rest of the text isn't fixed here.
        Assert.StartsWith("Opens in 1d", Text("sign-board-text"), StringComparison.Ordinal);
    }

    [Fact]
    public void A_break_that_ends_before_his_eyes_brings_the_next_map_and_where_he_starts_next_time()
    {
        Change(0, first => first with { interval = 2 });
        game.StandAt(20);
        JourneyManager.Instance.Calendar.Finish();
        JourneyManager.Instance.SetJourneyOpenStatus(false);
        // Stands for a player who last played a classic round. Looking at a closed map must not
        // change where he starts next time.
        GameScene.curGameState = Whereabouts.ClassicRound;
        OpenMap();
        Assert.Equal((false, Whereabouts.ClassicRound), (IsOpen(JourneyPopup), GameScene.curGameState));

        // Ends the break while the map is on screen. The popup and the new whereabouts both have
        // to follow from that, without another click.
        StoredSettings.DeleteKey("JourneyEndTimeStamp");
        game.Run(3);
        Assert.Equal((true, Whereabouts.BetweenRounds), (IsOpen(JourneyPopup), GameScene.curGameState));

        // He is on the map screen already: nobody reports that he comes there.
        game.Click("go-button");
        game.Run(1);
        Assert.Equal((1, false), (High.journeyCurrentMap, game.Find("sign-board").Active));
        // The map was shown all along, so going on from the popup must not be reported as a new
        // arrival.
        Assert.DoesNotContain("ES JourneySceneShow", game.Reports);
    }

    private string Text(string name) => game.Find(name).Get<Label>()!.Text;

    /// <summary>Another map, where each stands alone.</summary>
    private void Change(int map, Func<JourneyItem, JourneyItem> change)
    {
        // The table is loaded by the start, so the settings come first and the change last. It is
        // made in the loaded list itself and gets the old entry to derive the new one from.
        game.Settings = """{"topics": {"topic-journey-level-design": {"journey_form": {"form": "themed"}}}}""";
        game.Start();
        var maps = (IList<JourneyItem>)JourneyManager.Instance.JourneyMap.journey;
        maps[map] = change(maps[map]);
    }

    /// <summary>
    /// Without a level the progress stays as the test has made it, and map is then ignored. Tests
    /// that need the moment before an ending pass fewer seconds than the usual one.
    /// </summary>
    private void OpenMap(int? level = null, int map = 0, double seconds = 1)
    {
        if (level is { } place) game.StandAt(place, map);
        PopupManger.Instance.show(JourneyPopupMain);
        game.Run(seconds);
    }
}
