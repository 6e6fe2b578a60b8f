namespace Patio.Game;

public static partial class RecordData
{
    public sealed partial class LowFrequencyData
    {
        public int LtAddHoldCount; // hold-slot uses in total
        public int LTUseRoateCount; // rotations used in total
        public int restOldScoreTag = -1; // old-score reset marker, −1 none
        public Dictionary<int, List<Dictionary<int, string>>> JourneyAwardsDictionary = []; // Journey medals by map, each a list of maps
        public Dictionary<string, long> DownloaderTimeData = []; // download durations by bundle group, in milliseconds
        public bool best_score_12000Tag; // the best-score-12000 event was sent
        public bool best_score_15000Tag; // the best-score-15000 event was sent
        public bool best_score_20000Tag; // the best-score-20000 event was sent
        public bool firstGetFreeRotate = true; // the first free rotation is still due
        public bool version_2_8_6_DataChange; // the data change of version 2.8.6 was applied
        public int firstThreeBlockEdge = -1; // edge measure of the first three pieces, −1 none
        public float recordFirstBlockRange = -1f; // score noted at the first-piece range check, −1 none
        public bool AudienceAbilityTimeVersion; // the audience-ability time version was applied
    }
}
