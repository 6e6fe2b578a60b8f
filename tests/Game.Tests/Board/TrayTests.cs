/*
 * Checks the tray from deal to end of round: which pieces come, in which slots, how they are saved
 * and when no move is left. The record holds each piece as "id&texture&position", with positions
 * -1, 0 and 1 for the tray and 2 for the hold slot, and stars by the position of their piece.
 * Restore builds the pieces from the record; Deal, Hold and placing a piece write them back. Hooks
 * decide whether there is a hold slot, whether turns are possible and whether a star is due.
 */
using HotFixTag.EventSystem;
using HotFixTag.Journey;

namespace Patio.Game.Tests;

public sealed class TrayTests : IDisposable
{
    public void Dispose() => StaticState.Reset();

    /// <summary>
    /// A part that is missing or no number becomes 0, and what follows the third part is ignored.
    /// </summary>
    [Theory]
    [InlineData("7&1&-1", 7, 1, -1)]
    [InlineData("19&8&2&9", 19, 8, 2)]
    [InlineData("x&&1", 0, 0, 1)]
    [InlineData("5", 5, 0, 0)]
    public void A_saved_piece_reads_what_it_can(string text, int id, int texture, int position) =>
        Assert.Equal(new TrayEntry(id, texture, position), TrayEntry.Parse(text));

    [Fact]
    public void A_Journey_level_may_begin_with_pieces_of_its_own_however_many()
    {
        // The first tray takes three of the level's four pieces. The second takes the one left
        // over, and the offer, which knows only shape 1, fills the rest. Slots are shuffled, hence
        // the sorting.
        LevelData level = new(0, "score", 1, "0,100", [], [], [], [], [16, 19, 7, 6]);
        var journey = Rounds.New(Rounds.NewState(state => new JourneyMode(state, new(state.High), new(state.High, new(1)), level)), offer: new FixedOffer(1));

        journey.Tray.Deal();
        Assert.Equal([7, 16, 19], journey.Tray.Pieces.Select(static piece => piece.Id).Order());
        journey.Tray.Deal();
        Assert.Equal([1, 1, 6], journey.Tray.Pieces.Select(static piece => piece.Id).Order());
    }

    [Fact]
    public void The_third_answer_never_reaches_the_right_slot()
    {
        // The offer answers 5, 6 and 7 in this order, so 7 is the third. Of the six possible
        // orders the two with 7 on the right are missing. The seeds are fixed, so the hundred
        // rounds give the same trays on each run.
        HashSet<string> trays = [];
        for (var seed = 0; seed < 100; seed++)
        {
            var round = Rounds.New(seed: seed, offer: new FixedOffer(5, 6, 7));
            round.Tray.Deal();
            trays.Add(string.Join(' ', round.State.High.bottomBlock));
        }

        Assert.Equal(
            ["5&1&-1 7&1&0 6&1&1", "6&1&-1 7&1&0 5&1&1", "7&1&-1 5&1&0 6&1&1", "7&1&-1 6&1&0 5&1&1"],
            trays.Order(StringComparer.Ordinal));
    }

    [Fact]
    public void A_saved_tray_comes_back_each_piece_in_its_slot_and_with_its_star()
    {
        var round = Rounds.New();
        // The middle slot was already played and stays empty: the third piece isn't moved up. The
        // star lies on cell 8 of the piece at position 1, so the last of its nine cells has code
        // 101 and the others show texture 4.
        round.State.High.bottomBlock = ["5&1&-1", null, "19&4&1"];
        round.State.High.randomShowStarId[1] = 8;

        Assert.True(round.Tray.Restore());

        Assert.Equal([(5, -1, null), (19, 1, 8)], round.Tray.Pieces.Select(piece => (piece.Id, piece.Position, piece.Cargo?.Cell)));
        Assert.Equal([4, 4, 4, 4, 4, 4, 4, 4, 101], round.Tray.Pieces[1].At(0, 2).Cells.Select(cell => cell.Code));

        round.Place(round.Tray.Pieces[1], 0, 2);
        // Placing a piece clears both its entry and its star, or the next Restore would bring them
        // back.
        Assert.Equal(["5&1&-1", null, null], round.State.High.bottomBlock);
        Assert.Empty(round.State.High.randomShowStarId);
        Assert.False(Rounds.New().Tray.Restore());
    }

    [Fact]
    public void A_damaged_record_still_gives_pieces_that_can_be_played()
    {
        var round = Rounds.New();
        // A position outside the tray gives way to that of the entry's own slot, so 9 becomes -1
        // and -4 becomes 1. A negative texture must still give a code above 0, since 0 is a free
        // cell on the board.
        round.State.High.bottomBlock = ["5&1&9", "5", "8&-3&-4"];
        round.State.High.randomShowStarId[1] = 8;

        round.Tray.Restore();

        Assert.Equal([-1, 0, 1], round.Tray.Pieces.Select(piece => piece.Position));
        Assert.All(round.Tray.Pieces, piece => Assert.All(piece.At(0, 2).Cells, cell => Assert.True(cell.Code > 0)));
        Assert.InRange(round.Tray.Pieces[2].Cargo!.Value.Cell, 0, 2);
    }

    [Fact]
    public void A_star_that_is_due_lies_on_the_piece_in_the_right_slot()
    {
        var round = Rounds.New(offer: new FixedOffer(19));
        round.Hooks.StarIsDue = () => true;

        round.Tray.Deal();

        var star = round.Tray.Pieces[2].Cargo?.Cell;
        Assert.InRange(star!.Value, 0, 8);
        // The star is saved under 1, the right slot's position, and not under 2, its index in the
        // list.
        Assert.Equal(star, round.State.High.randomShowStarId[1]);
        Assert.Equal([null, null, star], round.Tray.Pieces.Select(piece => piece.Cargo?.Cell));
    }

    [Fact]
    public void A_round_ends_once_however_many_tests_are_on_their_way()
    {
        var ends = 0;
        var round = Rounds.New(offer: new FixedOffer(1, 19, 19));
        round.Tray.RoundEnded += () => ends++;
        // Column 9 is free in all rows. The single piece at (9, 9) completes the top row, which
        // leaves one free row and one free column: no room for the 3 × 3 squares. Placing it
        // starts a test of its own, and TestLater adds another, but RoundEnded comes once.
        for (var y = 0; y < 10; y++) round.State.FillRow(y, open: 1);

        round.Tray.Deal();
        round.Place(round.Tray.Pieces.Single(piece => piece.Id == 1), 9, 9);
        round.Tray.TestLater(0);
        round.Wait(2);

        Assert.Equal(1, ends);

        // A revive brings other pieces, and with them another end.
        round.Tray.Restore();
        round.Tray.TestLater(0);
        round.Wait(1);
        Assert.Equal(2, ends);
    }

    /// <summary>Three cells are free, one above the other: shape 5 fits, shape 4 only after a turn, shape 19 never.</summary>
    [Theory]
    [InlineData(new[] { 4, 19 }, 0, false, false, true)]
    [InlineData(new[] { 5, 19 }, 0, false, false, false)]
    [InlineData(new[] { 4, 19 }, 0, false, true, false)]
    [InlineData(new[] { 19, 19 }, 0, true, true, true)]
    [InlineData(new[] { 19 }, 0, true, false, false)]
    [InlineData(new[] { 19 }, 19, true, false, true)]
    [InlineData(new[] { 19, 19 }, 5, true, false, false)]
    [InlineData(new[] { 19, 19 }, 4, true, true, false)]
    public void A_free_hold_slot_a_held_piece_or_a_turn_can_save_a_round(int[] tray, int held, bool hasHold, bool canTurn, bool isOver)
    {
        var round = Rounds.New();
        // A free hold slot helps only if it takes the last piece, because then a new tray comes.
        // Of two squares one would stay behind, so that round is over. A held piece saves the
        // round if it fits as it lies, like shape 5, or after a turn that is allowed, like shape
        // 4.
        for (var y = 0; y < 10; y++) round.State.FillRow(y, open: y < 3 ? 1 : 0);
        for (var slot = 0; slot < tray.Length; slot++) round.State.High.bottomBlock[slot] = $"{tray[slot]}&1&{slot - 1}";
        if (held > 0) round.State.High.holdBottomBlock[0] = $"{held}&1&2";
        round.Hooks.HasHoldSlot = () => hasHold;
        round.Hooks.CanTurn = () => canTurn;

        round.Tray.Restore();
        round.Tray.TestLater(0.6f);
        round.Wait(1);

        Assert.Equal(isOver, round.Tray.IsOver);
    }

    [Fact]
    public void Holding_the_last_piece_brings_the_next_tray()
    {
        var round = Rounds.New(offer: new FixedOffer(5));
        round.Hooks.HasHoldSlot = () => true;
        round.State.High.bottomBlock[2] = "19&1&1";
        round.State.High.randomShowStarId[1] = 4;
        round.Tray.Restore();
        var piece = round.Tray.Pieces[0];

        // The square was the only piece left, so holding it deals three new ones at once. The
        // second Hold fails because the slot is taken, and changes nothing.
        Assert.True(round.Tray.Hold(piece));
        Assert.False(round.Tray.Hold(round.Tray.Pieces[0]));

        Assert.Equal(["5&1&-1", "5&1&0", "5&1&1"], round.State.High.bottomBlock);
        Assert.Equal(["19&1&2"], round.State.High.holdBottomBlock);
        Assert.Equal(new HoldSlot(Rounds.Shapes.At(18)), BoardFacts.Current.Hold());
        // The star moves from position 1 to 2 along with its piece and keeps its cell.
        Assert.Equal([(2, 4)], round.State.High.randomShowStarId.Select(star => (star.Key, star.Value)));

        round.Place(piece, 0, 2);
        Assert.Equal([null], round.State.High.holdBottomBlock);
        // The held piece isn't one of the tray's three, so placing it uses none of them up.
        Assert.Equal(3, round.Tray.Pieces.Count);
    }

    [Fact]
    public void A_piece_that_fits_nowhere_blocks_the_hold_slot_for_one_tray()
    {
        var round = Rounds.New(offer: new FixedOffer(5));
        round.Hooks.HasHoldSlot = () => true;
        for (var y = 0; y < 10; y++) round.State.FillRow(y, open: 1);
        round.State.High.bottomBlock[0] = "19&1&-1";
        round.Tray.Restore();

        round.Tray.Hold(round.Tray.Pieces[0]);
        // Holding the last piece has already dealt a tray, and the slot is blocked throughout that
        // one. Only the next deal frees it.
        Assert.True(round.State.HoldIsBlocked);
        round.Tray.Deal();
        Assert.False(round.State.HoldIsBlocked);
    }

    [Fact]
    public void A_held_piece_waits_in_the_record_while_there_is_no_hold_slot()
    {
        var round = Rounds.New();
        round.State.High.holdBottomBlock[0] = "5&1&2";

        // Without a hold slot the held piece doesn't count as something to restore, so the result
        // is false. Its entry must stay untouched, or the player would lose the piece for good.
        Assert.False(round.Tray.Restore());

        Assert.Null(round.Tray.Held);
        Assert.Equal("5&1&2", round.State.High.holdBottomBlock[0]);
    }
}
