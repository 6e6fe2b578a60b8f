using ZaroRivi.Block;

namespace Patio.Game;

public static partial class RecordData
{
    public sealed partial class HighFrequencyData
    {
        public bool todayHasDone;
        public int lastDailyLevelId = -1;
        public bool isNewDailyGame; // the level begins and is not taken up again
        public bool isNewDailyChallengeGame;
        public Dictionary<DailyCollectType, int> DailyNeedCollections = []; // what is still to collect
        public List<int> dailyBottomArr = []; // the pieces that the level brings, and which comes next
        public int daillyBottomIndex;
        public float DailyChallengeGameTime; // seconds
        public int _rewardRotateCont;
        public int _openBoxCount;
    }
}
