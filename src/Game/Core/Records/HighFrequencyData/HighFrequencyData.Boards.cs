namespace Patio.Game;

public static partial class RecordData
{
    // The boards, trays and hold slots of every mode, and the undo.
    public sealed partial class HighFrequencyData
    {
        [OfRound] public int[,] chessData = new int[GameConfig.chessRank, GameConfig.chessRank]; // cell codes, column by column from below; 0 is empty
        [OfRound] public string?[] bottomBlock = new string?[3]; // the tray: three pieces, each as text, none for an empty place
        [OfRound] public string?[] holdBottomBlock = new string?[1]; // the hold slot
        [PerRound, OutlivesUndo] public bool RevokePlaceTag; // something was placed that an undo could take back
        [OfRound, OutlivesUndo] public RevokeData revokeData = new();

        public int[,] journeyChessData = new int[GameConfig.chessRank, GameConfig.chessRank];
        public string?[] journeyBottomBlock = new string?[3];
        public string?[] journeyHoldBottomBlock = new string?[1];

        public int[,] dailyChalengeChessData = new int[10, 10];
        public string?[] dailyBottomBlock = new string?[3];
        public string?[] dailyHoldBottomBlock = new string?[1];

        public int[,] bonusChessData = new int[GameConfig.chessRank, GameConfig.chessRank];

        public bool gameMode;
        [OfRound] public bool isInNormalGame = true; // a classic model is played, one below 100
        public string LanguageType = "";
    }
}
