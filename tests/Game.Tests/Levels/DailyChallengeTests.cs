/*
 * Plays the daily challenge through a PlayedGame that clicks, drags and lets time pass, then
 * checks labels, dialogs and the saved record. Many tests enter by PlayToday and go on with Win or
 * Lose, then OpenJar or ToCalendar; each of these expects the screen that the one before it
 * leaves. Others lay out a level of their own: SetDailyChallengeData picks the day, Level.Enter
 * puts in cells and pieces, and ChangeGameModel starts it, in that order. The record, the dialogs
 * and the round are reached through static members, so each test has its own PlayedGame and
 * disposes it. The seconds given to game.Run belong to what is checked, since dialogs and flights
 * take time.
 */
using System.Text;
using HotFixTag.EventSystem;
using Patio.Engine;
using ZaroRivi.Block;

namespace Patio.Game.Tests;

/// <summary>The daily challenge as a player has it. It is Monday, 4 May 2026.</summary>
public sealed class DailyChallengeTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of the class for each case, so no case goes on with the game of
    /// another. The fixed seed keeps the random draws the same from run to run.
    /// </summary>
    private readonly PlayedGame game = new(seed: 4);

    /// <summary>
    /// Read anew at each use and not kept in a field: some tests close or kill the game and start
    /// it again, and must then see the record that is current.
    /// </summary>
    private static RecordData.HighFrequencyData High => RecordData.hData;

    private static RecordData.LowFrequencyData Low => RecordData.lData;

    private static DailyChallengeManager Daily => DailyChallengeManager.Instance;

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_level_goes_on_after_a_restart_with_its_gems_and_with_the_pieces_that_were_to_come()
    {
        PlayToday();
        game.Place(0, 4, 9);
        // The held piece leaves the three places of the tray for position 2. Places are counted
        // from 0 in calls on the game, but from -1 in Position, so the tray itself has the
        // positions -1 to 1.
        game.Hold(1);
        game.Run(1);
        // Taken before the game closes. The index says how far the level's list of pieces has been
        // dealt, so comparing it later shows that none is skipped or dealt twice.
        var (board, tray, goal, next) = (Board(), Tray(), Daily.Level.Left, High.daillyBottomIndex);
        // Without a gem in the tray and a held piece, the comparison after the restart would pass
        // without showing anything about either.
        Assert.Contains(tray, static piece => piece.Cargo is not null);
        Assert.Contains(tray, static piece => piece.Position == 2);

        game.Close();
        game.Start();
        PlayToday();

        Assert.Equal(board, Board());
        Assert.Equal(tray, Tray());
        Assert.Equal((goal, next), (Daily.Level.Left, High.daillyBottomIndex));
    }

    [Fact]
    public void Its_goal_is_seen_until_something_else_is_pressed_or_opens()
    {
        High.firstShowOrClickBonus = true;
        Begin();
        game.Run(0.4);
        // This click comes 0.4 seconds after the title was pressed and must not close the goal, as
        // the first half of a double click would otherwise hide it. The same click half a second
        // later does.
        game.Click(game.Stage.Pointer.Position);
        game.Run(0.5);
        Assert.NotNull(PopupManger.Instance.IsExistDialog(DudoZuza.DailyPopupTarget));
        game.Click(game.Stage.Pointer.Position);
        game.Run(0.5);
        Assert.Null(PopupManger.Instance.IsExistDialog(DudoZuza.DailyPopupTarget));

        Begin();
        game.Run(0.5);
        game.Stage.Keyboard.Press(Keys.Escape);
        game.Run(0.5);
        // The keys are compared as a whole: the menu is there, and neither the goal nor the home
        // screen is left beneath it.
        Assert.Equal([DudoZuza.PopupMenu], PopupManger.ShowLayer.Keys);

        void Begin()
        {
            PopupManger.Instance.show(DudoZuza.JourneyPopupHome);
            game.Run(0.5);
            game.Click("daily-title");
        }
    }

    [Fact]
    public void A_piece_that_comes_back_since_the_game_was_killed_brings_its_gem_again()
    {
        PlayToday();
        game.Run(2);
        // Kept from before the move. The kill comes right after the move, so the game returns to
        // the state before it, and the piece that was laid down must be in the tray again.
        var tray = Tray();
        var piece = tray.First(static piece => piece.Cargo is not null);
        // Place counts from 0 and Position from -1, hence the 1 that is added: a piece at position
        // 1 is taken from place 2.
        game.Place(piece.Position + 1, 4, 9);
        Assert.NotEqual(tray, Tray());

        game.Kill();
        game.Start();
        PlayToday();

        Assert.Equal(tray, Tray());
    }

    /// <summary>With the last piece of a tray, while the next one comes in.</summary>
    [Theory]
    [InlineData("restart-button")]
    [InlineData("home-button")]
    public void Whatever_is_clicked_right_after_the_winning_move_the_day_is_won(string button)
    {
        PlayToday();
        // Three moves empty the tray, so the last of them both wins and calls for the next tray.
        // Each takes the first piece that fits and the first place where it does.
        for (var move = 1; move <= 3; move++)
        {
            var piece = RoundRules.Current.Tray.Pieces.First(RoundRules.Current.Tray.Fits);
            var (x, y) = Fits.Places(RoundState.Current.Board, piece.Shape).First();
            game.Hover(piece.Position + 1, x, y);
            // The goal is set to 0 while the piece hangs over the board, so that letting it go is
            // the winning move. Set any earlier, it could be met before the last piece is down.
            if (move == 3) High.DailyNeedCollections[High.DailyNeedCollections.Keys.First()] = 0;
            game.Release();
            // After the third move only 0.05 seconds pass, which puts the click on the button into
            // the time when the next tray is still coming in.
            game.Run(move == 3 ? 0.05 : 0.3);
        }

        game.Click(button);
        game.Run(1);

        // Days are written without leading zeros. Comparing the whole list also shows that the day
        // is not entered twice.
        Assert.Equal(["2026.5.4"], Low.successDailyChallenge);
    }

    [Fact]
    public void A_level_that_is_won_after_midnight_counts_for_the_day_on_which_it_was_begun()
    {
        PlayToday();
        // The later test of midnight shows that 14 hours already reach the 5th, so 15 surely do.
        // The level was begun before that and has to keep its own day.
        game.Clock.Turn(TimeSpan.FromHours(15));
        var (x, y) = Fits.Places(RoundState.Current.Board, game.Piece(0).Piece.Shape).First();
        game.Place(0, x, y);

        Win();

        Assert.Equal(["2026.5.4"], Low.successDailyChallenge);

        // Bonus levels are those of the new day, and his moves count for them.
        Assert.Equal(5, High.BonusRefreshDataTime.Day);
        // Listening begins only after the win, so that what is heard belongs to the way to the
        // calendar.
        List<string> heard = [];
        ((SilentOutput)game.Stage.Speaker).Played += sound => heard.Add(sound.Clip.Name);
        ToCalendar();
        Assert.Contains("day-won", heard);

        // It is his first visit: now that all is celebrated, he hears what the days are for. That keeps no press from him.
        Assert.True(game.Find("guide-text").ActiveInTree);

        // It leads on to the day that has come meanwhile.
        Assert.Equal(("5 May", "1/31", true), (Text("play-date"), Text("progress-text"), game.Find("play-button").ActiveInTree));
        // Back home the tile speaks of the 5th as new, although a level was won only a moment ago:
        // that win belongs to the 4th.
        game.Click("home-button");
        game.Run(1);
        Assert.Equal((PlayMode.Classic, "5", "New today"), (GameScene.Instance.Mode, Text("daily-date"), Text("daily-state")));
    }

    [Fact]
    public void A_level_that_begins_is_no_new_round_for_the_bonus_tasks()
    {
        // Gives the bonus tips the start of a round as their occasion, so that the event counted
        // below would come if the daily level passed for a new round.
        game.Settings = """{"topics": {"topic-bonusgame-popup": {"popup": {"roundstart": ["tips"]}}}}""";
        game.Start();
        game.Run(2);
        var rounds = 0;
        EventCenter.AddListener(EventId.ShowBonusTips, () => rounds++);
        High.BonusGuideState = 3;

        PlayToday();
        Assert.Equal(0, rounds);

        // The counter-proof: an ordinary round does raise the event once. Without it, the 0 above
        // could also mean that the event never comes.
        Daily.ChangeNormalGame();
        GameScene.Instance.ReplayGame();
        Assert.Equal(1, rounds);
    }

    [Fact]
    public void A_medal_and_the_crown_bring_their_turns_once()
    {
        // The 5th to the 13th are nine days. With today's win they make ten, which is what the
        // first medal asks for.
        HaveWon(5, 13);
        Low.dailyChallengeGuideStep = 3;
        var turns = High.rotateBlockGroupCount;
        PlayToday();
        Win();
        // The record has all three turns as soon as the level is won, one from the jar and two
        // from the medal. The dialogs that follow only show them, so nobody loses turns by leaving
        // early.
        Assert.Equal((turns + 3, 1), (High.rotateBlockGroupCount, RoundState.Current.Turns.Coming));
        OpenJar();
        // The jar's balance leaves out the medal's two turns, as the medal has not been shown yet:
        // with 0 turns before, it reads ×1 while the record already holds 3.
        Assert.Equal($"×{turns + 1}", Text("balance-text"));
        game.Click("done-button");
        game.Run(5);
        // One medal alone is in the dialog, a copy of the first. The others have not been reached
        // with ten days.
        Assert.Equal(["medal-0(Clone)"], PopupManger.Instance.IsExistDialog(DudoZuza.PopupRotateReward)!.Find("medal")!.Children.Select(static medal => medal.Name));
        game.Click("collect-button");
        game.Run(3);
        Assert.Null(PopupManger.Instance.IsExistDialog(DudoZuza.PopupRotateReward));
        Assert.True(game.Find("medal-0").Find("check")!.Active);
        Assert.False(game.Find("medal-1").Find("check")!.Active);

        // The last day of the month
        HaveWon(1, 3);
        // Ten days are won so far. The 1st to the 3rd add three and the 14th to the 30th
        // seventeen, which makes 30, so the win on the 31st completes the month.
        HaveWon(14, 30);
        // From 4 May, 27 days lead to 31 May.
        game.Clock.Turn(TimeSpan.FromDays(27));
        game.Click("home-button");
        game.Run(1);
        PlayToday();
        Win();
        // To the three turns from before come one for the jar, eight for medals and ten for the
        // crown. The count of days jumps from 10 to 31 here and so passes the medals for 20 and
        // for 31 days at once.
        Assert.Equal(turns + 3 + 1 + 8 + 10, High.rotateBlockGroupCount);
        ToCalendar();
        game.Run(1);
        game.Click("collect-button");
        game.Run(3);
        Assert.True(game.Find("gold-crown").ActiveInTree);
        Assert.Equal(["2026_5"], Low.successMonthReward);

        // Opening the calendar again must not pay again: 3 + 1 + 8 + 10 are 22, and 22 it stays.
        PopupManger.Instance.show(DudoZuza.DailyChallengePopup);
        game.Run(1);
        Assert.Null(PopupManger.Instance.IsExistDialog(DudoZuza.DailyChallengeMonthReward));
        Assert.Equal(turns + 22, High.rotateBlockGroupCount);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_does_not_want_to_see_what_he_has_won_is_in_the_calendar_at_once_and_gets_his_medal(bool byKey)
    {
        // Nine days won beforehand, so that today's is the tenth and brings a medal. The progress
        // can then be seen to go from 9/31 to 10/31.
        HaveWon(5, 13);
        (Low.DCFirstRunTime, Low.dailyChallengeGuideStep) = (new(2026, 4, 1), 3);
        PlayToday();
        Win();
        OpenJar();

        // The second half of a double click isn't meant for the calendar.
        game.Click("done-button");
        game.Run(0.2);
        // Comes 0.2 seconds after the button of the jar and must be ignored: half a second later
        // the calendar still shows the old count.
        Hurry();
        game.Run(0.5);
        Assert.Equal("9/31", Text("progress-text"));

        Hurry();
        // Only 0.15 seconds pass, too few for the whole show. That the new count and the medal are
        // there already proves that the second press cut it short.
        game.Run(0.15);
        Assert.Equal("10/31", Text("progress-text"));
        Assert.NotNull(PopupManger.Instance.IsExistDialog(DudoZuza.PopupRotateReward));
        // The dialog is closed in the middle of things, and after a single step the month is
        // changed, so that whatever was still moving in May is caught on its way.
        PopupManger.Instance.recyclePopLayer(DudoZuza.PopupRotateReward);
        game.Step();
        game.Click("previous-button");
        game.Run(1);

        // What was still moving belongs to the other month.
        Assert.Equal(("3 April", "0/30", 0f), (Text("play-date"), Text("progress-text"), game.Find("progress-fill").Get<Picture>()!.Fill));
        // In May the 4th has just been won. The same view serves April now and must show its plain
        // number again.
        Assert.True(Day(4).Find("number")!.ActiveInTree);

        void Hurry()
        {
            if (byKey) game.Stage.Keyboard.Press(Keys.Escape);
            else game.Click("play-button");
        }
    }

    [Fact]
    public void What_the_crown_brings_flies_over_no_other_page()
    {
        OpenCalendar();
        // Called directly, as only the flight matters here and a whole month would have to be won
        // to see it otherwise.
        game.Find("month-progress").Get<DailyChallengeProgress>()!.PlayCrownReward();
        game.Run(0.1);
        Assert.NotEmpty(game.Stage.GetAll<FlyEffect.FlyEffect>());

        game.Stage.Keyboard.Press(Keys.Escape);
        // The flight must end with its page. Otherwise its pictures would go on over whatever the
        // player sees next.
        game.Run(0.3);
        Assert.Empty(game.Stage.GetAll<FlyEffect.FlyEffect>());
    }

    [Fact]
    public void Turns_from_a_jar_can_be_used_in_the_next_days_level()
    {
        Low.DCFirstRunTime = new(2026, 3, 1);
        PlayToday();
        Win();
        ToCalendar();
        // Today is won, so the calendar offers another day, and the turn from the jar must be
        // ready for use there.
        game.Click("play-button");
        game.Run(4);
        // Label and record are compared together, as either could be right while the other lags
        // behind.
        Assert.Equal((PlayMode.Daily, "×1", 1), (GameScene.Instance.Mode, Text("rotate-count"), High.rotateBlockGroupCount));
    }

    [Fact]
    public void Turns_from_a_jar_are_there_also_when_a_page_of_three_modes_stands_for_the_home_screen()
    {
        game.Settings = """{"settings": {"Application.Menu.ModeChooser": "true"}}""";
        game.Start();
        Low.dailyChallengeGuideStep = 3;
        PlayToday();
        Win();
        ToCalendar();
        game.Click("home-button");
        game.Run(1);
        // The button is looked up within the page and clicked by its place, so that no button of
        // the same name elsewhere is meant.
        game.Click(PopupManger.Instance.IsExistDialog(DudoZuza.PuzzleHome)!.Find("classic-button")!.WorldPosition);
        game.Run(1);
        Assert.Equal((PlayMode.Classic, "×1", 1), (GameScene.Instance.Mode, Text("rotate-count"), High.rotateBlockGroupCount));
    }

    [Fact]
    public void A_table_may_open_the_mode_later_and_give_a_day_several_levels()
    {
        // A level in its shortest form: a goal of one gem, an empty board and a list with the
        // single piece 1. The doubled braces are the places to fill in, the single ones belong to
        // the JSON.
        static string Level(int id) => $$"""{"level_id": {{id}}, "level_goal": [5, 1], "level_init": [], "block_init": [1]}""";
        // "2:1" gives a day two levels, by their places in the list counted from 0: first the one
        // with id 12, then the one with id 11. The mode opens after five rounds.
        var table = Encoding.UTF8.GetBytes($$"""{"Levels": [{{Level(10)}}, {{Level(11)}}, {{Level(12)}}], "Days": ["2:1"], "startTime": {"Unit": "round", "Count": 5} }""");
        // Only this one path gets other content; null for the rest means that nothing is laid over
        // them. It has to happen before the game starts again and reads its tables.
        ContentFiles.Lay(path => path == "tables/DailyChallenge.json" ? new(default, () => new MemoryStream(table)) : null);
        try
        {
            game.Close();
            game.Start();
            PopupManger.Instance.show(DudoZuza.JourneyPopupHome);
            game.Run(1);
            Assert.False(game.Find("daily-button").ActiveInTree);

            // Five rounds are what the table asks for. The home screen is closed and another
            // opened, since it is on showing that the button is decided.
            Low.surverGameOverCout = 5;
            PopupManger.Instance.recyclePopLayer(DudoZuza.JourneyPopupHome);
            PopupManger.Instance.show(DudoZuza.PuzzleHome);
            game.Run(1);
            Assert.True(PopupManger.Instance.IsExistDialog(DudoZuza.PuzzleHome)!.Find("daily-button")!.Active);

            // The next round looks, too.
            PopupManger.Instance.recyclePopLayer(DudoZuza.PuzzleHome);
            GameConfig.DailyChallengeSwitch = false;
            GameScene.Instance.ReplayGame();
            PlayToday();
            // The first number is the level's id, the second its place in the list.
            Assert.Equal((12, 2), (High.lastDailyLevelId, Daily.GetCurLevelId()));

            // The first call goes on to the second level of the day, which is not yet the end. The
            // second call finds no further one: the id stays 11 and the day is finished.
            Daily.NextRoundData();
            Assert.Equal((11, false), (High.lastDailyLevelId, Daily.IsFinish()));
            Daily.NextRoundData();
            Assert.Equal((11, true), (High.lastDailyLevelId, Daily.IsFinish()));
        }
        finally
        {
            // What is laid over the content is static and would reach the tests that follow, so it
            // is taken away even if a check fails.
            ContentFiles.Lay(null);
        }
    }

    /// <summary>The gems of the last move have the longest way of all.</summary>
    [Fact]
    public void The_last_gems_are_seen_to_arrive_before_the_level_is_celebrated()
    {
        Daily.SetDailyChallengeData(Daily.Days.Today);
        // A cell is written as column times ten plus row, with 500 added for a gem. That makes 10
        // to 60 and then 570, 580 and 590: the bottom row without its first cell, with three gems
        // at its far end.
        int[] cells = [.. Enumerable.Range(1, 9).Select(static column => column * 10 + (column > 6 ? 500 : 0))];
        Daily.Level.Enter(new(9999, [5, 3], cells, [1, 1, 1]), Daily.GemOf(Daily.Days.Today));
        Daily.ChangeGameModel();
        game.Run(4);
        Assert.Equal("3", Text("count"));
        game.Place(0, 0, 0);
        // Stops at the moment the dialog appears. Waiting a fixed time instead would let late gems
        // arrive unnoticed behind it.
        game.RunUntil(() => PopupManger.Instance.IsExistDialog(DudoZuza.DailyPopupWellDone) is not null);
        Assert.Equal((0, "0"), (Daily.Level.Left, Text("count")));
    }

    /// <summary>The second row clears right before the gems of the first one arrive.</summary>
    [Fact]
    public void Gems_of_two_quick_clears_count_one_by_one()
    {
        Daily.SetDailyChallengeData(Daily.Days.Today);
        // Half the number is the column and its remainder the row: 17 becomes column 8, row 1, and
        // with its gem 581. So two rows lack only their first cells, and columns 8 and 9 hold four
        // gems.
        int[] cells = [.. Enumerable.Range(2, 18).Select(static cell => cell / 2 * 10 + cell % 2 + (cell > 15 ? 500 : 0))];
        // Five gems are wanted but only four lie there, so the level is not won and the label can
        // be watched down to 1.
        Daily.Level.Enter(new(9999, [5, 5], cells, [1, 1, 1]), Daily.GemOf(Daily.Days.Today));
        Daily.ChangeGameModel();
        game.Run(4);
        game.Place(0, 0, 0);
        game.Run(0.4);
        // Hovered and released by hand, so that no time passes after the drop before the label is
        // first read.
        game.Hover(1, 0, 1);
        game.Release();
        List<string> shown = [];
        for (var step = 0; step < 180; step++, game.Step())
        {
            // Notes the label only when it differs from the last one noted, the first time also
            // because the list is still empty. A jump from 4 to 2 would thus be seen as a missing
            // 3.
            if (shown is not [.., var last] || last != Text("count")) shown.Add(Text("count"));
        }

        Assert.Equal((1, "5 4 3 2 1"), (Daily.Level.Left, string.Join(' ', shown)));
    }

    /// <summary>Two rows, each without its first cell.</summary>
    [Theory]
    [InlineData(0, 0, DailyCollectType.tiles, "Clear all tiles")]
    [InlineData(1, 300, DailyCollectType.flowers, "Gather all flowers")]
    public void A_level_may_ask_for_something_else_than_gems(int goal, int code, DailyCollectType wanted, string text)
    {
        Daily.SetDailyChallengeData(Daily.Days.Today);
        // For column 4 and code 300 this gives 340 and 341. Nine columns in two rows make the 18
        // that the goal asks for.
        int[] cells = [.. Enumerable.Range(1, 9).SelectMany(column => new[] { column * 10 + code, column * 10 + 1 + code })];
        Daily.Level.Enter(new(9999, [goal, 18], cells, [1, 1, 1]), Daily.GemOf(Daily.Days.Today));
        Daily.ChangeGameModel();
        game.Run(1);
        Assert.Equal(text, Text("goal-text"));
        game.Run(3);
        Assert.Equal("18", Text("count"));

        // What the player lays down himself doesn't count.
        game.Place(0, 0, 0);
        game.Run(2);
        // Ten cells are cleared, but only the nine from the beginning count: 18 becomes 9 and not
        // 8.
        Assert.Equal(("9", 0), (Text("count"), Low.successDailyChallenge.Count));
        game.Place(1, 0, 1);
        game.Run(3);
        Assert.Equal(["2026.5.4"], Low.successDailyChallenge);
        Assert.NotNull(PopupManger.Instance.IsExistDialog(DudoZuza.DailyPopupWellDone));

        // The record knows it by name.
        game.Close();
        game.Start();
        Assert.Equal(0, High.DailyNeedCollections[wanted]);
    }

    /// <summary>Two cells are free one above the other, all others touch each other only at their corners.</summary>
    [Fact]
    public void Play_time_is_reported_when_nothing_fits_even_if_a_turn_can_help()
    {
        var pair = ShapeTable.Current.All.First(static shape => shape is { Width: 2, Height: 1 }).Id;
        Daily.SetDailyChallengeData(Daily.Days.Today);
        // Each column has one free cell, at its number plus five: column 0 at row 5, column 1 at
        // row 6, column 5 at row 0. Cell 4, in column 0 at row 4, is free as well, so a pair fits
        // there upright but nowhere lying down.
        int[] cells = [.. Enumerable.Range(0, 100).Where(static cell => cell % 10 != (cell / 10 + 5) % 10 && cell != 4)];
        Daily.Level.Enter(new(9999, [5, 2], cells, [pair]), Daily.GemOf(Daily.Days.Today));
        // With one turn to spare the round must go on, although nothing fits as it lies.
        High.rotateBlockGroupCount = 1;
        Daily.ChangeGameModel();
        game.Run(4);
        RoundRules.Current.Tray.TestLater(0);
        game.Run(1);
        Assert.False(RoundRules.Current.Tray.IsOver);
        Assert.Contains(game.Reports, static report => report.EndsWith(" round_daily_challenge_time", StringComparison.Ordinal));
        // More than four seconds have been played since the start. A value of at most 1.1 shows
        // that the time was set back when it was reported and counts anew.
        Assert.InRange(High.DailyChallengeGameTime, 0, 1.1f);
    }

    [Theory]
    [InlineData("top-buttons")]
    [InlineData("menu")]
    public void No_time_counts_as_played_while_the_level_rests_behind_the_home_screen(string way)
    {
        PlayToday();
        game.Run(2);
        if (way == "menu") game.Click("menu-button");
        game.Run(1);
        // Without an open menu the button is taken from the row at the top. It is sought beneath
        // one of these two, since both have one of that name.
        game.Click((PopupManger.Instance.IsExistDialog(DudoZuza.PopupMenu) ?? game.Find(way)).Find("home-button")!.WorldPosition);
        Assert.True(PopupManger.Instance.IsStaying(DudoZuza.JourneyPopupHome));
        var played = High.DailyChallengeGameTime;
        game.Run(5);
        // The lower bound proves that time had been counted before, the upper one that five
        // seconds at home add nothing.
        Assert.InRange(High.DailyChallengeGameTime, 1, played);
    }

    [Fact]
    public void Who_leaves_the_calendar_at_once_is_at_home_again()
    {
        Low.successDailyChallenge.Add("2026.5.4");
        Low.dailyChallengeGuideStep = 3;
        PopupManger.Instance.show(DudoZuza.JourneyPopupHome);
        game.Run(1);
        // The manager's own PlayToday, not the helper below: with today already won it leads to
        // the calendar and not into a level.
        Daily.PlayToday();
        game.Run(0.1);
        game.Stage.Keyboard.Press(Keys.Escape);
        game.Run(2);
        Assert.Equal([DudoZuza.JourneyPopupHome], PopupManger.ShowLayer.Keys);
    }

    [Fact]
    public void A_restart_asks_first_when_much_would_be_lost()
    {
        PlayToday();

        // All its pieces have come, and begin anew.
        High.daillyBottomIndex = High.dailyBottomArr.Count;
        // The index stands behind the last piece, so the next draw begins with the first of the
        // list. Drawing it here moves the index on.
        Assert.Equal(DailyLevel.Read(High.dailyBottomArr[0]).Shape, RoundState.Current.Mode.NextPieces()![0].Id);
        game.Click("restart-button");
        game.Run(1);
        // The restart button alone has only asked: the index has not been set back to the start.
        Assert.True(High.daillyBottomIndex > 5);

        game.Click("restart-question");
        game.Run(3);
        // Three pieces have been dealt from the beginning of the list.
        Assert.Equal(3, High.daillyBottomIndex);
    }

    [Fact]
    public void A_lost_level_begins_anew_whichever_way_one_comes_back()
    {
        PlayToday();
        var (board, goal) = (Board(), Daily.Level.Left);
        // A held piece must not outlive the lost level. The count of three below would be four
        // with it.
        game.Hold(0);
        Lose();
        game.Click("retry-button");
        game.Run(3);
        Assert.Equal((board, goal, 3), (Board(), Daily.Level.Left, Tray().Count));

        Lose();
        // Leaves by the button of the fail dialog itself, which is the second way back: through
        // the home screen.
        game.Click(PopupManger.Instance.IsExistDialog(DudoZuza.DailyPopupFail)!.Find("home-button")!.WorldPosition);
        game.Run(1);
        PlayToday();
        Assert.Equal((board, goal, 3), (Board(), Daily.Level.Left, Tray().Count));
        Assert.Empty(Low.successDailyChallenge);
    }

    [Fact]
    public void The_calendar_goes_back_to_the_month_of_the_first_visit_and_keeps_the_day_where_there_is_one()
    {
        OpenCalendar();
        // The first visit is in May and May is the current month, so there is nothing to go to on
        // either side.
        Assert.False(game.Find("previous-button").Active || game.Find("next-button").Active);
        game.Click(Day(5).WorldPosition);
        // The 5th still lies ahead and cannot be chosen, so the choice stays on the 4th.
        Assert.Equal("4 May", Text("play-date"));
        game.Click(Day(3).WorldPosition);
        Assert.Equal("3 May", Text("play-date"));

        Low.DCFirstRunTime = new(2026, 3, 1);
        Low.successDailyChallenge.Add("2026.3.31");
        OpenCalendar();
        game.Click("previous-button");
        game.Click("previous-button");
        Assert.False(game.Find("previous-button").Active);
        game.Click(Day(31).WorldPosition);
        Assert.False(game.Find("play-button").Active);
        game.Click("next-button");
        // April has no 31st, so its last day is taken instead.
        Assert.Equal("30 April", Text("play-date"));

        game.Click("next-button");
        // 30 May would lie ahead, so the choice falls back to today.
        Assert.Equal("4 May", Text("play-date"));
        game.Click("previous-button");

        // A second click on the same day plays it.
        game.Click(Day(30).WorldPosition);
        Assert.Equal(PlayMode.Classic, GameScene.Instance.Mode);
        game.Click(Day(30).WorldPosition);
        game.Run(1);
        Assert.Equal((PlayMode.Daily, new DateTime(2026, 4, 30)), (GameScene.Instance.Mode, Daily.dailyChallenge));
    }

    [Theory]
    [InlineData(2026, 2, 1, 7, 0)] // begins on a Sunday
    [InlineData(2026, 2, 7, 8, 1)]
    [InlineData(2026, 8, 1, 2, 1)] // begins on a Saturday, which is alone in its row
    [InlineData(2026, 8, 1, 31, 5)]
    public void A_row_ends_with_Saturday(int year, int month, int first, int second, int apart)
    {
        // Puts the clock on 1 September 2026. The calendar opens there and only goes back, so
        // February and August of that year can both be reached.
        game.Clock.Turn(new DateTime(2026, 9, 1) - Surroundings.Now);
        Low.DCFirstRunTime = new(2025, 1, 1);
        OpenCalendar();
        while ((Calendar.Day.Year, Calendar.Day.Month) != (year, month)) Calendar.BackWordOneMonth();

        // Rows lie 104 apart and go downwards, so the earlier day has the greater Y. In August
        // 2026 the 1st is alone, the 2nd begins the next row and the 31st is in the sixth, five
        // further down.
        Assert.Equal(apart, (int)MathF.Round((Day(first).Y - Day(second).Y) / 104));
    }

    [Fact]
    public void Midnight_and_a_clock_that_is_set_right_find_the_calendar_open()
    {
        OpenCalendar();
        game.Click(Day(5).WorldPosition);
        Assert.Equal("4 May", Text("play-date"));
        game.Clock.Turn(TimeSpan.FromHours(14));
        // Gives the open calendar time to notice the new day. The choice stays where it was, but
        // the 5th can now be chosen.
        game.Run(1.5);
        Assert.Equal("4 May", Text("play-date"));
        game.Click(Day(5).WorldPosition);
        Assert.Equal("5 May", Text("play-date"));

        // It was never May: the player's first month still lies ahead of him.
        game.Clock.Turn(TimeSpan.FromDays(-60));
        game.Run(1.5);
        // Sixty days before 5 May is 6 March. The chosen day would now lie ahead, so the calendar
        // goes to the new today, although that is earlier than the month of the first visit.
        Assert.Equal("6 March", Text("play-date"));
        game.Click("play-button");
        game.Run(1);
        Assert.Equal((PlayMode.Daily, new DateTime(2026, 3, 6)), (GameScene.Instance.Mode, Daily.dailyChallenge));
    }

    [Theory]
    [InlineData(540, 960)]
    [InlineData(1106, 692)]
    public void Medals_say_what_they_are_for_and_days_to_come_when_they_open(int width, int height)
    {
        game.Stage.Resize(width, height);
        OpenCalendar();
        game.Click("medal-2");
        game.Run(0.4);
        Assert.Equal("Medals earn you turns", Said());
        game.Click(Day(10).WorldPosition);
        game.Run(0.4);
        // From some time on the 4th to the beginning of the 10th it is five days and some hours,
        // and the text begins with the whole days.
        Assert.StartsWith("Opens in 5d", Said(), StringComparison.Ordinal);
        game.Click(Day(3).WorldPosition);
        game.Run(0.4);
        // A day that can be played needs no explanation, and choosing it also takes away the one
        // that was open.
        Assert.Empty(game.Stage.GetAll<Explanation>());

        game.Click("medal-0");
        game.Stage.Keyboard.Press(Keys.Escape);
        game.Run(1);
        Assert.Empty(game.Stage.GetAll<Explanation>());

        string Said()
        {
            var plate = Assert.Single(game.Stage.GetAll<Explanation>()).Owner.Find("plate")!;
            var (low, high, half) = (plate.ToWorld(plate.Bounds.Min), plate.ToWorld(plate.Bounds.Max), game.Stage.CanvasSize / 2);
            // The canvas has its middle at zero, so half its width is the limit on both sides. The
            // medal stands near the edge in one of the window's shapes at least, where a plate
            // that is simply centred on it could stick out.
            Assert.True(low.X >= -half.X && high.X <= half.X, $"{low} to {high} leaves the window");
            return Text("words");
        }
    }

    /// <summary>
    /// Only to be used while the calendar is open; otherwise there is no dialog to take it from.
    /// </summary>
    private static PopupDailyChallengle Calendar => PopupManger.Instance.IsExistDialog(DudoZuza.DailyChallengePopup)!.Get<PopupDailyChallengle>()!;

    /// <summary>
    /// Both ends are included: 5 and 13 give nine days. They are simply added, so a day given twice
    /// would stand in the list twice.
    /// </summary>
    private static void HaveWon(int first, int last) => Low.successDailyChallenge.AddRange(Enumerable.Range(first, last - first + 1).Select(static day => $"2026.5.{day}"));

    /// <summary>
    /// The codes of all cells in one string, so that two boards are equal only if each cell is,
    /// gems included.
    /// </summary>
    private static string Board() => string.Join(" ", RecordData.ChessData.Cast<int>());

    /// <summary>
    /// Copies the values out of the pieces, as the pieces themselves may move on or be replaced.
    /// The held one is among them.
    /// </summary>
    private static List<(int Id, int Position, Cargo? Cargo)> Tray() => [.. RoundRules.Current.Tray.All.Select(static piece => (piece.Id, piece.Position, piece.Cargo))];

    private string Text(string name) => game.Find(name).Get<Label>()!.Text;

    /// <summary>
    /// Looks through hidden labels too, since the view of a won day can hide its number. Single
    /// fails if no view or more than one shows that day.
    /// </summary>
    private SceneObject Day(int day) => game.Find("days").Children.Single(view => view.Active && view.GetAll<Label>(hiddenToo: true)[0].Text == $"{day}");

    private void OpenCalendar()
    {
        // Stands for a player who has already heard what the days are for.
        Low.dailyChallengeGuideStep = 3;
        PopupManger.Instance.show(DudoZuza.DailyChallengePopup);
        game.Run(0.5);
    }

    private void PlayToday()
    {
        // The home screen has told him of bonus levels before, and points to nothing.
        High.firstShowOrClickBonus = true;
        PopupManger.Instance.show(DudoZuza.JourneyPopupHome);
        game.Run(0.5);
        game.Click("daily-title");
        // Long enough for the goal to be shown and to go again by itself; the check below that no
        // dialog is left depends on it.
        game.Run(3);
        Assert.Equal(PlayMode.Daily, GameScene.Instance.Mode);
        Assert.Equal(0, PopupManger.Instance.GetShowLayerCount());
    }

    private void Win()
    {
        // The keys are copied first, as the loop writes to the collection it goes through. Zeroing
        // the goal ends nothing by itself: only the test asked for below makes the round notice.
        foreach (var gem in High.DailyNeedCollections.Keys.ToArray()) High.DailyNeedCollections[gem] = 0;
        RoundRules.Current.Tray.TestLater(0);
        game.Run(1);
    }

    /// <summary>Past the dialogs of a won level, and what the calendar shows then.</summary>
    private void OpenJar()
    {
        // The dialogs of the won level pass by themselves in this time. Only then can a jar be
        // clicked, so Win must have come before.
        game.Run(5);
        game.Click("jar-left");
        game.Run(3);
    }

    private void ToCalendar()
    {
        OpenJar();
        game.Click("done-button");
        game.Run(5);
    }

    private void Lose()
    {
        // Fills each free cell with a plain tile, straight on the board and without a move, so the
        // full lines are not cleared. Gems that lie there stay. The test asked for afterwards
        // finds room for no piece.
        var board = RoundState.Current.Board;
        for (var x = 0; x < 10; x++)
        {
            for (var y = 0; y < 10; y++)
            {
                if (board[x, y] == 0) board[x, y] = 1;
            }
        }

        RoundRules.Current.Tray.TestLater(0);
        game.Run(4);
    }
}
