namespace PuzzleGame;

public static class PuzzleTool
{
    /// <summary>1 for the second picture and for each that closes a group of four, 0 for all others.</summary>
    public static int GetLevelType(int levelId) => levelId % 4 == 1 ? 1 : 0;
}
