/*
 * Takes moves back with the undo button and checks that board, score, praise, best scores and the
 * next tray are as if the move had not been made. Close and Start show what an orderly end keeps;
 * Kill and Start show what was already written when the program dies. How long a test waits
 * between undo and Kill therefore matters, as a longer wait leaves more time for a later save.
 */
using Patio.Engine;

namespace Patio.Game.Tests;

/// <summary>The undo button under the player's pointer.</summary>
public sealed class UndoButtonTests : IDisposable
{
    private readonly PlayedGame game = new();

    /// <summary>
    /// Only words whose clip "come" is playing count, so the text is empty as soon as a word is
    /// gone or plays something else.
    /// </summary>
    private static string Words => string.Join(' ', LayerManager.Instance.destroyAnimationLayer.GetAll<PraiseWord>().Where(static word => word.Get<ClipPlayer>()!.Playing?.Name == "come").Select(static word => word.Owner.Find("words")!.Get<Label>()!.Text));

    public void Dispose() => game.Dispose();

    /// <summary>With a second chance still to come, and without one, where the round is over already.</summary>
    [Theory]
    [InlineData(false, 0.1)]
    [InlineData(false, 1.2)]
    [InlineData(true, 0.1)]
    [InlineData(true, 1.2)]
    public void Whoever_has_seen_his_fatal_slip_can_take_it_back(bool hadSecondChance, double seconds)
    {
        // The single cell is the last piece with room. Once it is placed, both squares fit nowhere
        // and the hold slot is taken, so the move ends the round.
        game.Lay([1, 19, 19], BoardPicture.Crowded, hold: 19, score: 1200);
        game.RunUntil(PlatformBridge.isRewardVideoReady);
        RecordData.lData.secondChanceShow = hadSecondChance;
        game.Hover(0, 0, 0);
        game.Release();
        // The popup marks the moment of the fatal slip; the given seconds are counted from there.
        game.RunUntil(static () => PopupManger.Instance.IsExistDialog(DudoZuza.PreventClickPopup) is not null);
        game.Run(seconds);
        game.Click("undo-button");

        // The first pass looks at the running game, the second at what comes back after it was
        // closed and started again.
        for (var time = 0; time < 2; time++)
        {
            game.Run(3);
            // Four pieces are the whole tray and the held one, so the single cell is back.
            Assert.Equal((RoundStage.Playing, 1200, 4), (RecordData.lData.gameState, RecordData.hData.score, game.Pieces.Count));
            Assert.True(PopupManger.Instance.IsExistDialog(DudoZuza.SecondChance) is null && PopupManger.Instance.IsExistDialog(DudoZuza.GameOverDialog) is null);
            game.Close();
            game.Start();
        }
    }

    [Fact]
    public void Praise_goes_with_its_move_and_not_with_the_next_one()
    {
        // Three rows lack just their last cell, and the upright line of three fills these at once,
        // which gives the combo of three.
        game.Lay([5, 1, 1], string.Concat(Enumerable.Repeat("..........\n", 7)) + string.Join('\n', Enumerable.Repeat("#########.", 3)));
        game.Place(0, 9, 2);
        Assert.Equal("Combo ×3", Words);
        game.Click("undo-button");
        // Looked at after each step, as a word or a score that flashes up late would be missed by
        // a single look at the end.
        for (var step = 0; step < 90; step++)
        {
            game.Step();
            Assert.Equal(("", 0), (Words, AddScore.Seen.Count));
        }

        game.Place(0, 9, 2);
        // This move clears nothing. Its undo must leave the praise of the move before it alone.
        game.Place(1, 0, 9);
        game.Click("undo-button");
        Assert.Equal("Combo ×3", Words);
    }

    /// <summary>Its tiles were enough for it, without a clear.</summary>
    [Fact]
    public void A_best_score_of_the_week_is_no_longer_told_of_once_it_is_taken_back()
    {
        (RecordData.lData.BestScoreList, RecordData.lData.ChangeBestScoreTime) = ([5000, 5000, 5000, 700, 700], Surroundings.Now);
        // One tile makes 701 points, which beats the 700 in the list but stays far below 5000, so
        // the praise is not for the best score of all.
        ScoreManager.Instance.setBestScore(5000);
        game.Lay([1, 1, 1], score: 700);
        game.Place(0, 4, 4);
        game.RunUntil(static () => Words != "", 2);
        game.Click("undo-button");
        game.Run(0.1);
        Assert.Equal("", Words);
    }

    /// <summary>On the board of nine, too, which has records of its own.</summary>
    [Theory]
    [InlineData(GameConfig.UsualModel, 0)]
    [InlineData(GameConfig.UsualModel, 0.5)]
    [InlineData(GameConfig.UsualModel, 1.5)]
    [InlineData(GameConfig.NineModel, 1.5)]
    public void The_tray_that_follows_stays_the_same_even_if_the_program_dies_after_the_undo(int board, double seconds)
    {
        RecordData.lData.sprite9GuidanceLevel = 1;
        if (board == GameConfig.NineModel) GameScene.Instance.ChangeGameModel(board);
        game.Run(2);
        while (game.Pieces.Count > 1) PlaceLast();
        PlaceLast();
        // The tray that followed the last piece is the measure for each later pass.
        var dealt = Tray();
        game.Run(2);

        for (var time = 0; time < 3; time++)
        {
            game.Click("undo-button");
            Assert.Single(game.Pieces);
            // With 0 seconds the program dies right after the undo, with more there is time for a
            // save in between.
            game.Run(seconds);
            game.Kill();
            game.Start();
            game.Run(1);
            // Either the undo was saved and the piece waits to be placed again, or it was not and
            // the next tray lies there already. Both ways must end in the same tray.
            if (game.Pieces.Count == 1) PlaceLast();
            game.Run(2);
            Assert.Equal(dealt, Tray());
        }

        string Tray() => string.Join(' ', RoundState.Current.Tray);

        void PlaceLast()
        {
            var piece = game.Pieces[^1];
            // A fixed choice, so that the same piece goes to the same place after an undo and the
            // board stays comparable. ElementAt throws if there are fewer than eight places.
            var (x, y) = Fits.Places(RoundState.Current.Board, piece.Piece.Shape).ElementAt(7);
            game.Place(piece.positionIndex + 1, x, y);
            game.Run(0.5);
        }
    }

    /// <summary>Where each change is written at once, no later save makes up for one that was left out.</summary>
    [Fact]
    public void A_best_score_that_was_taken_back_does_not_return_if_the_program_dies()
    {
        game.Settings = """{"settings": {"Application.Polling.switch": "false"}}""";
        game.Lay([16, 1, 7]);
        game.Place(0, 4, 4);
        Assert.Equal(4, RecordData.lData.BestScoreList[0]);
        game.Click("undo-button");
        // No time passes after the undo, so the undo itself has to write the lowered best score.
        game.Kill();
        game.Start();

        Assert.Equal((0, 0), (RecordData.hData.bestScore, RecordData.lData.BestScoreList[0]));
    }

    /// <summary>Each tile is worth a point.</summary>
    [Theory]
    [InlineData("undo-button")]
    [InlineData("restart-button")]
    public void Where_each_change_is_written_at_once_the_bed_is_never_cleared_without_its_points(string button)
    {
        game.Settings = """{"settings": {"Application.Polling.switch": "false"}}""";
        game.Lay([16, 1, 7]);
        game.Place(0, 4, 4);
        List<(int Points, int Tiles)> written = [];
        // Looks at each step and each deal, since a state that is written between two changes
        // could be overwritten before the click returns.
        RoundFlow.StepTaken += _ => Look();
        RoundRules.Current.Tray.Dealt += Look;
        game.Click(button);
        Look();

        // The shape has four tiles. Any state in between, such as four points on an empty board,
        // would be a third entry.
        Assert.Equal([(4, 4), (0, 0)], written.Distinct());

        void Look()
        {
            // Read from the storage and not from RecordData, because what matters is what a
            // restart would find.
            var high = DataStorage.getHData();
            written.Add((high.score, high.chessData.Cast<int>().Count(static code => code != 0)));
        }
    }

    /// <summary>The end of the round was on disk before.</summary>
    [Fact]
    public void A_fatal_slip_that_was_taken_back_stays_so_if_the_program_dies_at_once()
    {
        game.Lay([1, 19, 19], BoardPicture.Crowded, hold: 19, score: 1200);
        // Without a second chance to come, the slip ends the round for good, and that end is what
        // the undo must replace.
        RecordData.lData.secondChanceShow = true;
        game.Place(0, 0, 0);
        game.Run(0.85);
        game.Click("undo-button");
        game.Kill();
        game.Start();
        game.Run(1);

        Assert.Equal((RoundStage.Playing, 1200, 4), (RecordData.lData.gameState, RecordData.hData.score, game.Pieces.Count));
    }

    [Fact]
    public void Its_badge_tells_whether_it_costs_a_moment()
    {
        Assert.False(game.Find("undo-watch-badge").ActiveInTree);
        // The button takes the new setting with the next board that is laid.
        game.Configure("""{"settings": {"Application.Undo.Free": "false"}}""");
        game.Lay([1, 1, 1]);
        Assert.True(game.Find("undo-watch-badge").ActiveInTree);
    }
}
