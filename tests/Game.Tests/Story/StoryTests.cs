/*
 * Drives a headless game by clicks, drags and keys, and compares what is on screen with what is
 * recorded. The constructor gives each test an open story and a round on the board. Helpers then
 * act as a player would: Enter goes into the current place, OpenPicture and LayAll mend a thing,
 * Take collects the thanks. Tests to which the pictures don't matter call FinishItem and TakeGift
 * instead. The state lies in statics, so High, Place and Table look it up at each use and stay
 * right after a restart. Laid content files are put back in finally blocks.
 */
using System.Text.Json.Nodes;
using HotFixTag.EventSystem;
using MiniGame;
using Patio.Engine;
using PuzzleGame;

namespace Patio.Game.Tests;

/// <summary>The story as it is played: from the home screen into a place, through its pictures, and back with thanks.</summary>
public sealed class StoryTests : IDisposable
{
    /// <summary>
    /// Not readonly, since one test replaces it by a game with other settings. Dispose ends the one
    /// that is current.
    /// </summary>
    private PlayedGame game = new();

    /// <summary>
    /// Eleven rounds meet the shipped condition, so the story is open. With isFirstPop false and
    /// newPopTimes at 9 no invitation is due at first; tests about the invitation set both back.
    /// </summary>
    public StoryTests()
    {
        (High.sumCount, High.isFirstPop, High.newPopTimes, High.normalBestScore) = (11, false, 9, 900);
        game.Lay([1, 16, 7], score: 50);
    }

    private static RecordData.HighFrequencyData High => RecordData.hData;

    /// <summary>
    /// The place that is to be mended, not the one being looked at: while a finished place is open
    /// this is still the next one. TakeGift moves it on, so code that needs the old place
    /// afterwards has to keep it in a variable.
    /// </summary>
    private static SceneData Place => DataManager.ShownPlace;

    /// <summary>
    /// Null while no picture is open, in spite of the exclamation mark. One test waits for just
    /// that.
    /// </summary>
    private static PuzzleSceneControl Table => PuzzleSceneControl.Instance!;

    public void Dispose() => game.Dispose();

    [Fact]
    public void All_places_are_mended_from_the_first_guide_to_the_last_thanks()
    {
        // Adds to the 3 stars that a player begins with, which gives the 1003 in the sum below.
        StarDataControl.UpdateStarCount(1000);
        var turns = High.rotateBlockGroupCount;
        // Each entry has the id of a place, the number of its things and the turns given as
        // thanks. The order is also the order in which the places must come.
        foreach (var (id, things, thanks) in new[] { (101, 6, 2), (102, 5, 3), (103, 6, 4), (104, 6, 4) })
        {
            Enter();
            Assert.Equal((id, things), (Place.Id, Place.ActionCount));
            for (var thing = 0; thing < things; thing++) MendNext();
            Take();
            turns += thanks;
            // Turns wait in GetRotateCountAnim until they have been added to
            // rotateBlockGroupCount. At home nothing may be left waiting.
            Assert.Equal((turns, 0), (High.rotateBlockGroupCount, High.GetRotateCountAnim));
        }

        // 328 stars, and no place is left.
        Assert.Equal(1003 - 328, StarDataControl.GetStarCount());
        Assert.True(game.Find("small-soon").ActiveInTree);
        game.Click("story-button");
        game.Run(1);
        var places = game.Find("places-window").GetAll<SceneListItem>();
        Assert.Equal(4, places.Count);

        // He may look at each of them again, and nothing begins anew there.
        game.Click(places[2].Owner.WorldPosition);
        game.RunUntil(() => game.Stage.Scenes.ActiveName == MainStorySceneActions.Scene);
        // Longer than the 7 after which other tests find the panel with the thanks, so a panel
        // that came a second time would be seen here.
        game.Run(10);
        Assert.True(game.Find("ground-after").ActiveInTree);
        Assert.Equal(0, PopupManger.Instance.GetShowLayerCount());
        game.Click("back-button");
        game.RunUntil(() => game.Stage.Scenes.ActiveName == "gameScene");
        game.Run(1);
        Assert.Equal((turns, true), (High.rotateBlockGroupCount, PopupManger.Instance.IsExistDialog(DudoZuza.JourneyPopupHome) is not null));
    }

    /// <summary>As on the map of Journey.</summary>
    [Theory]
    [InlineData("en", -1)]
    [InlineData("ar", 1)]
    public void The_way_back_lies_where_reading_begins(string language, int side)
    {
        // The language is changed while the game is closed, so the start already builds its pages
        // for it.
        game.Close();
        game.Language = language;
        game.Start();
        game.Stage.Resize(1024, 768);
        Enter();

        // X counts from the middle of the screen, and M11 is the horizontal scale, negative when
        // the arrow is mirrored. In English the button has a negative X and the arrow a positive
        // scale; in Arabic both signs turn round.
        Assert.Equal((side, -side), (Math.Sign(game.Find("back-button").WorldPosition.X), Math.Sign(game.Find("back-arrow").World.M11)));
        Assert.Equal(-side, Math.Sign(game.Find("star-balance").WorldPosition.X));
        Assert.Equal(side, Math.Sign(game.Find("progress").WorldPosition.X));
    }

    [Fact]
    public void Who_does_not_wait_for_the_broom_sees_the_dusty_ground_until_the_sunny_one_is_painted()
    {
        // Everything is mended without pictures, so the place opens with only its end still to
        // come.
        for (var thing = 0; thing < 6; thing++) Place.FinishItem(thing);
        Enter();
        game.Stage.Keyboard.Press(Keys.Enter);
        // A single frame, because the moment right after the key is the one in question.
        game.Step();
        Assert.NotNull(PopupManger.Instance.IsExistDialog(DudoZuza.MiniSceneFinishPopup));
        // The panel is up already, but the old ground has to stand until the new one has reached
        // full alpha, or there would be nothing behind the panel.
        Assert.True(game.Find("ground-before").ActiveInTree);
        game.Run(1);
        Assert.Equal(1, game.Find("ground-after").Get<Group>()!.Alpha);
    }

    [Fact]
    public void Who_presses_a_key_before_the_panel_has_come_sees_only_his_gift()
    {
        Enter();
        PopupManger.Instance.show(DudoZuza.MiniSceneFinishPopup);
        // One frame only, so that the key comes while the panel is still on its way. The finished
        // part and the reward must not be seen together afterwards.
        game.Step();
        game.Stage.Keyboard.Press(Keys.Enter);
        game.Run(1);
        Assert.Equal((false, true), (game.Find("finished").Active, game.Find("reward").Active));
    }

    [Theory]
    [InlineData(GameConfig.UsualModel)]
    [InlineData(GameConfig.NineModel)]
    public void A_place_is_without_music_whatever_page_leads_there(int board)
    {
        RecordData.lData.sprite9GuidanceLevel = 1;
        GameScene.Instance.ChangeGameModel(board);
        game.Run(1);
        PopupManger.Instance.show(DudoZuza.GameOverDialog);
        game.Run(5);
        game.Click("story-button");
        game.RunUntil(() => game.Stage.Scenes.ActiveName == MainStorySceneActions.Scene);
        game.Run(1);
        // Index 1 takes the second AudioSource below the manager, so this line depends on the
        // order in which the sources are added.
        Assert.False(AudioManager.Instance.Owner.GetAll<AudioSource>()[1].IsPlaying);
    }

    [Fact]
    public void What_is_mended_can_be_looked_at_while_the_next_place_is_not()
    {
        for (var thing = 0; thing < 6; thing++) Place.FinishItem(thing);
        // Closes the first place and grants no turns, which makes 102 the current one.
        DataManager.Instance.TakeGift(0);
        Enter();
        Assert.True(game.Find("ground-before").ActiveInTree);
        LookAt(0);
        // A finished place shows its new ground and no progress bar, while the place to be mended
        // remains 102.
        Assert.Equal((true, false, 102), (game.Find("ground-after").ActiveInTree, game.Find("progress").Active, Place.Id));
        LookAt(1);
        Assert.Equal((true, true), (game.Find("ground-before").ActiveInTree, game.Find("progress").Active));

        game.Click("back-button");
        game.RunUntil(() => game.Stage.Scenes.ActiveName == "gameScene");
        game.Run(1);
        Assert.NotNull(PopupManger.Instance.IsExistDialog(DudoZuza.JourneyPopupHome));

        // Chooses a place from the list, by its card if it is the finished one and by the button
        // on the card if it is the one to be mended. The page is looked up before the click and
        // its end is awaited, because the choice replaces the page and a search made too early
        // would still find parts of the old one.
        void LookAt(int place)
        {
            var page = game.Find("page");
            game.Click("places-button");
            game.Run(1);
            var card = game.Find("places-window").GetAll<SceneListItem>()[place].Owner;
            game.Click((place == 0 ? card : card.Find("enter-button")!).WorldPosition);
            game.RunUntil(() => page.IsDestroyed);
            game.Run(1);
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Only_who_leaves_before_all_is_mended_may_meet_an_interstitial(bool isMended)
    {
        for (var thing = 0; thing < 6; thing++) Place.FinishItem(thing);
        DataManager.Instance.TakeGift(0);
        // Null leads to the place that is to be mended, here the second. SceneMetas[0] is the one
        // just finished.
        MainStorySceneActions.GotoMainStoryScene(isFromHome: true, isMended ? DataManager.Instance.SceneMetas[0] : null);
        game.RunUntil(() => game.Stage.Scenes.ActiveName == MainStorySceneActions.Scene);
        game.Run(1);
        game.Events.Clear();

        game.Click("back-button");
        game.RunUntil(() => game.Stage.Scenes.ActiveName == "gameScene");

        // As shipped the story has none there, and says so where there could be one.
        Assert.Equal(!isMended, game.Reports.Contains("ES Should_Not_Show_Interstitial_Ad"));
    }

    [Fact]
    public void What_is_paid_and_what_is_laid_outlives_a_program_that_is_killed()
    {
        Place.FinishItem(0);
        Place.FinishItem(1);
        // The first two things cost nothing and the third costs 10, so the 3 stars of the
        // beginning and these 7 are just enough.
        StarDataControl.UpdateStarCount(7);
        Enter();

        // He presses the thing itself.
        game.Click("light-3");
        game.Run(0.1);
        // The stars are paid but the picture has not been played. The payment must survive, so the
        // same thing is offered as free afterwards.
        KillAndEnter();

        // Ten stars have left, and nothing is left to pay.
        Assert.Equal((0, true), (StarDataControl.GetStarCount(), game.Find("bubble-free").ActiveInTree));
        OpenPicture();
        var piece = Table.Rules.Tray.First();
        Table.HintClick();
        // Far shorter than the 0.7 that HintAndWait allows a piece, so the game is killed soon
        // after the hint.
        game.Run(0.1);
        KillAndEnter();
        OpenPicture();
        // ChessIndex is null for a piece that isn't on the board. The hinted piece must be there
        // after the restart, with the others still in the tray.
        Assert.Equal((true, true), (Table.Rules.ChessIndex(piece) is not null, Table.Rules.Tray.Count > 0));

        // The last piece still flies.
        while (Table.Rules.Tray.Count > 1) HintAndWait();
        Table.HintClick();
        KillAndEnter();
        // The thing counts as mended from the last hint on, not from the landing of the piece. The
        // two finished above make it three.
        Assert.Equal((true, 3), (Place.CheckIndexFinish(2), Place.FinishedItemCount));
        Assert.Equal((true, true), (game.Find("after-3").ActiveInTree, game.Find("bubble-locked").ActiveInTree));
    }

    /// <summary>The last page has just come, or he has just given up.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_stars_of_a_round_come_in_once_whenever_the_program_is_killed(bool isSavedLater)
    {
        GameConfig.PollingSaveDataSwitch = isSavedLater;
        (High.getStarNum, RecordData.lData.gameState) = (5, RoundStage.Over);
        // What is now stored has the five stars still waiting. If the broadcast stored only one
        // side of the move, a kill would either lose them or let them be counted again.
        DataStorage.SaveAndWait();
        EventCenter.Broadcast(EventId.GameOverDialog);
        Assert.Equal(8, StarDataControl.GetStarCount());
        game.Kill();
        game.Start();
        game.Run(1);
        // The page reports the end once more after the restart. With 3 and 5 stars already added
        // up to 8, this must change nothing.
        EventCenter.Broadcast(EventId.GameOverDialog);
        Assert.Equal((8, 0), (StarDataControl.GetStarCount(), High.getStarNum));
    }

    [Theory]
    [InlineData(0, 0, 101)] // before he has taken them
    [InlineData(1, 2, 102)]
    [InlineData(2, 4, 102)] // with a moment, which still covers the game
    public void Thanks_are_paid_once_whenever_the_program_is_killed(int clicks, int thanks, int place)
    {
        var turns = High.rotateBlockGroupCount;
        for (var thing = 0; thing < 6; thing++) Place.FinishItem(thing);
        Enter();
        game.Run(7);
        game.Click("finished-button");
        game.Run(1);
        if (clicks == 1) game.Click("reward-button");
        if (clicks == 2)
        {
            game.Click("reward-video-button");
            // Stops as soon as the doubled turns are granted, so the kill comes at the earliest
            // moment at which they could be lost.
            game.RunUntil(() => High.GetRotateCountAnim > 0, atMost: 20);
        }

        game.Kill();
        game.Start();
        game.Run(4);
        // Depending on the moment of the kill the turns are already counted or still waiting, so
        // only the sum can be checked. It is 0 more without a click, 2 after one and 4 when
        // doubled.
        Assert.Equal((turns + thanks, place), (High.rotateBlockGroupCount + High.GetRotateCountAnim, Place.Id));
        Enter();
        // If the thanks were not taken, place 101 shows its end again, which can be skipped. In
        // 102 there is nothing to skip.
        Assert.Equal(place == 101, game.Find("skip").ActiveInTree);
    }

    [Fact]
    public void Where_the_settings_give_no_thanks_nobody_is_asked_to_double_them()
    {
        // Only the first place is named, with no turns at all. The finished button must then lead
        // straight home, past the panel with the reward, and the story still goes on to 102.
        game.Configure("""{"topics": {"topic-minigame": {"stars_consuming_strategy": {"stars_consuming_strategy": {"reward_rotate_num": [0]}}}}}""");
        game.Close();
        game.Start();
        for (var thing = 0; thing < 6; thing++) Place.FinishItem(thing);
        Enter();
        game.Run(7);
        game.Click("finished-button");
        game.RunUntil(() => game.Stage.Scenes.ActiveName == "gameScene");
        Assert.Equal(102, Place.Id);
    }

    [Fact]
    public void The_way_to_the_last_thing_is_as_long_as_any_other()
    {
        for (var thing = 0; thing < 5; thing++) Place.FinishItem(thing);
        Enter();
        Assert.Equal(Gap("node-4", "node-5"), Gap("node-5", "node-reward"), 0.1f);

        // Measures from edge to edge, since the marks may differ in size. Centres 100 apart with
        // widths of 40 and 60 leave a gap of 100 - 50 = 50.
        float Gap(string left, string right) => game.Find(right).X - game.Find(left).X - (game.Find(right).Size.X + game.Find(left).Size.X) / 2;
    }

    /// <summary>Shipped places have six at most, new ones may have more.</summary>
    [Fact]
    public void The_bar_has_a_mark_for_each_of_nine_things()
    {
        Enter();
        var bar = game.Stage.GetAll<ActionProgressBar>().Single();
        bar.Init(9, 7);
        // The argument counts from zero and the names from one, so 7 is the eighth thing and its
        // mark is node-8.
        bar.UpdateProgress(7);
        game.Run(2);
        Assert.Equal(("8", true), (game.Find("node-8-number").Get<Label>()!.Text, game.Find("node-8-done").Active));
    }

    [Fact]
    public void The_list_of_places_does_not_come_between_the_stars_and_the_picture_that_they_pay_for()
    {
        for (var thing = 0; thing < 6; thing++) Place.FinishItem(thing);
        DataManager.Instance.TakeGift(0);
        Place.FinishItem(0);
        StarDataControl.UpdateStarCount(100);
        Enter();
        game.Click("bubble-price");
        // In this time the stars are paid but the picture isn't open yet. Choosing another place
        // now would part the two, so the button has to be hidden.
        game.Run(0.5);
        Assert.False(game.Find("places-button").ActiveInTree);
        game.RunUntil(() => PopupManger.Instance.IsExistDialog(DudoZuza.MiniScenePuzzleGame) is not null);
        game.Run(0.5);
        Table.Leave();
        game.Run(1);
        Assert.True(game.Find("places-button").ActiveInTree);
    }

    [Fact]
    public void A_small_button_beside_the_round_leads_there_and_back_and_shows_how_far_the_stars_go()
    {
        game.Run(3);
        // The first thing costs nothing, so the water is full and the badge says that something
        // can be mended.
        Assert.Equal((true, 1), (game.Find("story-mend-badge").Active, game.Find("story-progress-water").Get<Picture>()!.Fill));
        Place.FinishItem(0);
        Place.FinishItem(1);
        StarDataControl.UpdateStarCount(2);
        // 3 stars and 2 more are 5 of the 10 that the third thing costs, which fills half.
        Assert.Equal((false, 0.5f), (game.Find("story-mend-badge").Active, game.Find("story-progress-water").Get<Picture>()!.Fill));

        // Where stars come at once, a label over it says so and goes.
        HotFixTag.TopProgress.Instance!.PlayAddAnimation();
        var label = game.Stage.Scenes.Root.GetAll<StarAddAnim>().Single().Owner;
        Assert.Equal(game.Find("story-entrance-button").WorldPosition.X, label.WorldPosition.X, 1f);
        game.Run(1.7);
        Assert.True(label.IsDestroyed);

        // In a wide window it stands beside the way to the bonus levels, and both in the middle of their column.
        game.Stage.Resize(1366, 768);
        game.Run(0.1);
        Assert.Equal(game.Find("bar-stone").WorldPosition.X, (game.Find("bonus-entrance-button").WorldPosition.X + game.Find("story-entrance-button").WorldPosition.X) / 2, 1f);

        game.Click("story-entrance-button");
        game.RunUntil(() => game.Stage.Scenes.ActiveName == MainStorySceneActions.Scene);
        game.Run(2);
        Assert.Equal("classic_game_page", High.entrance);
        game.Click("back-button");
        game.RunUntil(() => game.Stage.Scenes.ActiveName == "gameScene");
        game.Run(1);
        // He came from the round, so no home screen lies over it. Score and pieces are still those
        // laid in the constructor.
        Assert.Equal((0, 50, 3), (PopupManger.Instance.GetShowLayerCount(), High.score, game.Pieces.Count));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_way_to_the_bonus_levels_makes_room_from_the_first_moment_if_something_can_be_mended(bool isAllMended)
    {
        // Mends place after place. TakeGift moves Place on, and after the last one it stays at a
        // closed place, which ends the loop.
        while (isAllMended && !Place.IsClosed)
        {
            for (var thing = 0; thing < Place.ActionCount; thing++) Place.FinishItem(thing);
            DataManager.Instance.TakeGift(0);
        }

        game.Close();
        game.Stage.Resize(1366, 768);
        game.Start();
        game.RunUntil(() => game.Find("bonus-entrance-button").ActiveInTree);
        game.Step();
        // The story button comes later than the bonus button. This is checked first, so that the
        // position taken next is surely the one from before it.
        Assert.Null(game.Stage.Find("story-entrance-button"));
        var place = game.Find("bonus-entrance-button").WorldPosition.X;
        // The bonus button stands in the middle of its column only if no second one will join it.
        Assert.Equal(isAllMended, Math.Abs(game.Find("bar-stone").WorldPosition.X - place) < 1);

        game.Run(3);
        Assert.Equal((!isAllMended, true), (game.Find("story-entrance-button").ActiveInTree, game.Find("bonus-entrance-button").ActiveInTree));
        // An exact comparison: the button may not move at all when its neighbour arrives.
        Assert.Equal(place, game.Find("bonus-entrance-button").WorldPosition.X);
    }

    [Fact]
    public void The_way_to_it_comes_in_the_middle_of_the_round_that_opens_the_story()
    {
        // Both games would work on the same static state, so the old one has to end before the new
        // one begins.
        game.Dispose();
        game = new("""{"topics": {"topic-minigame": {"unlock_condition": {"classic_place_blocks": 2}}}}""");
        game.Lay([1, 1, 1]);
        game.Run(3);
        game.Place(0, 1, 1);
        // One piece of the two that the settings ask for is laid, so the button must not exist
        // yet.
        Assert.Null(game.Stage.Find("story-entrance-button"));

        game.Place(1, 5, 5);
        game.Place(2, 8, 8);
        Assert.True(game.Find("story-entrance-button").ActiveInTree);
    }

    [Fact]
    public void A_place_is_told_of_as_finished_though_the_program_ends_with_its_last_piece()
    {
        for (var thing = 0; thing < 5; thing++) Place.FinishItem(thing);
        StarDataControl.UpdateStarCount(10);
        Enter();
        OpenPicture();
        while (Table.Rules.Tray.Count > 1) HintAndWait();
        // The last hint is followed at once by the kill, so the report has to be made with the
        // hint itself. It may come only once.
        Table.HintClick();
        game.Kill();
        Assert.Single(game.Reports, "ES New_Story_Complete");
    }

    [Fact]
    public void Each_thing_that_the_stars_are_enough_for_is_told_of_once()
    {
        Assert.Equal([1, 2], Told()); // three stars, and these cost none
        Place.FinishItem(0);
        Place.FinishItem(1);
        StarDataControl.UpdateStarCount(17); // two things more, of ten stars each
        Assert.Equal([1, 2, 3, 4], Told());
        Assert.True(StarDataControl.Pay(Place.Next!));
        // Paying for the third thing leaves 10 stars, and 9 more make 19. That is enough for the
        // fourth, which has been told of, but not for the fifth as well. The next star makes 20,
        // and the fifth is told of.
        StarDataControl.UpdateStarCount(9);
        Assert.Equal([1, 2, 3, 4], Told());
        StarDataControl.UpdateStarCount(1);
        Assert.Equal([1, 2, 3, 4, 5], Told());

        IEnumerable<int> Told() => game.Events.Where(static report => report.Name == "Stories_Jigsaw_Puzzle_Unlock").Select(static report => ((JsonObject)report.Fields!)["JigsawId"]!.GetValue<int>());
    }

    [Fact]
    public void Too_few_stars_lead_to_the_classic_round_or_back_to_the_place()
    {
        Place.FinishItem(0);
        Place.FinishItem(1);
        Enter();
        game.Click("bubble-locked");
        game.Run(1);
        // The panel that says how many stars are lacking hides the controls of the place. Closing
        // it has to bring them back.
        Assert.Equal((false, false), (game.Find("back-button").ActiveInTree, game.Find("light-3").ActiveInTree));
        game.Click("close-button");
        game.Run(1);
        Assert.Equal((true, true, true), (game.Find("back-button").ActiveInTree, game.Find("light-3").ActiveInTree, game.Find("bubble-locked").ActiveInTree));

        game.Click("light-3");
        game.Run(1);
        game.Click("earn-button");
        game.RunUntil(() => game.Stage.Scenes.ActiveName == "gameScene");
        game.Run(1);
        // The earn button leads into the round itself, with no page over it, and the round goes on
        // where it was.
        Assert.Equal((0, 50, 3), (PopupManger.Instance.GetShowLayerCount(), High.score, game.Pieces.Count));
    }

    [Fact]
    public void The_gallery_rests_while_a_picture_mends_something()
    {
        (High.PuzzleCurrentLevelID, High.PuzzleUnlockLevelID, High.PuzzleSumCoin) = (4, 5, 30);
        // The three numbers set above belong to the gallery, which uses the same picture code.
        // They must be unchanged once the story's picture is laid.
        Enter();
        OpenPicture();
        Assert.False(game.Find("pictures-button").ActiveInTree);
        Assert.Contains("ES jigsawstart", game.Reports);

        // By hand, into the middle of where it belongs.
        var piece = Table.Pieces[Table.Rules.Tray.First()];
        // The row and column at which the piece belongs in the finished picture.
        var (row, column) = piece.GroupData.chessIndex;
        // The piece is held at its own position, so the anchor is subtracted: the anchor, and not
        // that position, has to end on the centre of the cell.
        game.Drag(piece.Owner.WorldPosition, Table.Laid.ToWorld(Table.GameData.Board.Centre(row, column) - piece.Anchor), 0.4);
        game.Run(0.5);
        Assert.Equal((row, column), Table.Rules.ChessIndex(piece.Id));

        // Its menu lies in front of it.
        game.Click("menu-button");
        game.Run(1);
        Assert.Equal((false, true), (game.Find("menu-way-home").ActiveInTree, game.Find("menu-way-back").ActiveInTree));
        game.Click("continue-button");
        game.Run(1);
        LayAll();
        game.Run(4);

        Assert.Equal((4, 5, 30), (High.PuzzleCurrentLevelID, High.PuzzleUnlockLevelID, High.PuzzleSumCoin));
        // No finished level and no laid piece of the story's picture may have got into the records
        // of the gallery.
        Assert.Equal((0, 0, 0), (High.PuzzlePassLevelIds.Count, High.PuzzlePlaceGroupData.Count, PopupManger.Instance.GetShowLayerCount()));
        game.Click("back-button");
        game.RunUntil(() => game.Stage.Scenes.ActiveName == "gameScene");
        game.Run(1);
        Assert.NotNull(PopupManger.Instance.IsExistDialog(DudoZuza.JourneyPopupHome));
    }

    [Fact]
    public void Without_a_story_nobody_hears_of_it_and_no_star_moves()
    {
        game.Settings = """{"settings": {"Application.Story.Switch": "false"}}""";
        game.Close();
        game.Start();
        (High.bestScore, High.sumPlaceBlockCount, High.isFirstPop, High.getStarNum) = (100000, 1000, true, 9);
        // Score, pieces and rounds would do for the story and an invitation is due, so only the
        // switch in the settings holds them back.
        PopupManger.Instance.show(DudoZuza.JourneyPopupHome);
        game.Run(8);

        EventCenter.Broadcast(EventId.GameOverDialog);
        StarDataControl.UpdateStarCount(5);
        // Neither the 9 stars that wait nor the 5 given directly are added, and the count stays at
        // the 3 of the beginning.
        Assert.Equal((3, false), (StarDataControl.GetStarCount(), DataManager.Instance.ConfigSwitch));
        Assert.Equal((false, null), (game.Find("story-button").ActiveInTree, PopupManger.Instance.IsExistDialog(DudoZuza.MiniGamePopup)));
    }

    [Theory]
    [InlineData("StoryResources")]
    [InlineData("JigsawConfig puzzleLevelData")]
    public void A_story_that_cannot_be_read_is_none(string tables)
    {
        // The text is split at the space, so the second case spoils two tables at once. What is
        // laid instead can be parsed but has null where a list of rows belongs.
        ContentFiles.Lay(path => tables.Split(' ').Any(table => path == $"tables/{table}.json") ? new(default, static () => new MemoryStream("""{"storyResources": null}"""u8.ToArray())) : null);
        try
        {
            game.Close();
            game.Start();
            PopupManger.Instance.show(DudoZuza.JourneyPopupHome);
            game.Run(2);

            Assert.False(game.Find("story-button").ActiveInTree);
        }
        finally
        {
            ContentFiles.Lay(null);
        }
    }

    [Fact]
    public void A_place_whose_drawing_lacks_a_part_leaves_the_way_back()
    {
        const string path = "drawings/story-courtyard.svg";
        // Renames one part, so that the drawing can still be read but its first light isn't found.
        var text = ContentFiles.Get(path).ReadText().Replace("\"light-1\"", "\"glow-1\"", StringComparison.Ordinal);
        game.Close();
        ContentFiles.Lay(wanted => wanted == path ? new(default, () => new MemoryStream(System.Text.Encoding.UTF8.GetBytes(text))) : null);
        // Drawings are kept once they are read. They are forgotten here so that the changed one is
        // taken, and again in the finally block so that no later test gets it.
        Drawings.Forget();
        try
        {
            game.Start();
            Enter();
            // The drawing isn't shown at all, rather than with a part missing, and the back button
            // works without it.
            Assert.Null(game.Stage.Find("ground-before"));
            game.Click("back-button");
            game.RunUntil(() => game.Stage.Scenes.ActiveName == "gameScene");
        }
        finally
        {
            ContentFiles.Lay(null);
            Drawings.Forget();
        }
    }

    [Fact]
    public void A_new_place_invites_on_the_home_screen_and_not_in_a_round()
    {
        (High.isFirstPop, High.newPopTimes) = (true, 0);
        // An invitation is due, but the round is on screen, where it must not come however long
        // one waits.
        game.Run(10);
        Assert.Equal(0, PopupManger.Instance.GetShowLayerCount());

        // Whoever only passes by hasn't seen it.
        PopupManger.Instance.show(DudoZuza.JourneyPopupHome);
        game.Run(1);
        PopupManger.Instance.recyclePopLayer(DudoZuza.JourneyPopupHome);
        game.Run(5);
        // The home screen was left before the invitation came, so it may not be counted as shown.
        Assert.Equal((true, 0), (High.isFirstPop, High.newPopTimes));
        PopupManger.Instance.show(DudoZuza.JourneyPopupHome);
        game.RunUntil(() => PopupManger.Instance.IsExistDialog(DudoZuza.MiniGamePopup) is not null);

        // Somebody was about to press what it covers.
        game.Run(0.25);
        // This click comes too soon after the panel has appeared and must do nothing. The panel is
        // still there for the second click below.
        game.Click("enter-button");
        game.Run(1);

        // Nothing else on that screen is pointed to, and the cat has come along.
        Assert.False(game.Find("journey-guide").ActiveInTree);
        Assert.All(PopupManger.Instance.IsExistDialog(DudoZuza.JourneyPopupHome)!.GetAll<LeavesWithCat>(), static cat => Assert.Equal(0, cat.Owner.Get<Group>()!.Alpha));
        game.Click("enter-button");
        game.RunUntil(() => game.Stage.Scenes.ActiveName == MainStorySceneActions.Scene);
        game.Run(1);
        Assert.True(game.Find("bubble-free").ActiveInTree);
    }

    [Fact]
    public void The_morning_after_the_round_that_opens_the_story_its_card_is_there_with_the_invitation()
    {
        (High.sumCount, High.isFirstPop, High.newPopTimes) = (10, true, 0);
        (RecordData.lData.gameState, GameScene.curGameState) = (RoundStage.Over, Whereabouts.BetweenRounds);
        game.Close();
        game.Start();
        // Ten rounds are one too few, so the count has to rise during the start, and the home
        // screen has to notice that the story is open now.
        game.RunUntil(() => PopupManger.Instance.IsExistDialog(DudoZuza.MiniGamePopup) is not null);

        Assert.True(game.Find("story-button").ActiveInTree);
    }

    [Fact]
    public void Bubble_and_place_follow_the_window()
    {
        Enter();
        foreach (var (width, height) in new[] { (1366, 768), (540, 960), (1600, 640), (900, 900), (1024, 768) })
        {
            game.Stage.Resize(width, height);
            game.Run(0.1);
            var (tip, point) = (game.Find("bubble").WorldPosition, game.Find("point-1").WorldPosition);
            // The tip of the bubble must stay at its point in the drawing, to less than one unit,
            // whatever the shape of the window.
            Assert.True((tip - point).Length() < 1, $"{width} x {height}: {tip} is not at {point}");
            // The origin lies in the middle of the canvas, so what can be seen reaches from -room
            // to room on both axes.
            var room = game.Stage.CanvasSize / 2;
            var (low, high) = (game.Find("ground-before").ToWorld(game.Find("ground-before").Bounds.Min), game.Find("ground-before").ToWorld(game.Find("ground-before").Bounds.Max));
            Assert.True(low.X <= -room.X && low.Y <= -room.Y + 1 && high.X >= room.X && high.Y >= room.Y - 1, $"{width} x {height}: the place covers {low} to {high} of {room}");
        }
    }

    [Fact]
    public void No_bar_covers_a_bubble()
    {
        // The variable keeps the place that is being checked, while Place moves on with TakeGift.
        // The loop ends when no place is left to mend.
        for (var place = Place; !place.IsClosed; place = Place)
        {
            Enter();
            var area = game.Stage.GetAll<InteractionArea>().Single();
            foreach (var (width, height) in new[] { (1366, 768), (1280, 800), (540, 960) })
            {
                game.Stage.Resize(width, height);
                for (var thing = 0; thing < place.ActionCount; thing++)
                {
                    // Moves the bubble to each thing in turn, without paying or playing for it.
                    area.SetInfo(place, thing, game.Find($"point-{thing + 1}"), game.Find($"light-{thing + 1}"));
                    var (low, high) = Edges("bubble");
                    foreach (var bar in new[] { "back-button", "places-button", "progress", "star-balance" })
                    {
                        var (left, right) = Edges(bar);
                        // Two rectangles overlap only if they do so on both axes, and one unit of
                        // overlap is allowed. A bubble that begins at 99 doesn't collide with a
                        // bar that ends at 100, since 99 is not below 100 - 1.
                        Assert.False(low.X < right.X - 1 && high.X > left.X + 1 && low.Y < right.Y - 1 && high.Y > left.Y + 1, $"{bar} covers bubble {thing + 1} of place {place.Id} at {width} x {height}");
                    }
                }
            }

            for (var thing = 0; thing < place.ActionCount; thing++) place.FinishItem(thing);
            DataManager.Instance.TakeGift(0);
            game.Click("back-button");
            game.RunUntil(() => game.Stage.Scenes.ActiveName == "gameScene");
        }

        (System.Numerics.Vector2 Low, System.Numerics.Vector2 High) Edges(string name) => (game.Find(name).ToWorld(game.Find(name).Bounds.Min), game.Find(name).ToWorld(game.Find(name).Bounds.Max));
    }

    /// <summary>A newer table may have another order than the one in which the player has begun.</summary>
    [Theory]
    [InlineData(false, 103, 750f)]
    [InlineData(true, 101, 250f)]
    public void The_list_begins_at_the_place_that_is_being_mended(bool isLastBegun, int current, float scroll)
    {
        // Item 18 belongs to place 104, which goes to the front of the list because it has been
        // begun.
        if (isLastBegun) MainStoryRepository.SaveSceneItemFinish(18);
        // The order is made when the tables are read, so the item saved above counts only after
        // this call.
        DataManager.Instance.ReadAgain();
        while (Place.Id != current)
        {
            for (var thing = 0; thing < Place.ActionCount; thing++) Place.FinishItem(thing);
            DataManager.Instance.TakeGift(0);
        }

        game.Stage.Resize(540, 960);
        PopupManger.Instance.show(DudoZuza.MiniSceneListPopup);
        game.Run(1);
        var list = game.Find("places-window").Get<ScrollView>()!;
        // Place 103 is the third card in the usual order, while 101 is the second once 104 leads
        // the list. That is why the first case is scrolled further.
        Assert.Equal((2610f, scroll), (list.Content.Size.Y, list.Scroll));

        // And is there again after the window was a wide one.
        game.Stage.Resize(1366, 768);
        game.Run(0.1);
        game.Stage.Resize(540, 960);
        game.Run(0.1);
        Assert.Equal((2610f, scroll), (list.Content.Size.Y, list.Scroll));
    }

    /// <summary>It has no small picture on the home screen yet, and a wide window shows four places at a time.</summary>
    [Fact]
    public void A_fifth_place_is_seen_like_the_others()
    {
        game.Close();
        ContentFiles.Lay(static path => path is "tables/StoryResources.json" or "tables/StorySceneJigsaw.json" ? new(default, () => WithOneMore(path)) : null);
        try
        {
            game.Start();
            // The ids rise from 101, so this mends all four usual places and stops at the added
            // one.
            while (Place.Id < 105)
            {
                for (var thing = 0; thing < Place.ActionCount; thing++) Place.FinishItem(thing);
                DataManager.Instance.TakeGift(0);
            }

            PopupManger.Instance.show(DudoZuza.JourneyPopupHome);
            game.Run(1);
            // The new place names an icon for which there is no picture. Exactly one must be shown
            // even so.
            Assert.Single(game.Find("story-picture").Children, static picture => picture.Active);

            game.Stage.Resize(1366, 768);
            PopupManger.Instance.show(DudoZuza.MiniSceneListPopup);
            game.Run(1);
            var list = game.Find("places-window");
            var cards = list.GetAll<SceneListItem>().ConvertAll(card => list.PlaceOf(card.Owner));
            // The five cards lie at five different spots, and the last, which is to be mended, is
            // in sight without any scrolling by the player.
            Assert.Equal((5, 5, true), (cards.Count, cards.Distinct().Count(), list.Bounds.Contains(cards[4])));

            // From the top, too, something tells that there are more than four.
            list.Get<ScrollView>()!.Scroll = 0;
            var last = list.GetAll<SceneListItem>()[4].Owner;
            // Y grows upwards, so this is how far the top of the fifth card rises above the lower
            // edge of the window. At least 30 must peep out.
            Assert.InRange(list.FromWorld(last.ToWorld(last.Bounds.Max)).Y - list.Bounds.Min.Y, 30, 100);
        }
        finally
        {
            ContentFiles.Lay(null);
        }

        // Adds a fifth place made from the first one. In the table of places one row is copied,
        // and its id 101 becomes 101 + 4 = 105. In the table of things six rows are copied, with
        // ids raised by 100 and Scene set to 105. A row without Scene is one of the first kind.
        static MemoryStream WithOneMore(string path)
        {
            // Read straight from the folder, because ContentFiles already answers with this method
            // for these paths.
            var table = JsonNode.Parse(File.ReadAllText(Path.Combine(ContentFiles.Folder, path)))!;
            var rows = table.AsObject().Single().Value!.AsArray();
            // The rows are cloned because a JSON node can have only one parent. ToArray completes
            // the copies before the loop adds to the list that they are taken from.
            foreach (var row in rows.Take(path.Contains("Jigsaw", StringComparison.Ordinal) ? 6 : 1).Select(static row => row!.DeepClone()).ToArray())
            {
                row["Id"] = row["Id"]!.GetValue<int>() + (row["Scene"] is null ? 4 : 100);
                row[row["Scene"] is null ? "SceneIcon" : "Scene"] = row["Scene"] is null ? "small-new" : 105;
                rows.Add(row);
            }

            return new(System.Text.Encoding.UTF8.GetBytes(table.ToJsonString()));
        }
    }

    [Fact]
    public void After_a_round_its_stars_arrive_and_the_way_back_leads_to_the_next_one()
    {
        // He knows today's bonus levels: they would have the one badge of the page.
        (High.getStarNum, High.clickBonusTime) = (5, Surroundings.Now);
        // None of these pieces fits on the crowded board, so the offer of a second chance comes
        // without a move.
        game.Lay([0, 19, 19], BoardPicture.Crowded, score: 50);
        game.RunUntil(() => PopupManger.Instance.IsExistDialog(DudoZuza.SecondChance) is not null);
        game.Run(2);
        game.Click("end-button");
        game.RunUntil(() => PopupManger.Instance.IsExistDialog(DudoZuza.GameOverDialog) is not null);
        game.Run(3);
        // The 3 stars of the beginning and the 5 of the round.
        Assert.Equal((8, "+5"), (StarDataControl.GetStarCount(), game.Find("story-gain-text").Get<Label>()!.Text));
        game.Run(3);
        Assert.True(game.Find("story-mend-badge").ActiveInTree);

        game.Click("story-button");
        game.RunUntil(() => game.Stage.Scenes.ActiveName == MainStorySceneActions.Scene);
        game.Run(1);
        game.Click("back-button");
        game.RunUntil(() => game.Stage.Scenes.ActiveName == "gameScene");
        game.Run(2);
        Assert.Null(PopupManger.Instance.IsExistDialog(DudoZuza.JourneyPopupHome));
        // A new round has begun: the score is 0, and the count of rounds is one above the 11 of
        // the constructor.
        Assert.Equal((0, 3, 12), (High.score, game.Pieces.Count, High.sumCount));
    }

    /// <summary>They leave with the page. The small way beside the round counts them already.</summary>
    [Fact]
    public void Stars_that_a_hasty_player_has_not_seen_arrive_come_to_him_on_the_home_screen()
    {
        Place.FinishItem(0);
        Place.FinishItem(1);
        High.getStarNum = 5;
        // Takes in the five stars, which makes 8. The page opened next only lets them fly.
        EventCenter.Broadcast(EventId.GameOverDialog);
        PopupManger.Instance.show(DudoZuza.GameOverDialog);
        game.RunUntil(StarsFly);
        game.Run(0.1);
        game.Click("replay-button");
        game.RunUntil(() => PopupManger.Instance.IsExistDialog(DudoZuza.GameOverDialog) is null);
        // Looks after each single frame, since a short flight could begin and end unseen within
        // one longer run.
        for (var step = 0; step < 60; step++)
        {
            Assert.False(StarsFly());
            game.Step();
        }

        game.Run(1);
        // The free things are done and the next costs 10, so 8 stars fill 0.8.
        Assert.Equal(0.8f, game.Stage.GetAll<EntranceIcon>().Single().Owner.Find("story-progress-water")!.Get<Picture>()!.Fill);

        game.Click("home-button");
        game.RunUntil(StarsFly);
        game.Run(3);
        // Opened a second time the home screen must not let the same stars fly again.
        PopupManger.Instance.show(DudoZuza.JourneyPopupHome);
        game.Run(1);
        Assert.False(StarsFly());
    }

    [Fact]
    public void No_stars_fly_to_a_story_that_has_ended()
    {
        while (!DataManager.Instance.CheckAllSceneIsFinished())
        {
            var place = DataManager.Instance.GetCurrentScene()!;
            for (var thing = 0; thing < place.ActionCount; thing++) place.FinishItem(thing);
            DataManager.Instance.TakeGift(0);
        }

        _ = StarDataControl.ViewStarCount;
        // Stars that haven't been seen yet would fly on the home screen if a place were left.
        StarDataControl.UpdateStarCount(5);
        PopupManger.Instance.show(DudoZuza.JourneyPopupHome);
        game.Run(0.8);
        Assert.Equal((true, false), (game.Find("small-soon").ActiveInTree, StarsFly()));
    }

    /// <summary>The way to the bonus levels has a badge there, and asks for the only one.</summary>
    [Fact]
    public void The_last_page_leads_to_no_story_where_the_settings_do_not_want_that()
    {
        game.Configure("""{"topics": {"topic-traffic-control": {"shortcut_icon_strategy": {"classic_endpage_shortcut": {"bonus": "on", "minigame": "off"}}}}}""");
        game.Lay([0, 19, 19], BoardPicture.Crowded, score: 50);
        game.RunUntil(() => PopupManger.Instance.IsExistDialog(DudoZuza.SecondChance) is not null);
        game.Run(2);
        game.Click("end-button");
        game.RunUntil(() => PopupManger.Instance.IsExistDialog(DudoZuza.GameOverDialog) is not null);
        game.Run(1);
        Assert.Equal((true, false), (game.Find("bonus-badge").Active, game.Find("story-button").Active));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_stars_of_a_round_that_is_given_up_come_in_all_the_same(bool fromMenu)
    {
        High.getStarNum = 5;
        if (fromMenu)
        {
            game.Click("menu-button");
            game.Run(0.6);
            // Searched for within the panel, because the page behind it has a button of the same
            // name.
            game.Click(game.Find("panel").Find("restart-button")!.WorldPosition);
        }
        else
        {
            game.Click("restart-button");
        }

        game.Run(1.5);
        Assert.Equal((8, 0), (StarDataControl.GetStarCount(), High.getStarNum));
    }

    /// <summary>An undo could else no longer take them back, and they be won twice.</summary>
    [Fact]
    public void The_stars_of_a_round_wait_while_another_board_is_played()
    {
        High.getStarNum = 5;
        GameScene.Instance.EnterRound(GameConfig.NineModel);
        game.Run(1);
        // High speaks for the board that is being played, so the 0 belongs to the other board. The
        // five stars wait with their own round and are back when it is entered again.
        Assert.Equal((3, 0), (StarDataControl.GetStarCount(), High.getStarNum));

        GameScene.Instance.EnterRound(GameConfig.UsualModel);
        game.Run(1);
        Assert.Equal((3, 5), (StarDataControl.GetStarCount(), High.getStarNum));
    }

    [Fact]
    public void The_picture_lies_below_a_banner_as_in_the_gallery()
    {
        GameConfig.BannerLocation = "top";
        Enter();
        OpenPicture();
        // A banner at the top moves the picture down by 100, as Y grows upwards.
        Assert.Equal(-100, Table.Owner.Y);
    }

    [Fact]
    public void The_bars_of_a_place_come_into_sight_with_it()
    {
        Enter();
        OpenPicture();
        game.Click("back-button");
        game.RunUntil(() => Table is null);
        // Checked in the frame in which the picture is gone, with no further time for the bar to
        // come.
        Assert.True(game.Find("progress").ActiveInTree);
    }

    [Fact]
    public void A_finished_picture_waits_until_its_menu_is_closed()
    {
        Enter();
        OpenPicture();
        LayAll();
        game.Click("menu-button");
        game.Run(3);
        // Every piece is laid, but the open menu keeps the picture from closing. The same time is
        // enough below, once the menu is gone.
        Assert.NotNull(Table);

        // Asking for a new start of a finished picture must not undo it: the picture closes, and
        // the thing stays mended.
        game.Click("restart-button");
        game.Run(3);
        Assert.Equal((0, true), (PopupManger.Instance.GetShowLayerCount(), Place.CheckIndexFinish(0)));
    }

    /// <summary>The picture opens some time after the click that pays.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    public void Who_goes_back_while_a_picture_opens_finds_the_game_without_it(int frames)
    {
        Enter();
        game.Click("bubble-free");
        for (; frames > 0; frames--) game.Step();
        MainStorySceneActions.BackToHomeSceneFromMainStory();
        // A second way back and a late attempt to open a picture are made while the scene is
        // already being left. Neither may leave a picture behind.
        MainStorySceneActions.BackToHomeSceneFromMainStory();
        StoryPicture.Open(Place, 0);
        game.RunUntil(() => game.Stage.Scenes.ActiveName == "gameScene");
        game.Run(1);
        Assert.Null(PuzzleSceneControl.Instance);

        // The gallery and the daily challenge are visited as well, since a leftover of the picture
        // could disturb them later.
        game.Click("jigsaw-button");
        game.RunUntil(() => game.Stage.Scenes.ActiveName == JigsawScreen.Scene);
        game.Run(1);
        game.Click("home-button");
        game.RunUntil(() => game.Stage.Scenes.ActiveName == "gameScene");
        game.Run(1);
        DailyChallengeManager.Instance.PlayToday();
        game.Run(2);
        Assert.Equal(3, game.Pieces.Count);
    }

    /// <summary>It has a best score of its own, and a round of its own.</summary>
    [Fact]
    public void Another_board_neither_closes_the_story_nor_takes_in_the_stars_of_the_round_that_rests()
    {
        game.Configure("""{"topics": {"topic-minigame": {"unlock_condition": {"classic_bestscore": 500, "classic_place_blocks": 0}}}}""");
        game.Close();
        game.Start();
        High.getStarNum = 2;
        GameScene.Instance.EnterRound(GameConfig.NineModel);
        game.Run(1);
        // The condition asks for a best score of 500, which the usual board meets with its 900.
        // The other board has its own score, and must not close the story again.
        Assert.Equal((true, 3), (MiniGameStrategyManager.Current.IsMiniGameOpen, StarDataControl.GetStarCount()));

        GameScene.Instance.EnterRound(EventDataManger.Instance.getGameModel());
        game.Run(1);
        Assert.Equal(2, High.getStarNum);
    }

    /// <summary>The round goes on behind the home screen.</summary>
    [Fact]
    public void The_small_button_is_told_of_when_it_can_be_seen()
    {
        (RecordData.lData.gameState, GameScene.curGameState) = (RoundStage.Over, Whereabouts.BetweenRounds);
        game.Close();
        game.Events.Clear();
        game.Start();
        game.Run(3);
        // The small button is there behind the home screen, but isn't seen and so isn't told of.
        Assert.Equal(["homepage"], Told());

        // Behind the map of Journey neither.
        PopupManger.Instance.show(DudoZuza.JourneyPopupMain);
        // The map is opened before the home screen goes, so that the round isn't uncovered in
        // between.
        PopupManger.Instance.recyclePopLayer(DudoZuza.JourneyPopupHome);
        game.Run(0.1);
        Assert.Equal(["homepage"], Told());
        PopupManger.Instance.recyclePopLayer(DudoZuza.JourneyPopupMain);
        game.Run(0.1);
        Assert.Equal(["homepage", "classic_game_page"], Told());

        IEnumerable<string> Told() => game.Events.Where(static report => report.Name == "Story_Icon").Select(static report => ((JsonObject)report.Fields!)["Entrance"]!.GetValue<string>());
    }

    [Fact]
    public void Nothing_is_drawn_while_nobody_is_there()
    {
        Enter();
        // Gives the movements of the opening time to end. After that an idle place may ask for no
        // more frames.
        game.Run(12);
        Assert.True(game.ComesToRest());
    }

    private void KillAndEnter()
    {
        game.Kill();
        game.Start();
        game.Run(1);
        Enter();
    }

    /// <summary>
    /// Goes from the home screen into the current place and returns when its scene is active. It
    /// opens the home screen only if it isn't there, so it can be used from a round, after a
    /// restart and after Take. The wait must be long enough for an invitation that is due, because
    /// that one would cover the story button by the time of the click.
    /// </summary>
    private void Enter()
    {
        if (PopupManger.Instance.IsExistDialog(DudoZuza.JourneyPopupHome) is null) PopupManger.Instance.show(DudoZuza.JourneyPopupHome);
        game.Run(3);

        // A new place invites by itself, once he has looked around.
        game.Click(PopupManger.Instance.IsExistDialog(DudoZuza.MiniGamePopup) is null ? "story-button" : "enter-button");
        game.RunUntil(() => game.Stage.Scenes.ActiveName == MainStorySceneActions.Scene);
        game.Run(1);
    }

    /// <summary>Pays for the next thing and lays its picture.</summary>
    private void MendNext()
    {
        // Read before the picture is laid, since finishing the thing moves this index on.
        var index = Place.GetUnFinishIndex();
        OpenPicture();
        LayAll();
        game.RunUntil(() => PopupManger.Instance.IsExistDialog(DudoZuza.MiniScenePuzzleGame) is null);
        game.Run(3);
        // Parts of the drawing are numbered from one, so the thing with index 0 has after-1 and
        // light-1.
        Assert.Equal((true, true, false), (Place.CheckIndexFinish(index), game.Find($"after-{index + 1}").ActiveInTree, game.Find($"light-{index + 1}").ActiveInTree));
    }

    /// <summary>
    /// Opens the picture of the next thing and returns when it can be played, so Enter has to come
    /// first. The free bubble stands for a thing that costs nothing or is paid for already. Where
    /// only the locked bubble is shown, too few stars are there and this can't be used.
    /// </summary>
    private void OpenPicture()
    {
        game.Click(game.Find("bubble-free").ActiveInTree ? "bubble-free" : "bubble-price");
        game.RunUntil(() => PopupManger.Instance.IsExistDialog(DudoZuza.MiniScenePuzzleGame) is not null);
        game.Run(0.5);
    }

    /// <summary>
    /// Returns with an empty tray but with the picture still open; it closes by itself some time
    /// later.
    /// </summary>
    private void LayAll()
    {
        while (Table.Rules.Tray.Count > 0) HintAndWait();
    }

    private void HintAndWait()
    {
        Table.HintClick();
        // Time for the piece to fly to its spot. Tests that want to interrupt the flight call
        // HintClick themselves.
        game.Run(0.7);
    }

    /// <summary>Waits for the thanks, takes them and comes home.</summary>
    private void Take()
    {
        game.RunUntil(() => PopupManger.Instance.IsExistDialog(DudoZuza.MiniSceneFinishPopup) is not null);
        game.Run(1);
        game.Click("finished-button");
        game.Run(1);
        game.Click("reward-button");
        game.RunUntil(() => game.Stage.Scenes.ActiveName == "gameScene");
        // The turns are added to the count only after the return, and the test expects none to be
        // waiting.
        game.Run(4);
    }

    /// <summary>
    /// Counts flying effects of whatever kind on the whole stage, so it tells of stars only where
    /// nothing else flies.
    /// </summary>
    private bool StarsFly() => game.Stage.GetAll<FlyEffect.FlyEffect>().Count > 0;
}
