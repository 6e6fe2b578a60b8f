using HotFixTag.Bonus;

namespace Patio.Game;

public static partial class RecordData
{
    // Bonus levels: today's list, the tasks that open them and the way there.
    public sealed partial class HighFrequencyData
    {
        public List<BonusItemData> _BonusItemDatas = []; // today's
        public DateTime BonusRefreshDataTime;
        public Dictionary<int, int> BonusRecord = []; // how far each task is, by type × 100 + its place in the list
        public Dictionary<int, int> BonusIdLevels = [];
        public Dictionary<int, int> BonusIdSuccessLevels = [];
        public Dictionary<int, List<int>> LatelyBonusLevelId = []; // so that they don't come again too soon
        public Dictionary<int, List<int>> LatelyBonusUnlockId = [];
        public List<int> CurrentRoundFinishIds = [];
        public List<int> SendUnlockingIds = []; // tasks whose beginning was reported
        public int unlockBonusItemRound; // rounds since the last level opened
        public int unlockBonusBlockGroup; // placements since then
        public int bonusGameTaskCounts;
        public int bonusGameLevels;
        public int bonusGamePlayDays;
        public bool isAddPlayDays; // and today is counted

        public int BonusUseHintCount;
        public int SumHintUseCount;
        public int bonushintCount = -1; // hints that the player has left, −1 before any was given
        public int BonusGuideState = 100; // 0 hides all bonus levels, 100 needs no guide
        public int NewBonusGuideState;
        public List<int> BonusGuideSuccessIds = [];
        public bool firstPopupGuidance;

        public bool isOpenedBouns;
        public bool firstShowBonus;
        public bool firstShowOrClickBonus;
        public DateTime clickBonusTime;
        public bool sessionEntrancePopup;
        [PerRound, OutlivesUndo] public int popupEntranceBonues;
        public List<bool> bonusListPopShow = [];

        public int nextEndLevelScore;
        [PerRound, OutlivesUndo] public int entranceEndLevel;
    }
}
