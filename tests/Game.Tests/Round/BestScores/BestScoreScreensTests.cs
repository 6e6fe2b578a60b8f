/*
 * Plays whole rounds in a PlayedGame and checks what the player sees of best scores: the card with
 * the target, the top bar, the word over the bed, the list behind the menu and the last pages.
 * Begin writes the best scores into the static records and restarts the round by its button. After
 * that a test runs game time, clicks or places pieces, and asks Open whether a popup is there.
 * Settings are given to the game before a start, or to the running game with Configure.
 */
using Patio.Engine;
using ZaroRivi;
using ZaroRivi.BestScore;
using ZaroRivi.Block;
using static ZaroRivi.BestScore.BestScoreManager;

namespace Patio.Game.Tests;

public sealed class BestScoreScreensTests : IDisposable
{
    /// <summary>
    /// With this mode rounds have no score to beat: the manager's type is End, as the test that
    /// reads the settings again shows.
    /// </summary>
    private const string simple = """{"topics": {"topic-bestscore": {"popup_style": {"classic_game_result_popup&best_score_mode": "simple"}}}}""";

    private const string simpleAndPlain =
        """{"settings": {"Application.GameOver.Page": "plain"}, "topics": {"topic-bestscore": {"popup_style": {"classic_game_result_popup&best_score_mode": "simple"}}}}""";

    private readonly PlayedGame game = new();

    private static RecordData.HighFrequencyData High => RecordData.hData;

    private static RecordData.LowFrequencyData Low => RecordData.lData;

    /// <summary>
    /// Joins the texts of all labels in the bar, which is why tests compare just how it starts.
    /// </summary>
    private string TopBar => string.Join(' ', game.Find("bestScore").GetAll<Label>().Select(label => label.Text));

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_round_begins_with_the_score_to_beat_whose_crown_then_goes_to_the_top_bar()
    {
        // 1200 is close to the week's 1300 but not to the month's 2000, so the card names 1,300
        // and this week.
        Begin("9000 8000 2000 1300 1250", last: 1200);

        // The round comes in first.
        game.Run(0.4);
        Assert.Null(Open(DudoZuza.BestScoreTargetDialog));
        game.Run(1.1);
        var card = Open(DudoZuza.BestScoreTargetDialog)!;
        Assert.Equal(["Beat", "1,300", "this week"], card.GetAll<Label>().Select(label => label.Text));

        // Nobody touches the card. It goes by itself and leaves its score in the top bar.
        game.Run(2);
        Assert.Null(Open(DudoZuza.BestScoreTargetDialog));
        Assert.StartsWith("1,300", TopBar);

        // Once a day is enough.
        game.Click("restart-button");
        game.Run(1.5);
        Assert.Null(Open(DudoZuza.BestScoreTargetDialog));
    }

    [Fact]
    public void Whoever_knows_his_move_takes_the_piece_through_the_card()
    {
        Begin("9000 8000 2000 1300 1250", last: 1200);
        game.Run(1.5);
        Assert.NotNull(Open(DudoZuza.BestScoreTargetDialog));

        // The card is still open when the piece is taken. One move must both close it and count,
        // which leaves two of three pieces.
        game.Place(0, 4, 4);

        Assert.Null(Open(DudoZuza.BestScoreTargetDialog));
        Assert.Equal(2, game.Pieces.Count);
    }

    [Fact]
    public void The_card_comes_after_a_request_for_stars_for_which_it_held_back()
    {
        // The settings come before the round begins, so that the request for stars is due in this
        // round and the card has something to wait for.
        game.Configure("""{"settings": {"Application.StorePage": "https://patio.example/store", "Application.Rate.first": "1"}}""");
        Begin("9000 8000 2000 1300 1250", last: 1200);
        game.RunUntil(() => Open(DudoZuza.RateUs) is not null);
        game.Run(1);
        game.Click("close-button");

        // RunUntil is used because the card has no fixed moment here; it may come once the request
        // is closed.
        game.RunUntil(() => Open(DudoZuza.BestScoreTargetDialog) is not null);
    }

    [Fact]
    public void A_beaten_score_is_a_word_over_the_bed_until_the_move_is_undone()
    {
        Begin("9000 8000 2000 1300 1250", last: 1200);
        game.Run(1.5);
        // 1299 is one point short of the week's 1300, so the piece placed next is what beats it.
        // The day's 1250 has fallen by then, but without a word of its own.
        ScoreManager.Instance.addScore(1299);
        game.Place(0, 4, 4);
        game.Run(0.5);
        Assert.Equal("New weekly best!", LayerManager.Instance.destroyAnimationLayer.GetAll<Label>().Single().Text);
        Assert.StartsWith("2,000", TopBar);

        Revoke.Instance!.revoke(true);
        // Undoing the move brings back the week's 1300. The type returns to that of the day and
        // not to End, because 1299 still beats 1250.
        Assert.Equal((1300, (int)BestScoreType.DScore), (Low.BestScoreList[(int)BestScoreType.WScore], Low.breakBestType));
        Assert.StartsWith("1,300", TopBar);
    }

    [Fact]
    public void A_new_best_leads_home_as_any_last_page_does()
    {
        (High.score, High.bestScore, High.newHightScore, Low.breakBestType) = (5000, 5000, true, (int)BestScoreType.LTScore);
        // The popup is opened straight from the records written above, without playing a round to
        // its end.
        PopupManger.Instance.show(DudoZuza.GameOverDialog);
        game.Run(4);
        Assert.True(game.Find("record-score").ActiveInTree);

        // The button is looked up inside the shortcuts and clicked by its position.
        game.Click(game.Find("shortcuts").Find("home-button")!.WorldPosition);
        game.Run(1);

        Assert.NotNull(Open(DudoZuza.JourneyPopupHome));
    }

    [Fact]
    public void A_level_leaves_the_score_to_beat_alone()
    {
        Begin("9000 8000 2000 1300 1250", last: 1200);
        ScoreManager.Instance.addScore(100);

        GameScene.Instance.ChangeGameModel(301);
        game.Run(1);
        // 5000 points would beat the day, the week and the month if the level counted for them.
        // The 100 from the round before are below all five.
        ScoreManager.Instance.addScore(5000);
        GameScene.Instance.ChangeGameModel(6);
        game.Run(1);

        Assert.Equal("9000 8000 2000 1300 1250", string.Join(' ', Low.BestScoreList));
        Assert.StartsWith("1,300", TopBar);
    }

    [Fact]
    public void Whether_rounds_have_a_score_to_beat_is_read_again_with_each_game_screen()
    {
        Begin("9000 8000 2000 1300 1250", last: 1200);
        game.Run(1);
        // The second pass matters as much as the first: after a screen without a target, empty
        // settings must bring the week's back. Loading the scene is what makes the game read them
        // again.
        foreach (var (settings, type) in new[] { (simple, BestScoreType.End), ("{}", BestScoreType.WScore) })
        {
            game.Configure(settings);
            game.Run(2);
            game.Stage.Scenes.Load("gameScene");
            game.Run(2);
            Assert.Equal(type, RoundRules.Current.BestScores.CurrentType);
        }
    }

    [Fact]
    public void The_menu_leads_to_all_best_scores()
    {
        Begin("9000 8000 2000 1300 0", last: 0);
        game.Run(5);
        game.Click("menu-button");
        game.Run(0.5);
        game.Click("best-scores-row");
        game.Run(0.5);

        var list = Open(DudoZuza.BestScoreListDialog)!;
        Assert.Null(Open(DudoZuza.PopupMenu));
        // A best score of 0 is shown as a dash, since there is none yet today.
        Assert.Equal(["9,000", "8,000", "2,000", "1,300", "–"], list.Find("scores")!.Children.Select(row => row.Find("number")!.Get<Label>()!.Text));
        game.Click("new-game-button");
        game.Run(1);
        Assert.Equal(0, PopupManger.Instance.GetShowLayerCount());
    }

    /// <summary>
    /// A round without points can just be begun, one with 400 can be continued. The last case goes
    /// home from a level, which must not change where the list leads.
    /// </summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(400, false)]
    [InlineData(400, true)]
    public void From_the_home_screen_all_best_scores_lead_to_the_board(int score, bool isInLevel)
    {
        game.Lay([1, 19, 19], score: score);
        if (isInLevel) GameScene.Instance.ChangeGameModel(301);
        game.Run(1);
        PopupManger.Instance.show(DudoZuza.JourneyPopupHome);
        game.Run(2);
        PopupManger.Instance.show(DudoZuza.BestScoreListDialog);
        game.Run(0.5);

        // Whoever only closes the list is still at home.
        game.Click("close-button");
        game.Run(1);
        Assert.NotNull(PopupManger.Instance.IsExistDialog(DudoZuza.JourneyPopupHome));

        PopupManger.Instance.show(DudoZuza.BestScoreListDialog);
        game.Run(0.5);
        // The list offers a different button depending on whether the round has points.
        game.Click(score == 0 ? "new-game-button" : "continue-button");
        game.Run(2);

        // Both buttons have to close the home screen below the list as well. The player is then in
        // the classic round, with its score untouched even after a level.
        Assert.Equal((0, PlayMode.Classic, score), (PopupManger.Instance.GetShowLayerCount(), GameScene.Instance.Mode, High.score));
        Assert.Equal(3, game.Pieces.Count);
    }

    /// <param name="record">What the last page calls the round, if it is a record.</param>
    [Theory]
    [InlineData("{}", "9000 8000 1700 1300 1250", "New monthly best!")]
    [InlineData("{}", "1200 1200 1200 1200 1200", "New best!")]
    [InlineData("{}", "9000 8000 7000 6000 0", null)]
    [InlineData("{}", "0 0 0 0 0", null)]
    [InlineData(simple, "1200 1200 1200 1200 1200", null)]
    [InlineData("""{"settings": {"Application.GameOver.Page": "plain"}}""", "9000 8000 7000 6000 0", null)]
    [InlineData("""{"settings": {"Application.GameOver.Page": "plain"}}""", "9000 8000 1700 1300 1250", null)]
    [InlineData("""{"settings": {"Application.GameOver.Page": "plain"}}""", "1200 1200 1200 1200 1200", "New best!")]
    [InlineData(simpleAndPlain, "1200 1200 1200 1200 1200", "New best!")]
    [InlineData("""{"settings": {"Application.GameOver.Page": "board"}}""", "9000 8000 7000 6000 0", null)]
    [InlineData("""{"settings": {"Application.GameOver.Page": "board"}}""", "1200 1200 1200 1200 1200", "New best!")]
    public void The_last_page_honours_a_beaten_score_and_leads_on(string settings, string bests, string? record)
    {
        game.Settings = settings;
        // The game already runs when the test begins, so it is closed and started again with the
        // settings of the row.
        game.Close();
        game.Start();
        Begin(bests, last: 0);
        // The crowded board is laid so that the single move below ends the round.
        game.Lay([1, 19, 19], BoardPicture.Crowded, hold: 19, score: 1290);
        Low.secondChanceShow = true;
        game.Place(0, 0, 0);
        game.RunUntil(() => Open(DudoZuza.GameOverDialog) is not null);
        var page = Open(DudoZuza.GameOverDialog)!.Get<GameOverDialogIcons>()!;
        game.Run(5);

        // Either the usual content or the record shows, not both. The day's first score is no
        // record, as there was none to beat. The plain page honours the score of all time but not
        // that of a month, and with the simple mode the usual page honours neither while the plain
        // one still does.
        Assert.Equal((record is null, record is not null), (page._Content.Active, page.newRecord.Owner.Active));
        if (record is not null) Assert.Equal(record, game.Find("record-title").Get<Label>()!.Text);
        if (record == "New best!") Assert.Equal("Previous best 1,200", game.Find("previous-score").Get<Label>()!.Text);
        // The score must be on the page in both cases, whichever half shows.
        Assert.Contains(Tools.StringTools.ScoreToString(High.score), page.Owner.GetAll<Label>().Select(label => label.Text));

        // Each half has its own button, and both lead to a new round with no points and three
        // pieces.
        game.Click(record is null ? "replay-button" : "record-continue");
        game.Run(1.5);
        Assert.Equal((0, 3), (High.score, game.Pieces.Count));
    }

    [Theory]
    [InlineData(GameConfig.UsualModel)]
    [InlineData(GameConfig.NineModel)]
    public void The_best_score_of_a_week_is_honoured_on_the_last_page_of_each_board(int board)
    {
        Low.sprite9GuidanceLevel = 1;
        GameScene.Instance.ChangeGameModel(board);
        // The board is changed first, so that the round with these best scores is begun on it.
        Begin("9000 8000 2000 1300 1250", last: 1200);
        game.Run(1);
        // 1400 passes the week's 1300 but not the month's 2000, so the title names the week.
        ScoreManager.Instance.addScore(1400);
        PopupManger.Instance.show(DudoZuza.GameOverDialog);
        game.Run(5);
        Assert.True(game.Find("new-record").Active);
        Assert.Equal("New weekly best!", game.Find("record-title").Get<Label>()!.Text);
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void The_plain_last_page_ticks_only_while_its_score_counts_up(bool isRecord, int times)
    {
        game.Settings = """{"settings": {"Application.GameOver.Page": "plain"}}""";
        game.Close();
        game.Start();
        (High.score, High.bestScore, High.newHightScore) = (5000, isRecord ? 5000 : 9000, isRecord);
        List<bool> ticks = [];
        ((SilentOutput)game.Stage.Speaker).Played += sound =>
        {
            // Notes for each tick whether the content was visible at that moment. The comparison
            // below then covers both how often it ticked and when: one true for a usual round, an
            // empty list for a record.
            if (sound.Clip.Name == "count") ticks.Add(game.Find("content").ActiveInTree);
        };
        PopupManger.Instance.show(DudoZuza.GameOverDialog);
        game.Run(5);
        Assert.Equal(Enumerable.Repeat(true, times), ticks);
    }

    [Theory]
    [InlineData("true")]
    [InlineData("false")]
    public void Pieces_without_room_are_grey_on_a_last_page_where_they_are_in_the_tray(string isGrey)
    {
        game.Settings = """{"settings": {"Application.GameOver.Page": "board"}, "topics": {"topic-hintblock": {"grey_block_hint": false}}}""".Replace("false", isGrey);
        game.Lay([19, 19, 19], BoardPicture.Crowded);
        PopupManger.Instance.show(DudoZuza.GameOverDialog);
        game.Run(2);
        // Without the setting the tray keeps its colours, so the name must be grey in exactly one
        // of the two cases.
        Assert.Equal(isGrey == "true", game.Piece(0).blocks[0].Art.Name == "grey");
        // Three pieces of nine tiles make 27. The condition counts grey tiles if grey is wanted
        // and the others if it is not, so the same number holds for both cases.
        Assert.Equal(27, game.Find("left-pieces").GetAll<Block>().Count(tile => tile.Art.Name == "grey" == (isGrey == "true")));
    }

    [Theory]
    [InlineData("", GameConfig.NineModel)]
    [InlineData("", GameConfig.UsualModel)]
    [InlineData("plain", GameConfig.UsualModel)]
    public void Nobody_is_crowned_for_a_round_that_was_hardly_begun(string page, int board)
    {
        game.Settings = $$$"""{"settings": {"Application.GameOver.Page": "{{{page}}}"}}""";
        game.Close();
        game.Start();
        Low.sprite9GuidanceLevel = 1;
        GameScene.Instance.ChangeGameModel(board);
        game.Run(1);
        // Both scores carry the same marks of a new record, so the score alone decides: 499 gets
        // no crown, 500 does. The page is shown a second time without being closed.
        foreach (var score in new[] { 499, 500 })
        {
            (High.score, High.bestScore, High.newHightScore, Low.breakBestType) = (score, score, true, (int)BestScoreType.LTScore);
            PopupManger.Instance.show(DudoZuza.GameOverDialog);
            game.Run(3);
            Assert.Equal(score == 500, game.Find("new-record").Active);
        }
    }

    [Fact]
    public void The_older_last_page_goes_by_its_own_number_too()
    {
        game.Run(1);
        game.Lay([1, 16, 7], score: 300);
        High.bestScore = 900;
        PopupManger.Instance.show(DudoZuza.NewGameOver);
        game.Run(5);
        game.Click("replay-button");
        game.Run(1.5);
        // Open is asked for NewGameOver itself, because this page is shown under its own value and
        // not under GameOverDialog.
        Assert.Equal((0, null), (High.score, Open(DudoZuza.NewGameOver)));
    }

    [Theory]
    [InlineData("plain")]
    [InlineData("board")]
    public void The_older_last_pages_lead_to_the_shop_and_back(string page)
    {
        game.Settings = $$$"""{"settings": {"Application.GameOver.Page": "{{{page}}}"}}""";
        game.Lay([1, 16, 7], score: 300);
        PopupManger.Instance.show(DudoZuza.GameOverDialog);
        game.Run(5);
        game.Click("shortcuts");
        game.Run(1);
        Assert.NotNull(Open(DudoZuza.PopupShop));
        // The click has to be reported as well as open the shop.
        Assert.Contains("ES roundover_store_click", game.Reports);

        // Escape may close just the shop. The last page must still be below it, or there would be
        // no replay button to click.
        game.Stage.Keyboard.Press(Keys.Escape);
        game.Run(1);
        game.Click("replay-button");
        game.Run(1.5);
        Assert.Equal((0, 0, 3), (PopupManger.Instance.GetShowLayerCount(), High.score, game.Pieces.Count));
    }

    /// <summary>
    /// Gives null for a popup that is not there, so the same call serves to check that one has come
    /// and that one has gone.
    /// </summary>
    private static SceneObject? Open(DudoZuza popup) => PopupManger.Instance.IsExistDialog(popup);

    /// <summary>Begins a round of a player with these best scores.</summary>
    private void Begin(string bests, int last)
    {
        // Gives the screen time to come in, so that the restart button can be clicked.
        game.Run(1);
        Low.BestScoreList = [.. bests.Split(' ').Select(int.Parse)];
        // Dates the scores to now, or the restart would take their periods for ended and clear
        // them.
        Low.ChangeBestScoreTime = Surroundings.Now;
        (High.sumCount, High.gameOverCount, Low.changeBestScoreRoundCount) = (9, 9, 1);
        ScoreManager.Instance.setBestScore(Low.BestScoreList[0]);
        // The score has to be set before the click: the restart takes it as that of the last
        // round, and the target is chosen by it.
        High.score = last;
        game.Click("restart-button");
    }
}
