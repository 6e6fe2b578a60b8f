/*
 * Plays rounds around the hold slot and reads the outcome from the record, the positionIndex of
 * the pieces and the lights on the stage. Positions run from -1 to 1 for the tray and are 2 for
 * the hold slot, one less than the slot numbers that Piece, Hold and Place take. Several tests lay
 * a piece that fits nowhere on a crowded board, so that holding it is the way on and the hint for
 * it shows.
 */
using System.Numerics;
using HotFixTag.EventSystem;

namespace Patio.Game.Tests;

public sealed class HoldBottomStageTests : IDisposable
{
    private readonly PlayedGame game = new();

    private static RecordData.HighFrequencyData Record => RecordData.hData;

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_last_piece_that_fits_nowhere_can_wait_while_the_next_tray_comes()
    {
        game.Lay([0, 19, 0], BoardPicture.Crowded);
        // Listening starts after the board is laid, so the list has only what the wait and the
        // hold cause. An early Round_over would show up in it.
        Heard heard = new(EventId.Round_over, EventId.HoldBlock, EventId.Put_in_holder);
        game.Run(2);
        Assert.Empty(heard);
        Assert.True(game.Find("hand").Active);
        Assert.True(game.Find("hold-light").Active);

        game.Hold(1);

        Assert.Equal(["HoldBlock", "Put_in_holder"], heard);
        // A code begins with the shape and ends with the position: shape 19 at position 2, the
        // hold slot.
        Assert.Equal("19&1&2", Record.holdBottomBlock[0]);
        Assert.All(Record.bottomBlock, Assert.NotNull);
        // The tray was empty after the hold, so three new pieces came, and the held one makes
        // four.
        Assert.Equal([-1, 0, 1, 2], game.Pieces.Select(piece => piece.positionIndex));
        Assert.False(game.Find("hand").Active);
        Assert.False(game.Find("hold-light").Active);
    }

    [Fact]
    public void The_way_into_the_slot_is_still_shown_after_a_turn_in_vain()
    {
        (Record.rotateBlockGroupCount, RecordData.lData.GameRotateGuide, RecordData.lData.holdGuide) = (3, true, 100);
        // Neither side of the line fits this board, so after the turn from 4 to 5 holding is still
        // the way on.
        game.Lay([0, 4, 0], BoardPicture.Crowded);
        game.Click("rotate-button");
        game.Run(1);
        game.Click(game.Piece(1).Owner.WorldPosition);
        game.Run(1);
        Assert.Equal((5, true, true), (game.Piece(1).Piece.Shape.Id, game.Find("hand").Active, game.Find("hold-light").Active));
    }

    [Fact]
    public void The_hold_slot_takes_one_piece_and_gives_it_to_the_board_only()
    {
        game.Lay([17, 1, 19]);
        // Kept in a variable because the piece leaves slot 0 with the hold and is followed until
        // it is destroyed.
        var line = game.Piece(0);
        game.Hold(0);
        Assert.Equal(0.38f, line.Owner.Scale.X, 3);
        Assert.Equal(game.Find("slot-hold").WorldPosition, line.Owner.WorldPosition);
        Assert.Equal([null, "1&1&0", "19&1&1"], Record.bottomBlock);

        // The slot is taken, so this piece must go back to its place and the record must still
        // name shape 17.
        game.Hold(1);
        Assert.Equal([0, 1, 2], game.Pieces.Select(piece => piece.positionIndex));
        Assert.Equal("17&1&2", Record.holdBottomBlock[0]);

        // Slot 3 is the hold slot, position 2 plus one.
        game.Place(3, 0, 0);
        game.Run(1);
        Assert.Null(Record.holdBottomBlock[0]);
        // The first index is the column: the lying line of five covers columns 0 to 4 of row 0,
        // and this is its far end.
        Assert.Equal(1, Record.chessData[4, 0]);
        Assert.True(line.Owner.IsDestroyed);
        // Two pieces still lie in the tray, so no new ones are dealt.
        Assert.Equal(2, game.Pieces.Count);
    }

    [Fact]
    public void The_hold_slot_shines_only_while_a_piece_is_over_it()
    {
        game.Lay([1, 1, 1]);
        game.Run(1);
        game.Press(game.Piece(0).Owner.WorldPosition);
        Assert.False(game.Find("hold-over").Active);
        game.MoveTo(game.Find("slot-hold").WorldPosition);
        Assert.True(game.Find("hold-over").Active);

        // A quick hand is over the board with its next movement, and has let go.
        game.Stage.Pointer.Up(game.Stage.ToPixels(Vector2.Zero));
        game.Run(0.1);

        // A single cell has the code 1, so a sum of 1 means that the piece landed on the board and
        // not in the slot it was last seen over.
        Assert.Equal(1, Record.chessData.Cast<int>().Sum());
        Assert.False(game.Find("hold-over").Active);

        // Where a piece lies already no other is invited.
        game.Hold(1);
        game.Press(game.Piece(2).Owner.WorldPosition);
        game.MoveTo(game.Find("slot-hold").WorldPosition);
        Assert.False(game.Find("hold-over").Active);
    }

    /// <summary>A line of five is near the hold slot wherever it lies in the tray.</summary>
    [Theory]
    [InlineData(540, 960)]
    [InlineData(1106, 692)]
    public void What_is_let_go_over_its_own_place_goes_back_there(int width, int height)
    {
        game.Stage.Resize(width, height);
        foreach (var line in new[] { 17, 18 })
        {
            game.Lay([line, line, line]);
            for (var slot = 0; slot < 3; slot++)
            {
                // Less than half a slot in each direction, so the piece is let go while still over
                // its own place.
                var (piece, reach) = (game.Piece(slot), ChessManager.Instance.bottomStage!.SlotWidth * 0.45f);
                foreach (var way in new Vector2[] { new(reach, 0), new(-reach, 0), new(0, reach), new(0, -reach) })
                {
                    game.Drag(piece.Owner.WorldPosition, piece.Owner.WorldPosition + way, 0.3);
                    game.Run(0.4);
                    // The position is compared exactly, so the way back must be finished within
                    // the 0.4 seconds.
                    Assert.Equal((slot - 1, piece.initPosition), (piece.positionIndex, piece.Owner.Position));
                }
            }

            // The counterpart: a piece that is really carried to the hold slot must still be
            // taken, even from the tray's last place.
            game.Hold(2);
            Assert.Equal(2, game.Pieces[^1].positionIndex);
        }
    }

    /// <summary>Shape 1 is a single cell, 18 an upright line of five.</summary>
    [Theory]
    [InlineData(1, 0, -119, true)]
    [InlineData(1, 0, -121, false)]
    [InlineData(19, 210, 0, true)]
    [InlineData(19, 214, 0, false)]
    [InlineData(18, 0, -307, true)]
    [InlineData(18, 130, 0, false)]
    public void A_piece_is_over_the_hold_slot_when_its_rim_is(int id, float x, float y, bool isOver) =>
        Assert.Equal(isOver, HoldGameObject.IsOver(Rounds.Shapes.At(id - 1), 1, new(x, y), new(240, 240)));

    [Fact]
    public void The_hold_slot_comes_with_the_end_of_the_tutorial()
    {
        foreach (var (level, hasSlot) in new[] { (3, false), (100, true) })
        {
            RecordData.lData.guideLevel = level;
            // Called by hand because the level was changed in the record behind the stage's back;
            // without it the slot would keep its former state.
            HoldBottomStage.Instance!.InitHoldGameObject();
            Assert.Equal(hasSlot, game.Find("hold-slot").Active);
        }
    }

    [Fact]
    public void The_hint_ends_when_a_turn_could_help()
    {
        (Record.rotateBlockGroupCount, RecordData.lData.GameRotateGuide) = (1, true);

        // An upright line has room.
        game.Lay([0, 4, 0], BoardPicture.Crowded.Replace("####.#####", "#.##.#####").Replace("########.#", "#.######.#"));
        // The hint shows although a turn would make room, as the tool has not been chosen yet.
        game.Run(1);
        Assert.True(game.Find("hold-light").Active);

        game.Click("rotate-button");
        game.Run(0.1);

        Assert.False(game.Find("hold-light").Active);
    }

    [Fact]
    public void The_hint_rests_while_nobody_is_there()
    {
        game.Lay([0, 19, 0], BoardPicture.Crowded);
        game.Run(30);
        Assert.True(game.ComesToRest());

        // Any movement of the pointer should wake the hint again after its rest.
        game.MoveTo(new(10, 10));
        var hand = game.Find("hand");
        game.Run(0.8);
        var x = hand.X;
        // The hand has to be on its way to the right between the two readings, so both times
        // depend on the pace of its animation.
        game.Run(0.5);
        Assert.True(hand.X > x);
    }
}
