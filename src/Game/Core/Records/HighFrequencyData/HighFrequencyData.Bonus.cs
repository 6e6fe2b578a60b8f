using HotFixTag.Bonus;
using StatisticsDatas;

namespace Patio.Game;

public static partial class RecordData
{
    public sealed partial class HighFrequencyData
    {
        public Dictionary<int, int> BonusRecord = []; // Bonus records by level id
        public List<BonusItemData> _BonusItemDatas = []; // today's Bonus levels
        public DateTime BonusRefreshDataTime; // when the Bonus list was last refreshed
        public bool isOpenedBouns; // Bonus mode was opened
        public Dictionary<int, int> BonusIdLevels = []; // Bonus level reached, by Bonus id
        public Dictionary<int, int> BonusIdSuccessLevels = []; // Bonus level passed, by Bonus id
        public int BonusUseHintCount;
        public int SumHintUseCount;
        public int BonusGuideState = 100; // Bonus guide step
        public int NewBonusGuideState; // new Bonus guide step
        public bool firstShowBonus; // the Bonus entrance was shown once
        public List<int> BonusGuideSuccessIds = []; // Bonus guides completed
        public bool firstShowOrClickBonus; // the Bonus entrance was shown or touched once
        public DateTime clickBonusTime; // when the Bonus entrance was last touched
        public Dictionary<int, List<int>> LatelyBonusLevelId = []; // recent Bonus level ids, by day
        public Dictionary<int, List<int>> LatelyBonusUnlockId = []; // recent Bonus unlock ids, by day
        public int unlockBonusItemRound; // rounds since the last Bonus unlock
        public int unlockBonusBlockGroup; // pieces placed since the last Bonus unlock
        public List<int> CurrentRoundFinishIds = []; // Bonus tasks finished this round
        public List<int> SendUnlockingIds = []; // Bonus unlocks already reported
        public bool firstPopupGuidance; // the first Bonus guidance popup was shown
        public bool sessionEntrancePopup; // the Bonus entrance popup was shown this session
        public DateTime lastRoundTime; // when the last round ended
        public Dictionary<FrontDayEnum, FrontDayData> FrontDayDatas = []; // per-day statistics by day slot
        public Dictionary<FrontRoundEnum, int[]> FrontRountDatas = []; // per-round statistics by round slot
        public int bonusGameTaskCounts; // Bonus tasks done
        public int bonusGameLevels;
        public int bonusGamePlayDays;
        public List<bool> bonusListPopShow = []; // Bonus list popup shown, per slot
        public bool isAddPlayDays; // today was counted in the Bonus play days
    }
}
