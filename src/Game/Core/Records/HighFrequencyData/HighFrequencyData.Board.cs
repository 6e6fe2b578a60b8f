namespace Patio.Game;

public static partial class RecordData
{
    public sealed partial class HighFrequencyData
    {
        public bool gameMode; // game-mode flag
        public RevokeData revokeData = new(); // undo snapshot of the last placement
        public bool RevokePlaceTag; // a placement was made since the last undo snapshot
        public int[,] chessData = new int[GameConfig.chessRank, GameConfig.chessRank]; // classic board cell values
        public int[,] bonusChessData = new int[GameConfig.chessRank, GameConfig.chessRank]; // Bonus-level board
        public string LanguageType = ""; // language type (empty)
        public bool isInNormalGame = true; // the current game model is a classic one (below 100)
        public bool IsPlayedAutoTestRound;
        public bool IsAutoTestRound; // the current classic round replays the test piece list
        public bool isNewDailyChallengeGame; // the daily-challenge level starts fresh
    }
}
