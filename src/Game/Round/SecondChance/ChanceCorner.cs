using Patio.Engine;
using ZaroRivi.Block;

namespace Patio.Game;

/// <summary>A small picture of the crowded corner of the board: the tiles that would go are lit.</summary>
public sealed class ChanceCorner : Component
{
    [FromDrawing] private SmallBoard cornerCells = null!;

    public void Show(int[,] board)
    {
        var (left, lower) = Rescue.CrowdedSquare(board);
        var lit = Rescue.Cells(left, lower).ToHashSet();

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
