namespace PuzzleGame;

/// <summary>One jigsaw, as the tables have it.</summary>
public sealed record PuzzleLevelData
{
    public int levelId { get; set; }

    /// <summary>The name of its picture's file in <c>content/jigsaw/pictures</c>.</summary>
    public string picture { get; set; } = "";

    /// <summary>
    /// Its cells, row by row from the top: −1 none, 0 belongs to no piece, 1 to 100 the id of its piece, 101 a tile that lies there from the start. No more.
    /// </summary>
    public int[][] levelData { get; set; } = [];
}
