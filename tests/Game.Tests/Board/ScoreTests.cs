/*
 * Checks what a move is worth and when its points reach the score. GetStepScore only computes,
 * addScore books at once with the record, and AddClearScore lets points wait until a timer,
 * AddWaitingScore or a save books them, each point once. Most tests drive a ScriptedRound whose
 * clock moves only by Wait. Those about saving use ScoreManager.Instance and the static RecordData
 * under a HeadlessHost or a PlayedGame, with a temporary data folder where the test sets one
 * itself.
 */
using HotFixTag;
using Patio.Engine;
using ZaroRivi.ScoreMamager;

namespace Patio.Game.Tests;

public sealed class ScoreTests : IDisposable
{
    /// <summary>
    /// xUnit runs this after each case. The tests change static state such as RecordData, the data
    /// folder and the polling switch, which would otherwise leak into the next test.
    /// </summary>
    public void Dispose() => StaticState.Reset();

    /// <summary>
    /// With the new formula a line at the start is worth 200, so three cells and one line give 203.
    /// A second clear in a row makes that 303, and so does a fifth tray. The placed cells are added
    /// plain at the end, as in 3150 + 5. With the old one they are raised too: four cells without a
    /// line at tray 10 give 8.
    /// </summary>
    [Theory]
    // New formula: cells after the buffs.
    [InlineData(1, 3, 1, 1, 1, 0, 0, 203)]
    [InlineData(1, 3, 1, 1, 1, 3, 1, 403)]
    [InlineData(1, 3, 1, 1, 2, 0, 0, 303)]
    [InlineData(1, 3, 1, 5, 1, 0, 0, 303)]
    [InlineData(1, 4, 0, 1, 0, 0, 0, 4)]
    [InlineData(1, 5, 2, 6, 2, 40, 12, 3155)]
    [InlineData(1, 9, 1, 1, 9, 0, 0, 609)]
    // Old formula: they go through them.
    [InlineData(0, 6, 2, 1, 1, 0, 0, 1809)]
    [InlineData(0, 4, 0, 10, 0, 0, 0, 8)]
    public void A_move_is_worth_its_lines_raised_by_progress_and_its_cells(
        int formula, int cells, int lines, int trays, int streak, int pastTrays, int pastRounds, int expected)
    {
        var round = Rounds.New();
        var (high, low) = (round.State.High, round.State.Low);
        (low.newScoreTag, high.CreateBlockGroupStep, high.ContinuedClearCount) = (formula, trays, streak);
        (low.SumPlaceBlockGroupCount, low.surverGameOverCout) = (pastTrays, pastRounds);

        Assert.Equal(expected, round.Score.GetStepScore(cells, lines));
    }

    /// <summary>
    /// Each entry of "para" is a number of lines and its factor. Two lines reach [2,1.5] and turn
    /// 100 into 150, while nine lines reach [9], which has no factor, and leave 100. In the first
    /// case the entry after the reached one is incomplete, and that also leaves 100. "extra" is a
    /// factor for each past combo: 100 × 1.5 × 2 × 2 × 2 = 1200, with "1,5" read as 1.5. Unknown
    /// operations, missing thresholds and null change nothing.
    /// </summary>
    [Theory]
    [InlineData("""{"op":"multiply","para":[[2,1.5],[3],[4,2.5]]}""", 2, 0, 100)]
    [InlineData("""{"op":"multiply","para":[[2,1.5],[3,2],[9]]}""", 2, 0, 150)]
    [InlineData("""{"op":"multiply","para":[[2,1.5],[3,2],[9]]}""", 9, 0, 100)]
    [InlineData("""{"op":"multiply","para":[[2,"1,5"]],"extra":2}""", 2, 3, 1200)]
    [InlineData("""{"op":"divide","para":[[2,1.5]]}""", 2, 0, 100)]
    [InlineData("""{"op":"add"}""", 2, 3, 100)]
    [InlineData("null", 2, 0, 100)]
    public void A_combo_buff_takes_the_last_threshold_reached(string json, int lines, int pastCombos, int expected)
    {
        ComboBuff buff = new(BuffBaseData.Read(LitJsonTool.ToObject(json)));

        Assert.Equal(expected, buff.ChangeScore(100, new(1, 0, lines, 0, 0, 0, pastCombos)));
    }

    [Fact]
    public void A_round_with_very_many_combos_does_not_fall_back_to_no_points()
    {
        // Forty combos that double each time give 1.5 × 2^40, about 1.6 trillion, far above the
        // 2,147,483,647 an int can hold. Only a rise above 5000 is asked for, so the limit itself
        // is left open.
        var round = Rounds.New();
        ComboBuff growing = new(BuffBaseData.Read(LitJsonTool.ToObject("""{"op":"multiply","para":[[2,1.5]],"extra":2}""")));
        // This scheduler ignores the delay and runs the call at once, so the test needs no clock.
        ScoreManager score = new(round.State, new(200, [growing]), static (_, call) => call());
        (round.State.High.score, round.State.High.roundComboCount) = (5000, 40);

        score.addScore(score.GetStepScore(5, 2));

        Assert.True(round.State.High.score > 5000);
    }

    [Fact]
    public void Points_of_lines_come_later_and_all_at_once()
    {
        // Shape 4 fills columns 7 to 9 and completes a row each time. Its three cells count at
        // once, hence 3 and 6. The second clear comes 0.5 s after the first, yet its 300 points
        // arrive within 0.39 s, together with the first 200: waiting points share one booking and
        // raise AddScoreEvent once.
        var round = Rounds.New();
        round.State.High.CreateBlockGroupStep = 1;
        round.State.FillRow(0, open: 3);
        round.State.FillRow(1, open: 3);
        List<int> scores = [];
        round.Score.AddScoreEvent += () => scores.Add(round.State.High.score);

        round.Place(Rounds.Piece(4), 7, 0);
        round.Wait(0.5);
        round.Place(Rounds.Piece(4), 7, 1);
        Assert.Equal([3, 6], scores);
        round.Wait(0.39);

        // 200 for the first line, 200 and 100 for the second in a row.
        Assert.Equal([3, 6, 506], scores);
        round.Wait(2);
        Assert.Equal(506, round.State.High.score);
    }

    [Fact]
    public void Points_that_wait_are_kept_by_a_save_and_dropped_by_another_score()
    {
        var round = Rounds.New();
        var high = round.State.High;

        // AddWaitingScore books the 200 early. The second of waiting afterwards shows that the
        // timer doesn't book them again.
        round.Score.AddClearScore(200);
        round.Score.AddWaitingScore();
        Assert.Equal(200, high.score);
        round.Wait(1);
        Assert.Equal(200, high.score);

        // setScore drops the waiting 300 and their timer. If that timer still ran, it would book
        // the 7 before the first second is over, and the score would be 57 instead of 50 at that
        // check.
        round.Score.AddClearScore(300);
        round.Wait(0.5);
        round.Score.setScore(50);
        round.Score.AddClearScore(7);
        round.Wait(0.5);
        Assert.Equal(50, high.score);
        round.Wait(0.5);
        Assert.Equal(57, high.score);

        // 57 - 60 would be -3, but a score stops at 0.
        round.Score.addScore(-60);
        Assert.Equal(0, high.score);
    }

    [Fact]
    public void Closing_the_game_right_after_a_clear_loses_no_point()
    {
        using TemporaryFolder folder = new();
        using HeadlessHost host = new();
        Surroundings.DataFolder = folder.Path;
        (RecordData.hData, RecordData.lData) = (new(), new() { gameState = 1 });

        // The 200 points are still waiting after 0.3 s, so the save has to book them first. The
        // later run shows that they don't come a second time to the score in memory.
        ScoreManager.Instance.addScore(3);
        ScoreManager.Instance.AddClearScore(200);
        host.Run(0.3);
        DataStorage.SaveAndWait();
        host.Run(2);

        Assert.Equal((203, 203), (DataStorage.getHData().score, RecordData.hData.score));
    }

    [Fact]
    public void Where_each_change_is_saved_late_points_are_too()
    {
        using TemporaryFolder folder = new();
        using HeadlessHost host = new();
        Surroundings.DataFolder = folder.Path;
        // Without polling a change is written when it happens. Nothing here asks for a save, so
        // the 200 can be in the stored record only if booking them writes it.
        GameConfig.PollingSaveDataSwitch = false;
        (RecordData.hData, RecordData.lData) = (new(), new() { gameState = 1 });

        ScoreManager.Instance.AddClearScore(200);
        host.Run(1);

        Assert.Equal(200, DataStorage.getHData().score);
    }

    /// <summary>Before the points have come, which takes them 0.9 s.</summary>
    [Fact]
    public void Where_each_change_is_saved_a_clear_and_its_points_outlive_a_kill_together()
    {
        using PlayedGame game = new("""{"settings": {"Application.Polling.switch": "false"}}""");
        game.Lay([1, 1, 1], BoardPicture.Crowded.Replace(".#########", ".########."));
        game.Place(0, 0, 0);
        // Taken after the move, so the board must come back with the line already cleared. The
        // score is 1 for the cell and 200 for the line. Were board and points saved apart, a kill
        // between them could lose the points or let the line be cleared twice.
        var tiles = RecordData.hData.chessData.Cast<int>().Sum();
        game.Kill();
        game.Start();

        Assert.Equal((201, 2, tiles), (RecordData.hData.score, game.Pieces.Count, RecordData.hData.chessData.Cast<int>().Sum()));
    }

    [Fact]
    public void A_record_is_celebrated_once_a_round_but_not_in_the_first_one()
    {
        var round = Rounds.New();
        var high = round.State.High;
        var records = 0;
        round.Score.NewRecordEvent += () => records++;

        round.Score.addScore(100);
        round.Score.addScore(100);
        Assert.Equal((0, 200), (records, high.bestScore));

        // From here on it isn't the first round. Reaching the best score of 200 is no record, 201
        // is one, and 202 only raises bestScore without a second event or count.
        high.sumCount++;
        round.Score.setScore(0);
        round.Score.addScore(200);
        Assert.Equal(0, records);
        round.Score.addScore(1);
        round.Score.addScore(1);
        Assert.Equal((1, 202, 1), (records, high.bestScore, high.sumBestScoreCount));
    }

    /// <summary>
    /// The label runs fast first and slows down: after half the time it has gone three quarters of
    /// the way, as 1750 between 1000 and 2000. With no distance it takes no time, but the end event
    /// still comes, once.
    /// </summary>
    [Theory]
    [InlineData(1000, 1010, 0.4f)]
    [InlineData(1000, 1300, 0.5f)]
    [InlineData(1000, 2000, 0.7f)]
    [InlineData(500, 485, 0.6f)]
    [InlineData(500, 500, 0)]
    public void A_label_counts_to_its_score(int from, int target, float seconds)
    {
        using HeadlessHost host = new();
        var label = new SceneObject("score").Add<Label>();
        label.Text = Tools.StringTools.ScoreToString(from);
        var score = Rounds.New().Score;
        var ends = 0;
        score.ScoreChangeEndEvent += () => ends++;

        label.Run(score.ScoreChange(label, target));
        host.Run(seconds / 2);
        Assert.Equal(seconds == 0 ? 1 : 0, ends);
        Assert.Equal(from + (target - from) * 0.75f, Tools.StringTools.StringToScore(label.Text), Math.Max(Math.Abs(target - from) / 10f, 1));
        host.Run(seconds / 2 + 0.05);

        Assert.Equal((Tools.StringTools.ScoreToString(target), 1), (label.Text, ends));
    }

    [Fact]
    public void Journey_adds_all_points_at_once_to_its_own_score()
    {
        // There is no Wait here: 3 for the cells and 200 for the line are in currentJourneyScore
        // as soon as the piece lies, and the classic score and records stay at 0.
        var round = Rounds.New(Rounds.NewState(Rounds.Journey));
        round.State.FillRow(0, open: 3);

        round.Place(Rounds.Piece(4), 7, 0);

        Assert.Equal((203, 0, 0, 0), (round.State.High.currentJourneyScore, round.State.High.score, round.State.High.bestScore, round.State.High.oldScore));
    }
}
