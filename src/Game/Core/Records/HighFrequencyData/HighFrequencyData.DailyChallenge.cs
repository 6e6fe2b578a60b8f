using ZaroRivi.Block;

namespace Patio.Game;

public static partial class RecordData
{
    public sealed partial class HighFrequencyData
    {
        public List<int> dailyBottomArr = []; // preset piece ids of the daily level
        public int _rewardRotateCont;
        public int _openBoxCount; // chest openings
        public bool todayHasDone; // today's daily level is done
        public bool isNewDailyGame; // the daily level starts fresh
        public int lastDailyLevelId = -1; // daily level last played, −1 none
        public int daillyBottomIndex; // next index into the daily preset pieces
        public int[,] dailyChalengeChessData = new int[10, 10]; // daily-challenge board (10 by 10)
        public Dictionary<DailyCollectType, int> DailyNeedCollections = []; // daily goal items still to collect, by collect type name
        public string?[] dailyBottomBlock = new string?[3]; // daily-challenge tray, three entries
        public string?[] dailyHoldBottomBlock = new string?[1]; // daily-challenge hold slot, one entry
    }
}
