/*
 * Tests both ways to go on after a round has got stuck: FreeSquare empties a square of four by
 * four cells, and BringPieces swaps the tray for pieces that clear many lines. The tray is
 * restored from saved entries first, because the rescue works on the pieces lying there. The
 * generator has a fixed seed, so results repeat.
 */
namespace Patio.Game.Tests;

public sealed class RescueTests : IDisposable
{
    private readonly ScriptedRound round = Rounds.New(offer: new FixedOffer(5));

    private Rescue Rescue => new(round.State, Rounds.Shapes, round.Tray, new(1));

    public void Dispose() => StaticState.Reset();

    [Fact]
    public void The_most_crowded_square_is_freed_and_the_round_goes_on_to_another_end()
    {
        // Two squares are equally full: that in the column farther left goes.
        for (var y = 0; y < 10; y++) round.State.FillRow(y);
        foreach (var x in new[] { 0, 4, 9 }) round.State.Board[x, 4] = 0;
        (round.State.High.bottomBlock, round.State.High.RevokePlaceTag) = (["19&1&-1", "19&1&0", null], true);
        round.Tray.Restore();
        round.Tray.TestLater(0);
        round.Wait(1);
        Assert.True(round.Tray.IsOver);

        var freed = Rescue.FreeSquare();

        Assert.Equal((16, (0, 0), (3, 3)), (freed.Count, freed[0], freed[^1]));
        Assert.False(round.Tray.IsOver);
        Assert.False(round.State.High.RevokePlaceTag);

        // The piece takes three by three of the freed cells. The strip left is one cell wide and
        // no line is full, so the second piece has no room and the round ends again.
        round.Place(round.Tray.Pieces[0], 0, 2);
        round.Wait(1);
        Assert.True(round.Tray.IsOver);
    }

    [Fact]
    public void Pieces_that_fit_nowhere_all_the_same_give_way_to_others()
    {
        for (var y = 0; y < 10; y++) round.State.FillRow(y);
        // Piece 18 is five cells high and can't fit into four by four, so even the freed square
        // doesn't help.
        round.State.High.bottomBlock = ["17&1&-1", "18&1&0", null];
        round.Tray.Restore();

        Rescue.FreeSquare();

        Assert.Equal([5, 5, 5], round.Tray.Pieces.Select(piece => piece.Id));
    }

    /// <summary>Whoever has watched something for more room isn't sent home two pieces later.</summary>
    [Fact]
    public void What_is_left_of_the_tray_and_the_next_one_can_be_placed_whole()
    {
        for (var seed = 1; seed <= 20; seed++)
        {
            var saved = Rounds.New(seed: seed);
            ((TrayOffer)saved.State.Mode.Offer).Rules = TrayRules.Classic with { WholeBelow = 1 };
            for (var y = 0; y < 10; y++) saved.State.FillRow(y);
            saved.State.High.bottomBlock = ["19&1&-1", "19&1&0", null];
            saved.Tray.Restore();

            new Rescue(saved.State, Rounds.Shapes, saved.Tray, new(1)).FreeSquare();

            // Two large squares need 18 cells but only 16 are free, so the first stays and the
            // second is exchanged.
            Assert.Equal((2, 19), (saved.Tray.Pieces.Count, saved.Tray.Pieces[0].Id));
            AssertWhole();
            saved.Tray.Deal();
            AssertWhole();

            // Reads board and tray anew on each call, so the second call tests the tray just
            // dealt.
            void AssertWhole() => Assert.True(Fits.Together(saved.State.Board, [.. saved.Tray.Pieces.Select(piece => piece.Shape)]));
        }
    }

    [Fact]
    public void Pieces_that_clear_the_most_can_come_instead()
    {
        round.State.FillRow(0, open: 1);
        round.State.FillRow(1, open: 1);
        round.State.FillRow(2, open: 3);

        Rescue.BringPieces();

        // Three lines need (7, 2), (8, 2), (9, 2), (9, 1) and (9, 0) in one piece; two need only
        // the last two of these. Each piece is measured alone against the unchanged board.
        Assert.Equal([3, 2, 2], round.Tray.Pieces.Select(piece => Clears.Best(round.State.Board, piece.Shape)!.Value.Lines));
    }
}
