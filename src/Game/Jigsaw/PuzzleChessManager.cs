using System.Numerics;

namespace PuzzleGame;

/// <summary>The cells of a jigsaw and where they are, counted upwards from the middle of the board. Row 0 is the top one.</summary>
public sealed class PuzzleChessManager(int[][] levelData)
{
    /// <summary>The edge of a cell.</summary>
    public const int BlockSize = 98;

    /// <summary>What a cell of the saved board holds, if not the id of the piece that covers it.</summary>
    public const int None = -1, Empty = 0, Fixed = 101, Hinted = 102;

    /// <summary>A piece only goes to the next cell when this part of the way is behind it.</summary>
    private const float Stickiness = 0.6f;

    public int Rows => levelData.Length;

    public int Columns => levelData[0].Length;

    /// <summary>The middle of the upper left cell.</summary>
    public Vector2 StartPosition => new((1 - Columns) * BlockSize / 2f, (Rows - 1) * BlockSize / 2f);

    public float MinX => -MaxX;

    public float MaxX => Columns * BlockSize / 2f;

    public float MinY => -MaxY;

    public float MaxY => Rows * BlockSize / 2f;

    public Vector2 Centre(int row, int column) => StartPosition + new Vector2(column, -row) * BlockSize;

    /// <summary>The cell to which a piece snaps when its anchor is let go there.</summary>
    public (int Row, int Column) CellAt(Vector2 anchor)
    {
        var way = anchor - StartPosition;
        return (Steps(Math.Abs((int)way.Y)), Steps((int)way.X));

        static int Steps(int way) => way / BlockSize + (Math.Abs(way % BlockSize) > Stickiness * BlockSize ? 1 : 0);
    }

    public bool Contains(int row, int column) => row >= 0 && row < Rows && column >= 0 && column < Columns;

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
