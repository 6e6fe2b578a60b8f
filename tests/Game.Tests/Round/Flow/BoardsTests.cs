/*
 * Plays rounds on the usual board, the board of nine and the one with inner lines, and moves
 * between them, levels, daily challenges, bonus levels, jigsaws and restarts to see what is shared
 * and what stays apart. A typical test lays a round, takes a snapshot, goes elsewhere with Enter
 * or a manager's EntranceGame, comes back and compares. High and Tray then speak of the round that
 * is in force at that moment. Close and Start are an orderly end and a new start, while Kill ends
 * the game without warning.
 */
using HotFixTag.Bonus;
using HotFixTag.EventSystem;

namespace Patio.Game.Tests;

/// <summary>The classic round can be played on other boards. Each keeps its own round, and its own best score.</summary>
public sealed class BoardsTests : IDisposable
{
    private const int Usual = GameConfig.UsualModel;
    private const int Nine = GameConfig.NineModel;

    /// <summary>
    /// Rows are written from the top, so the last line is row 0. It lacks column 0, and a single
    /// tile at (0, 0) completes it.
    /// </summary>
    private static readonly string gap = string.Concat(Enumerable.Repeat("..........\n", 9)) + ".#########";

    /// <summary>What counts all rounds, on whatever board.</summary>
    private static readonly string[] shared =
    [
        "AFRoundoverFirstcombo", "oneDayRestartGame", "sumPlaceBlockCount", "sumClearCount", "leftComboCount", "sprite9GuidanceLevel",
        "sprite9Score", "sprite9SumScore", "sprite9BestScore",
    ];

    private readonly PlayedGame game = new(seed: 5);

    /// <summary>
    /// Read anew at each use, as is Tray below, so a test need not hold on to an object across a
    /// change of board or a restart.
    /// </summary>
    private static RecordData.HighFrequencyData High => RecordData.hData;

    private static Tray Tray => RoundRules.Current.Tray;

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(Nine, false)]
    [InlineData(Nine, true)]
    [InlineData(GameConfig.InnerModel, true)]
    public void Each_board_goes_on_where_it_was_left(int model, bool isClosedBetween)
    {
        // The usual round gets everything that could be lost: a cleared row, a used tray slot, a
        // held piece and a score.
        game.Lay([1, 16, 7], gap, hold: 17, score: 300);
        game.Place(0, 0, 0);
        game.Run(1.5);
        var usual = ClassicRound.Read(shared);

        Enter(model);
        // A board that has not been played starts without score or best score and with a full
        // tray.
        Assert.Equal((0, 0, 3), (High.score, High.bestScore, Tray.Pieces.Count));
        // Four moves go beyond the three pieces of the first deal, so the tray that has to be kept
        // is not the one the round began with.
        for (var move = 0; move < 4; move++) Rounds.PlaceAnywhere();
        game.Run(1);
        // Copies, because the moves that follow would change the arrays themselves.
        var (board, tray, score) = (RecordData.ChessData.Clone(), RecordData.BottomBlock.ToArray(), High.score);
        Assert.True(score > 0);

        // And on to levels, which touch neither. They are laid before this board has gone.
        Assert.True(JourneyManager.Instance.EntranceGame(isNeedRefreshData: true));
        game.Run(1);
        Assert.Equal(100, RecordData.ChessData.Length);
        Rounds.PlaceAnywhere();
        // Leads back to the classic board that was left, not to the usual one, as the next check
        // shows.
        GameScene.Instance.ChangeNormalGame();
        game.Run(1);
        Assert.Equal(board, RecordData.ChessData);
        DailyChallengeManager.Instance.EntranceGame(isAgain: false);
        game.Run(1);
        Rounds.PlaceAnywhere();
        Leave();
        Enter(Usual);
        Assert.Equal(usual, ClassicRound.Read(shared));

        Leave();
        Enter(model);
        Assert.Equal(board, RecordData.ChessData);
        Assert.Equal(tray, RecordData.BottomBlock);
        Assert.Equal((score, score), (High.score, High.bestScore));
        Rounds.PlaceAnywhere();

        void Leave()
        {
            // Without a restart this does nothing, so the same steps test both the change in
            // memory and the way through the saved record.
            if (!isClosedBetween) return;
            game.Close();
            game.Start();
            game.Run(1);
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_report_of_a_round_counts_its_own_hints_wherever_the_player_has_been_meanwhile(bool isOnNine)
    {
        // Rows 0 to 2 lack nothing but column 9. The first piece is laid far from them, so that
        // the clear is still there to be hinted at.
        game.Lay([1, 1, 5], string.Concat(Enumerable.Repeat("..........\n", 7)) + string.Join('\n', Enumerable.Repeat("#########.", 3)), score: 300);
        game.Place(0, 0, 8);
        game.RunUntil(() => game.Reports.Contains("Topic combo_hint_show"), atMost: 30);
        if (isOnNine) Enter(Nine);
        else Assert.True(JourneyManager.Instance.EntranceGame(isNeedRefreshData: true));
        game.Run(1);
        Enter(Usual);
        // Empties the list so that Single below finds the report of this restart and no earlier
        // one.
        game.Events.Clear();
        game.Click("restart-button");
        game.Run(1);

        // Compares the printed fields, so the count has to be the last of them. It must be 1
        // although the player was away between the hint and the end of the round.
        Assert.EndsWith("value = 1 }", $"{game.Events.Single(static sent => sent.Name == "round_combo_hint_show_times").Fields}");
    }

    /// <summary>A bonus task may ask for it.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_piece_that_fitted_nowhere_is_rescued_wherever_the_player_has_been_meanwhile(bool isOnNine)
    {
        game.Lay([ShapeTable.LargeSquare, 1, 1]);
        RoundState.Current.GreyIds.Add(ShapeTable.LargeSquare);
        if (isOnNine) Enter(Nine);
        else Assert.True(JourneyManager.Instance.EntranceGame(isNeedRefreshData: true));
        game.Run(1);
        // The grey mark belongs to the usual round, so it must not be seen here, yet must be back
        // after the return.
        Assert.Empty(RoundState.Current.GreyIds);
        Enter(Usual);

        Heard heard = new(EventId.UnlockGrayBlockGroup);
        // The anchor is the upper left cell, so row 2 leaves room for the rest of the square below
        // it.
        game.Place(0, 0, 2);
        Assert.Single(heard);

        // What is left of a round belongs to no other one.
        RoundState.Current.GreyIds.Add(1);
        game.Click("restart-button");
        game.Run(1);
        Assert.Empty(RoundState.Current.GreyIds);
    }

    /// <summary>Levels have plans of their own, and the game screen that comes after a jigsaw is a new one.</summary>
    [Theory]
    [InlineData("nine journey usual", 8)]
    [InlineData("journey jigsaw usual", 8)]
    [InlineData("nine journey jigsaw nine", 16)]
    [InlineData("nine restart", 16)]
    public void A_round_that_is_taken_up_again_goes_on_by_the_plan_of_its_board(string way, int piece)
    {
        // The usual board deals from the set "lines", which holds just piece 8, and the board of
        // nine from "squares", which holds just piece 16. The id of a dealt piece thus tells whose
        // plan was followed. Both sets stand in the usual board's topic.
        game.Configure($$"""{"topics": {"{{GameConfig.LT_TOPROUND_PUZZLE_ROUND_DESIGN_TOPIC_ID}}": {"block_weight": {"weight_blank": {"lines": [{"blockId_8": 1}], "squares": [{"blockId_16": 1}]} }, {{Always("lines")}} }, "{{GameConfig.NINE_ROUND_DESIGN_TOPIC_ID}}": { {{Always("squares")}} } } }""");
        game.Lay([1, 1, 1]);
        foreach (var stop in way.Split(' '))
        {
            switch (stop)
            {
                case "usual": Enter(Usual); break;
                case "nine": Enter(Nine); break;
                case "journey": Assert.True(JourneyManager.Instance.EntranceGame(isNeedRefreshData: true)); break;
                // No Enter follows: the game has to open on the board on which it was closed, with
                // that board's plan.
                case "restart":
                    game.Close();
                    game.Start();
                    game.Run(1);
                    break;
                case "jigsaw":
                    PuzzleGame.JigsawScreen.Enter();
                    game.Run(3);
                    PuzzleGame.JigsawScreen.Leave();
                    game.Run(2);
                    break;
            }
        }

        // Deals anew, because the pieces already in the tray may come from before the last change.
        Tray.Deal();
        Assert.All(Tray.Pieces, dealt => Assert.Equal(piece, dealt.Shape.Id));

        // The one entry covers a board filled from 0 to 100 percent and the steps 0 to 9999, so
        // the named set is chosen throughout the test.
        static string Always(string set) =>
            $$$"""
            "level_round": {"configs": [{"levelContent": {"controlplan": {"blank_percent": [{"type": "switch_set", "percent": [0, 100], "array": [{"rate": 1, "step": [0, 9999], "switch_set": "{{{set}}}"}]}]} } }]}
            """;
    }

    /// <summary>Of those that were played on the usual board it knows nothing.</summary>
    [Fact]
    public void Another_board_begins_with_the_first_of_its_written_rounds()
    {
        const string design = """{"level_round": {"configs": [{"levelContent": {"levelbasemode": {"type": "preset", "para": {"csvname": "tidy"}} } }]} }""";
        game.Configure($$"""{"topics": {"{{GameConfig.LT_TOPROUND_PUZZLE_ROUND_DESIGN_TOPIC_ID}}": {{design}}, "{{GameConfig.NINE_ROUND_DESIGN_TOPIC_ID}}": {{design}} } }""");
        game.Lay([1, 1, 1]);
        // Ends a round on the usual board, whose index goes on to 1. The board of nine must not
        // start from there, and the index must still be 1 after the return.
        RoundState.Current.Classic.Offer.EndRound();

        Enter(Nine);

        Assert.Matches("tidy-[13]", High.readDataName);
        Enter(Usual);
        Assert.Equal(1, High.readDataLoopIndex);
    }

    /// <summary>Turns are the player's, on whatever board he got or used them. An undo gives back what its own move has used.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_undo_takes_back_nothing_from_another_board(bool isClosedBetween)
    {
        // The row of nine tiles is cleared by the first move, so an undo has to bring back nine
        // cells and the score of 300.
        game.Lay([1, 16, 7], gap, score: 300);
        RoundState.Current.Turns.Give(5);
        game.Place(0, 0, 0);
        game.Run(1.5);

        Enter(Nine);
        Rounds.PlaceAnywhere();
        RoundState.Current.Turns.Give(3);
        RoundState.Current.Turns.Pay();
        Rounds.PlaceAnywhere();
        if (isClosedBetween)
        {
            game.Close();
            game.Start();
            game.Run(1);
        }

        Enter(Usual);
        RoundState.Current.Turns.Give(10);
        Undo();
        // Turns add up over both boards: 5 + 3 − 1 + 10 = 17. An undo that restored an old total,
        // or returned the turn paid on the board of nine, would give another number.
        Assert.Equal((17, 300, 9), (High.rotateBlockGroupCount, High.score, High.chessData.Cast<int>().Count(cell => cell != 0)));

        Enter(Nine);
        Undo();
        // A turn was paid on this board between its two moves, and taking back the second move
        // leaves the total as it is.
        Assert.Equal(17, High.rotateBlockGroupCount);
    }

    /// <summary>A tile fills a row, a column and a box at once. The score is that of three lines, belongs to this board, and opens bonus levels.</summary>
    [Fact]
    public void A_full_box_clears_under_the_hand()
    {
        Enter(Nine);
        High.chessData = BoardPicture.Read("""
            ....#....
            ....#....
            ....#..#.
            ...###...
            ####.####
            ...###...
            ....#....
            .#..#....
            ....#....
            """);
        // Written straight into the record, which does not lay any tiles. Going to the usual board
        // and back has the round read again from it.
        High.bottomBlock = [$"{new TrayEntry(1, 1, -1)}", $"{new TrayEntry(16, 1, 0)}", null];
        Enter(Usual);
        Enter(Nine);

        var opening = 0;
        // Keeps the last amount sent for the score reached and passes over other types.
        EventCenter.AddListener<BonusUnlockType, int>(EventId.TriggerBonusStatisticalData, (type, amount) => opening = type == BonusUnlockType.ClassicAttainScore ? amount : opening);
        game.Hover(0, 4, 4);
        // Row and column have eight tiles each besides the gap, and the box adds its four corners:
        // 20 are lit. The one added is the tile still in the hand, which makes 21 cells in three
        // lines.
        Assert.Equal(21, ChessManager.Instance.chessObject.Cast<ZaroRivi.Block.Block?>().Count(cell => cell?.Art.Name == "lit") + 1);
        game.Release();
        game.Run(2);

        // These two tiles lie outside the row, the column and the box. The check after this one
        // sees to it that the views agree with the board.
        Assert.Equal([(1, 1), (7, 6)], ((Board)High.chessData).Filled.Ascending);
        Assert.Equal(2, ChessManager.Instance.chessObject.Cast<ZaroRivi.Block.Block?>().Count(cell => cell is not null));
        Assert.True(High.score > 3 * 200);
        Assert.Equal((High.score, High.score, 1), (High.sprite9Score, High.sprite9BestScore, High.sprite9EliminateNumber));
        Assert.Equal(High.score, opening);
        // The usual board's best score stays untouched by a score made here.
        Assert.Equal(0, High.normalBestScore);
    }

    [Fact]
    public void Points_open_bonus_levels_where_inner_lines_clear_too()
    {
        Enter(GameConfig.InnerModel);
        Dictionary<BonusUnlockType, int> counted = [];
        EventCenter.AddListener<BonusUnlockType, int>(EventId.TriggerBonusStatisticalData, (type, amount) => counted[type] = amount);
        Rounds.PlaceAnywhere();
        var first = High.score;
        Rounds.PlaceAnywhere();
        // After the second move the score reached is sent as a total, but the grand total gets
        // just the points added by that move.
        Assert.Equal((High.score, High.score - first), (counted[BonusUnlockType.ClassicAttainScore], counted[BonusUnlockType.ClassicGrandTotalScore]));
    }

    /// <summary>The last page has this board, too, and its button begins the next round here. Beside it is a way home.</summary>
    [Theory]
    [InlineData(540, 960)]
    [InlineData(1366, 768)]
    public void A_round_of_nine_ends_on_its_own_page(int width, int height)
    {
        game.Stage.Resize(width, height);
        Enter(Nine);
        Rounds.PlaceAnywhere();
        Assert.False(game.Find("bestScore").Active, "Here is no best score to beat yet");
        RecordData.lData.secondChanceShow = true;
        // Fills the record without a move, so no line is cleared and no piece has room. TestLater
        // then lets the game find that out.
        for (var x = 0; x < 9; x++)
        {
            for (var y = 0; y < 9; y++) High.chessData[x, y] = 1;
        }

        Tray.TestLater(0);
        game.RunUntil(() => PopupManger.Instance.IsExistDialog(DudoZuza.GameOverDialog) is not null);
        game.Run(5);
        Assert.Equal(9, game.Find("board").Get<SmallBoard>()!.Rank);
        var (panel, home) = (game.Find("panel"), game.Find("shortcuts").Find("home-button")!);
        Assert.True(home.ActiveInTree);
        // The button may stand to the right of the panel or below it, since the page is laid out
        // differently in an upright and a wide window. Both are compared in world coordinates
        // because they have different parents.
        Assert.True(home.ToWorld(home.Bounds.Min).X > panel.ToWorld(panel.Bounds.Max).X || home.ToWorld(home.Bounds.Max).Y < panel.ToWorld(panel.Bounds.Min).Y);
        game.Click("replay-button");
        game.Run(2);

        Assert.Equal((Nine, 81, 3), (GameConfig.GameModel, RecordData.ChessData.Length, Tray.Pieces.Count));
        Assert.DoesNotContain(1, RecordData.ChessData.Cast<int>());
        // The finished round has left a best score, so now there is one to beat.
        Assert.True(game.Find("bestScore").Active);
    }

    [Theory]
    [InlineData("best_score")]
    [InlineData("best_original_score")]
    public void What_a_best_score_has_opened_stays_open_on_a_board_that_has_none_yet(string condition)
    {
        game.Configure($$$"""{"topics": {"{{{GameConfig.JOURNEY_STRATEGY}}}": {"journey_open_guide": {"unlock_condition": {"{{{condition}}}": 300}} } } }""");
        (High.normalBestScore, High.oldBestScore) = (500, 500);
        // A score of 50 is below the 300 asked for, so only the best score of 500 can have opened
        // the journey. The board of nine then has no best score of its own, and the journey must
        // still be open.
        game.Lay([1, 16, 7], score: 50);
        Assert.True(JourneyManager.Instance.Strategy.IsJourneyOpen);
        Enter(Nine);
        Assert.True(JourneyManager.Instance.Strategy.IsJourneyOpen);
    }

    /// <summary>Rounds are counted on all boards together.</summary>
    [Fact]
    public void Nothing_is_a_new_best_in_the_first_round_of_a_board_though_another_one_was_played_meanwhile()
    {
        game.Lay([1, 16, 7], score: 300);
        Enter(Nine);
        Rounds.PlaceAnywhere();
        Enter(Usual);
        // Starts another round on the usual board while the first one on the board of nine is
        // still unfinished. A count over all boards has gone on by then, and must not be taken for
        // a second round there.
        GameScene.Instance.refreshGame(true, false);
        Enter(Nine);
        Rounds.PlaceAnywhere();
        Assert.Equal((false, false), (High.newHightScore, game.Find("bestScore").Active));
    }

    /// <summary>The records begin with the usual round, of which he has none.</summary>
    [Theory]
    [InlineData(Nine)]
    [InlineData(GameConfig.InnerModel)]
    public void Who_has_only_played_another_board_is_no_newcomer_at_the_next_start(int model)
    {
        // The setting is read at the start, so the game must be closed and started for it to hold.
        // The usual board is then not played at all.
        game.Settings = $$$"""{"settings": {"Application.GameConfig.GameModel": "{{{model}}}"}}""";
        game.Close();
        game.Start();
        Enter(model);
        Rounds.PlaceAnywhere();
        (RecordData.lData.mute, GameScene.curGameState) = (true, Whereabouts.BetweenRounds);
        var best = High.bestScore;

        game.Close();
        game.Start();
        game.Run(1);
        // The mark was set before the game was closed. It is still there if the start has kept the
        // records and not begun afresh as for a newcomer.
        Assert.True(RecordData.lData.mute);
        Assert.NotNull(PopupManger.Instance.IsExistDialog(DudoZuza.JourneyPopupHome));
        Assert.Equal($"{best}", game.Find("classic-best-score").Get<Patio.Engine.Label>()!.Text);
    }

    [Theory]
    [InlineData(false, Nine)]
    [InlineData(true, Usual)]
    public void The_list_of_best_scores_leads_from_the_home_screen_to_their_board(bool isInLevel, int board)
    {
        game.Lay([1, 16, 7], score: 300);
        Enter(Nine);
        Rounds.PlaceAnywhere();
        if (isInLevel) Assert.True(JourneyManager.Instance.EntranceGame(isNeedRefreshData: true));
        PopupManger.Instance.show(DudoZuza.JourneyPopupHome);
        game.Run(1);
        PopupManger.Instance.show(DudoZuza.BestScoreListDialog);
        game.Run(1);
        game.Click("continue-button");
        game.Run(1);
        // From the board of nine the button leads back to it. From a level it leads to the usual
        // board, though the board of nine was the last classic one.
        Assert.Equal(board, GameConfig.GameModel);
    }

    /// <summary>It tells so at its end.</summary>
    [Fact]
    public void A_round_counts_how_often_it_was_left_for_a_bonus_level()
    {
        Enter(Nine);
        LeaveForBonus();
        GameScene.Instance.ChangeNormalGame();
        Assert.Equal((Nine, 1), (GameConfig.GameModel, High.entranceEndLevel));

        Assert.True(JourneyManager.Instance.EntranceGame(isNeedRefreshData: true));
        // This time the way to the bonus level begins in a journey level. The round of nine behind
        // it still counts the visit, which makes two.
        LeaveForBonus();
        GameScene.Instance.ChangeNormalGame();
        Assert.Equal((Nine, 2), (GameConfig.GameModel, High.entranceEndLevel));

        Enter(Usual);
        Assert.Equal(0, High.entranceEndLevel);

        void LeaveForBonus()
        {
            // The level must be chosen first, because entering the bonus model lays it.
            BonusManager.Instance.CurrentLevelData = BonusManager.Instance.Day.DicLevelDatas[1];
            Enter(GameConfig.BonusModel);
        }
    }

    /// <summary>With its card on the home screen the board of nine is a place to come back to.</summary>
    [Fact]
    public void The_home_screen_leads_there_and_back()
    {
        game.Configure("""{"settings": {"Application.NineBoxes.Switch": "true"}}""");
        game.Lay([1, 16, 7], gap, score: 300);
        game.Place(0, 0, 0);
        game.Run(1.5);

        // A beginner gets to know the usual board first.
        RecordData.lData.surverGameOverCout = 10;
        var usual = ClassicRound.Read([.. shared, "firstClickClassicTag"]);
        Click("nine-button");
        // The click has already changed the board. Enter is called for its loop, which clicks
        // through the explanation lying over it.
        Enter(Nine);
        Rounds.PlaceAnywhere();

        // A power cut: what was played some seconds ago is safe.
        game.Run(3);
        game.Kill();
        game.Start();
        game.Run(1);
        Assert.Equal((Nine, 9), (GameConfig.GameModel, GameConfig.chessRank));
        Assert.Contains(1, RecordData.ChessData.Cast<int>());

        Click("classic-button");
        // Ten cells a side again, and two pieces, since one of the three was laid before the
        // player left.
        Assert.Equal((Usual, 10, 2), (GameConfig.GameModel, GameConfig.chessRank, Tray.Pieces.Count));
        Assert.Equal(usual, ClassicRound.Read([.. shared, "firstClickClassicTag"]));

        void Click(string button)
        {
            PopupManger.Instance.show(DudoZuza.JourneyPopupHome);
            game.Run(1);
            game.Click(button);
            game.Run(1);
        }
    }

    [Fact]
    public void Who_leaves_during_the_explanation_of_the_board_of_nine_finds_it_when_he_goes_there_again()
    {
        game.Lay([1, 16, 7], gap, score: 300);
        RecordData.lData.surverGameOverCout = 10;
        GoThere();
        game.Close();
        game.Start();
        game.Run(2);
        // The explanation was not finished, so the next start opens the usual round, with its
        // score and without the dialog.
        Assert.Equal((Usual, null, 300), (GameConfig.GameModel, PopupManger.Instance.IsExistDialog(DudoZuza.GuidancePopup), High.score));

        // Its check inside asks for the explanation once more: having seen a part of it does not
        // count as having seen it.
        GoThere();

        void GoThere()
        {
            PopupManger.Instance.show(DudoZuza.JourneyPopupHome);
            game.Run(1);
            game.Click("nine-button");
            game.Run(1);
            Assert.Equal((Nine, true), (GameConfig.GameModel, PopupManger.Instance.IsExistDialog(DudoZuza.GuidancePopup) is not null));
        }
    }

    /// <summary>
    /// Takes back the last move of the board in force. The object is built from the current rules
    /// at each call, so one made for another board is not used by mistake.
    /// </summary>
    private static void Undo()
    {
        var rules = RoundRules.Current;
        new Undo(rules.State, ScoreManager.Instance, rules.Tray).Take();
    }

    /// <summary>
    /// Changes the board and clicks through the explanation if there is one. Its pages have a next
    /// button until the play button is active, and after each click 1.2 s pass so that the page or
    /// the dialog can change before the loop looks again. Without an explanation one second is all
    /// that passes.
    /// </summary>
    private void Enter(int model)
    {
        GameScene.Instance.ChangeGameModel(model);
        game.Run(1);
        while (PopupManger.Instance.IsExistDialog(DudoZuza.GuidancePopup) is not null)
        {
            game.Click(game.Find("play-button").Active ? "play-button" : "next-button");
            game.Run(1.2);
        }
    }
}
