namespace Patio.Game;

/// <summary>
/// What the whole game plays by: sizes, names of drawings and tables, switches and tuning. The values here are built
/// in; remote settings may change some at start, and a few are set by the part of the game that they tell about.
/// </summary>
public static partial class GameConfig
{
    private const int StartModel = 6;

    public static void InitGameModel() => GameModel = StartModel;

    public static void ChangeChessRank(int rank) => chessRank = rank;
}
