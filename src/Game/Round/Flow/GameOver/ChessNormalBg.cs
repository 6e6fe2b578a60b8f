using Patio.Engine;
using ZaroRivi.Block;

namespace Patio.Game;

/// <summary>The board as the round has left it, and below it the pieces that found no room.</summary>
public sealed class ChessNormalBg : Component
{
    [FromDrawing] private SmallBoard board = null!;

    /// <summary>A place for each slot of the tray, and one for the held piece.</summary>
    [FromDrawing] private SceneObject leftPieces = null!;

    protected override void OnCreated()
    {
        var cells = RoundState.Current.Board;
        for (var x = 0; x < cells.GetLength(0); x++)
        {
            // Tiles cast their shadows on those above them.
            for (var y = cells.GetLength(1) - 1; y >= 0; y--)
            {
                if (cells[x, y] != 0) board.Lay(x, y, cells[x, y]);
            }
        }

        var tray = RoundRules.Current.Tray;
        foreach (var piece in tray.All)
            leftPieces.Children[piece.Position + 1].Get<SmallBoard>()!.Lay(piece, tray.Fits(piece) || !Block.ShowsGrey() ? BlockState.Normal : BlockState.Gray);
    }
}
