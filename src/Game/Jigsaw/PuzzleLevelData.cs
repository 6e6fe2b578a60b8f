namespace PuzzleGame;

/// <summary>One jigsaw, as the tables have it.</summary>
/// <param name="levelData">
/// Its cells, row by row from the top: −1 none, 0 belongs to no piece, 1 to 100 the id of its piece, 101 a tile that lies there from the start. No more.
/// </param>
/// <param name="picture">The name of its picture's file in <c>content/jigsaw/pictures</c>.</param>
/// <param name="levelType">0 if it needs no picture.</param>
public sealed record PuzzleLevelData(int levelId, int[][] levelData, string picture = "", PuzzleCommon.LevelType levelType = PuzzleCommon.LevelType.Animal)
{
    /// <summary>Its pieces are made of tiles that look all alike.</summary>
    public bool IsPattern => levelType == PuzzleCommon.LevelType.Normal;
}
