using ZaroRivi.Block;

namespace Patio.Game;

public static partial class RecordData
{
    public sealed partial class HighFrequencyData
    {
        public int[,] journeyChessData = new int[GameConfig.chessRank, GameConfig.chessRank]; // Journey board
        public string?[] journeyBottomBlock = new string?[3]; // Journey tray, three tray entries
        public string?[] journeyHoldBottomBlock = new string?[1]; // Journey hold slot, one entry
        public int journeyCreateBlockGroupStep; // trays offered in the current Journey level
        public int journeyLevel;
        public int journeyTotalLevelNum; // levels of the current Journey map
        public int journeyCurLevelNum; // level reached on the current Journey map
        public DateTime clickJourneyTime; // when the Journey entrance was last touched
        public int lastJourneyLevel = -1; // last Journey level played, −1 none
        public int levelWhenPlayButton; // map level when the play button was pressed
        public bool isNewJourneyGame; // the Journey level starts fresh (not restored)
        public Dictionary<eBlockAddition, int> journeyNeedCollections = []; // goal items still to collect, by item kind name
        public int journeyCollectionSum; // goal items collected in the level
        public Dictionary<eBlockAddition, int> journeyJewelLimit = []; // jewel appearance limit by item kind name
        public Dictionary<eBlockAddition, int> journeyJewelRate = []; // jewel appearance rate by item kind name
        public bool hasOpenJourneyGuide;
        public Dictionary<eBlockAddition, int> journeyJewelAppearedCount = []; // jewels shown so far by item kind name
        public int journeyJewelGetNums; // jewels collected toward the jewel bar
        public int journeyJewelGetBoxNums; // jewel boxes earned from the jewel bar
        public int journeyNeedScore; // score goal of the level
        public int currentJourneyScore;
        public int currentJourneyBlockCount; // pieces placed in the current Journey level
        public Dictionary<int, List<int>> journeyRandomShowCollectionId = []; // collectible cells shown on tray pieces, by piece slot
        public int journeyFitblock; // Journey interference: fit-piece offers made
        public int journeyFitblock_times; // Journey interference: fit-piece chances taken
        public int journeyFlipped_fit_num; // Journey interference: flipped-fit offers made
        public int journeyFlipped_fitblock_time; // Journey interference: flipped-fit chances taken
        public int journeyChance_combo; // Journey interference: combo-chance offers made
        public int journeyCombo_chance_times; // Journey interference: combo chances taken
        public int journeyFitTwoBlock; // Journey interference: fit-two offers made
        public int journeyFitTwoBlockTime; // Journey interference: fit-two chances taken (kept across levels)
        public int journeyChance_unavailable_random; // Journey interference: unavailable-random offers made
        public int journeyUnavailable_random_times; // Journey interference: unavailable-random chances taken
        public int journeyChance_multi_clear; // Journey interference: multi-clear offers made
        public int journeyMulti_clear_times; // Journey interference: multi-clear chances taken
        public int journeyChance_switch_set; // Journey interference: switch-set offers made
        public int journeySwitch_set_times; // Journey interference: switch-set chances taken
        public int journeyGray_fit_combo_time; // Journey interference: grey-fit-combo chances taken
        public int journeyGray_fit_combo_num; // Journey interference: grey-fit-combo offers made
        public int journeyCurrentMap = -1; // current Journey map index, −1 none
        public bool isJourneyOpen; // Journey mode is open (its timer runs)
        public bool isNeedOpenJourney; // Journey must be opened at the next chance
        public bool journeyIsFinish; // the last Journey map is finished
        public bool isInIntergal; // Journey is in its pause between maps
        public bool isShowedUrgeDialog;
        public bool isShowedFirstGuideDialog;
        public bool isShowGameOverPageHomeBtn; // the game-over page shows the home button
        public int journeyLevelDegree; // difficulty degree of the current Journey level
        public int journeyLoseCount; // Journey levels lost in a row
        public int journeyContinuousWinCount; // Journey levels won in a row
        public int reviveCountRound;
        public int journeyReviveFreeNum = -1; // free Journey revives left, −1 not granted
        public DateTime journeyCurrentLevelOpenTime = Surroundings.Now; // when the current Journey level was opened
        public bool journeyFinishAnimation; // the map-finished animation is due
        public int journeyPlaceCount; // pieces placed in the Journey level (report)
        public List<int> journeyPlaceIdList = []; // shape ids placed in the Journey level
        public List<int> journeyEliminateGoalSequence = []; // goal-item clears in order of the level
        public float journeyGameTime; // seconds played in the Journey level
        public int journeyTotalSuccessCount; // Journey levels won in total
        public int journeyTotalFailCount; // Journey levels lost in total
        public List<string> journeyFailReplayList = []; // Journey levels failed and replayed
        public int journeyFailReplayLevelCount;
        public int journeyEliminateNumber; // lines cleared in the Journey level
        public int journeyCombo2Number; // double clears in the Journey level
        public int journeyCombo3Number; // triple clears in the Journey level
        public int journeyCombo4Number; // clears of four or more lines in the Journey level
        public int journeyAddHoldNumber; // hold-slot uses in the Journey level
        public int journeyAlmostDieTimesNumber; // near-dead board states in the Journey level
        public int journeyRotateUserCount;
        public int journeyRoundsPlayed = 1; // tries of the current Journey level
        public int journeyFirstClearTime; // step of the first clear in the Journey level
        public int journeyFirstCollectBlock; // step of the first goal-item collection
        public string journeyScriptName = ""; // scripted-difficulty script of the Journey level
        public int journeyFuuuTarget = -100; // scripted-difficulty target of the Journey level, −100 none
        public Dictionary<string, int> journeyWeaponUseCount = []; // scripted weapons used in the Journey level, by weapon name
    }
}
