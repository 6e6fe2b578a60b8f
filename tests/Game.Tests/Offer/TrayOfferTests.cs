/*
 * Checks how trays of three pieces are dealt, repaired and read from a test list, on boards
 * prepared cell by cell. Each test fills the board of its own RoundState, feeds TrayOffer fixed
 * proposals through Proposals and mostly deals many times, so that a rule can't hold by a lucky
 * draw. Proposals count shapes from one, trays and Rounds.Shapes from zero: 19 is proposed and 18
 * comes out, the square of nine cells.
 */
using HotFixTag;

namespace Patio.Game.Tests;

public sealed class TrayOfferTests
{
    /// <summary>
    /// Boards on both sides of this limit are used: 45, 46 and 50 full cells lie below it, 65 and
    /// 72 above.
    /// </summary>
    private static readonly TrayRules fair = TrayRules.Classic with { WholeBelow = 60 };

    private readonly RoundState state = Rounds.NewState();

    [Fact]
    public void A_board_with_holes_of_one_cell_always_gets_a_piece_that_fits()
    {
        Offers.MakeSieve(state.Board);
        TrayOffer offer = new(state, Rounds.Shapes, new(5)) { Model = new Proposals(9, 17, 4) };
        for (var deal = 0; deal < 300; deal++)
        {
            // Without a model the offer draws by itself, and the promise must hold for this second
            // half as well.
            if (deal == 150) offer.Model = null;
            Assert.Contains(0, Offers.Deal(offer));
        }
    }

    /// <summary>The first piece may still be any: it is replaced blindly.</summary>
    [Fact]
    public void With_a_blocked_hold_slot_a_piece_must_fit_by_itself()
    {
        Offers.MakeSieve(state.Board);
        state.HoldIsBlocked = true;
        TrayOffer offer = new(state, Rounds.Shapes, new(5)) { Model = new Proposals(9, 17, 4) };

        for (var deal = 0; deal < 50; deal++) Assert.Equal(0, Offers.Deal(offer)[1]);
    }

    /// <summary>
    /// The sum of cells decides: the first tray has fewer than 5, and 9 + 9 + 9 is 27 and more than
    /// 26, so these two lose their last piece.
    /// </summary>
    [Theory]
    [InlineData(new[] { 1, 1, 2 }, false)]
    [InlineData(new[] { 1, 1, 4 }, true)]
    [InlineData(new[] { 19, 19, 11 }, true)]
    [InlineData(new[] { 19, 16, 19 }, true)]
    [InlineData(new[] { 19, 19, 19 }, false)]
    public void A_tray_that_is_too_small_or_too_large_gets_another_last_piece_and_no_hint_for_the_one_that_left(int[] proposals, bool stays)
    {
        var hasHint = true;
        state.Hooks.ClearHint = () => hasHint = false;
        TrayOffer offer = new(state, Rounds.Shapes, new(1)) { Model = new Proposals(proposals) };

        for (var deal = 0; deal < 50; deal++)
        {
            var tray = Offers.Deal(offer);
            // This runs both ways: a tray within the limits keeps the piece, and one outside must
            // not get the same piece again.
            Assert.Equal(stays, tray[2] == proposals[2] - 1);
            Assert.InRange(tray.Sum(index => Rounds.Shapes.At(index).Count), 5, 26);
        }

        Assert.Equal(stays, hasHint);
    }

    /// <summary>Half of the cells are full, anywhere: there is hardly ever room for one of these, let alone for all.</summary>
    [Fact]
    public void On_a_board_with_room_the_whole_tray_can_be_placed()
    {
        Random random = new(3);
        TrayOffer offer = new(state, Rounds.Shapes, random) { Model = new Proposals(19, 19, 17), Rules = fair };
        for (var deal = 0; deal < 100; deal++)
        {
            // Board and offer share one random, so the order of these calls belongs to the
            // repeatable run.
            Scatter(50, random);
            AssertWhole(Offers.Deal(offer));
            AssertWhole(offer.Repair([17, 18, 18]));
        }
    }

    [Fact]
    public void On_a_fuller_board_no_shape_comes_again_that_fits_nowhere()
    {
        Random random = new(3);
        TrayOffer offer = new(state, Rounds.Shapes, random) { Model = new Proposals(19, 4, 19), Rules = fair };
        var stuck = 0;
        for (var deal = 0; deal < 100; deal++)
        {
            Scatter(65, random);
            // From deal 50 on a square waits in the hold slot: its text begins with the 19 that is
            // also proposed.
            state.Hold[0] = deal < 50 ? null : "19&1&2";
            var squares = Offers.Deal(offer).Count(index => index == 18);
            if (Fits.Anywhere(state.Board, Rounds.Shapes.At(18))) continue;
            // Two squares are proposed and neither has room. One may still come, but none if
            // another is waiting already.
            Assert.Equal(deal < 50 ? 1 : 0, squares);
            stuck++;
        }

        // Enough boards must really be without room, or the check above would hardly run.
        Assert.InRange(stuck, 50, 100);
    }

    [Theory]
    [InlineData(false, null, 1)]
    [InlineData(false, "19&1&2", 0)]
    [InlineData(true, null, 1)]
    [InlineData(true, "19&1&2", 0)]
    public void Of_large_squares_no_more_come_than_find_room_together_with_the_one_that_waits(bool isFull, string? hold, int squares)
    {
        // A single place for a square, which clears nothing.
        for (var cell = 0; cell < 100; cell++)
        {
            var (x, y) = (cell / 10, cell % 10);
            var isHole = isFull ? Math.Abs(x - y) == 4 || x == y : (x + y) % 2 == 0;
            state.Board[x, y] = isHole || (x < 3 && y < 3) ? 0 : 1;
        }

        state.Hold[0] = hold;
        TrayOffer offer = new(state, Rounds.Shapes, new(1)) { Model = new Proposals(19, 1, 19), Rules = fair };
        for (var deal = 0; deal < 20; deal++) Assert.Equal(squares, Offers.Deal(offer).Count(static index => index == 18));
    }

    /// <summary>So a tray that comes once more, as after an undo, is the one that the player knows.</summary>
    [Fact]
    public void A_repair_exchanges_only_what_finds_no_place()
    {
        // Room for one square, and for single cells all around.
        for (var cell = 0; cell < 100; cell++) state.Board[cell / 10, cell % 10] = (cell / 10 + cell) % 2 == 1 || (cell / 10 < 3 && cell % 10 < 3) ? 0 : 1;
        TrayOffer offer = new(state, Rounds.Shapes, new(1)) { Rules = fair };

        Assert.Equal([0, 18, 0], offer.Repair([0, 18, 0]));
        // The first square takes the only place, so the second is the one to go.
        Assert.Equal([18, 0, 0], offer.Repair([18, 18, 0]));
    }

    /// <summary>
    /// Both ends of a span belong to it, as 10 shows. Day 3 is outside 9:9 each time, so a span of
    /// rounds is enough alone.
    /// </summary>
    [Theory]
    [InlineData(7, 3, false)]
    [InlineData(10, 3, true)]
    [InlineData(21, 3, false)]
    public void A_model_is_asked_only_in_its_spans_of_rounds(int rounds, int days, bool covered)
    {
        var data = BaseDifficultData.Read(LitJsonTool.ToObject("""{"para":{"ltround":["1:5","10:20"],"ltday":["9:9"]}}"""));

        Assert.Equal(covered, data.Covers(rounds, days));
        Assert.True(BaseDifficultData.Read(LitJsonTool.ToObject("{}")).Covers(rounds, days));
    }

    /// <summary>Whoever lays the last piece once more must not get another draw, so chance has no say in the replacement.</summary>
    [Fact]
    public void A_tray_that_is_dealt_again_loses_only_what_the_board_refuses_and_always_to_the_same_piece()
    {
        int[] tray = [18, 15, 18];
        Assert.Equal(tray, new TrayOffer(state, Rounds.Shapes, new(1)).Repair(tray));

        Offers.MakeSieve(state.Board);
        for (var x = 0; x < 4; x++) state.Board[x, 0] = 0;
        var dealt = Enumerable.Range(0, 20).Select(seed => new TrayOffer(state, Rounds.Shapes, new(seed)).Repair(tray)).ToArray();

        // Intersect counts different shapes, so 2 means that 18 and 15 are both still there and at
        // most one slot has changed.
        Assert.Equal(2, dealt[0].Intersect(tray).Count());
        Assert.Contains(dealt[0], piece => Fits.Anywhere(state.Board, Rounds.Shapes.At(piece)));
        Assert.All(dealt, again => Assert.Equal(dealt[0], again));
    }

    [Fact]
    public void A_test_round_deals_its_list_by_slot()
    {
        TrayOffer offer = new(state, Rounds.Shapes, new(1)) { TestPieces = [1, 2, 3, 4, 5], AllowedIds = () => [31] };
        Assert.Equal(-1, offer.GetAutoBlockId(0));

        (state.High.IsAutoTestRound, state.High.CreateBlockGroupStep) = (true, 2);

        // Step 2 begins at the fourth entry: 4 and 5 become 3 and 4. Then the list is over, and
        // the allowed 31 fills the last slot as 30.
        Assert.Equal([3, 4, 30], Enumerable.Range(0, 3).Select(offer.GetTestPiece));
    }

    private void Scatter(int full, Random random)
    {
        // All 100 cells are written, so nothing stays from the board before.
        var cells = Enumerable.Range(0, 100).ToArray();
        random.Shuffle(cells);
        for (var i = 0; i < cells.Length; i++) state.Board[cells[i] / 10, cells[i] % 10] = i < full ? 1 : 0;
    }

    private void AssertWhole(IEnumerable<int> tray) => Assert.True(Fits.Together(state.Board, [.. tray.Select(Rounds.Shapes.At)]));

    private sealed class Proposals(params int[] ids) : IBaseModel
    {
        public void SetStepData() { }

        /// <summary>
        /// The slots are asked for as -1, 0 and 1, hence the shift.
        /// </summary>
        public int GetBlockGroupDataId(int index) => ids[index + 1];
    }
}
