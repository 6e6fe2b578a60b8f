namespace PuzzleGame;

/// <summary>The jigsaw on the table.</summary>
public sealed class PuzzleGameData(PuzzleLevelData level)
{
    public enum PuzzleGameState
    {
        GameReady,
        GameRun,
        GameOver,
    }

    public const int Nobody = -1;

    public PuzzleGameState GameState { get; set; } = PuzzleGameState.GameReady;

    public int LevelId => level.levelId;

    public PuzzleLevelData Level => level;

    /// <summary>
    /// The edge of a cell on the screen: without a picture as large as a board of 900 × 1100 has room for. All that lies there is
    /// drawn with <see cref="PuzzleChessManager.BlockSize"/>, and grows.
    /// </summary>
    public int BlockSize => level.IsPattern ? (int)(MathF.Min(900f / (Board.Columns * 100), 1100f / (Board.Rows * 100)) * 100) : PuzzleChessManager.BlockSize;

    /// <summary>Its pieces by their ids, the lowest first.</summary>
    public SortedDictionary<int, BlockGroupData> blockGroups { get; } = BlockGroupData.Of(level.levelData);

    /// <summary>Where its cells are.</summary>
    public PuzzleChessManager Board { get; } = new(level.levelData);

    /// <summary>The piece in the hand.</summary>
    public int TouchId { get; set; } = Nobody;

    /// <summary>The same once it has been carried out of the tray, where its slot is gone then.</summary>
    public int AwayId { get; set; } = Nobody;

    /// <summary>A piece is on its way to its place.</summary>
    public bool hintState { get; set; }

    /// <summary>The next hint costs nothing, and something points to it.</summary>
    public bool HintGuide { get; set; }

    public bool MayTouch => GameState == PuzzleGameState.GameRun && TouchId == Nobody;
}
