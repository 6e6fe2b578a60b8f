/*
 * Plays whole rounds with seeded random moves and compares the blocks on screen with the recorded
 * board after each move, now and then across a close and a start. Choose picks among the moves
 * that fit; where there are none, the loop rotates a piece or uses the hold slot, until the
 * recorded state is 2. A second test lays a fixed tray and places one piece.
 */
using ZaroRivi.Block;

namespace Patio.Game.Tests;

public sealed class WholeRoundTests
{
    [Theory]
    [InlineData(3)]
    [InlineData(24)]
    public void A_round_shows_what_is_recorded_until_it_ends_and_the_next_one_begins(int seed)
    {
        using var game = new PlayedGame(seed: seed);
        Random player = new(seed);
        game.Run(1);
        while (RecordData.lData.gameState != 2)
        {
            if (PopupManger.Instance.IsExistDialog(DudoZuza.SecondChance) is not null)
            {
                game.Click("end-button");
                game.Run(0.5);
                continue;
            }

            // A null from Choose doesn't match the pattern, so the other branches are reached only
            // when no piece fits.
            if (Choose(game, player) is var (piece, x, y)) game.Place(piece, x, y);
            else if (BlockGroupRotate.Instance!.rotateSwitch && player.Next(2) > 0) game.Click(game.Pieces[player.Next(game.Pieces.Count)].Owner.WorldPosition);
            else game.Hold(game.Pieces[0].positionIndex + 1);
            game.Run(0.5);
            game.TakeReward();

            Assert.Equal(RecordData.ChessData.Cast<int>().Count(cell => cell > 0), LayerManager.Instance.chessBoardLayer.GetAll<Block>().Count);
            // One move in eight, on average, goes on to the restart.
            if (player.Next(8) > 0) continue;
            game.Close();
            game.Start();
            game.Run(1);
        }

        game.RunUntil(() => PopupManger.Instance.IsExistDialog(DudoZuza.GameOverDialog) is not null);
        game.Run(5);
        game.Stage.Keyboard.Press(Patio.Engine.Keys.Enter);
        game.Run(4);
        Assert.Equal((1, 0, 3), (RecordData.lData.gameState, RecordData.ChessData.Cast<int>().Sum(), game.Pieces.Count));
    }

    [Fact]
    public void A_long_piece_can_be_laid_beside_the_hold_slot()
    {
        using var game = new PlayedGame();
        game.Lay(tray: [0, 0, 17]);

        game.Place(slot: 2, x: 5, y: 0);

        Assert.Equal(1, RecordData.ChessData[9, 0]);
    }

    /// <summary>Any piece that fits, in any place.</summary>
    private static (int Slot, int X, int Y)? Choose(PlayedGame game, Random player)
    {
        // Slots count from 0 and positionIndex is one less, hence the plus one.
        var moves = (
            from piece in game.Pieces
            from x in Enumerable.Range(0, 10)
            from y in Enumerable.Range(0, 10)
            where ChessManager.Instance.ifCanPlaceInPoint(piece.Piece, x, y)
            select (piece.positionIndex + 1, x, y)).ToArray();
        return moves.Length == 0 ? null : moves[player.Next(moves.Length)];
    }
}
