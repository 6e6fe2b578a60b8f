using Patio.Engine;

namespace Patio.Game;

/// <summary>A small picture of the crowded corner of the board: the tiles that would go are lit.</summary>
public sealed class ChanceCorner : Component
{
    /// <summary>Cells in a row of the picture.</summary>
    private const int size = 6;

    [FromDrawing] private SceneObject cornerCells = null!;
    [FromDrawing] private SceneObject cornerCell = null!;
    [FromDrawing] private SceneObject cornerLitCell = null!;

    public void Show(int[,] board)
    {
        var (left, lower) = Rescue.CrowdedSquare(board);
        var lit = Rescue.Cells(left, lower).ToHashSet();

        // The square lies in the middle of it, unless that is at the board's edge.
        const int margin = (size - Rescue.Square) / 2;
        var (fromX, fromY) = (Math.Clamp(left - margin, 0, board.GetLength(0) - size), Math.Clamp(lower - margin, 0, board.GetLength(1) - size));
        BoardGrid grid = new(size, cornerCells.Size / size);
        for (var x = 0; x < size; x++)
        {
            for (var y = size - 1; y >= 0; y--)
            {
                if (board[fromX + x, fromY + y] == 0) continue;
                var cell = (lit.Contains((fromX + x, fromY + y)) ? cornerLitCell : cornerCell).Copy(cornerCells);
                (cell.Active, cell.Position, cell.Scale) = (true, grid.Centre(x, y), new(grid.Pitch.X / 94));
            }
        }
    }
}
