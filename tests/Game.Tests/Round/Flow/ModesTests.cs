/*
 * Switches between the classic round and levels of other modes, and checks that each finds its
 * board, tray and score again. BeginRound makes a classic round worth keeping, Enter changes the
 * mode, and Lose and Win bring a level to its end by changing the state directly instead of
 * playing it out. ClassicRound.Read takes a picture of the classic record, which is compared after
 * the detours. Several tests also close and start the game in between, so the saved record has to
 * hold as well as the one in memory.
 */
using HotFixTag.Bonus;
using HotFixTag.EventSystem;
using PuzzleGame;

namespace Patio.Game.Tests;

/// <summary>Whatever is played meanwhile, the classic round waits as it was left.</summary>
public sealed class ModesTests : IDisposable
{
    private const int Classic = 6;
    private const int Journey = GameConfig.JourneyScoreModel;

    /// <summary>
    /// Nine empty rows and a last one that lacks only its first cell, so a single small piece
    /// completes a line.
    /// </summary>
    private static readonly string gap = string.Concat(Enumerable.Repeat("..........\n", 9)) + ".#########";

    private readonly PlayedGame game = new(seed: 5);

    private static Tray Tray => RoundRules.Current.Tray;

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(Journey, false)]
    [InlineData(Journey, true)]
    [InlineData(201, false)]
    [InlineData(201, true)]
    [InlineData(103, false)]
    [InlineData(103, true)]
    [InlineData(GameConfig.EndModel, false)]
    [InlineData(GameConfig.EndModel, true)]
    [InlineData(GameConfig.EndingModel, false)]
    [InlineData(GameConfig.EndingModel, true)]
    public void A_classic_round_is_as_it_was_after_levels_were_won_lost_and_begun_anew(int model, bool isClosedBetween)
    {
        // Who wins a bonus or a daily level gets turns, which are meant for this round and stay when its last move is taken back.
        string[] won = GameConfig.ModeOf(model) is PlayMode.Bonus or PlayMode.Daily ? ["GetRotateCountAnim", "rotateBlockGroupCount", "rotateGetCount", "AFRoundoverGetrotate"] : [];
        BeginRound();
        // The picture is taken before the first change of mode. Fields that a won level may
        // rightly change are left out of it.
        var round = ClassicRound.Read(won);

        Enter(model);
        Assert.NotEmpty(Tray.Pieces);
        // A copy is needed, because the moves below change the board and a reference would change
        // with it.
        var first = RecordData.ChessData.Clone();
        Rounds.PlaceAnywhere();
        game.Run(1.5);

        // A replay has to bring back the board with which the level began, not the one after the
        // move.
        GameScene.Instance.ReplayGame();
        game.Run(1.5);
        Assert.Equal(first, RecordData.ChessData);

        Lose();
        // Two ways to begin the lost level anew: a start of the game, which has to show the
        // untouched classic round before the level is entered again, or the retry button. A daily
        // level needs neither click nor wait here, since Lose has already pressed retry.
        if (isClosedBetween)
        {
            game.Close();
            game.Start();
            game.Run(1);
            Assert.Equal(round, ClassicRound.Read(won));
            Enter(model);
        }
        else if (model != GameConfig.DailyModel)
        {
            game.Run(4);
            game.Click("retry-button");
            game.Run(2);
        }

        Assert.Equal(first, RecordData.ChessData);
        Rounds.PlaceAnywhere();

        // And once more, by another level that is left in the middle.
        Enter(model == 103 ? 201 : 103);
        Rounds.PlaceAnywhere();
        // The level is entered again after another one was left with a piece placed, and this time
        // it is won, so the classic round has to survive a win too.
        Enter(model);
        Win();
        if (isClosedBetween)
        {
            game.Close();
            game.Start();
            game.Run(1);
        }

        Enter(Classic);
        Assert.Equal(PlayMode.Classic, GameScene.Instance.Mode);
        Assert.Equal(round, ClassicRound.Read(won));

        // It can be played on, to its end: the second chance is gone.
        Rounds.PlaceAnywhere();
        RecordData.lData.secondChanceShow = true;
        PopupManger.Instance.JumpScene();
        Lose();
        game.Run(1);
        Assert.Equal(2, RecordData.lData.gameState);
    }

    [Fact]
    public void A_level_goes_on_where_it_was_left()
    {
        Enter(Journey);
        Rounds.PlaceAnywhere();
        game.Run(1);
        // Board and tray are copied, since playing the other modes writes to the same record.
        var (board, tray, score) = (RecordData.ChessData.Clone(), RecordData.BottomBlock.ToArray(), RecordData.hData.currentJourneyScore);

        // In each of the other modes a piece is placed, so that something would be overwritten if
        // they shared their storage with the journey.
        foreach (var other in new[] { 103, 201, Classic })
        {
            Enter(other);
            Rounds.PlaceAnywhere();
            game.Run(1);
        }

        game.Close();
        game.Start();
        game.Run(1);
        Enter(Journey);

        Assert.Equal(board, RecordData.ChessData);
        Assert.Equal(tray, RecordData.BottomBlock);
        Assert.Equal(score, RecordData.hData.currentJourneyScore);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_streak_shines_again_when_its_round_is_back(bool isClosed)
    {
        // Two clears in a row are set beforehand, and the line in BeginRound makes the third, with
        // which the light goes on.
        RecordData.hData.ContinuedClearCount = 2;
        BeginRound(clears: 3);
        Assert.True(IsLit());
        var starts = RecordData.hData.StreakModeStartCount;

        Enter(Journey);
        Assert.False(IsLit());
        if (isClosed)
        {
            game.Close();
            game.Start();
        }

        Enter(Classic);

        // The light returns, but the number of streak starts stays: coming back must not count as
        // a new streak.
        Assert.Equal((true, 3, starts), (IsLit(), RecordData.hData.ContinuedClearCount, RecordData.hData.StreakModeStartCount));

        // Each mode has a bed of its own.
        bool IsLit() => game.Find("streak-light").Active;
    }

    [Fact]
    public void Calls_of_a_mode_end_with_it()
    {
        game.Lay([1, 19, 19], BoardPicture.Crowded, hold: 19, score: 1200);
        game.Place(0, 0, 0);
        Assert.True(Tray.IsOver);

        // The mode changes right after the end, while the result page is still to come. Three
        // seconds later it must not have opened over the level.
        Enter(103);
        game.Run(3);

        Assert.Null(PopupManger.Instance.IsExistDialog(DudoZuza.GameOverDialog));
    }

    /// <summary>The window was left open overnight.</summary>
    [Fact]
    public void The_first_round_of_a_day_names_the_score_to_beat_also_after_a_level()
    {
        game.Lay([1, 19, 19], BoardPicture.Crowded, hold: 19, score: 1200);
        RecordData.lData.secondChanceShow = RecordData.lData.isDaily_1st_RoundShow = true;
        game.Place(0, 0, 0);
        game.RunUntil(() => PopupManger.Instance.IsExistDialog(DudoZuza.GameOverDialog) is not null);
        game.Clock.Turn(TimeSpan.FromDays(1));
        // The result page is taken away without a new round, so the day changes while the old
        // round is over, and the level lies between it and the next classic round.
        PopupManger.Instance.recyclePopLayer(DudoZuza.GameOverDialog);

        Enter(103);
        Enter(Classic);

        game.RunUntil(() => PopupManger.Instance.IsExistDialog(DudoZuza.BestScoreTargetDialog) is not null);
    }

    [Theory]
    [InlineData(Journey, 1)]
    [InlineData(GameConfig.DailyModel, 1)]
    [InlineData(GameConfig.BonusModel, 0)]
    public void Levels_that_count_as_rounds_are_reported_when_they_begin(int model, int reports)
    {
        game.Configure("""{"settings": {"Application.AdEvents.Host": "https://reports.example"}}""");
        PlatformBridge.Native.Refresh();
        Consent.Give();
        H5Tracker.H5TrackManager.Instance.Start();
        // Emptied after consent and the start of the tracker, and right before the level, so that
        // only its beginning is counted.
        game.Events.Clear();

        Enter(model);

        Assert.Equal(reports, game.Reports.Count(static report => report == "Flurry game_start"));
    }

    [Fact]
    public void A_jigsaw_leaves_the_round_alone()
    {
        BeginRound();
        var round = ClassicRound.Read();

        JigsawScreen.Enter();
        game.RunUntil(() => game.Stage.Scenes.ActiveName == "puzzleScene");
        game.Run(1);
        for (var picture = 0; picture < 2; picture++)
        {
            // The loop relies on each hint taking something out of the tray; it would not end if a
            // hint left the tray as it was.
            while (PuzzleSceneControl.Instance!.Rules.Tray.Count > 0)
            {
                PuzzleSceneControl.Instance.HintClick();
                game.Run(1);
            }

            PuzzleSceneControl.Instance.ResumeGame();
            game.Run(1);
        }

        game.Close();
        game.Start();
        game.Run(1);
        Assert.Equal(round, ClassicRound.Read());
    }

    /// <summary>A line was cleared, a piece is held, and an undo is possible.</summary>
    private void BeginRound(int clears = 1)
    {
        // Piece 1 at (0, 0) fills the one open cell of the last row. Pieces 16 and 7 stay in the
        // tray and 17 in the hold slot, so the picture of the round covers all of them.
        game.Lay([1, 16, 7], gap, hold: 17, score: 300);
        game.Place(0, 0, 0);
        game.Run(1.5);
        // The count is one more than before the move: 1 from nothing, or 3 if the test has set 2.
        Assert.Equal(clears, RecordData.hData.ContinuedClearCount);
    }

    /// <summary>
    /// Journey levels have an entrance of their own. For the others the level data must be set
    /// before the model changes, so that the new mode finds its level; the classic mode takes the
    /// same path.
    /// </summary>
    private void Enter(int model)
    {
        if (model == Journey) Assert.True(JourneyManager.Instance.EntranceGame(isNeedRefreshData: false));
        else
        {
            BonusManager.Instance.CurrentLevelData = BonusManager.Instance.Day.DicLevelDatas[1];
            GameScene.Instance.ChangeGameModel(model);
        }

        game.Run(1);
    }

    /// <summary>
    /// Fills each empty cell so that no piece has room, and then asks the tray for its test, since
    /// no move was made that would lead to it. The end must be told exactly once within 0.1 s. A
    /// daily level also gets its retry click here, so the method returns with that level begun
    /// anew.
    /// </summary>
    private void Lose()
    {
        var ends = 0;
        Tray.RoundEnded += Count;
        var board = RoundState.Current.Board;
        for (var x = 0; x < 10; x++)
        {
            for (var y = 0; y < 10; y++)
            {
                if (board[x, y] == 0) board[x, y] = 1;
            }
        }

        Tray.TestLater(0);
        game.Run(0.1);
        Tray.RoundEnded -= Count;
        Assert.Equal(1, ends);
        game.Run(1);
        if (GameScene.Instance.IsDaily)
        {
            game.Run(3);
            game.Click("retry-button");
            game.Run(3);
        }

        void Count() => ends++;
    }

    /// <summary>
    /// Fulfils the goals of all the modes at once, because the caller may be in any of them: an
    /// empty board, no pieces left to come, a high score and no gems still needed. IsWon is checked
    /// before the tray is tested, so a goal that was forgotten shows up here and not as a missing
    /// popup.
    /// </summary>
    private void Win()
    {
        Array.Clear(RoundState.Current.Board);
        if (RoundState.Current.Mode is SpecialMode special)
        {
            // The pieces of a special mode are drawn until none is left; the tray is emptied
            // afterwards, as it may still hold some.
            while (special.NextPiece() is not null) { }
            Array.Clear(RoundState.Current.Tray);
        }

        RecordData.hData.currentJourneyScore = 100_000;
        // The keys are copied first, because the loop writes to the dictionary that it goes
        // through.
        foreach (var gem in RecordData.hData.DailyNeedCollections.Keys.ToArray()) RecordData.hData.DailyNeedCollections[gem] = 0;
        Assert.True(RoundState.Current.Mode.IsWon);
        Tray.TestLater(0);
        game.Run(1);
    }
}
