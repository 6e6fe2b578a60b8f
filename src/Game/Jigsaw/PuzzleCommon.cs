namespace PuzzleGame;

public static class PuzzleCommon
{
    public enum LevelType
    {
        /// <summary>A bed to be filled with tiles.</summary>
        Normal,

        /// <summary>A picture.</summary>
        Animal,
    }
}
