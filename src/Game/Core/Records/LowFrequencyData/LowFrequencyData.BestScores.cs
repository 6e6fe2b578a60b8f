namespace Patio.Game;

public static partial class RecordData
{
    public sealed partial class LowFrequencyData
    {
        public DateTime ChangeBestScoreTime; // when the best score last changed
        public List<int> BestScoreList = []; // best scores of the last rounds
        public List<DateTime> PrevChangeBestScoreTimeList = []; // previous change times of the period best scores
        public List<DateTime> CurChangeBestScoreTimeList = []; // current change times of the period best scores
        public List<int> LastRecordBreakingGameCount = [];
        public List<int> CurBestScore = []; // current best scores, one per period
        public List<int> PrevBestScore = []; // previous best scores, one per period
        public (int, int) recordBestData; // pair of record-break values, reset to (0, 0)
        public int CurrentBestType; // period of the current best target
        public int breakBestType = 5; // period whose best was broken, 5 none
    }
}
