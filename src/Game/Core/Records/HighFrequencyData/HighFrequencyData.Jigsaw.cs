namespace Patio.Game;

public static partial class RecordData
{
    public sealed partial class HighFrequencyData
    {
        public int[,]? PuzzleChessData; // jigsaw board cells (none until a jigsaw is played)
        public Dictionary<int, string> PuzzlePlaceGroupData = []; // placed jigsaw pieces, by position
        public List<int> hintID = [];
        public int PuzzleCurrentLevelID; // jigsaw level being played
        public int PuzzleSumCoin; // jigsaw coins held
        public int PuzzleUnlockLevelID; // highest unlocked jigsaw level
        public int PuzzleLevelCount;
        public List<int> PuzzlePassLevelIds = [];
        public int PuzzleClickHintTimes; // hint taps in the jigsaw level
        public int PuzzleClickHintReward;
        public int PuzzleClickRestartTimes;
        public int PuzzleWrongPlaceTimes;
        public float PuzzlegameTime; // seconds played in the jigsaw level
        public bool PuzzleIsbestLevel;
        public int LTUsePuzzleHintCount;
        public int PuzzleLevelISUpdate = -1; // jigsaw level count seen at the last list update, −1 none
        public int ShowSceneId = 1; // story scene to show
        public bool PuzzleComplete; // jigsaw completed flag
    }
}
