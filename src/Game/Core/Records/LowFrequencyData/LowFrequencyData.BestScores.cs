namespace Patio.Game;

public static partial class RecordData
{
    // Best scores of all time, the year, the month, the week and the day. Lists have them in this order.
    public sealed partial class LowFrequencyData
    {
        public List<int> BestScoreList = [];
        public List<int> CurBestScore = []; // those that were reported, which no period ends
        public List<int> PrevBestScore = []; // as they were when the round began
        public List<DateTime> CurChangeBestScoreTimeList = [];
        public List<DateTime> PrevChangeBestScoreTimeList = [];
        public List<int> LastRecordBreakingGameCount = [];
        public int CurrentBestType; // the one to beat now
        [OfRound] public int breakBestType = 5; // the one that this round beat, 5 for none
        [PerRound] public (int, int) recordBestData;
        public DateTime ChangeBestScoreTime;
        public int changeBestScoreRoundCount = -1;
        public int bestScoreRound = -1;
        public int newScoreTag = -1; // 1 for a player who began with the new way to count points
        public int restOldScoreTag = -1;
    }
}
