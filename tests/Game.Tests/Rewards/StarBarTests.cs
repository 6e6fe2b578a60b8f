/*
 * Follows stars from a cleared row into the bar and on to the turns they earn. Lay prepares stars,
 * tray and board, a placed piece completes the row, and the test then compares the record with
 * what the bar and the counter show. The record is ahead of the display, because stars and turns
 * are booked before they have flown. Many tests therefore stop in the middle of a flight to
 * restart, undo or leave, and nothing may be lost or paid twice.
 */
using Patio.Engine;

namespace Patio.Game.Tests;

/// <summary>
/// Most rounds here lack one tile of a row that holds stars, and two of the three stars that fill the bar are there already. The turns
/// for it come with a panel. Neither is shipped, and a test that takes what is says so.
/// </summary>
public sealed class StarBarTests : IDisposable
{
    /// <summary>
    /// The star lies in column 3 and the gap in column 9. Lay puts this row at the bottom, so a
    /// single tile at (9, 0) completes it.
    /// </summary>
    private const string Row = "###*#####.";
    /// <summary>
    /// With this panel a full bar opens a dialog that has to be collected. Tests that set the
    /// settings to {} and restart get turns that fly without one.
    /// </summary>
    private const string Panel = """{"topics": {"topic-top-progress-star": {"getbox": {"para": 60}, "reward_box": {"type": "rotate", "num": 2}}}}""";
    private const int Single = 1, Cube = 19;

    private readonly PlayedGame game = new(Panel);

    private static RecordData.HighFrequencyData Record => RecordData.hData;

    private static HotFixTag.TopProgress Bar => HotFixTag.TopProgress.Instance!;

    private static bool RewardIsOpen => PopupManger.Instance.IsExistDialog(DudoZuza.PopupFreeRotate) is not null;

    /// <summary>
    /// What the player reads, which may lag behind rotateBlockGroupCount while turns are flying.
    /// </summary>
    private string Counter => game.Find("rotate-count").Get<Label>()!.Text;

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_star_that_was_dealt_earns_turns_which_last()
    {
        // A newcomer's first star comes with the seventh tray.
        Record.placedBlock = [.. new int[17]];
        // Seventeen pieces are down already and this one makes eighteen, or six trays of three.
        // The other two places are empty, so the seventh tray is dealt at once.
        Lay(stars: 2, tray: [Single, 0, 0]);
        game.Place(0, 0, 9);
        Assert.NotNull(game.Piece(2).Piece.Cargo);

        // The same star on a piece that fits the gap.
        Record.randomShowStarId[1] = 0;
        // This row holds no star, so the third one can only come from the piece in the last place.
        Lay(stars: 2, tray: [Cube, Cube, Single], row: "#########.");
        Assert.False(game.Find("tool").Active);
        game.Place(2, 9, 0);
        game.RunUntil(() => RewardIsOpen);
        game.Run(1);
        Assert.Equal("×4", game.Find("box-text").Get<Label>()!.Text);

        game.Click("collect-button");
        // The click books the turns and empties the bar at once, while the counter shows ×0 until
        // they have landed.
        Assert.Equal((4, 0, "×0"), (Record.rotateBlockGroupCount, Record.gatherStarCount, Counter));
        game.Run(2);
        Assert.Equal((true, "×4", false), (game.Find("tool").Active, Counter, RewardIsOpen));

        Restart();
        Assert.Equal((4, "×4", false), (Record.rotateBlockGroupCount, Counter, RewardIsOpen));
    }

    /// <summary>As shipped. An undo of either move gives the stars or the turns back, never both and never none.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Turns_fly_to_their_tool_while_play_goes_on(bool laysAnother)
    {
        game.Settings = "{}";
        Restart();
        // The bar as shipped takes four stars: three are there and the row brings the last.
        Lay(stars: 3, tray: [Single, Cube, Cube]);
        game.Place(0, 9, 0);
        if (laysAnother) game.Place(1, 4, 4);
        for (var time = 0; time < 2; time++)
        {
            game.RunUntil(() => Record.rotateBlockGroupCount == 3);
            Assert.False(RewardIsOpen);
            game.Run(3);
            Assert.Equal((0, "×3"), (Record.gatherStarCount, Counter));
            if (time == 1) break;

            game.Click("undo-button");
            // Undo takes back the latest move only. After two moves one piece is left and the undo
            // makes it 2; after one move it brings back all 3.
            Assert.Equal(laysAnother ? 2 : 3, game.Pieces.Count);
            game.Run(1);
            // If another piece was laid, the row is still cleared after the undo, so its turns
            // have to arrive again by themselves.
            if (!laysAnother) game.Place(0, 9, 0);
        }
    }

    /// <summary>It would take a bar's length again and again from the one, and never come to the end of the other.</summary>
    [Theory]
    [InlineData(int.MaxValue)]
    [InlineData(int.MinValue)]
    public void A_damaged_number_of_stars_is_forgotten(int stars)
    {
        Lay(stars, tray: [Single, Cube, Cube]);
        Assert.Equal((0, false), (Record.gatherStarCount, RewardIsOpen));

        game.Place(0, 9, 0);
        // The bar starts from 0 again and goes on working, so the star of this row is counted.
        Assert.InRange(Record.gatherStarCount, 1, 3);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.9)]
    [InlineData(1.8)]
    [InlineData(4)]
    public void Who_leaves_before_he_has_his_turns_gets_them_when_he_is_back(double seconds)
    {
        Lay(stars: 2, tray: [Single, Cube, Cube]);
        game.Place(0, 9, 0);
        game.Run(seconds);

        Restart();
        // Whatever moment was cut off, from the move itself to four seconds later, the restart
        // offers the reward that was not collected.
        Assert.True(RewardIsOpen);
        game.Click("collect-button");
        game.Run(2);
        Assert.Equal((4, 0), (Record.rotateBlockGroupCount, Record.gatherStarCount));
        Assert.False(RewardIsOpen);

        // The tray was out of reach until now.
        game.Place(1, 0, 9);
        // The single tile went before the restart and the cube now, which leaves one of three. A
        // tray that was still blocked would hold two.
        Assert.Single(game.Pieces);
    }

    [Fact]
    public void Play_goes_on_while_the_star_flies()
    {
        Lay(stars: 2, tray: [Single, Single, Cube]);
        game.Place(0, 9, 0);
        game.Place(1, 4, 4);

        // The second piece is on the board before the reward opens, so the flying star holds up no
        // move.
        Assert.Equal((1, false), (Record.chessData[4, 4], RewardIsOpen));
        game.RunUntil(() => RewardIsOpen);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_star_rings_in_its_bar_for_who_is_still_there(bool stays)
    {
        Lay(stars: 1, tray: [Single, Cube, Cube]);
        List<string> heard = [];
        ((SilentOutput)game.Stage.Speaker).Played += sound => heard.Add(sound.Clip.Name);
        game.Place(0, 9, 0);
        // Leaving early must silence the landing, but the star counts all the same: 1 + 1 = 2.
        if (!stays) game.Click("home-button");
        game.Run(3);

        Assert.Equal((stays, 2), (heard.Contains("star"), Record.gatherStarCount));
    }

    [Fact]
    public void Turns_that_are_on_their_way_save_a_round_in_which_nothing_else_fits()
    {
        const int LyingLine = 4;

        // The first column goes, and leaves room for nothing that lies.
        var board = BoardPicture.Crowded.Replace(".#########", ".########.").Replace("#######.##", "*######.##");
        // The single tile at (0, 0) completes the column that holds the star. No piece then fits
        // as it lies, so only the turns that are still to come can keep the round from ending.
        Lay(stars: 2, tray: [Single, LyingLine, Cube], board: board);
        game.Place(0, 0, 0);
        Assert.All(game.Pieces, static piece => Assert.True(piece.IsSetGray));
        game.RunUntil(() => RewardIsOpen);
        game.Run(1);
        game.Click("collect-button");
        game.Run(2);

        Assert.Equal((RoundStage.Playing, true), (RecordData.lData.gameState, BlockGroupRotate.Instance!.rotateSwitch));
    }

    [Fact]
    public void A_star_counts_though_the_game_is_closed_while_it_flies()
    {
        Lay(stars: 0, tray: [Single, Cube, Cube]);
        Assert.False(Bar.star.Active);
        game.Place(0, 9, 0);

        Restart();
        Assert.Equal(1, Record.gatherStarCount);
        // One star fills 225 of the bar's 920 units.
        Assert.Equal(225f / 920, Bar.progress.Fill);
    }

    [Fact]
    public void The_last_star_shines_for_a_moment_before_the_bar_empties_softly()
    {
        Lay(stars: 2, tray: [Single, Cube, Cube]);
        game.Place(0, 9, 0);
        game.RunUntil(() => Bar.progress.Fill > 0.95f);
        game.Run(0.35);
        // The bar is still full and opaque after 0.35 seconds, half faded 0.2 later, and empty
        // after another 0.3. Its alpha must be back at 1 by then, or the next star would fill a
        // bar that can't be seen.
        Assert.Equal((true, 1f), (Bar.progress.Fill > 0.95f, Bar.progress.Alpha));
        game.Run(0.2);
        Assert.InRange(Bar.progress.Alpha, 0.1f, 0.9f);
        game.Run(0.3);
        Assert.Equal((0, 1f, false), (Bar.progress.Fill, Bar.progress.Alpha, Bar.star.Active));
    }

    [Fact]
    public void Stars_that_land_together_are_shown_one_by_one_and_the_rest_begins_the_next_bar()
    {
        Lay(stars: 0, tray: [Single, Cube, Cube], row: "*##**###*.");
        game.Place(0, 9, 0);
        // The row holds four stars. Three fill the bar, which is due, and one is left for the
        // next.
        Assert.Equal((1, true), (Bar.Rewards.Rest.Count, Bar.Rewards.AreDue));

        List<double> seen = [];
        game.RunUntil(() =>
        {
            // The fill is noted at each step in whole units, to show that the bar stops at 225 and
            // 450 instead of running through to the end.
            seen.Add(Math.Round(Bar.progress.Fill * 920));
            return RewardIsOpen;
        });
        Assert.Contains(225, seen);
        Assert.Contains(450, seen);
        Assert.Equal(["Topic openbox_step", "Topic openbox"], game.Reports.Where(report => report.Contains("openbox")));

        game.Run(2);
        Assert.Equal(225f / 920, Bar.progress.Fill);
    }

    /// <summary>Marks are smaller and nearer to each other in the short bar of a wide window.</summary>
    [Fact]
    public void In_each_window_three_stars_lie_in_their_hollows_and_the_fourth_one_is_empty()
    {
        game.Settings = "{}";
        Restart();
        Lay(stars: 3, tray: [Single, Cube, Cube]);
        // The wide window comes twice, so the way back from the narrow one is tested too.
        foreach (var (width, height) in new[] { (1366, 768), (540, 960), (1366, 768) })
        {
            game.Stage.Resize(width, height);
            game.Run(0.5);
            // A hollow is known by its left-mark, and sorting by X makes index 2 the third from
            // the left, where the latest star has to lie.
            var hollows = Bar.place!.Parent!.Children.Where(static part => part.Active && part.Find("left-mark") is not null).OrderBy(static hollow => hollow.X).ToArray();
            Assert.Equal((4, hollows[2].X), (hollows.Length, Bar.star.X));
            Assert.Equal(2, hollows.Count(static hollow => hollow.Find("left-mark")!.Active));
        }
    }

    [Fact]
    public void A_bar_that_fills_with_the_last_move_pays_in_the_next_round()
    {
        Lay(stars: 2, tray: [Single, Cube, Cube], board: BoardPicture.Crowded.Replace(".#########", ".###*#####"));
        game.Place(0, 0, 0);
        game.RunUntil(() => PopupManger.Instance.IsExistDialog(DudoZuza.SecondChance) is not null);
        game.Run(0.5);
        game.Click("end-button");
        game.RunUntil(() => PopupManger.Instance.IsExistDialog(DudoZuza.GameOverDialog) is not null);
        game.Run(5);
        // The bar is full, but the end of the round comes first and the reward waits for the
        // replay.
        Assert.False(RewardIsOpen);

        RecordData.lData.BestScoreList = [9000, 8000, 2000, 1300, 1250];
        game.Click("replay-button");
        game.Run(2);
        Assert.True(RewardIsOpen);

        // The score to beat has held back for it.
        game.Click("collect-button");
        game.RunUntil(() => PopupManger.Instance.IsExistDialog(DudoZuza.BestScoreTargetDialog) is not null);
    }

    [Fact]
    public void An_undo_takes_the_star_back_though_it_still_flies()
    {
        Lay(stars: 0, tray: [Single, Cube, Cube]);
        game.Place(0, 9, 0);
        game.Run(0.5);

        // The undo is done by hand: the saved count is put back and the bar is told. The star that
        // is still flying must not fill it afterwards.
        Record.gatherStarCount = Record.revokeData.gatherStarCount;
        Bar.SetProgress();
        game.Run(3);

        Assert.Equal((0, false), (Bar.progress.Fill, Bar.star.Active));
    }

    /// <summary>The star is about to set out, or flies, or its turns do.</summary>
    [Theory]
    [InlineData(0.15)]
    [InlineData(0.9)]
    [InlineData(2.3)]
    public void What_an_undone_move_has_sent_leaves_with_it(double seconds)
    {
        game.Settings = "{}";
        Restart();
        Lay(stars: 3, tray: [Single, Cube, Cube]);
        game.Hover(0, 9, 0);
        game.Release();
        game.Run(seconds);
        // The star is counted from the start, but after 0.15 seconds nothing flies yet; at the two
        // later times something does.
        Assert.Equal((1, seconds > 0.15), (Record.starGetCount, Flies()));
        game.Click("undo-button");
        // Each of the sixty steps is checked, since a flight that sets out late might be seen only
        // in some of them.
        for (var step = 0; step < 60; step++)
        {
            Assert.False(Flies());
            game.Step();
        }

        // The tool, which came for its first turns, has gone again.
        Assert.Equal((3, false), (Bar.Rewards.Rest.Count, game.Find("tool").Active));

        bool Flies() => game.Stage.GetAll<FlyEffect.FlyEffect>().Count > 0;
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_star_that_was_undone_counts_once(bool isRestarted)
    {
        Lay(stars: 1, tray: [Single, Cube, Cube]);
        game.Place(0, 9, 0);
        // The star is booked with the move, 1 + 1 = 2, so the undo has to take it from the record
        // and not just from the bar.
        Assert.Equal((2, 1), (Record.gatherStarCount, Record.starGetCount));
        if (isRestarted) Restart();
        game.Click("undo-button");

        Assert.Equal((1, 0), (Record.gatherStarCount, Record.starGetCount));
    }

    /// <summary>Also after a restart, and when the program was killed before the next move was saved.</summary>
    [Theory]
    [InlineData("")]
    [InlineData("restart")]
    [InlineData("kill")]
    public void Who_fills_his_first_bar_takes_that_back_and_fills_it_again_gets_as_much(string between)
    {
        Lay(stars: 2, tray: [Single, Cube, Cube]);
        for (var time = 0; time < 2; time++)
        {
            game.Place(0, 9, 0);
            game.TakeReward();
            // The second pass has to pay 4 again, so the undo must also restore whatever marks
            // this bar as the first.
            Assert.Equal((4, 0), (Record.rotateBlockGroupCount, Record.gatherStarCount));
            if (time == 1) break;

            if (between == "restart") Restart();
            if (between == "kill")
            {
                game.Run(2);
                game.Place(1, 0, 9);
                game.Kill();
                game.Start();
                game.Run(2);
                // Two pieces show that the cube's move was lost with the kill. The undo below
                // therefore takes back the single tile and its reward.
                Assert.Equal(2, game.Pieces.Count);
            }

            game.Click("undo-button");
            game.Run(1);
            Assert.Equal((0, 2, "×0"), (Record.rotateBlockGroupCount, Record.gatherStarCount, Counter));
        }
    }

    /// <summary>
    /// The row comes last, below nine empty ones, which makes it height 0. A board that is given
    /// replaces all ten, and the row is then ignored. Stars are set before the board is laid, and a
    /// second passes so that the bar can settle.
    /// </summary>
    private void Lay(int stars, int[] tray, string row = Row, string? board = null)
    {
        Record.gatherStarCount = stars;
        game.Lay(tray, board ?? string.Concat(Enumerable.Repeat("..........\n", 9)) + row);
        game.Run(1);
    }

    /// <summary>
    /// Close ends the game in good order, unlike Kill. Settings changed beforehand come into force
    /// with Start.
    /// </summary>
    private void Restart()
    {
        game.Close();
        game.Start();
        game.Run(2);
    }
}
