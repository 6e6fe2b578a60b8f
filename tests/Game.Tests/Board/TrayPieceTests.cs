/*
 * Checks that turning a piece carries its star along and costs a turn only if the piece ends up
 * lying differently.
 */
using ZaroRivi.Block;

namespace Patio.Game.Tests;

public sealed class TrayPieceTests : IDisposable
{
    public void Dispose() => StaticState.Reset();

    [Fact]
    public void A_star_turns_with_its_piece()
    {
        // An L of five, whose star is at the end of the upright arm.
        TrayPiece piece = new(Rounds.Shapes.At(8 - 1), 1, 0, new(0, 101));
        Assert.Equal([(4, 4)], Stars());

        piece.Turn(Rounds.Shapes.At(9 - 1), 1);
        Assert.Equal([(6, 4)], Stars());

        // One turn and two more make three. TurnBack undoes them all at once, so the star is back
        // at the anchor.
        piece.Turn(Rounds.Shapes.At(11 - 1), 2);
        piece.TurnBack();
        Assert.Equal([(4, 4)], Stars());
        // Shape 9 is one turn away from shape 8, not two: shape and number of turns have to agree.
        Assert.Throws<ArgumentException>(() => piece.Turn(Rounds.Shapes.At(9 - 1), 2));

        IEnumerable<(int, int)> Stars() =>
            piece.At(4, 4).Cells.Where(cell => cell.Code == (int)BlockType.Star).Select(cell => (cell.X, cell.Y));
    }

    [Theory]
    [InlineData(8, 1, 1)]
    [InlineData(8, 4, 0)]
    [InlineData(4, 1, 1)]
    [InlineData(4, 2, 0)]
    public void Only_a_piece_that_lies_otherwise_than_it_was_dealt_costs_a_turn(int id, int taps, int price)
    {
        var round = Rounds.New();
        var paid = 0;
        round.Hooks.ChargeTurn = move => paid += move.IsTurned ? 1 : 0;
        round.Tray.Deal();
        var piece = Rounds.Piece(id);
        var family = Rounds.Shapes.Family(piece.Shape).ToList();
        // A full circle is free: four taps for shape 8, two for shape 4.
        for (var tap = 1; tap <= taps; tap++) piece.Turn(family[tap % family.Count], 1);

        round.Place(piece, 4, 4);

        Assert.Equal(price, paid);
        // The record keeps the id that was dealt, even if the piece was placed as its turned
        // neighbour.
        Assert.Equal([id], round.State.High.placedBlock);
    }
}
