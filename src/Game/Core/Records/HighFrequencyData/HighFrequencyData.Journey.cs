using ZaroRivi.Block;

namespace Patio.Game;

public static partial class RecordData
{
    // The way through the maps of Journey, and the level that is played.
    public sealed partial class HighFrequencyData
    {
        public int journeyCurrentMap = -1; // −1 before the first
        public int journeyLevel; // levels won on this map, which is also the next one to play
        public int journeyTotalLevelNum;
        public int journeyCurLevelNum;
        public int levelWhenPlayButton;
        public int lastJourneyLevel = -1; // the level that the board belongs to
        public bool isJourneyOpen; // its time is running
        public bool isNeedOpenJourney; // the next map is due
        public bool journeyIsFinish; // the last map is done
        public bool isInIntergal; // between two maps
        public bool journeyFinishAnimation;
        public DateTime journeyCurrentLevelOpenTime = Surroundings.Now;
        public DateTime clickJourneyTime;
        public bool isNewJourneyGame; // the level begins and is not taken up again

        [PerJourneyLevel] public int currentJourneyScore;
        public int journeyNeedScore;
        [PerJourneyLevel] public Dictionary<eBlockAddition, int> journeyNeedCollections = []; // what is still to collect
        [PerJourneyLevel] public int journeyCollectionSum;
        [PerJourneyLevel] public Dictionary<eBlockAddition, int> journeyJewelLimit = []; // how many jewels of each kind may come, how likely, and how many did
        [PerJourneyLevel] public Dictionary<eBlockAddition, int> journeyJewelRate = [];
        [PerJourneyLevel] public Dictionary<eBlockAddition, int> journeyJewelAppearedCount = [];
        [PerJourneyLevel] public Dictionary<int, List<int>> journeyRandomShowCollectionId = []; // cells of each tray piece that carry something, by its slot
        public int journeyJewelGetNums;
        public int journeyJewelGetBoxNums;

        [PerJourneyLevel] public float journeyGameTime; // seconds
        [PerJourneyLevel] public int currentJourneyBlockCount;
        [PerJourneyLevel] public int journeyCreateBlockGroupStep; // trays so far
        [PerJourneyLevel] public int journeyPlaceCount;
        [PerJourneyLevel] public List<int> journeyPlaceIdList = [];
        [PerJourneyLevel] public int journeyEliminateNumber; // lines cleared
        public List<int> journeyEliminateGoalSequence = [];
        [PerJourneyLevel] public int journeyCombo2Number; // moves that cleared two lines
        [PerJourneyLevel] public int journeyCombo3Number;
        [PerJourneyLevel] public int journeyCombo4Number; // four and more
        [PerJourneyLevel] public int journeyAddHoldNumber;
        [PerJourneyLevel] public int journeyAlmostDieTimesNumber;
        [PerJourneyLevel] public int journeyRotateUserCount;
        [PerJourneyLevel] public int journeyFirstClearTime; // the placement that cleared the first line
        [PerJourneyLevel] public int journeyFirstCollectBlock; // and the one that first collected something

        public int journeyRoundsPlayed = 1; // tries at this level
        public int reviveCountRound;
        public int journeyReviveFreeNum = -1; // −1 before any was given
        public int journeyLevelDegree;
        public int journeyLoseCount; // in a row
        public int journeyContinuousWinCount;
        public int journeyTotalSuccessCount;
        public int journeyTotalFailCount;
        public List<string> journeyFailReplayList = [];
        public int journeyFailReplayLevelCount;
        public int oneDayJourneyLevelCount;

        public bool hasOpenJourneyGuide;
        public int JourneyGuideIndex; // the first way there: 1 told of it, 2 led to its button, 3 on the map; −1 left halfway
        public bool isShowedUrgeDialog;
        public bool isShowedFirstGuideDialog;
        public bool isShowGameOverPageHomeBtn;

        // As in a classic round: how often each way to shape a tray was tried, and how often its chance came.
        [PerJourneyLevel] public int journeyFitblock;
        [PerJourneyLevel] public int journeyFitblock_times;
        [PerJourneyLevel] public int journeyFlipped_fit_num;
        [PerJourneyLevel] public int journeyFlipped_fitblock_time;
        [PerJourneyLevel] public int journeyFitTwoBlock;
        public int journeyFitTwoBlockTime; // of all levels
        [PerJourneyLevel] public int journeyChance_combo;
        [PerJourneyLevel] public int journeyCombo_chance_times;
        [PerJourneyLevel] public int journeyChance_multi_clear;
        [PerJourneyLevel] public int journeyMulti_clear_times;
        [PerJourneyLevel] public int journeyChance_switch_set;
        [PerJourneyLevel] public int journeySwitch_set_times;
        [PerJourneyLevel] public int journeyChance_unavailable_random;
        [PerJourneyLevel] public int journeyUnavailable_random_times;
        [PerJourneyLevel] public int journeyGray_fit_combo_num;
        [PerJourneyLevel] public int journeyGray_fit_combo_time;
    }
}
