/*
 * Plays whole rounds through PlayedGame, which lays out a board and a tray, moves the pointer and
 * advances the game's own time. Points of a cleared line first wait in ScoreManager.clearScore
 * before they reach High.score, so a result is the sum of both. The end of a round leads from
 * PreventClickPopup, the last look at the board, to GameOverDialog, whose content appears later
 * still. Close and Start stand for leaving and coming back, and Kill for a program that dies.
 * xUnit creates a new instance, and so a new game, for each case.
 */
using HotFixTag.EventSystem;
using Patio.Engine;
using Tools;
using ZaroRivi;

namespace Patio.Game.Tests;

/// <summary>Rounds as a player lives them: left, taken up, ended, begun anew.</summary>
public sealed class RoundStoryTests : IDisposable
{
    /// <summary>
    /// Only the leftmost cell of the lowest row is open, so piece 1, a single cell, clears the row
    /// at 0, 0.
    /// </summary>
    private static readonly string oneRow = string.Concat(Enumerable.Repeat("..........\n", 9)) + ".#########";

    private readonly PlayedGame game = new(seed: 5);

    private static RecordData.HighFrequencyData High => RecordData.hData;

    private static PopupManger Popups => PopupManger.Instance;

    public void Dispose() => game.Dispose();

    [Fact]
    public void After_the_last_move_comes_the_result_and_then_the_next_round()
    {
        var rounds = High.sumCount;
        game.Lay([1, 19, 19], BoardPicture.Crowded, hold: 19, score: 1200);
        // The tests that run on to the result page set this flag; the one that takes its last move
        // back leaves it alone.
        RecordData.lData.secondChanceShow = true;
        var ends = 0;
        EventCenter.AddListener(EventId.Round_over, () => ends++);
        game.Hover(0, 0, 0);
        game.Release();
        // The listener must hear the end within 0.2 seconds of the drop, well before any page is
        // up.
        game.RunUntil(() => ends > 0, atMost: 0.2);

        // Nothing can be touched any more, and the page comes a second later.
        Assert.NotNull(Popups.IsExistDialog(DudoZuza.PreventClickPopup));
        Assert.Equal("No room left", game.Find("no-room-text").Get<Label>()!.Text);
        // The last look takes 78 steps, which at 60 a second are 1.3 seconds: the page is still
        // missing after 1.2 and there after 1.4.
        game.Run(1.2);
        Assert.Null(Popups.IsExistDialog(DudoZuza.GameOverDialog));
        game.Run(0.2);
        var page = Popups.IsExistDialog(DudoZuza.GameOverDialog)!.Get<GameOverDialogIcons>()!;

        // The dialog exists before its content shows, so finding the page isn't enough; its Active
        // flag has to be checked as well.
        game.Run(0.8);
        Assert.False(page._Content.Active);
        game.Run(0.2);
        Assert.True(page._Content.Active);
        game.Run(1.2);
        var score = High.score;
        Assert.True(score > 1200);
        Assert.Equal(StringTools.ScoreToString(score), page._NormalScoreText.Text);
        // Listener and stored counter must agree that the round ended once.
        Assert.Equal((1, 1), (ends, RecordData.lData.surverGameOverCout));

        game.Click("replay-button");
        // The replay moves the finished score to upRoundScore before the new round starts from 0,
        // and counts one more round.
        Assert.Equal((0, score, rounds + 1), (High.score, RecordData.lData.upRoundScore, High.sumCount));
        Assert.Equal(new int[10, 10], High.chessData);
        // The tray comes only after the entrance: no piece at 0.38 seconds, all three a second
        // later.
        game.Run(0.38);
        Assert.Empty(game.Pieces);
        game.Run(1);
        Assert.Equal(3, game.Pieces.Count);
    }

    /// <summary>
    /// Enter comes about this long after the drop. At 0.5 the last look is still up; at 1.5 the
    /// page has come, but not yet its content.
    /// </summary>
    [Theory]
    [InlineData(0.5)]
    [InlineData(1.5)]
    public void Who_does_not_want_to_wait_has_the_whole_result_at_once(double seconds)
    {
        game.Lay([1, 19, 19], BoardPicture.Crowded, hold: 19, score: 1200);
        RecordData.lData.secondChanceShow = true;
        game.Hover(0, 0, 0);
        game.Release();
        game.Run(0.2);
        // The points of the last move may still be waiting here, so they are added to get what the
        // page must show in the end.
        var result = StringTools.ScoreToString(High.score + ScoreManager.Instance.clearScore);

        // Too early: the hand was on its way to the next piece.
        game.Click(game.Piece(1).Owner.WorldPosition);
        game.Run(0.1);
        Assert.Null(Popups.IsExistDialog(DudoZuza.GameOverDialog));

        // The 0.2 and 0.1 seconds already run are taken off, so that the key falls at the time the
        // case names.
        game.Run(seconds - 0.3);
        game.Stage.Keyboard.Press(Keys.Enter);
        game.Run(0.1);
        var page = Popups.IsExistDialog(DudoZuza.GameOverDialog)!.Get<GameOverDialogIcons>()!;
        Assert.True(page._Content.Active);

        // Whoever presses twice hasn't seen it yet.
        game.Stage.Keyboard.Press(Keys.Enter);
        game.Run(1.5);
        // The text must show the full result, and the stored sum must hold it once; a second press
        // that ended the round again would show here.
        Assert.Equal((result, result), (page._NormalScoreText.Text, StringTools.ScoreToString(RecordData.lData.sumGameOverrScore)));

        // It is the best score as well, but says so only once.
        Assert.False(page.best.Active);
    }

    /// <summary>The last look leaves by itself after 78 steps.</summary>
    [Theory]
    [InlineData(74, false)]
    [InlineData(74, true)]
    [InlineData(75, false)]
    [InlineData(75, true)]
    [InlineData(76, false)]
    [InlineData(76, true)]
    [InlineData(77, false)]
    [InlineData(77, true)]
    [InlineData(78, false)]
    [InlineData(78, true)]
    [InlineData(79, false)]
    [InlineData(79, true)]
    public void A_round_ends_once_in_whichever_step_its_last_look_is_clicked_away(int steps, bool byKeyToo)
    {
        game.Lay([1, 19, 19], BoardPicture.Crowded, hold: 19, score: 1200);
        RecordData.lData.secondChanceShow = true;
        game.Hover(0, 0, 0);
        game.Release();
        game.RunUntil(() => Popups.IsExistDialog(DudoZuza.PreventClickPopup) is not null);
        for (var step = 0; step < steps; step++) game.Step();

        // The pointer goes down and the key follows with no step between them, so both can ask for
        // the result at once.
        game.Press(default);
        if (byKeyToo) game.Stage.Keyboard.Press(Keys.Enter);
        game.Release();
        game.Run(3);
        // A round ended twice would leave two dialogs on the stage or a counter of 2.
        Assert.Equal((1, 1), (game.Stage.GetAll<GameOverDialogIcons>().Count, RecordData.lData.surverGameOverCout));

        game.Click("replay-button");
        game.Run(2);
        // One click on replay must leave no dialog behind and deal a single tray of three.
        Assert.Equal((0, 3), (game.Stage.GetAll<GameOverDialogIcons>().Count, game.Pieces.Count));
    }

    [Fact]
    public void A_round_whose_last_move_is_taken_back_in_time_goes_on()
    {
        game.Lay([1, 19, 19], BoardPicture.Crowded, hold: 19, score: 1200);
        // Taking a move back depends on a reward video, so the last move waits until one is ready.
        game.RunUntil(PlatformBridge.isRewardVideoReady);
        game.Hover(0, 0, 0);
        game.Release();
        game.RunUntil(() => Popups.IsExistDialog(DudoZuza.PreventClickPopup) is not null);

        // The moment that pays for it was asked for right before.
        Revoke.Instance!.revoke(true);
        game.Run(3);
        // Three seconds are more than the last look lasts, so an end that was still under way
        // would have brought its page by now.
        Assert.Equal((0, RoundStage.Playing), (Popups.GetShowLayerCount(), RecordData.lData.gameState));
        game.Place(0, 0, 0);
        // The same piece goes to the same cell again. One entry instead of two shows that the move
        // taken back no longer counts.
        Assert.Equal([1], High.placedBlock);
    }

    [Fact]
    public void After_five_pieces_a_restart_takes_two_clicks()
    {
        game.Lay([16, 16, 16], oneRow, score: 300);
        // Five entries make the restart button ask first; with none it restarts at once. Their
        // number is what counts here, so zeros will do.
        High.placedBlock = [.. new int[5]];

        // Neither a double click nor one that nobody follows up.
        game.Click("restart-button");
        game.Click("restart-question");
        game.Run(3.2);
        Assert.Equal((300, true, false), (High.score, game.Find("restart-button").Active, game.Find("restart-question").Active));

        game.Click("restart-button");
        // After 0.6 seconds a click on the question counts as the answer.
        game.Run(0.6);
        game.Click("restart-question");
        game.Run(1.5);
        Assert.Equal((0, true, false), (High.score, game.Find("restart-button").Active, game.Find("restart-question").Active));
    }

    /// <summary>In a wide window the question lies below the button, in an upright one on it and beside it.</summary>
    [Theory]
    [InlineData(540, 960)]
    [InlineData(1366, 768)]
    public void Who_knows_the_question_can_answer_as_quickly_as_his_hand_gets_there(int width, int height)
    {
        game.Stage.Resize(width, height);
        game.Lay([16, 16, 16], oneRow, score: 300);
        High.placedBlock = [.. new int[5]];

        game.Click("restart-button");
        // The pointer needs 0.15 seconds to reach the words, much less than the 0.6 that other
        // tests wait. The click must count all the same, since the hand has moved there on
        // purpose.
        game.MoveTo(game.Find("restart-question-text").WorldPosition, 0.15);
        game.Click("restart-question-text");
        game.Run(1.5);

        Assert.Equal(0, High.score);
    }

    /// <summary>
    /// Escape is pressed right after the question appears and also once it has been up for 0.6
    /// seconds.
    /// </summary>
    [Theory]
    [InlineData(540, 960, 0)]
    [InlineData(540, 960, 0.6)]
    [InlineData(1366, 768, 0)]
    public void Escape_takes_the_question_back_and_opens_nothing(int width, int height, double after)
    {
        game.Stage.Resize(width, height);
        game.Lay([16, 16, 16], oneRow, score: 300);
        High.placedBlock = [.. new int[5]];

        game.Click("restart-button");
        game.Run(after);
        game.Stage.Keyboard.Press(Keys.Escape);
        game.Run(0.5);
        Assert.Equal((300, true, false), (High.score, game.Find("restart-button").Active, game.Find("restart-question").Active));
        // The first Escape belongs to the question alone. Only the second, with no question left,
        // opens the menu.
        Assert.Equal(0, Popups.GetShowLayerCount());

        game.Stage.Keyboard.Press(Keys.Escape);
        game.Run(0.5);
        Assert.True(Popups.IsStaying(DudoZuza.PopupMenu));
    }

    [Fact]
    public void So_it_does_in_the_menu()
    {
        game.Lay([16, 16, 16], oneRow, score: 300);
        High.placedBlock = [.. new int[5]];
        game.Click("menu-button");
        game.Run(0.6);
        // The place is kept instead of the name, so that all clicks land on the same spot,
        // whatever the button turns into.
        var restart = game.Find("panel").Find("restart-button")!.WorldPosition;

        game.Click(restart);
        game.Click(restart);
        // The double click must not restart, and 3.2 seconds let its question lapse. The next
        // click therefore asks anew, and only the one after it answers.
        game.Run(3.2);
        game.Click(restart);
        game.Run(0.6);
        Assert.Equal(300, High.score);

        game.Click(restart);
        game.Run(1.5);
        Assert.Equal(0, High.score);
    }

    /// <summary>
    /// With nothing placed, each of four presses restarts at once. With five pieces placed, the
    /// first press asks and the second, half a second later, answers.
    /// </summary>
    [Theory]
    [InlineData(0, 4)]
    [InlineData(5, 2)]
    public void Restart_hears_every_press_of_who_presses_it_twice_a_second(int placed, int presses)
    {
        game.Lay([16, 16, 16], oneRow, score: 300);
        High.placedBlock = [.. new int[placed]];
        var (heard, place) = (0, game.Find("restart-button").WorldPosition);
        game.Stage.ButtonReleased = _ => heard++;

        for (var i = 0; i < presses; i++)
        {
            game.Click(place);
            // A click itself takes two steps, so they are taken off to keep the presses exactly
            // half a second apart.
            game.Run(0.5 - 2 / 60.0);
        }

        // The count shows that no press was swallowed, and the score of 0 that the round was in
        // fact restarted.
        Assert.Equal((presses, 0), (heard, High.score));
    }

    [Fact]
    public void Who_closes_the_game_finds_the_round_as_it_was()
    {
        game.Lay([16, 0, 7], hold: 17, score: 300);
        game.Place(0, 4, 4);
        var left = Screen();

        game.Close();
        game.Start();
        game.Run(1);

        Assert.Equal(left, Screen());

        // And goes on with pieces by the same rules.
        var model = GameConfig.DifficultType;
        GameScene.Instance.ReplayGame();
        Assert.Equal(GameConfig.DifficultType, model);
    }

    /// <summary>
    /// Each case changes the round in another way, since each of these changes must lead to a save
    /// of its own.
    /// </summary>
    [Theory]
    [InlineData("placed")]
    [InlineData("cleared")]
    [InlineData("held")]
    [InlineData("restarted")]
    public void A_program_that_dies_loses_no_move_that_has_settled(string move)
    {
        game.Lay([16, 1, 7], oneRow, score: 300);
        switch (move)
        {
            case "placed": game.Place(0, 4, 4); break;
            case "cleared": game.Place(1, 0, 0); break;
            case "held": game.Hold(2); break;
            case "restarted": game.Click("restart-button"); break;
        }

        game.Run(2);
        var left = Screen();

        // Kill follows two quiet seconds, so what the next start finds must have been saved while
        // the game ran.
        game.Kill();
        // Another seed makes sure that the same pieces come from the save and not from the same
        // run of chance.
        game.Seed++;
        game.Start();
        game.Run(1);

        Assert.Equal(left, Screen());
    }

    /// <summary>Some points always wait then. No save may bring them early, and yet none may let a move lie.</summary>
    [Fact]
    public void Whoever_clears_row_after_row_sees_his_points_in_time_and_loses_two_seconds_at_most()
    {
        game.Lay([1, 1, 1], string.Join('\n', Enumerable.Repeat("#########.", 10)));
        // Ten rows need more than the three pieces laid out, so each later tray must bring single
        // cells too.
        RoundState.Current.Classic.Offer = new FixedOffer(1);
        // Each entry pairs the time of a move with the score that belongs to the board after it;
        // the first is the untouched board with 0.
        List<(double Time, int Score)> moves = [(game.Stage.Game.Seconds, 0)];
        for (var row = 0; row < 10; row++)
        {
            // Hover counts the slots from 0, while positionIndex starts one lower, hence the 1
            // added.
            game.Hover(game.Pieces[0].positionIndex + 1, 9, row);
            // From the second row on, points of the row before must still be waiting, or the case
            // this test is about would not arise.
            Assert.Equal(row > 0, ScoreManager.Instance.clearScore > 0);
            game.Release();
            game.Step();
            moves.Add((game.Stage.Game.Seconds, High.score + ScoreManager.Instance.clearScore));
            for (var look = 0; look < 3; look++)
            {
                // What a new start would find if the program died now: the board with the points that belong to it.
                var saved = DataStorage.getHData();
                // Each clear raises the score, so a saved score points to exactly one move.
                var move = moves.FindIndex(move => move.Score == saved.score);
                // Each cleared row takes nine laid cells and the dropped one with it: after three
                // moves 9 * 7 = 63 must remain. Points saved ahead of their board, or behind it,
                // would break this.
                Assert.Equal(9 * (10 - move), saved.chessData.Cast<int>().Count(static cell => cell != 0));
                // A save may lag behind only while the first move it lacks is less than two
                // seconds old.
                Assert.True(move == moves.Count - 1 || moves[move + 1].Time > game.Stage.Game.Seconds - 2);
                game.Run(0.05);
            }
        }
    }

    [Fact]
    public void Points_that_wait_belong_to_their_round()
    {
        ClearALine();
        var expected = High.score + ScoreManager.Instance.clearScore;
        Assert.True(expected > High.score);
        game.Close();
        game.Start();
        // Closing must not drop points that were still waiting: the new start finds them in the
        // score.
        Assert.Equal(expected, High.score);

        ClearALine();
        expected = High.score + ScoreManager.Instance.clearScore;
        game.Click("restart-button");
        game.Run(2);
        // The waiting points go to the round that earned them, in upRoundScore and bestScore, and
        // none may arrive in the new round, whose label shows 0.
        Assert.Equal((0, "0", expected, expected), (High.score, game.Find("score").Get<Label>()!.Text, RecordData.lData.upRoundScore, High.bestScore));

        void ClearALine()
        {
            // The current score is laid again, so that a second call builds on the first.
            game.Lay([1, 1, 1], oneRow, score: High.score);
            game.Hover(0, 0, 0);
            game.Release();
            game.RunUntil(static () => ScoreManager.Instance.clearScore > 0);
        }
    }

    [Fact]
    public void Who_leaves_right_after_the_last_move_finds_the_whole_result()
    {
        game.Lay([1, 19, 19], BoardPicture.Crowded, hold: 19, score: 1200);
        RecordData.lData.secondChanceShow = true;
        RecordData.lData.secondChanceShowSuccess = true;
        game.Place(0, 0, 0);
        var result = High.score + ScoreManager.Instance.clearScore;

        game.Close();
        game.Start();
        game.Run(6);

        Assert.Equal((result, RoundStage.Over), (High.score, RecordData.lData.gameState));
        Assert.Equal(StringTools.ScoreToString(result), Popups.IsExistDialog(DudoZuza.GameOverDialog)!.Get<GameOverDialogIcons>()!._NormalScoreText.Text);
    }

    [Fact]
    public void A_round_that_was_left_without_a_move_ends_when_it_comes_back()
    {
        game.Lay([0, 19, 19], BoardPicture.Crowded);
        Assert.Equal(0, Popups.GetShowLayerCount());

        // No move is made here: the round has to notice by itself, within a second, that nothing
        // fits.
        game.RunUntil(() => Popups.IsExistDialog(DudoZuza.PreventClickPopup) is not null, 1);
    }

    /// <summary>Whether another one is due is asked at the end of a round, which then is today's first.</summary>
    [Theory]
    [InlineData(0, new string[0])]
    [InlineData(1, new[] { "config6" })] // begun before midnight
    public void The_first_round_of_a_day_is_a_special_one_and_no_other(int days, string[] next)
    {
        game.Settings = """{"topics":{"topic-lt-topround-puzzle-round-design":{"micro_strategy":{"first_of_the_day":{"action":{"length":1,"config":["config6"]}}}}}}""";
        game.Close();
        // The folder goes only after Close, which saves into it, and before the lesson is marked
        // as taken, since that mark lies in the same folder.
        Directory.Delete(game.DataFolder, recursive: true);
        LessonCourse.MarkAsTaken(game.DataFolder);
        game.Start();
        game.Lay([0, 19, 19], BoardPicture.Crowded);
        RecordData.lData.secondChanceShow = true;
        Assert.Equal(["config6"], RecordData.lData.BaseDifficultInsertData);
        // The round begins now and the clock then turns. With one day it was begun yesterday, so
        // its end is the first of today and config6 is due again; with none, nothing is.
        RecordData.lData.StartRoundTime = Surroundings.Now;
        game.Clock.Turn(TimeSpan.FromDays(days));

        game.RunUntil(() => Popups.IsExistDialog(DudoZuza.GameOverDialog) is not null);

        Assert.Equal(next, RecordData.lData.BaseDifficultInsertData);
    }

    [Fact]
    public void Two_quick_restarts_deal_one_tray_after_the_entrance()
    {
        game.Lay([16, 16, 16], oneRow, hold: 3);
        var trays = 0;
        EventCenter.AddListener(EventId.CreateBlockGropu, () => trays++);

        game.Click("restart-button");
        game.Run(0.1);
        game.Click("restart-button");
        // The second restart comes while the first one's tray is still to be dealt, so the two
        // could otherwise deal one each.
        Assert.Equal(0, trays);
        game.Run(1.5);

        Assert.Equal((1, 3), (trays, game.Pieces.Count));
        Assert.Equal(new int[10, 10], High.chessData);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(3, 1)]
    public void A_round_that_is_left_for_a_new_one_is_reported_if_it_has_points(int score, int reports)
    {
        game.Lay([16, 16, 16], score: score);
        // Both cases have a placed piece, so only the points decide whether the round is reported.
        High.placedBlock.Add(1);

        game.Click("restart-button");
        game.Run(1);

        Assert.Equal(reports, game.Reports.Count(report => report == "ES RoundOver"));
    }

    [Fact]
    public void A_board_of_another_size_gives_way_to_a_new_round()
    {
        game.Lay([16, 16, 16], score: 70);
        // Close saves this 9 by 9 board, and the next start has to refuse it along with its 70
        // points.
        High.chessData = new int[9, 9];
        game.Close();
        game.Start();
        game.Run(1);

        Assert.Equal(new int[10, 10], High.chessData);
        Assert.Equal((0, 3), (High.score, game.Pieces.Count));
    }

    /// <summary>All that the player sees of a round.</summary>
    private string Screen()
    {
        // Reads the blocks drawn on the board instead of High.chessData, so a round restored in
        // the data but not on the stage would be noticed. The index i runs row by row: 23 is
        // column 3, row 2.
        var bed = ChessManager.Instance.chessObject;
        var cells = string.Concat(Enumerable.Range(0, 100).Select(i => bed[i % 10, i / 10] is null ? '.' : '#'));
        var pieces = string.Join(' ', game.Pieces.Select(piece => $"{piece.positionIndex}: {piece.blockId} with {piece.blocks.Count} cells"));
        return $"{cells} {pieces} {game.Find("score").Get<Label>()!.Text}";
    }
}
