/*
 * Plays whole moves with simulated touches and checks what reaches the board, the tray, the event
 * listeners, the speaker and the save. A test usually writes a round into the record with Lay,
 * which calls Relay to rebuild the scene from it, then drags pieces by hand or with DragTo. Time
 * passes only when the game is stepped or run, so the seconds between two calls decide whether a
 * piece is rising, landing or scored. RecordData and ChessManager are global state that the tests
 * read through High and Bed, while Piece and CellAt look up live objects at the moment they are
 * called.
 */
using System.Numerics;
using HotFixTag.EventSystem;
using Patio.Engine;
using ZaroRivi.Block;

namespace Patio.Game.Tests;

/// <summary>Pieces in the hand of a player, on the whole game screen.</summary>
public sealed class BlockGroupTests : IDisposable
{
    /// <summary>
    /// A point well over the tray where a single piece let go returns to its slot, as the sound
    /// test shows with "lift return".
    /// </summary>
    private static readonly Vector2 above = new(0, 900);

    private readonly PlayedGame game = new();

    /// <summary>
    /// Read anew at each use, because a start or a replay may put other data behind it.
    /// </summary>
    private static RecordData.HighFrequencyData High => RecordData.hData;

    private static ChessManager Bed => ChessManager.Instance;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Everybody_hears_of_a_move_in_its_order_and_of_the_points_for_its_lines_later()
    {
        // Rows 2, 3 and 4 lack only column 9. The piece is dropped with its anchor at (9, 4) and
        // reaches down to row 1, so three rows clear and one tile stays at (9, 1).
        Lay(["7&1&0"], open: 1, 2, 3, 4);
        var heard = new Heard(EventId.ClickBlockGroup, EventId.Pick_block, EventId.Place_block_in_board, EventId.Clear, EventId.Combo, EventId.ChangeScore,
            EventId.CreateBlockGropu, EventId.PlacedBlockGroup, EventId.CreateBlockGroupEnd, EventId.Block_put_back, EventId.GoBackBlockGroup)
            .Numbers(EventId.ClickBlockGroup_V1, EventId.ContinuousClear, EventId.ClearCount);
        // The cell is read inside the listener, so the text records the state of the board at the
        // moment of the event. It is 0 at "lands" because the tile isn't written yet, and 0 at
        // "landed" because row 4 has cleared by then.
        EventCenter.AddListener<int, int, int>(EventId.DifficultPutBlockGroup, (id, x, y) => heard.Add($"lands {id} {x} {y}: {High.chessData[x, y]}"));
        EventCenter.AddListener<int, int, int>(EventId.PutBlockGroup, (id, x, y) => heard.Add($"landed {id} {x} {y}: {High.chessData[x, y]}"));

        DragTo(0, 9, 4);
        game.Run(1.2);

        // ChangeScore stands here twice: first for the tiles, in the middle of the move, and last
        // for the lines, after the new pieces were announced. Listeners depend on this order, so a
        // moved broadcast shows up here.
        Assert.Equal(
        [
            "ClickBlockGroup", "ClickBlockGroup_V1 7", "Pick_block", "Place_block_in_board", "lands 7 9 4: 0", "Clear", "Combo", "ContinuousClear 1",
            "ClearCount 3", "ChangeScore", "CreateBlockGropu", "landed 7 9 4: 0", "PlacedBlockGroup", "CreateBlockGroupEnd", "ChangeScore",
        ], heard);

        // One tile of the piece is left, where no line was full.
        Assert.Equal(1, High.chessData.Cast<int>().Sum());
        // The tile that is left must agree with the board in its indices and in its place on the
        // screen, or a later clear would take the wrong one.
        Assert.Equal((9, 1), (Bed.chessObject[9, 1]!.ClearXIndex, Bed.chessObject[9, 1]!.ClearYIndex));
        Assert.Equal(Bed.Grid.Centre(9, 1), Bed.chessObject[9, 1]!.Owner.Position);
    }

    /// <summary>Where the hand is in the new window, the canvas had another place before.</summary>
    [Theory]
    [InlineData(1366, 768, 540, 960)]
    [InlineData(540, 960, 1366, 768)]
    public void A_held_piece_stays_in_the_hand_when_the_window_changes(int width, int height, int newWidth, int newHeight)
    {
        game.Stage.Resize(width, height);
        game.Lay(tray: [16, 1, 7]);
        var piece = game.Piece(1);
        game.Press(piece.Owner.WorldPosition);
        game.MoveTo(new(0, 100));
        game.Run(0.3);
        // How far the piece is from the pointer before the window changes. It is compared with the
        // same distance afterwards, with up to 60 units allowed because the canvas is laid out
        // differently.
        var hand = piece.Owner.WorldPosition - game.Stage.Pointer.Position;

        game.Stage.Resize(newWidth, newHeight);
        game.Stage.Pointer.Leave();
        game.MoveTo(new(0, -100));
        Assert.InRange(Vector2.Distance(hand, piece.Owner.WorldPosition - game.Stage.Pointer.Position), 0, 60);

        game.Release();
        game.Run(0.5);
        // The board was empty and the piece is a single tile, so a sum of 1 says that it was still
        // held and could land after the change.
        Assert.Equal(1, High.chessData.Cast<int>().Sum());
    }

    [Fact]
    public void A_refused_piece_goes_home_and_nothing_has_changed()
    {
        // Row 0 is full from column 0 to 8, so a piece whose anchor comes to (7, 0) meets a tile
        // and must be refused.
        Lay(["4&1&-1", "1&1&0"], open: 1, 0);
        var heard = new Heard(EventId.Pick_block, EventId.Place_block_in_board, EventId.GoBackBlockGroup, EventId.EndClickBlockGroup, EventId.Block_put_back);
        var home = Piece(0).Owner.Position;

        DragTo(0, 7, 0);
        game.Run(0.3);

        // Place_block_in_board is listened to as well and must be missing here, which proves that
        // no landing was even begun.
        Assert.Equal(["Pick_block", "GoBackBlockGroup", "EndClickBlockGroup", "Block_put_back"], heard);
        // Half size is how a piece lies in its slot. Place and scale are compared together because
        // the way home has to restore both.
        Assert.Equal((home, new Vector2(0.5f)), (Piece(0).Owner.Position, Piece(0).Owner.Scale));
        Assert.Equal((9, "4&1&-1"), (High.chessData.Cast<int>().Sum(), High.bottomBlock[0]));

        // The same piece then goes to free cells, so the refusal has left nothing behind that
        // would block the next try.
        DragTo(0, 0, 1);
        Assert.Single(High.placedBlock, 4);
    }

    [Fact]
    public void Only_one_piece_can_be_held()
    {
        Lay(["1&1&-1", "1&1&0"]);
        game.Press(Piece(0).Owner.WorldPosition);
        game.MoveTo(above);
        var other = Piece(1).Owner.WorldPosition;

        // A second finger with its own id goes through a whole drag while the first one still
        // holds a piece. The other piece must neither move nor note that finger as its pointer.
        game.Stage.Pointer.Down(game.Stage.ToPixels(other), id: 1);
        game.Stage.Pointer.Move(game.Stage.ToPixels(Vector2.Zero), id: 1);
        game.Stage.Pointer.Up(game.Stage.ToPixels(Vector2.Zero), id: 1);
        game.Step();

        Assert.Equal(other, Piece(1).Owner.WorldPosition);
        Assert.Equal((0, BlockGroup.NoPointer), (Piece(0).pointerId, Piece(1).pointerId));
        Assert.Empty(High.placedBlock);
    }

    [Fact]
    public void A_touch_counts_for_the_piece_that_is_nearest_and_not_for_one_above_the_rotate_tool()
    {
        High.rotateBlockGroupCount = 1;
        game.Lay([8, 8, 8]);
        game.Run(1);
        // The touch is 120 units to the right of the first piece and still nearer to it than to
        // the second, so the distance decides and not the order of the pieces.
        game.Press(Piece(0).Owner.WorldPosition + new Vector2(120, 0));
        Assert.Equal((0, BlockGroup.NoPointer), (Piece(0).pointerId, Piece(1).pointerId));
        game.Release();
        game.Run(0.3);

        var button = game.Find("rotate-button");
        // Two units below the upper edge of the button, where the touch area of a piece could
        // reach over it. The switch must turn on instead of a piece being lifted.
        game.Click(button.WorldPosition + new Vector2(0, button.Size.Y / 2 - 2));
        Assert.True(BlockGroupRotate.Instance!.rotateSwitch);
    }

    [Fact]
    public void A_popup_takes_the_piece_out_of_the_hand()
    {
        Lay(["1&1&-1", "1&1&0"]);
        var home = Piece(0).Owner.Position;
        game.Press(Piece(0).Owner.WorldPosition);
        game.MoveTo(CellAt(4, 4));
        // Makes sure that the piece could have landed here, so that the empty list of placed
        // pieces below is due to the popup alone.
        Assert.True(Piece(0).isCanPlace);

        EventCenter.Broadcast(EventId.ShowPopup);
        game.Run(0.3);
        // The finger is still down and goes on over free cells. Neither this move nor the release
        // may bring the piece back into play.
        game.MoveTo(CellAt(5, 5));
        game.Release();
        game.Run(0.3);

        Assert.Equal(home, Piece(0).Owner.Position);
        Assert.Empty(High.placedBlock);
        // The other piece can be lifted and placed afterwards, so the interrupted touch does not
        // count as a held piece any longer.
        DragTo(1, 4, 4);
        Assert.Single(High.placedBlock);
    }

    [Fact]
    public void The_piece_moves_with_the_first_bit_of_the_way_and_finds_back_to_the_hand_after_a_trip_outside()
    {
        Lay(["1&1&0", "1&1&1"]);
        game.Press(Piece(0).Owner.WorldPosition);
        game.Run(0.3);
        var (piece, hand) = (Piece(0).Owner, game.Stage.Pointer.Position);
        var held = piece.WorldPosition - hand;

        // The ways are measured from the first position of the hand and not from the last one. An
        // error that adds up, or a distance lost at the window's edge, would therefore show at the
        // next point inside.
        foreach (var way in new Vector2[] { new(2, 3), new(0, 30), new(-900, 400), new(5000, 3000), new(40, 500) })
        {
            game.MoveTo(hand + way);
            var free = hand + way + held;
            // 47 is half a cell, so this asks whether a single tile would lie wholly inside: 540 -
            // 47 = 493 to the sides and 913 upwards. Beyond that the piece stops at the edge, with
            // one unit of tolerance, while the hand goes on.
            var inWindow = Math.Abs(free.X) < 540 - 47 && free.Y < 960 - 47;
            if (inWindow) Assert.Equal(0, Vector2.Distance(free, piece.WorldPosition), 0.1f);
            else Assert.InRange(piece.WorldPosition.X, -540 + 46, 540 - 46);
        }
    }

    [Fact]
    public void Lines_that_would_clear_are_lit_as_long_as_the_piece_is_there()
    {
        // Row 3 is filled in columns 0 to 7, which gives 8 tiles, and the next line fills column 8
        // except where it crosses that row, which gives 9. The piece of two tiles completes both
        // at (8, 3) and (9, 3).
        Lay(["2&1&0", "1&1&1"], open: 2, 3);
        for (var y = 0; y < 10; y++) High.chessData[8, y] = y == 3 ? 0 : 1;
        // The column was written into the record only, so the scene has to be built again before
        // its tiles exist and can be lit.
        Relay();
        game.Press(Piece(0).Owner.WorldPosition);

        // Over (8, 3) both lines are full, next to it none.
        game.MoveTo(CellAt(8, 3) + new Vector2(47, 0));
        Assert.Equal(17, Lit());
        // The sum is still 8 + 9 = 17: showing what would clear must not write the held piece into
        // the board.
        Assert.Equal(17, High.chessData.Cast<int>().Sum());

        game.MoveTo(CellAt(4, 6));
        Assert.Equal(0, Lit());

        static int Lit() => Bed.chessObject.Cast<Block?>().Count(cell => cell?.Art.Name == "lit");
    }

    [Theory]
    [InlineData(false, "turquoise")]
    [InlineData(true, "white")]
    public void White_tiles_light_up_in_the_hand_too_where_they_would_clear(bool areWhite, string glaze)
    {
        // The settings are given before the start, and the round is laid after it, because the
        // tiles have to be made with these settings in force.
        game.Settings = $$$"""{"settings": {"Application.Tiles.White": "{{{areWhite}}}"}}""";
        game.Start();
        Lay(["2&1&0", "1&1&1"], open: 2, 3);
        for (var y = 0; y < 10; y++) High.chessData[8, y] = y == 3 ? 0 : 1;
        Relay();
        game.Press(Piece(0).Owner.WorldPosition);
        Assert.All(Piece(0).blocks, cell => Assert.StartsWith(glaze, cell.Art.Name, StringComparison.Ordinal));
        game.MoveTo(CellAt(8, 3) + new Vector2(47, 0));
        // Over (8, 3) the row and the column would clear. Only white tiles in the hand take the
        // lit art there, others keep their glaze.
        Assert.Equal(areWhite, Piece(0).blocks.Any(static cell => cell.Art.Name == "lit"));
        game.MoveTo(CellAt(4, 6));
        Assert.DoesNotContain(Piece(0).blocks, static cell => cell.Art.Name == "lit");
    }

    [Fact]
    public void The_board_shows_where_a_piece_would_land_while_it_fits_there()
    {
        Lay(["2&1&0", "1&1&1"], open: 2, 3);
        game.Press(Piece(0).Owner.WorldPosition);

        // The piece is two tiles wide and hangs by its middle, so half a cell to the right of (8,
        // 3) puts its tiles exactly on (8, 3) and (9, 3).
        game.MoveTo(CellAt(8, 3) + new Vector2(47, 0));
        Assert.Equal([(8, 3), (9, 3)], Prints());
        // Row 3 is taken up to column 7, so nothing fits here and the prints must go out instead
        // of staying at the last place that was good.
        game.MoveTo(CellAt(6, 3));
        Assert.Empty(Prints());
        game.MoveTo(CellAt(3, 7) + new Vector2(47, 0));
        Assert.Equal([(3, 7), (4, 7)], Prints());

        game.Release();
        game.Step();
        Assert.Empty(Prints());

        // A print is an active child of the row layer that carries no Block. The cells are sorted,
        // so the order in which the children were added doesn't matter.
        static IEnumerable<(int, int)> Prints() => Bed.RowLayer(9).Children
            .Where(child => child.Active && child.Get<Block>() is null).Select(print => Bed.Grid.CellAt(print.Position)!.Value).Order();
    }

    [Fact]
    public void The_light_of_a_hint_goes_out_when_its_piece_lands()
    {
        Lay(["2&1&0", "1&1&1"]);
        Piece(0).ShowHintAnimation();
        // One glow for each of the two tiles. Counting them first makes sure that there is a light
        // that can go out.
        Assert.Equal(2, game.Stage.GetAll<Picture>().Count(static picture => picture.Enabled && picture.Art?.Name == "glow"));

        DragTo(0, 4, 4);
        game.Run(0.3);

        Assert.Equal((1, 1), (High.chessData[4, 4], High.chessData[5, 4]));
        Assert.DoesNotContain(game.Stage.GetAll<Picture>(), static picture => picture.Enabled && picture.Art?.Name == "glow");
    }

    [Fact]
    public void A_tile_that_was_used_before_glows_for_a_hint_like_a_new_one()
    {
        Lay(["19&1&-1", "19&1&0", "19&1&1"]);
        foreach (var piece in game.Pieces) piece.ShowHintAnimation();
        game.Run(1);
        // The replay clears away pieces whose tiles have glowed for a second. What a tile keeps
        // from that time would disturb the rhythm of its next hint.
        GameScene.Instance.ReplayGame();
        game.Run(2);

        Piece(0).ShowHintAnimation();
        game.Run(0.6);
        var bright = Lights();
        game.Run(0.6);

        // Without this line the check below would pass on an empty list.
        Assert.NotEmpty(bright);
        // The same lights are compared 0.6 seconds apart, in the same order. A tile that glows as
        // a new one loses about half of its alpha in that time.
        Assert.All(bright.Zip(Lights()), static light => Assert.InRange(light.First - light.Second, 0.4f, 0.6f));

        float[] Lights() => [.. Piece(0).Owner.GetAll<Picture>().Where(static picture => picture.Art?.Name == "glow").Select(static light => light.Alpha)];
    }

    [Fact]
    public void Each_thing_that_happens_to_a_piece_sounds_its_own_way()
    {
        Lay(["1&1&-1", "1&1&0", "1&1&1"], open: 1, 0, 1);
        // The music is stopped so that only the sounds of the pieces get into the list.
        AudioManager.Instance.pauseBgMusic();
        List<string> heard = [];
        ((SilentOutput)game.Stage.Speaker).Played += sound => heard.Add(sound.Clip.Name);

        game.Drag(Piece(0).Owner.WorldPosition, above);
        game.Hold(0);
        DragTo(0, 4, 4);
        DragTo(0, 9, 0);
        game.Run(0.5);
        // Index 0 was used for both drags, since the list of the tray closes up when a piece
        // leaves it. Slot 3 is the piece that was put on hold, and it completes the second row.
        game.Place(3, 9, 1);

        // Read in pairs: dropped outside, put on hold, placed, one row cleared, and a row cleared
        // again right after. The number at the end rises although both moves clear a single row.
        Assert.Equal("lift return lift hold lift place lift clear-1 lift clear-2", string.Join(' ', heard));
    }

    [Fact]
    public void A_locked_tray_takes_the_piece_back_and_gives_none()
    {
        Lay(["1&1&-1", "1&1&0"]);
        game.Press(Piece(0).Owner.WorldPosition);
        game.MoveTo(CellAt(4, 4));

        // The lock comes while the piece hangs over a free cell, so the release would otherwise
        // place it. The drag after that shows that a locked tray doesn't let a piece be lifted
        // either.
        EventCenter.Broadcast(EventId.SetClickGroupState, false);
        game.Release();
        game.Run(0.3);
        game.Drag(Piece(0).Owner.WorldPosition, CellAt(4, 4));
        Assert.False(Bed.isDownTarget);
        Assert.Empty(High.placedBlock);

        EventCenter.Broadcast(EventId.SetClickGroupState, true);
        DragTo(0, 4, 4);
        Assert.Single(High.placedBlock);
    }

    [Fact]
    public void What_was_dropped_is_on_the_board_however_quickly_the_window_closes()
    {
        Lay(["1&1&-1", "1&1&0"], open: 1, 0);
        game.Press(Piece(0).Owner.WorldPosition);
        game.MoveTo(CellAt(9, 0));
        game.Stage.Pointer.Up(game.Stage.ToPixels(CellAt(9, 0)));
        // A thousandth of a second is enough for the release to be noticed but not for the
        // landing. The sum of 9 confirms that the board doesn't hold the piece yet when the window
        // closes.
        game.Stage.Advance(0.001);
        Assert.Equal(9, High.chessData.Cast<int>().Sum());

        game.Close();

        // The points of the line don't wait for their usual moment either.
        var saved = DataStorage.getHData();
        // The tile completes row 0 at (9, 0), so the saved board is empty again. A tile alone
        // counts 1 point, so a score above 100 must include the row.
        Assert.Equal(0, saved.chessData.Cast<int>().Sum());
        Assert.Equal([1], saved.placedBlock);
        Assert.True(saved.score > 100);
    }

    [Fact]
    public void A_piece_in_the_hand_is_in_its_slot_again_after_the_window_was_closed()
    {
        Lay(["1&1&-1", "1&1&0"]);
        game.Press(Piece(0).Owner.WorldPosition);
        game.MoveTo(CellAt(4, 4));

        game.Close();
        game.Start();
        game.Run(1);

        // The saved tray has both pieces in their old slots, the held one included, and the board
        // has counted no move.
        Assert.Equal([-1, 0], Bed.bottomStage!.bottomGameObjectArr.Select(piece => piece.positionIndex));
        Assert.Empty(High.placedBlock);
        DragTo(0, 4, 4);
        Assert.Single(High.placedBlock);
    }

    [Fact]
    public void Points_that_are_on_their_way_don_t_reach_the_next_round()
    {
        Lay(["1&1&-1", "1&1&0"], open: 1, 0);
        DragTo(0, 9, 0);
        game.Run(0.3);
        // Only the tile has counted after 0.3 seconds; the points of the row are still to come
        // when the round is replaced.
        Assert.Equal(1, High.score);

        GameScene.Instance.ReplayGame();
        game.Run(2);

        // Two seconds are longer than the points would have needed, so they were dropped and not
        // merely late.
        Assert.Equal(0, High.score);
    }

    [Fact]
    public void A_piece_whose_round_is_left_before_it_lands_is_gone()
    {
        Lay(["1&1&-1", "1&1&0"]);
        game.Press(Piece(0).Owner.WorldPosition);
        game.MoveTo(CellAt(4, 4));
        game.Stage.Pointer.Up(game.Stage.ToPixels(CellAt(4, 4)));
        // The piece has been let go but has not landed, so its landing is still pending when the
        // next round begins.
        game.Stage.Advance(0.001);

        GameScene.Instance.ReplayGame();
        game.Run(2);

        Assert.Equal((0, 0), (High.chessData[4, 4], High.score));
        Assert.Equal(3, Bed.bottomStage!.bottomGameObjectArr.Count);
    }

    [Fact]
    public void The_next_piece_finds_the_last_one_on_the_board_even_if_landing_takes_time()
    {
        // The landing takes far longer than the next drag, so the first piece can't get onto the
        // board by time alone.
        game.Settings = """{"settings": {"Application.GameConfig.DelayMoveTime": "5"}}""";
        game.Start();
        Lay(["1&1&-1", "1&1&0", "1&1&1"]);

        DragTo(0, 4, 4);
        Assert.Equal(0, High.chessData[4, 4]);
        // Both pieces aim at the same cell. The first one has to be written down before the second
        // is judged: one move counts, the second piece is refused, and two remain in the tray.
        DragTo(1, 4, 4);

        Assert.Equal(1, High.chessData[4, 4]);
        Assert.Single(High.placedBlock);
        Assert.Equal(2, Bed.bottomStage!.bottomGameObjectArr.Count);
    }

    [Theory]
    [InlineData("150", 150 + 141)]
    [InlineData("-47", 94)]
    [InlineData("-240", 0)]
    public void A_lifted_piece_floats_above_the_pointer_as_high_as_the_settings_say(string setting, float height)
    {
        game.Settings = $$$"""{"settings": {"Application.GameConfig.GroupClickYAdd": "{{{setting}}}"}}""";
        game.Start();
        Lay(["19&1&0"]);

        // The touch is off the middle of the piece. The distance below has no sideways part, so
        // the piece has centred itself over the pointer while rising.
        game.Press(Piece(0).Owner.WorldPosition + new Vector2(20, 10));
        game.Run(0.3);

        Assert.Equal(0, Vector2.Distance(new(0, height), Piece(0).Owner.WorldPosition - game.Stage.Pointer.Position), 0.1f);
    }

    /// <summary>The last of those that are taken as they are, and others that would keep pieces from the bed.</summary>
    [Theory]
    [InlineData("GroupClickYAdd", "250")]
    [InlineData("GroupClickYAdd", "500")]
    [InlineData("GroupMoveSpeed", "0.9")]
    [InlineData("GroupMoveSpeed", "0.3")]
    [InlineData("GroupMoveSpeed", "3")]
    [InlineData("ClickScale", "2")]
    public void Whatever_number_the_settings_have_for_the_hand_it_reaches_the_whole_board(string setting, string value)
    {
        game.Settings = $$$"""{"settings": {"Application.GameConfig.{{{setting}}}": "{{{value}}}"}}""";
        foreach (var (width, height) in new[] { (540, 960), (1366, 768) })
        {
            game.Stage.Resize(width, height);
            game.Lay([1, 19, 1]);
            // Two opposite corners and then a large piece in a third one, since a wrong height or
            // speed is felt first at the edges. Placed with its anchor at (7, 2), the large piece
            // reaches (9, 0).
            game.Place(0, 0, 0);
            game.Place(2, 9, 9);
            game.Place(1, 7, 2);

            Assert.Equal((1, 1, 1), (High.chessData[0, 0], High.chessData[9, 9], High.chessData[9, 0]));
        }
    }

    [Fact]
    public void A_piece_falls_into_the_gap_under_the_pointer()
    {
        Lay(["16&1&0", "1&1&1"]);
        game.Press(Piece(0).Owner.WorldPosition + new Vector2(20, 10));
        game.Run(0.2);
        // The point where four cells meet is the middle of a piece of two by two tiles. Although
        // it was touched off its middle, it has to fall into just these four.
        game.MoveTo(Vector2.Lerp(CellAt(4, 4), CellAt(5, 5), 0.5f), 0.3);
        game.Release();
        game.Run(0.3);

        Assert.Equal((1, 1, 1, 1), (High.chessData[4, 4], High.chessData[4, 5], High.chessData[5, 4], High.chessData[5, 5]));
    }

    [Theory]
    [InlineData(360, 640)]
    [InlineData(540, 1170)]
    [InlineData(1200, 900)]
    public void The_whole_board_is_in_reach_in_any_window(int width, int height)
    {
        game.Stage.Resize(width, height);
        Lay(["1&1&-1", "1&1&0", "1&1&1"]);

        // The upper left and the lower right corner together reach all four edges. The second drag
        // uses index 0 again because the first piece has left the list.
        DragTo(0, 0, 9);
        game.Run(0.1);
        DragTo(0, 9, 0);
        game.Run(0.1);

        Assert.Equal((1, 1), (High.chessData[0, 9], High.chessData[9, 0]));
    }

    [Fact]
    public void Turned_tiles_stay_upright_and_lie_where_the_turn_has_brought_them()
    {
        Lay(["8&1&0", "1&1&1"]);
        var piece = Piece(0);
        // Kept before the turn, so that the same tile is followed and not whichever comes first in
        // the new shape.
        var end = piece.blocks[0];

        // The corner's upright arm lies to the right then.
        piece.changeBlockGroupData(ShapeTable.Current.At(9 - 1), 1);
        game.Run(0.5);

        // The tile goes from (-94, 94) to (94, 94), one cell being 94 units. Neither the tile nor
        // the piece keeps a rotation, so the turn ends up in the positions alone.
        Assert.Equal((new Vector2(94, 94), 0f, 0f), (end.Owner.Position, end.Owner.Rotation, piece.Owner.Rotation));
        Assert.Equal(9, piece.upRotateBlockId);

        // On its way back it can be seen turning.
        piece.resetBlockGroupData();
        game.Run(0.2);
        // Looked at halfway, because a piece that jumped back at once would pass the check at the
        // end too.
        Assert.InRange(piece.Owner.Rotation, 20, 70);
        game.Run(0.3);
        Assert.Equal((new Vector2(-94, 94), -1), (end.Owner.Position, piece.upRotateBlockId));
    }

    [Fact]
    public void While_pieces_can_be_turned_a_tap_turns_one_and_a_longer_touch_lifts_it()
    {
        Lay(["8&1&0", "8&1&1"]);
        // One turn is left, yet both pieces can be turned below: a turn is spent only when a
        // turned piece is placed.
        High.rotateBlockGroupCount = 1;
        BlockGroupRotate.Instance!.enterRotateModel();
        foreach (var piece in new[] { Piece(0), Piece(1) })
        {
            game.Click(piece.Owner.WorldPosition);
            game.Run(0.5);
            Assert.Equal((true, piece.initPosition), (piece.Piece.IsTurned, piece.Owner.Position));
        }

        game.Press(Piece(1).Owner.WorldPosition);
        game.Run(0.2);
        // After 0.2 seconds the touch could still be a tap, so the piece keeps the half size it
        // has in the slot. By 0.5 seconds it has been lifted and has grown to 1.06.
        Assert.Equal(0.5f, Piece(1).Owner.Scale.X);
        game.Run(0.3);
        Assert.Equal(1.06f, Piece(1).Owner.Scale.X, 0.001f);
        game.Release();
        game.Run(0.5);

        // Both are taken before the drag, since the placed piece leaves the list and the index of
        // the other one changes.
        var (shape, other) = (Piece(0).Piece.Shape, Piece(1));
        DragTo(0, 4, 4);
        game.Run(0.3);

        // That was the last turn: what else was turned lies as before, but not what it was spent on.
        Assert.Equal((0, false), (High.rotateBlockGroupCount, other.Piece.IsTurned));
        Assert.Equal(shape.At(4, 4), ((Board)High.chessData).Filled);
    }

    [Fact]
    public void A_round_played_by_hand_always_shows_what_the_board_holds()
    {
        var tray = RoundRules.Current.Tray;
        game.Run(1);
        // Goes on as long as some piece in the tray fits. FindIndex gives -1 when none does, which
        // fails the pattern and ends the round.
        for (var move = 1; Bed.bottomStage!.bottomGameObjectArr.FindIndex(piece => tray.Fits(piece.Piece)) is >= 0 and var index; move++)
        {
            var shape = Piece(index).Piece.Shape;
            // Takes the place that completes the most lines, so that the round lasts long and
            // clears are tested along with landings.
            var (x, y) = Fits.Places(High.chessData, shape).MaxBy(place => FullLines.Through(High.chessData, shape.At(place.X, place.Y).Ascending).Count);
            DragTo(index, x, y);
            game.Run(0.5);
            game.TakeReward();

            Assert.Equal(move, High.placedBlock.Count);
            // Cell 37 is column 3, row 7. An empty cell must have no tile object and a filled one
            // must have it exactly at its centre, so data and picture are compared in both
            // directions.
            for (var cell = 0; cell < 100; cell++)
            {
                var (column, row) = (cell / 10, cell % 10);
                var place = High.chessData[column, row] == 0 ? (Vector2?)null : Bed.Grid.Centre(column, row);
                Assert.Equal(place, Bed.chessObject[column, row]?.Owner.Position);
            }
        }

        game.Run(1);
        Assert.True(tray.IsOver || tray.MustHold);
    }

    /// <summary>
    /// Counts the pieces that are still in the tray and not the slots: a lone piece in the middle
    /// slot has index 0.
    /// </summary>
    private static BlockGroup Piece(int index) => Bed.bottomStage!.bottomGameObjectArr[index];

    /// <summary>
    /// The layer of the board lies elsewhere in another window, so the place is worked out at each
    /// call and must not be kept across a resize.
    /// </summary>
    private static Vector2 CellAt(int x, int y) => LayerManager.Instance.chessBoardLayer.ToWorld(Bed.Grid.Centre(x, y));

    /// <summary>A round as it might have been saved: these pieces, and these rows full but for some cells on the right.</summary>
    private void Lay(string[] pieces, int open = 0, params int[] rows)
    {
        // The record is written first and Relay builds the scene from it at the end. With open at
        // 2, a row is filled in columns 0 to 7; without rows the board is empty.
        RecordData.lData.gameState = 1;
        Array.Clear(High.chessData);
        foreach (var y in rows)
        {
            for (var x = 0; x < 10 - open; x++) High.chessData[x, y] = 1;
        }

        High.bottomBlock = new string?[3];
        // An entry begins with the number of its shape and ends with its position from -1 to 1, so
        // "4&1&-1" goes to index 0. Slots without an entry stay null.
        foreach (var entry in pieces) High.bottomBlock[TrayEntry.Parse(entry)!.Value.Position + 1] = entry;
        Relay();
    }

    private void Relay()
    {
        // The old tiles go before the record is read, or they would remain beside the new ones.
        // The 1.2 seconds let the round settle before it is touched.
        GameScene.Instance.ClearGameSceneBlock();
        GameScene.Instance.readRecord();
        game.Run(1.2);
    }

    /// <summary>Drags a piece so that its anchor comes to lie in that cell.</summary>
    private void DragTo(int index, int x, int y)
    {
        // Doesn't wait for the landing after the release. A caller that wants to see its result
        // runs the game itself.
        var piece = Piece(index);
        game.Press(piece.Owner.WorldPosition);
        game.Run(0.4);

        // At the window's edge it can't follow: how it lies in the hand is seen in the middle.
        game.MoveTo(Vector2.Zero, 0.1);
        // The anchor is the first tile. If it hangs at (-47, 0) with the pointer at (0, 0) and the
        // cell lies at (47, 47), the pointer has to go to (94, 47).
        var anchor = piece.Owner.WorldPosition + piece.blocks[0].TouchStartPosition;
        game.MoveTo(game.Stage.Pointer.Position + CellAt(x, y) - anchor);
        game.Release();
    }
}
