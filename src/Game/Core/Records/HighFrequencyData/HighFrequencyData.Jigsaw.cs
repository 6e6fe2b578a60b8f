/*
 * Keeps the progress, board and counters of the jigsaw mode; fields marked PerJigsaw belong to a
 * single jigsaw, while level progress and the board carry no such mark.
 */
namespace Patio.Game;

public static partial class RecordData
{
    public sealed partial class HighFrequencyData
    {
        public int PuzzleCurrentLevelID;
        public int PuzzleUnlockLevelID;
        public int PuzzleLevelCount;
        public int PuzzleLevelISUpdate = -1;
        public List<int> PuzzlePassLevelIds = [];
        public bool PuzzleComplete;
        /// <summary>
        /// Null is a valid state, so check before indexing; the lists and the dictionary here start
        /// empty instead.
        /// </summary>
        public int[,]? PuzzleChessData; // none before the first jigsaw
        public Dictionary<int, string> PuzzlePlaceGroupData = []; // the piece at each place
        public int PuzzleSumCoin;
        public List<int> hintID = [];
        public int LTUsePuzzleHintCount;

        [PerJigsaw] public float PuzzlegameTime; // seconds
        [PerJigsaw] public int PuzzleClickHintTimes;
        [PerJigsaw] public int PuzzleClickHintReward;
        [PerJigsaw] public int PuzzleClickRestartTimes;
        [PerJigsaw] public int PuzzleWrongPlaceTimes;
        [PerJigsaw] public bool PuzzleIsbestLevel;
    }
}
