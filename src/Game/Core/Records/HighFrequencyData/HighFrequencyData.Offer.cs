namespace Patio.Game;

public static partial class RecordData
{
    // What the offer engine remembers while it chooses pieces.
    public sealed partial class HighFrequencyData
    {
        [PerRound] public Dictionary<int, int> blockGroupCanplaceArray = []; // how often each shape was offered
        public List<List<float>> OptimalVauleListAll = [];
        [OfRound] public List<int> placeBoardSegmentFirstAll = []; // 20 numbers, one for each line; so is the next
        [OfRound] public List<int> placeBoardSegmentSecondAll = [];
        [PerRound] public List<int> currentSegment = [];
        [PerRound] public List<List<float>> currentDiffListAll = [];
        [PerRound] public float firstdiff;
        [PerRound] public int stuckPointStep;
        [PerRound] public bool firstShowNineGroup; // the 3 × 3 piece was offered
        [PerRound] public int currGroupshowNine;

        [PerRound] public int dynamicStepIndex;
        [PerRound] public string? dynamicDiffStepEsValue;
        [PerRound] public string? dynamicDifficultStepEsValue;
        [PerRound] public string readDataName = ""; // the prepared sequence in use
        [OfBoard] public int readDataLoopIndex; // the next one

        [PerRound] public int InterveneCount;
        [OfRound] public bool InterveneTag;
        [PerRound] public int DisturbLast;
        [PerRound] public string EasyDifficultStepData = "";
        [PerRound] public Dictionary<string, int> RemoveEasyDifficultKey = [];

        // Ways to make a tray kinder or harder: how often each was tried, and how often its chance came.
        [PerRound] public int fitblock;
        [PerRound] public int fitblock_times;
        [PerRound] public int flipped_fit_num;
        [PerRound] public int flipped_fitblock_time;
        [PerRound] public int userotate_flippedfit; // flipped fits that the player found by turning
        [PerRound] public int fitTwoBlock;
        [PerRound] public int fitTwo_times;
        [PerRound] public int chance_combo;
        [PerRound] public int combo_chance_times;
        [PerRound] public int chance_multi_clear;
        [PerRound] public int multi_clear_times;
        [PerRound] public int chance_switch_set;
        [PerRound] public int switch_set_times;
        [PerRound] public int chance_unavailable_random;
        [PerRound] public int unavailable_random_times;
        [PerRound] public int gray_fit_combo_num;
        [PerRound] public int gray_fit_combo_time;
        [PerRound] public int nonfatal_grey_block;
        [PerRound] public int nonfatal_grey_times;
        [PerRound] public int grey_can_put_grey1_num; // trays with one piece that fits nowhere at first, or with two
        [PerRound] public int grey_can_put_grey2_num;
        [PerRound] public int entropyProduction;
        [PerRound] public int entropy_production_times;

        // Shapes that they offered, for reports.
        [PerRound] public string FitList = "";
        [PerRound] public string FlippedFitList = "";
        [PerRound] public string Fit2List = "";
        [PerRound] public string ComboChanceList = "";
        [PerRound] public string MultiClearList = "";
        [PerRound] public string SwitchSetList = "";
        [PerRound] public string GreyList = "";
        [PerRound] public string GreyFitComboList = "";
    }
}
