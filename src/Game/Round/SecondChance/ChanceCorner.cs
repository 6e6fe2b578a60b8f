using Patio.Engine;
using ZaroRivi.Block;

namespace Patio.Game;

/// <summary>A small picture of the crowded corner of the board, in which the tiles that would go are lit.</summary>
public sealed class ChanceCorner : Component
{
    [FromDrawing] private SmallBoard cornerCells = null!;

    /// <param name="isFreed">Its tiles would go. Else the player gets other pieces, and it only shows how full the bed is.</param>
    public void Show(int[,] board, bool isFreed)
    {
        var (left, lower) = Rescue.CrowdedSquare(board);
        var lit = isFreed ? Rescue.Cells(left, lower).ToHashSet() : [];

        // The square lies in the middle of it, unless that is at the board's edge.
        var size = cornerCells.Rank;
        var margin = (size - Rescue.Square) / 2;
        var (fromX, fromY) = (Math.Clamp(left - margin, 0, board.GetLength(0) - size), Math.Clamp(lower - margin, 0, board.GetLength(1) - size));
        for (var x = 0; x < size; x++)
        {
            for (var y = size - 1; y >= 0; y--)
            {
                var code = board[fromX + x, fromY + y];
                if (code != 0) cornerCells.Lay(x, y, code, lit.Contains((fromX + x, fromY + y)) ? BlockState.Up : BlockState.Normal);
            }
        }
    }
}
