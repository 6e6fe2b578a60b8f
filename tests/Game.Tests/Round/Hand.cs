using System.Numerics;

namespace Patio.Game.Tests;

/// <summary>Plays with the pointer as a player does: lifts a piece, looks where it floats, and lets it go over a cell.</summary>
public sealed class Hand(PlayedGame game)
{
    /// <summary>The pieces of the tray from left to right, then the held one.</summary>
    public static BlockGroup[] Pieces => [.. HoldBottomStage.Instance!.Shown()];

    private static int[,] Board => RoundState.Current.Board;

    /// <summary>Drops a piece so that its anchor comes to lie in that cell. Gives the piece's place in the air right before.</summary>
    public void Put(BlockGroup piece, int x, int y)
    {
        Lift(piece);
        var bed = LayerManager.Instance.chessBoardLayer;
        MoveTo(piece, bed.ToWorld(ChessManager.Instance.Grid.Centre(x, y) - piece.blocks[0].TouchStartPosition));
        game.Release();
    }

    public void Hold(BlockGroup piece)
    {
        Lift(piece);
        MoveTo(piece, HoldBottomStage.Instance!.HoldGameObject!.Owner.WorldPosition);
        game.Release();
    }

    /// <summary>Drops some piece on some place where it fits, or else into the hold slot. False if neither can be done.</summary>
    public bool Move(Random chance)
    {
        var pieces = Pieces;
        var fitting = pieces.Where(piece => Fits.Anywhere(Board, piece.Piece.Shape)).ToArray();
        if (fitting.Length > 0)
        {
            var piece = fitting[chance.Next(fitting.Length)];
            var places = Fits.Places(Board, piece.Piece.Shape).ToArray();
            var (x, y) = places[chance.Next(places.Length)];
            Put(piece, x, y);
            return true;
        }

        if (pieces.Length == 0 || !RoundRules.Current.Tray.CanHold) return false;
        Hold(pieces[0]);
        return true;
    }

    private void Lift(BlockGroup piece)
    {
        // A new piece unfolds first.
        game.RunUntil(() => piece.Owner.Scale.X >= piece.RestScale);
        game.Press(piece.Owner.WorldPosition);
        game.Run(BlockGroupMoveData.Instance.GroupClickYAddTime + 0.02);
    }

    /// <summary>A piece goes farther than the pointer, and not beyond the window: a hand corrects itself by what it sees.</summary>
    private void MoveTo(BlockGroup piece, Vector2 place)
    {
        for (var tries = 0; tries < 10 && Vector2.Distance(piece.Owner.WorldPosition, place) > 1; tries++)
        {
            var way = (place - piece.Owner.WorldPosition) / BlockGroupMoveData.Instance.GroupMoveSpeed;
            game.MoveTo(game.Stage.Pointer.Position + way, 1 / 60.0);
        }
    }
}
