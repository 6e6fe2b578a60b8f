/*
 * Covers the special levels of GameConfig.EndModel and GameConfig.EndingModel and the collection
 * of levels that opens for a limited time. Whole games are played through PlayedGame: a test sets
 * scores or counters in RecordData, lets the game run, clicks what has come up and then reads the
 * mode, the popups and the saved data. LevelCollection is also tested alone, where the moment is
 * handed to Renew and no game runs. Runs between clicks matter, since popups and screens need time
 * to come and go.
 */
using System.Text.Json.Nodes;
using HotFixTag.Bonus;

namespace Patio.Game.Tests;

/// <summary>Levels that no shipped setting offers, but one may.</summary>
public sealed class SpecialLevelTests
{
    /// <summary>
    /// A fixed moment, so that the limits of opening and pause can be tested to the minute.
    /// </summary>
    private static readonly DateTime noon = new(2026, 5, 4, 12, 0, 0);

    [Theory]
    [InlineData(1, GameConfig.EndModel)]
    [InlineData(2, GameConfig.EndingModel)]
    public void A_round_with_enough_points_offers_one_which_can_be_lost_and_won(int kind, int model)
    {
        using PlayedGame game = new($$"""{"settings": {"Application.Bonus.Switch": "{{kind}}"} }""", seed: 3);
        // Seven empty rows and three that lack just their first cell. The move at 0, 0 further
        // down must bring enough points to reach nextEndLevelScore, and the offer then opens by
        // itself.
        game.Lay([1, 16, 7], string.Concat(Enumerable.Repeat("..........\n", 7)) + string.Join('\n', Enumerable.Repeat(".#########", 3)));
        game.Run(2);
        RecordData.hData.nextEndLevelScore = 81;
        // A bonus level is left standing here on purpose: the last assertion checks that the
        // special level isn't reported with the LevelID of this one.
        BonusManager.Instance.CurrentLevelData = BonusManager.Instance.Day.DicLevelDatas[1];
        game.Place(0, 0, 0);
        game.RunUntil(() => PopupManger.Instance.IsExistDialog(DudoZuza.PopupLevelGame) is not null);
        game.Run(1);
        game.Click("play-button");
        game.Run(4);
        Assert.Equal((model, PlayMode.Bonus), (GameConfig.GameModel, GameScene.Instance.Mode));

        // With one board the bar says how much of it all is cleared, with several how much may stay.
        Assert.Equal(kind == 1 ? "0/30" : "17", game.Find("goal-count").Get<Engine.Label>()!.Text);

        // The first piece in a corner, and nothing works any more.
        while (RoundRules.Current.Tray.Pieces.FirstOrDefault(RoundRules.Current.Tray.Fits) is { } piece) Place(game, piece, Fits.Places(RoundState.Current.Board, piece.Shape).First());
        // The loop ends once no piece in the tray fits, which loses the level. The failed popup
        // then needs time to open.
        game.Run(4);
        Assert.Equal(kind == 1 ? "0 / 30" : "0 / 11", game.Find("failed-count").Get<Engine.Label>()!.Text);
        // Leaving is asked about first. Staying leads back to the failed popup, whose retry button
        // begins the level anew.
        game.Click("failed-leave-button");
        game.Run(1);
        game.Click("stay-button");
        game.Run(1);
        game.Click("retry-button");
        game.Run(2);

        // Listening begins after the lost try, so that its sounds don't count below.
        List<string> heard = [];
        ((Engine.SilentOutput)game.Stage.Speaker).Played += sound => heard.Add(sound.Clip.Name);
        foreach (var stage in SpecialStage.Load(model)[0])
        {
            // The solution names shapes and places, not slots. The piece is looked up again for
            // each spot because the tray changes with every move, and Single fails if its shape is
            // missing or there twice.
            foreach (var spot in new LevelData { answer = stage.answer }.Solution) Place(game, RoundRules.Current.Tray.Pieces.Single(piece => piece.Shape == spot.Shape), (spot.X, spot.Y));
            // A next stage must have come in before its pieces can be looked up in the tray.
            game.Run(2);
        }

        // What was left of a stage is swept away before the next one.
        Assert.Equal(kind == 1 ? 0 : 2, heard.Count(static name => name.StartsWith("clear-", StringComparison.Ordinal)));
        if (kind == 1) Assert.Equal("30/30", game.Find("goal-count").Get<Engine.Label>()!.Text);
        game.RunUntil(() => PopupManger.Instance.IsExistDialog(DudoZuza.SpecialLevelGameReward) is not null);
        Assert.Equal(1, RecordData.lData.completeBonusLevel);
        game.Run(1);
        // Clicked by its position, found from the left jar downwards, so that it is surely this
        // jar's lid that is hit.
        game.Click(game.Find("jar-left").Find("closed")!.WorldPosition);
        game.Run(2);
        game.Click("done-button");
        game.Run(4);
        Assert.Equal((PlayMode.Classic, 3), (GameScene.Instance.Mode, RecordData.hData.rotateBlockGroupCount));

        Assert.Equal(["Show", "open1reward"], game.Events.Where(static sent => sent.Name == "BonusReward").Select(static sent => $"{((JsonObject)sent.Fields!)["Action"]}"));

        // It doesn't pass for the bonus level before it.
        Assert.DoesNotContain("LevelID", $"{game.Events.Single(static sent => sent.Name == "BonusRound").Fields}");
    }

    [Fact]
    public void A_level_can_be_played_where_the_settings_leave_all_jars_empty()
    {
        using PlayedGame game = new("""{"settings": {"Application.Bonus.Switch": "1"}, "topics": {"topic-bonusgame-design": {"reward_strategy": []}}}""", seed: 3);
        game.Run(1);
        GameScene.Instance.ChangeGameModel(GameConfig.EndModel);
        // An empty reward_strategy gives no jars, and the level must open without them.
        Assert.Empty(PuzzleScreen.Current!.Jars);
    }

    [Fact]
    public void Time_in_them_counts_for_the_pause_between_two_interstitials()
    {
        const string settings = """
            {
              "settings": {"Application.Bonus.Switch": "1"},
              "topics": {"topic-bonusgame-design": {"interstitial_strategy":
                {"interstitial": {"first_show_level": 1, "cooldown_time": 5, "show_place": {"level_start": "on"}}}}}
            }
            """;
        using PlayedGame game = new(settings, start: false)
        {
            Ads = """{"interstitial": {"fill": true, "seconds": 1, "revenue": 0.01}}""",
        };
        // Started by hand, because Ads is set after the constructor has run and must be there when
        // the game begins.
        game.Start();
        game.Lay([1, 16, 7]);
        game.Run(2);
        // Each pair holds the seconds spent in a level and the interstitials shown so far. The
        // second entry follows the first ad too soon for the cooldown of 5 seconds, so the count
        // stays at 1. The 10 seconds spent in that second level count towards the pause, and the
        // third entry shows another.
        foreach (var (seconds, shown) in new[] { (2, 1), (10, 1), (2, 2) })
        {
            PopupManger.Instance.show(DudoZuza.PopupLevelGame);
            game.Run(1);
            game.Click("play-button");
            game.Run(seconds);
            Assert.Equal(shown, game.Events.Count(static sent => sent.Name == "Did_Show_Interstitial_Ad"));
            PuzzleScreen.Current!.GiveUp();
            game.Run(2);
        }
    }

    [Theory]
    [InlineData("again-button", 0, true)]
    [InlineData("done-button", 1, false)]
    public void After_the_last_one_the_player_says_whether_they_go_on(string button, int saved, bool goesOn)
    {
        using PlayedGame game = new("""{"settings": {"Application.Bonus.Switch": "1"} }""", seed: 3);
        // One short of the number of levels, so that the win below is the last one and
        // BonusComplete follows the reward.
        RecordData.lData.completeBonusLevel = SpecialStage.Load(GameConfig.EndModel).Count - 1;
        GameScene.Instance.ChangeGameModel(GameConfig.EndModel);
        BonusManager.Instance.isBackHome = BonusReturn.Round;
        game.Run(2);
        // Wins at once without playing, as what comes after the win is tested here.
        GameScene.Instance.Screen.Won();
        game.RunUntil(() => PopupManger.Instance.IsExistDialog(DudoZuza.SpecialLevelGameReward) is not null);
        game.Run(1);
        game.Click(game.Find("jar-left").Find("closed")!.WorldPosition);
        game.Run(2);
        game.Click("done-button");
        game.RunUntil(() => PopupManger.Instance.IsExistDialog(DudoZuza.BonusComplete) is not null);
        game.Run(1);

        game.Click(PopupManger.Instance.IsExistDialog(DudoZuza.BonusComplete)!.Find(button)!.WorldPosition);
        game.Run(1);
        Assert.Equal((saved, PlayMode.Classic), (RecordData.lData.loopBonus, GameScene.Instance.Mode));

        game.Lay([1, 16, 7]);
        // A single point is enough, so the first move of the new round would bring an offer. It
        // must come after again-button, which leaves loopBonus at 0, and stay away for 20 seconds
        // after done-button, which saves 1.
        RecordData.hData.nextEndLevelScore = 1;
        game.Place(0, 0, 0);
        game.Run(20);
        Assert.Equal(goesOn, PopupManger.Instance.IsExistDialog(DudoZuza.PopupLevelGame) is not null);
    }

    [Fact]
    public void Who_closes_the_window_instead_is_asked_at_the_next_start_and_Escape_takes_nothing_from_him()
    {
        using PlayedGame game = new("""{"settings": {"Application.Bonus.Switch": "1"} }""");
        // As many wins as there are levels, with loopBonus still 0: the state of someone who
        // closed the window without choosing.
        RecordData.lData.completeBonusLevel = SpecialStage.Load(GameConfig.EndModel).Count;
        game.Lay([1, 16, 7]);

        // Until he has answered, points offer him nothing.
        RecordData.hData.nextEndLevelScore = 1;
        game.Place(0, 0, 0);
        Assert.Equal(1, RecordData.hData.nextEndLevelScore);
        game.RunUntil(() => PopupManger.Instance.IsExistDialog(DudoZuza.BonusComplete) is not null);
        game.Run(1);
        // Escape must not pass for done-button, which would save 1 and end the offers for good.
        game.Stage.Keyboard.Press(Engine.Keys.Escape);
        game.Run(1);
        Assert.Equal(0, RecordData.lData.loopBonus);
    }

    [Fact]
    public void Who_leaves_a_lost_one_is_asked_and_is_back_in_his_round()
    {
        using PlayedGame game = new("""{"settings": {"Application.Bonus.Switch": "1"} }""", seed: 3);
        GameScene.Instance.ChangeGameModel(GameConfig.EndModel);
        BonusManager.Instance.isBackHome = BonusReturn.Round;
        game.Run(2);
        // The popup is opened directly, so no level has to be lost first.
        PopupManger.Instance.show(DudoZuza.EndingLevelFailed);
        game.Run(1);
        game.Click("failed-leave-button");
        game.Run(1);

        // Two panels with a cat each would lie over each other.
        var failed = PopupManger.Instance.IsExistDialog(DudoZuza.EndingLevelFailed)!;
        Assert.Equal(0, failed.Get<Engine.Group>()!.Alpha);
        // Escape closes the question alone. The level goes on, and the failed popup, which had
        // stayed open at alpha 0, is visible again.
        game.Stage.Keyboard.Press(Engine.Keys.Escape);
        game.Run(1);
        Assert.Equal((PlayMode.Bonus, 1), (GameScene.Instance.Mode, failed.Get<Engine.Group>()!.Alpha));

        game.Click("failed-leave-button");
        game.Run(1);
        // Confirming must take both popups away, the question and the hidden one below it, or one
        // would lie over the round.
        game.Click("leave-button");
        game.Run(2);

        Assert.Equal(PlayMode.Classic, GameScene.Instance.Mode);
        Assert.Null(PopupManger.Instance.IsExistDialog(DudoZuza.EndingLevelFailed));
        Assert.Null(PopupManger.Instance.IsExistDialog(DudoZuza.LevelGameExit));
    }

    [Fact]
    public void In_a_level_of_several_stages_pieces_move_up_and_the_next_one_comes_in()
    {
        using PlayedGame game = new();
        GameScene.Instance.ChangeGameModel(GameConfig.EndingModel);
        game.Run(2);
        var stage = SpecialStage.Load(GameConfig.EndingModel)[0][0];
        Assert.Equal(stage.blockGroupIds.Take(4), Tray());

        for (var placed = 1; placed <= 2; placed++)
        {
            var piece = RoundRules.Current.Tray.Pieces[1];
            Place(game, piece, Fits.Places(RoundState.Current.Board, piece.Shape).First());
        }

        // The stage has five pieces and the tray shows four. Taking the second one twice leads
        // from 0 1 2 3 to 0 2 3 4 and then, as no sixth can come in, to 0 3 4. These move up to
        // the positions -1, 0 and 1.
        Assert.Equal([stage.blockGroupIds[0], .. stage.blockGroupIds.Skip(3)], Tray());
        Assert.Equal([-1, 0, 1], RoundRules.Current.Tray.Pieces.Select(static piece => piece.Position));
        Assert.Equal("Pieces left: 3", game.Find("pieces-left").Get<Engine.Label>()!.Text);

        // With two pieces placed, going home is asked about first. After the restart below nothing
        // is placed, and the same button leaves at once.
        game.Click("home-button");
        game.Run(1);
        game.Click("stay-button");
        game.Run(1);
        game.Click("restart-button");
        game.Run(2);
        Assert.Equal(stage.blockGroupIds.Take(4), Tray());

        // Nothing would be lost.
        game.Click("home-button");
        game.Run(2);
        Assert.Null(PuzzleScreen.Current);

        // Reads the tray at the moment of comparison, so one function serves before and after the
        // moves.
        static IEnumerable<int> Tray() => RoundRules.Current.Tray.Pieces.Select(static piece => piece.Id);
    }

    [Fact]
    public void Who_passes_a_stage_sees_so_while_it_is_swept()
    {
        using PlayedGame game = new();
        GameScene.Instance.ChangeGameModel(GameConfig.EndingModel);
        game.Run(2);
        var stage = SpecialStage.Load(GameConfig.EndingModel)[0][0];
        foreach (var spot in new LevelData { answer = stage.answer }.Solution) Place(game, RoundRules.Current.Tray.Pieces.First(piece => piece.Shape == spot.Shape), (spot.X, spot.Y));
        // Short enough to look while the sweep is under way: the label must show the number of
        // tiles that the board holds just then.
        game.Run(0.4);
        Assert.Equal($"{RoundState.Current.Board.Cast<int>().Count(static code => code != 0)}", game.Find("goal-count").Get<Engine.Label>()!.Text);
    }

    [Fact]
    public void Who_begins_one_anew_is_reported_and_may_see_an_interstitial_as_in_a_bonus_level()
    {
        using PlayedGame game = new(start: false) { Ads = """{"interstitial": {"fill": true}}""" };
        game.Start();
        RecordData.lData.sumClickBonus = 5;
        GameScene.Instance.ChangeGameModel(GameConfig.EndModel);
        // The restart can show an interstitial only if one is ready. Half a second after the click
        // it must still hold the stage frozen.
        game.RunUntil(PlatformBridge.isInterstitialReady);
        game.Click("restart-button");
        game.Run(0.5);
        Assert.True(game.Stage.IsFrozen);
        Assert.Single(game.Reports, "App bonus_level_restart");
    }

    [Fact]
    public void Points_open_the_levels_of_the_collection_one_after_the_other_and_others_come_when_all_are_won()
    {
        // PointsTo tells how many points are missing. The first level opens at 4000, so 5000
        // points leave 0 for it, 1000 for the second and 3000 for the third.
        RecordData.HighFrequencyData high = new() { specialScore = 5000, SuccessLevelID = [1, 2] };
        LevelCollection collection = new(high, [[new() { id = 1 }, new() { id = 2 }, new() { id = 3 }], [new() { id = 4 }]]);
        Assert.Equal([0, 1000, 3000], Enumerable.Range(0, 3).Select(collection.PointsTo));

        collection.Renew(noon);
        Assert.Equal([true, true, false], collection.Levels.Select(collection.IsWon));

        // Level 3 was the last one open in this list, so Renew goes on to the next list. Its count
        // starts from nothing: 4000 are missing again, although there were 5000 points.
        high.SuccessLevelID.Add(3);
        collection.Renew(noon);
        Assert.Equal((4, 4000), (collection.Levels.Single().id, collection.PointsTo(0)));
    }

    [Fact]
    public void The_collection_closes_after_some_hours_and_after_a_pause_another_one_begins_at_no_points()
    {
        // One point short of opening. Renew returns whether something has changed, so here it
        // gives false and no End is set.
        RecordData.HighFrequencyData high = new() { specialScore = 3999, SuccessLevelID = [1, 77] };
        LevelCollection collection = new(high, [[new() { id = 1 }, new() { id = 2 }], [new() { id = 1 }, new() { id = 3 }]]);
        Assert.False(collection.Renew(noon));
        Assert.Null(collection.End);

        high.specialScore = 4000;
        Assert.True(collection.Renew(noon));
        // The collection stays open for two hours: at 119 minutes nothing changes, at 120 it
        // closes.
        Assert.Equal(noon.AddHours(2), collection.End);
        Assert.False(collection.Renew(noon.AddMinutes(119)));
        Assert.True(collection.Renew(noon.AddHours(2)));
        // Points won during the pause don't count: even with 9000 the first level still lacks
        // 4000. The pause takes four hours, so 359 minutes after noon is too early and 360 is the
        // moment.
        high.specialScore = 9000;
        Assert.Equal((null, null, 4000), (collection.End, collection.Next, collection.PointsTo(0)));
        Assert.False(collection.Renew(noon.AddMinutes(359)));

        // A level of the day stands in the same list.
        Assert.True(collection.Renew(noon.AddHours(6)));
        Assert.Equal((4000, 3), (collection.PointsTo(0), collection.Levels[1].id));
        // Level 1 is in both lists and must be forgotten, or it would count as won in the new one.
        // The 77 belongs to no list here and stays.
        Assert.Equal([77], high.SuccessLevelID);
    }

    [Fact]
    public void A_clock_that_was_set_back_makes_nobody_wait_longer_for_the_next_ones()
    {
        // The next opening lies a whole day ahead, but a pause is just four hours, so the clock
        // must have gone back. Renew ends such a wait at once and takes the second list.
        LevelCollection collection = new(new() { SpecialintervalTime = noon.AddDays(1) }, [[new() { id = 1 }], [new() { id = 2 }]]);
        Assert.True(collection.Renew(noon));
        Assert.Equal((null, 2), (collection.Renewal, collection.Levels[0].id));
    }

    [Fact]
    public void A_button_beside_the_tray_leads_into_the_collection_and_its_level_back_to_the_round()
    {
        using PlayedGame game = new("""{"settings": {"Application.Bonus.Collection": "true"} }""");
        game.Run(2);
        // The button is there from the start but hidden until the points for the first level are
        // reached.
        Assert.False(game.Find("collection-button").ActiveInTree);
        RecordData.hData.specialScore = 4000;
        game.Run(2);
        game.Click("collection-button");
        game.Run(1);
        Assert.True(game.Find("collection-picture").ActiveInTree);
        // Two hours from opening, less the few seconds that have run.
        Assert.StartsWith("01:59:", game.Find("offer-time-text").Get<Engine.Label>()!.Text);
        game.Click("play-button");
        game.Run(4);
        Assert.Equal((PlayMode.Bonus, LevelCollection.Load().Levels[0].id), (GameScene.Instance.Mode, BonusManager.Instance.CurrentLevelData!.id));

        BonusManager.Instance.ExitBonusGame();
        game.Run(2);
        Assert.Equal(PlayMode.Classic, GameScene.Instance.Mode);
        Assert.True(game.Find("collection-button").ActiveInTree);

        // The next round has no second one.
        GameScene.Instance.ReplayGame();
        game.Run(2);
        Assert.Single(game.Stage.Scenes.Root.GetAll<CollectionDoor>());
    }

    [Fact]
    public void The_popups_of_the_collection_close_with_it_and_tell_when_others_come()
    {
        using PlayedGame game = new("""{"settings": {"Application.Bonus.Collection": "true"} }""");
        RecordData.hData.specialScore = 4000;
        PopupManger.Instance.show(DudoZuza.PopupSpecialMain);
        game.Run(1);
        game.Click("special-button");
        game.Run(1);
        Assert.NotNull(PopupManger.Instance.IsExistDialog(DudoZuza.PopupLevelGame));

        // Moves the end of the open time to two seconds from now. It passes during the run below,
        // and both popups must close without a click.
        RecordData.hData.PuzzleFreeTime = Surroundings.Now.AddSeconds(2);
        PopupManger.Instance.show(DudoZuza.PopupLevelGame);
        PopupManger.Instance.show(DudoZuza.SpecialCollection);
        game.Run(6);
        Assert.Null(PopupManger.Instance.IsExistDialog(DudoZuza.PopupLevelGame));
        Assert.Null(PopupManger.Instance.IsExistDialog(DudoZuza.SpecialCollection));

        PopupManger.Instance.show(DudoZuza.SpecialCollection);
        game.Run(1);
        // With the collection closed, the list counts down the four hours of the pause instead.
        Assert.StartsWith("New list in 03:59:", game.Find("label-time").Get<Engine.Label>()!.Text);
    }

    [Fact]
    public void A_level_of_the_collection_is_played_from_the_goal_of_a_bonus_level_if_a_setting_wants_it()
    {
        using PlayedGame game = new("""{"settings": {"Application.Bonus.Collection": "true"} }""");

        // He had left his first bonus level while it was explained to him.
        (RecordData.hData.NewBonusGuideState, RecordData.hData.specialScore) = (1, 4000);
        BonusManager.Instance.CurrentLevelData = BonusManager.Instance.Day.DicLevelDatas[1];
        BonusManager.Instance.EntranceBonusGame();
        game.Run(4);
        game.Click("goal");
        game.Run(1);
        var list = PopupManger.Instance.IsExistDialog(DudoZuza.SpecialCollection)!;
        // With 4000 points just the first level is open, as the second asks for 6000. So there
        // must be exactly one play button in the list.
        game.Click(Assert.Single(list.GetAll<Engine.Button>(), static button => button.Owner.Name.StartsWith("play-button")).Owner.WorldPosition);
        game.Run(1);

        Assert.Equal(LevelCollection.Load().Levels[0].id, BonusManager.Instance.CurrentLevelData.id);
        // The data and the board must change together: as many tiles must lie there as the new
        // level has blocks, none left from the bonus level.
        Assert.Equal(RoundState.Current.Board.Cast<int>().Count(static code => code != 0), BonusManager.Instance.CurrentLevelData.blockIds.Count);
    }

    [Fact]
    public void From_the_goal_of_a_daily_level_the_way_back_leads_home_where_that_level_waits()
    {
        using PlayedGame game = new("""{"settings": {"Application.Bonus.Collection": "true"} }""");
        RecordData.hData.specialScore = 4000;
        DailyChallengeManager.Instance.PlayToday();
        game.Run(4);
        // One move makes the daily board differ from a fresh one, so the last assertion can tell a
        // resumed level from one begun anew.
        game.Place(0, 5, 6);
        Assert.Equal(2, game.Pieces.Count);
        // A copy, so that later changes to the board can't alter what is compared at the end.
        var board = (int[,])RoundState.Current.Board.Clone();
        game.Click("goal");
        game.Run(1);
        PopupManger.Instance.IsExistDialog(DudoZuza.SpecialCollection)!.GetAll<collectionItem>()[0].StartClick();
        game.Run(3);
        Assert.Equal(PlayMode.Bonus, GameScene.Instance.Mode);

        PuzzleScreen.Current!.GiveUp();
        game.Run(1);
        // The player came from a daily level and not from a round, so giving up opens the home
        // popup. PlayToday must then resume the daily level with the piece still placed.
        Assert.NotNull(PopupManger.Instance.IsExistDialog(DudoZuza.JourneyPopupHome));
        DailyChallengeManager.Instance.PlayToday();
        game.Run(3);
        Assert.Equal(PlayMode.Daily, GameScene.Instance.Mode);
        Assert.Equal(board, RoundState.Current.Board);
    }

    [Fact]
    public void Who_plays_from_the_list_comes_back_to_his_round()
    {
        using PlayedGame game = new();
        RecordData.hData.specialScore = 4000;
        PopupManger.Instance.show(DudoZuza.SpecialCollection);
        game.Run(1);
        PopupManger.Instance.IsExistDialog(DudoZuza.SpecialCollection)!.GetAll<collectionItem>()[0].StartClick();
        game.Run(3);
        PuzzleScreen.Current!.GiveUp();
        game.Run(1);
        // No popup may be left over the round, not even the list from which the level was started.
        Assert.Equal((PlayMode.Classic, 0), (GameScene.Instance.Mode, PopupManger.Instance.GetShowLayerCount()));
    }

    [Fact]
    public void A_new_day_keeps_what_is_won_of_the_collection()
    {
        using PlayedGame game = new("""{"settings": {"Application.Bonus.Collection": "true"} }""");
        var won = LevelCollection.Load().Levels[0].id;
        // One id of the collection and one that isn't in it. InitBonusData clears the ids of the
        // day's levels from this shared list but must keep the first.
        RecordData.hData.SuccessLevelID = [won, won + 1];
        BonusManager.Instance.InitBonusData();
        Assert.Equal([won], RecordData.hData.SuccessLevelID);
    }

    /// <summary>
    /// Places a piece through the rules of the round, given the piece itself, where game.Place
    /// takes its slot in the tray. Accept must agree before Resolve carries out what follows from
    /// the move, and a refused move fails the test right here. The short run lets the game catch up
    /// before the next piece is looked up.
    /// </summary>
    private static void Place(PlayedGame game, TrayPiece piece, (int X, int Y) place)
    {
        var move = piece.At(place.X, place.Y);
        Assert.True(RoundRules.Current.Moves.Accept(move));
        RoundRules.Current.Moves.Resolve(move);
        game.Run(0.2);
    }
}
