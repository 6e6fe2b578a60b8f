using System.Numerics;

namespace PuzzleGame;

/// <summary>The cells of a jigsaw and where they are, counted upwards from the middle of the board. Row 0 is the top one.</summary>
public sealed class PuzzleChessManager(int[][] levelData)
{
    /// <summary>The edge of a cell.</summary>
    public const int BlockSize = 98;

    /// <summary>What a cell of the saved board holds, if not the id of the piece that covers it.</summary>
    public const int None = -1, Empty = 0, Fixed = 101, Hinted = 102;

    /// <summary>How far around its own place a piece is drawn to it, in cells: a little further than to any other.</summary>
    private const float Pull = 0.6f;

    public int Rows => levelData.Length;

    public int Columns => levelData[0].Length;

    /// <summary>The middle of the upper left cell.</summary>
    public Vector2 StartPosition => new((1 - Columns) * BlockSize / 2f, (Rows - 1) * BlockSize / 2f);

    public Vector2 Centre(int row, int column) => StartPosition + new Vector2(column, -row) * BlockSize;

    /// <summary>The cell to which a piece snaps when its anchor is let go there: the nearest one, or none beside the board.</summary>
    /// <param name="anchor">From the middle of the board.</param>
    /// <param name="home">Where the anchor belongs.</param>
    public (int Row, int Column)? CellAt(Vector2 anchor, (int Row, int Column) home)
    {
        var way = Vector2.Abs(anchor - Centre(home.Row, home.Column));
        if (Math.Max(way.X, way.Y) <= Pull * BlockSize) return home;
        var steps = (anchor - StartPosition) / BlockSize;
        var (row, column) = ((int)MathF.Round(-steps.Y), (int)MathF.Round(steps.X));
        return Contains(row, column) ? (row, column) : null;
    }

    public bool Contains(int row, int column) => row >= 0 && row < Rows && column >= 0 && column < Columns;

    /// <summary>There is a cell to be seen. What no table may hold is none, though a piece could lie there.</summary>
    public bool IsSeen(int row, int column) => levelData[row][column] is >= Empty and <= Fixed;

    /// <summary>The board as it is saved, without any piece.</summary>
    public int[,] NewChessData()
    {
        var board = new int[Rows, Columns];
        for (var row = 0; row < Rows; row++)
        {
            for (var column = 0; column < Columns; column++)
            {
                board[row, column] = levelData[row][column] switch
                {
                    < 0 => None,
                    Fixed => Fixed,
                    _ => Empty,
                };
            }
        }

        return board;
    }
}
