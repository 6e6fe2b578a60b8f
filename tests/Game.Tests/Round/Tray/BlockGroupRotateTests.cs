/*
 * Checks the rotate tool: which pieces it marks, how they turn and when a turn is paid. Lay sets
 * the number of turns, deals the tray and waits; a test then turns and places pieces and reads the
 * outcome from the record. With "select" the button switches the tool on, taps turn single pieces
 * and the price is taken when a turned piece is placed. With "click" a press of the button turns
 * the pieces together and is itself paid for. Some tests dispose the game and build another one
 * with a different mode.
 */
using HotFixTag.EventSystem;
using Patio.Engine;

namespace Patio.Game.Tests;

/// <summary>Shapes 8 to 11 are an L of five from quarter to quarter, 4 and 5 a line of three; 19 looks the same from all sides.</summary>
public sealed class BlockGroupRotateTests : IDisposable
{
    /// <summary>Only an upright line has room.</summary>
    private static readonly string uprightGap = BoardPicture.Crowded.Replace("####.#####", "#.##.#####").Replace("########.#", "#.######.#");

    private PlayedGame game = new(Quarters("select"));

    private static RecordData.HighFrequencyData Record => RecordData.hData;

    private static RecordData.LowFrequencyData Low => RecordData.lData;

    private static int Marks => LayerManager.Instance.bottomStage.GetAll<HoldBlockGroupRotateTips>().Count;

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_tap_turns_a_piece_and_who_does_not_place_it_pays_nothing()
    {
        // Slots 0 and 2 and the hold slot get a mark, three in all, since a 19 looks the same
        // after a turn.
        Lay(3, [8, 19, 4], hold: 28);
        game.Click("rotate-button");
        Assert.Equal(3, Marks);

        // A piece in the hand leaves no mark behind.
        var (piece, held) = (game.Piece(0), game.Piece(3));
        game.Press(piece.Owner.WorldPosition);
        game.Run(0.4);
        Assert.Equal(2, Marks);
        game.Release();
        game.Run(0.3);
        Assert.Equal(3, Marks);

        Tap(piece);
        Tap(held);
        Assert.Equal((9, 29), (piece.Piece.Shape.Id, held.Piece.Shape.Id));

        // The number on the button's plate answers, too.
        game.Click("rotate-count");
        game.Run(0.5);
        Assert.Equal((8, 28), (piece.Piece.Shape.Id, held.Piece.Shape.Id));
        // The plate has switched the tool off. The pieces are back from 9 and 29 to 8 and 28, and
        // all three turns are left because nothing was placed.
        Assert.Equal((3, 0), (Record.rotateBlockGroupCount, Marks));
    }

    [Fact]
    public void A_piece_that_the_menu_takes_out_of_the_hand_has_its_mark_again()
    {
        Lay(3, [8, 19, 4]);
        game.Click("rotate-button");
        game.Press(game.Piece(0).Owner.WorldPosition);
        game.MoveTo(new(0, 100));
        Assert.Equal(1, Marks);

        game.Stage.Keyboard.Press(Keys.Escape);
        game.Run(0.5);

        Assert.NotNull(PopupManger.Instance.IsExistDialog(DudoZuza.PopupMenu));
        Assert.Equal(2, Marks);
    }

    [Fact]
    public void In_a_window_of_another_shape_the_marks_are_still_around_their_pieces()
    {
        Lay(3, [8, 19, 4], hold: 28);
        game.Click("rotate-button");
        game.Stage.Resize(1366, 768);
        game.Run(0.5);

        var marks = LayerManager.Instance.bottomStage.GetAll<HoldBlockGroupRotateTips>();
        // Slot 1 is left out, since its 19 has no mark.
        Assert.All([0, 2, 3], slot => Assert.Contains(marks, mark => (mark.Owner.Position - game.Piece(slot).initPosition).Length() < 1));
    }

    [Fact]
    public void The_last_turn_is_paid_when_its_piece_is_placed_and_other_pieces_turn_back()
    {
        Lay(1, [8, 8, 4]);
        List<int> placed = [];
        EventCenter.AddListener<int, int, int>(EventId.PutBlockGroup, (id, _, _) => placed.Add(id));
        game.Click("rotate-button");
        var (first, second) = (game.Piece(0), game.Piece(1));
        // Two pieces can be tapped with one turn left, because a tap costs nothing. Placing the
        // first uses up the turn, and the second falls back from 9 to 8.
        Tap(first);
        Tap(second);

        game.Place(0, 3, 3);

        // It lies as it was turned, but is known as what was dealt.
        Assert.Equal([1, 1, 1, 1, 1], new[] { Record.chessData[3, 3], Record.chessData[3, 2], Record.chessData[3, 1], Record.chessData[4, 3], Record.chessData[5, 3] });
        Assert.Equal([8], placed);
        Assert.Equal((0, 1), (Record.rotateBlockGroupCount, Record.rotateUserCount));
        Assert.Equal((false, 0, 8), (BlockGroupRotate.Instance!.rotateSwitch, Marks, second.Piece.Shape.Id));
    }

    [Fact]
    public void The_tool_can_be_put_away_when_nothing_is_left_to_turn()
    {
        Lay(3, [8, 1, 19]);
        game.Click("rotate-button");
        game.Place(0, 3, 3);
        // The 1 and the 19 that are left look the same after a turn. The tool is still on, so the
        // button must be able to switch it off even now.
        Assert.True(BlockGroupRotate.Instance!.rotateSwitch);

        game.Click("rotate-button");

        Assert.False(BlockGroupRotate.Instance!.rotateSwitch);
    }

    [Theory]
    [InlineData(8, 4, 3)]
    [InlineData(4, 2, 2)]
    public void Quarter_turns_back_to_the_start_are_free_only_after_a_full_round(int id, int taps, int left)
    {
        // Four taps bring an 8 by way of 9, 10 and 11 back to 8, a full round, and all 3 turns are
        // left. Two taps bring a 4 by way of 5 back to 4, but that is half a round and costs one,
        // which leaves 2.
        Lay(3, [id, 1, 1]);
        game.Click("rotate-button");
        for (var tap = 0; tap < taps; tap++) Tap(game.Piece(0));

        game.Place(0, 3, 3);

        Assert.Equal(left, Record.rotateBlockGroupCount);
    }

    [Theory]
    [InlineData(1, 2)]
    [InlineData(2, 3)]
    public void Where_chance_turns_pieces_only_what_came_of_it_is_paid(int taps, int left)
    {
        // The old game has to end first, since both use the same static records and instances.
        game.Dispose();
        game = new(Turning("select", "random"));
        Lay(3, [4, 1, 1]);
        game.Click("rotate-button");
        // Here the outcome counts and not the way: one tap costs a turn and leaves 2, while a
        // second one brings the 4 back to how it was dealt, and all 3 are left.
        for (var tap = 0; tap < taps; tap++) Tap(game.Piece(0));

        game.Place(0, 3, 3);

        Assert.Equal(left, Record.rotateBlockGroupCount);
    }

    [Fact]
    public void A_turn_is_counted_and_reported_and_a_new_round_puts_the_tool_away()
    {
        Lay(3, [8, 8, 4]);
        game.Click("rotate-button");
        Tap(game.Piece(0));
        game.Events.Clear();
        game.Place(0, 3, 3);

        Assert.Equal((1, 1, 1), (Record.rotateUserCount, Record.sumRotateUserCount, RecordData.lData.LTUseRoateCount));
        Assert.True(RecordData.lData.GameRotateGuide);
        // "otate" finds both spellings, Rotate and rotate. Firebase reports are left out, and the
        // order of the others counts as well.
        Assert.Equal(["ES Rotate_Used", "App classic_rotate_use", "AF roundover_userotate", "Topic use_rotate", "AF UseRotateCount_1", "ES Rotate_Add_Button"], game.Reports.Where(report => report.Contains("otate") && !report.StartsWith("Firebase")));

        GameScene.Instance.ReplayGame();
        game.Run(1);
        Assert.Equal((false, 0), (BlockGroupRotate.Instance!.rotateSwitch, Marks));
    }

    [Fact]
    public void The_last_turn_is_told_when_it_is_used_and_not_at_each_start_without_one()
    {
        Lay(1, [8, 8, 4]);
        game.Click("rotate-button");
        Tap(game.Piece(0));
        game.Events.Clear();
        game.Place(0, 3, 3);
        game.Close();
        game.Start();
        // The new start without turns belongs to what is checked: a second report there would make
        // Single fail.
        game.Run(1);

        Assert.Equal(0, Record.rotateBlockGroupCount);
        Assert.Single(game.Reports, "ES Last_rotate_used");
    }

    [Fact]
    public void A_lesson_has_no_use_for_the_tool()
    {
        Lay(3, [8, 8, 4]);
        EventCenter.Broadcast(EventId.EntryShortGuide, false);
        Assert.False(game.Find("rotate-tool").Active);
        EventCenter.Broadcast(EventId.EntryShortGuide, true);
        Assert.True(game.Find("rotate-tool").Active);
    }

    [Theory]
    [InlineData(0, new[] { 8, 0, 0 }, "No turns left. Stars bring new ones.")]
    [InlineData(3, new[] { 19, 1, 0 }, "You can’t turn pieces right now.")]
    public void Where_nothing_can_be_turned_the_button_says_why(int turns, int[] pieces, string why)
    {
        // Who has never had a turn doesn't see the button yet.
        Record.AFRoundoverGetrotate = true;
        // A 0 beside other pieces leaves its slot empty. In the second case there are turns, but
        // 19 and 1 look the same from all sides. The refused click changes neither the switch nor
        // the count.
        Lay(turns, pieces);

        game.Click("rotate-button");

        Assert.Equal(why, game.Find("toast-text").Get<Label>()!.Text);
        Assert.Equal((false, turns), (BlockGroupRotate.Instance!.rotateSwitch, Record.rotateBlockGroupCount));
    }

    [Theory]
    [InlineData("select", 1, false)]
    [InlineData("click", 1, false)]
    [InlineData("select", 0, true)]
    public void A_round_that_a_turn_saves_goes_on_if_the_player_has_one(string use, int turns, bool isOver)
    {
        game.Dispose();
        game = new(Quarters(use));
        Low.GameRotateGuide = true;
        Lay(turns, [4, 19, 0], uprightGap, hold: 19);
        Low.secondChanceShow = true;
        // The lying 4 fits only after a turn, so one turn is enough to keep the round going. With
        // "select" the tool then comes on by itself, with "click" the button lights up instead.
        // Without a turn the round is over.
        Assert.Equal((isOver, !isOver && use == "select"), (RoundRules.Current.Tray.IsOver, BlockGroupRotate.Instance!.rotateSwitch));
        Assert.Equal(use == "click", BlockGroupRotate.Instance!.rotateBgLight.Active);
        if (isOver) return;

        if (use == "select") Tap(game.Piece(0));
        else game.Click("rotate-button");
        game.Run(0.5);
        Assert.False(game.Piece(0).IsSetGray);

        // It was the last turn, and what is left fits nowhere.
        game.Place(0, 1, 8);
        game.Run(0.5);
        Assert.Equal((true, 0), (RoundRules.Current.Tray.IsOver, Record.rotateBlockGroupCount));
    }

    /// <summary>It would else come to lie on the board as askew as it was in that moment.</summary>
    [Fact]
    public void Who_takes_a_piece_that_still_turns_has_it_as_it_will_lie()
    {
        game.Dispose();
        game = new(Quarters("click"));
        Lay(5, [5, 1, 1], uprightGap);

        // The second turn would be of no use: the piece only shows it, grey, and turns back.
        game.Click("rotate-button");
        // A press straight after another one is not paid, so the test waits a little over a
        // second. Both presses count then, and 5 − 2 leaves 3.
        game.Run(1.01);
        game.Click("rotate-button");
        game.Run(0.5);
        Assert.Equal(3, Record.rotateBlockGroupCount);
        var piece = game.Piece(0);
        game.Press(piece.Owner.WorldPosition);
        game.Run(1);

        // Pointer 0 holds the piece, and nothing of the turn may remain: neither the piece nor a
        // tile is rotated, and each tile is at its touch position.
        Assert.Equal((0, 0f, false), (piece.pointerId, piece.Owner.Rotation, piece.IsSetGray));
        Assert.All(piece.blocks, static tile => Assert.Equal((0f, tile.TouchStartPosition), (tile.Owner.Rotation, tile.Owner.Position)));
    }

    [Fact]
    public void Each_click_turns_a_piece_and_the_next_press_takes_it_along()
    {
        Lay(3, [8, 8, 4]);
        game.Click("rotate-button");
        var piece = game.Piece(0);
        // The clicks come without a pause, and none may be lost: 8 becomes 9, 10 and then 11.
        for (var click = 0; click < 3; click++) game.Click(piece.Owner.WorldPosition);
        Assert.Equal(11, piece.Piece.Shape.Id);

        game.Drag(piece.Owner.WorldPosition, game.Find("cells").WorldPosition, 0.1);
        game.Run(0.5);

        Assert.True(piece.isPlaced);
        Assert.Equal((5, 2, 1), (Record.chessData.Cast<int>().Count(static tile => tile > 0), Record.rotateBlockGroupCount, Record.rotateUserCount));
        Assert.All(LayerManager.Instance.chessBoardLayer.GetAll<ZaroRivi.Block.Block>(), static tile => Assert.Equal(0, tile.Owner.Rotation));
    }

    [Fact]
    public void Pieces_that_turn_take_no_click_from_the_tool_below_them()
    {
        Lay(3, [8, 8, 8]);
        game.Click("rotate-button");
        // All three pieces are set turning. At each step, three points just below the button's
        // upper edge have to hit the button and not a piece.
        foreach (var piece in game.Pieces) game.Click(piece.Owner.WorldPosition);
        var button = game.Find("rotate-button");
        var top = button.Bounds.Max.Y - 4;
        for (var step = 0; step < 24; step++)
        {
            game.Step();
            Assert.All([-45, 0, 45], x => Assert.Same(button, game.Stage.Pointer.ObjectAt(button.ToWorld(new(x, top)))));
        }
    }

    [Fact]
    public void A_piece_that_is_just_landing_is_not_turned_with_the_others()
    {
        game.Settings = """{"settings": {"Application.GameConfig.DelayMoveTime": "0.2"}, "topics": {"topic-rotate": {"rotate_strategy": {"use_mode": "click", "rotate_mode": "clockwise_90"}}}}""";
        (RecordData.hData.rotateBlockGroupCount, RecordData.hData.AFRoundoverGetrotate) = (5, true);
        game.Lay([8, 8, 8]);
        // Nothing waits between release and click, so the piece is still landing when the tool is
        // used. The two left in the tray turn for one payment, 5 − 1 = 4.
        game.Hover(0, 4, 4);
        game.Release();

        game.Click("rotate-button");
        game.Run(2);

        Assert.All(LayerManager.Instance.chessBoardLayer.GetAll<ZaroRivi.Block.Block>(), static tile => Assert.Equal(0, tile.Owner.Rotation));
        Assert.Equal((2, 4), (game.Pieces.Count, RecordData.hData.rotateBlockGroupCount));
    }

    [Fact]
    public void One_press_can_turn_all_pieces_until_they_fit()
    {
        game.Dispose();
        game = new(Quarters("click"));

        Lay(2, [4, 4, 1], uprightGap);
        Assert.Equal([true, true, false], game.Pieces.Select(piece => piece.IsSetGray));

        game.Click("rotate-button");
        game.Click("rotate-button");
        game.Run(0.5);

        Assert.Equal([5, 5, 1], game.Pieces.Select(piece => piece.Piece.Shape.Id));
        // Two presses without a pause cost one turn and bring each line from 4 to 5 once. Both
        // were grey and now fit, hence the 2.
        Assert.Equal((1, 2), (Record.rotateBlockGroupCount, Record.RotateGrayDiffCount));
    }

    [Theory]
    [InlineData(999, 120, 268)]
    [InlineData(9_999, 150, 298)]
    [InlineData(10_000, 180, 328)]
    public void The_plate_grows_with_its_number(int turns, float text, float plate)
    {
        Record.rotateBlockGroupCount = turns;
        GameSceneControl.Instance.PostChangeRotateBlockGorupCount();
        game.Run(0.5);

        var tool = BlockGroupRotate.Instance!;
        // Each character takes 30 and the plate adds 148: "×999" has four, so 120 and 268;
        // "×10000" has six, so 180 and 328.
        Assert.Equal(($"×{turns}", text, plate), (tool.text.Text, tool.text.Width, tool.RotateTxtBg.Size.X));
        Assert.False(tool.AddRotateBtn.Owner.Active);
    }

    [Fact]
    public void Turns_won_elsewhere_are_counted_up_and_then_owned()
    {
        Record.rotateBlockGroupCount = 2;
        Record.GetRotateCountAnim = 5;
        var isTold = false;
        Action tell = () => isTold = true;

        EventCenter.Broadcast(EventId.RotateChangeAnim, 5, tell);
        // Directly after the broadcast the five are not owned yet. When they have been counted up,
        // 2 + 5 = 7 are, the waiting number is 0 and the callback has run.
        Assert.Equal(2, Record.rotateBlockGroupCount);
        game.Run(0.5);

        Assert.Equal((7, 0, true), (Record.rotateBlockGroupCount, Record.GetRotateCountAnim, isTold));
    }

    private static string Quarters(string use) => Turning(use, "clockwise_90");

    /// <summary>
    /// Two dollar signs make double braces the mark of a value, so the last closing braces of the
    /// JSON are kept apart by spaces; two together would not be read as text.
    /// </summary>
    private static string Turning(string use, string mode) =>
        $$"""{"topics": {"topic-rotate": {"rotate_strategy": {"use_mode": "{{use}}", "rotate_mode": "{{mode}}"} } } }""";

    private void Lay(int turns, int[] tray, string? board = null, int hold = 0)
    {
        // The turns are set before the deal, because whether the round is over can depend on them.
        // The second afterwards lets the pieces come to rest.
        Record.rotateBlockGroupCount = turns;
        game.Lay(tray, board, hold);
        game.Run(1);
    }

    /// <summary>
    /// Waits for the turn to finish; tests that need quick clicks or a piece still turning use
    /// Click alone.
    /// </summary>
    private void Tap(BlockGroup piece)
    {
        game.Click(piece.Owner.WorldPosition);
        game.Run(0.5);
    }
}
