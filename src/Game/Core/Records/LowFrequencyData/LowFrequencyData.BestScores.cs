namespace Patio.Game;

public static partial class RecordData
{
    // Best scores of all time, the year, the month, the week and the day. Lists have them in this order.
    public sealed partial class LowFrequencyData
    {
        [OfBoard] public List<int> BestScoreList = [];
        [OfBoard] public List<int> CurBestScore = []; // those that were reported, which no period ends
        [OfBoard] public List<int> PrevBestScore = []; // as they were when the round began
        [OfBoard] public List<DateTime> CurChangeBestScoreTimeList = [];
        [OfBoard] public List<DateTime> PrevChangeBestScoreTimeList = [];
        [OfBoard] public List<int> LastRecordBreakingGameCount = [];
        [OfBoard] public int CurrentBestType; // the one to beat now
        [OfRound] public int breakBestType = 5; // the one that this round beat, 5 for none
        [PerRound] public (int, int) recordBestData;
        [OfBoard] public DateTime ChangeBestScoreTime;
        [OfBoard] public int changeBestScoreRoundCount = -1;
        [OfBoard] public int bestScoreRound = -1;
        public int newScoreTag = -1; // 1 for a player who began with the new way to count points
        public int restOldScoreTag = -1;
    }
}
