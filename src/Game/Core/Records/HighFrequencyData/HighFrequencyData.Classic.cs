namespace Patio.Game;

public static partial class RecordData
{
    public sealed partial class HighFrequencyData
    {
        public string?[] bottomBlock = new string?[3]; // classic tray, three tray entries
        public List<int> placedBlock = []; // shape ids placed this round
        public int placeBlockCount;
        public string placeBlockType = ""; // text of placed shape types for reports
        public int sumPlaceBlockCount;
        public List<int> residueBlockCount = []; // empty-cell counts after each placement
        public int CreateBlockGroupStep; // trays offered this round
        public string?[] holdBottomBlock = new string?[1]; // classic hold slot, one entry
        public string? dynamicDiffStepEsValue; // dynamic-model step text for reports
        public bool newHightScore; // this round beat the best score
        public bool LTScore; // this round beat the lifetime best
        public int sumCount = 1; // classic rounds started, counting from 1
        public int round_all_count; // rounds started in all modes
        public int gameOverCount = 1; // rounds ended, counting from 1
        public float gameTime; // seconds played this round
        public float pickup_time; // seconds from tray to pick, summed over the round
        public long createBlockTime; // time of the last tray, in seconds
        public long putBlockTime; // time of the last placement, in seconds
        public float gameAllTime; // seconds played in total
        public int goodNumber; // "good" praises this round
        public int awesomeNumber; // "awesome" praises this round
        public int excellentNumber; // "excellent" praises this round
        public int fantasticNumber; // "fantastic" praises this round
        public int sprite9EliminateNumber; // lines cleared in the 9-by-9 variant this round
        public int eliminateNumber; // lines cleared this round
        public int firstRoundRandomIndex; // random index (1 to 8) into the first-round preset pieces, 0 none
        public int comboTouchCount; // combo-chance trays this round
        public int userGood; // good-play marks this round (reported)
        public Dictionary<int, int> randomShowStarId = []; // star cells shown on tray pieces, by slot
        public int nextShowStarScore; // score of the next star appearance
        public int starShowCount; // star cells shown this round
        public int starGetCount; // stars gathered this round
        public int rotateGetCount; // rotations got this round
        public int rotateUserCount;
        public int sumRotateUserCount;
        public int watchAdsRotateCount; // rotations got from videos in total
        public int RotateGrayDiffCount; // rotations that freed an unplaceable piece
        public int openboxStep; // step of the chest opening
        public int holdBlockTimes; // hold-slot uses this round
        public int gameOverBlock1; // first tray shape id at round end, −1 none
        public int gameOverBlock2; // second tray shape id at round end, −1 none
        public int gameOverBlock3; // third tray shape id at round end, −1 none
        public int gameOverBlock4; // hold-slot shape id at round end, −1 none
        public int createBlockID; // running id of offered trays
        public string? dynamicDifficultStepEsValue; // dynamic-model step values for reports
        public int dynamicStepIndex; // step index of the dynamic base model
        public Dictionary<int, int> blockGroupCanplaceArray = []; // fit counts of offered shapes, by shape id
        public int rotateBlockGroupCount; // rotation stock (soft currency)
        public int bonushintCount = -1; // Bonus hint stock, −1 not granted yet
        public int sumClearCount; // lines cleared in total
        public int gatherStarCount; // stars gathered toward the star bar
        public float round_all_inningtime; // seconds played in all rounds
        public int round_all_record_time; // rounds counted for the play-time report
        public bool firstShowNineGroup; // a 3-by-3 piece was offered this round
        public int currGroupshowNine; // 3-by-3 pieces offered this round
        public int UnlockedBox; // chests unlocked by the score bar
        public int currentChestSmallNumber = 2; // small chests before the big one (2)
        public int currUnlockedBoxlevel; // level of the unlocked chest
        public int HasKeyNumber; // keys held for the chest bar
        public int CurrProgress; // progress of the key bar
        public int KeyExchangesNumber; // keys exchanged this round
        public int keyTopProgress; // top progress of the key bar
        public int firstCurrScore; // score at the start of the chest bar
        public List<int> currentBoxnumber = []; // chests opened, by number
        public int CurrProgressScore; // round points toward the next chest
        public List<List<float>> OptimalVauleListAll = []; // offer engine's best-value lists per tray
        public List<int> placeBoardSegmentFirstAll = []; // first-segment placement counts (20 slots)
        public List<int> placeBoardSegmentSecondAll = []; // second-segment placement counts (20 slots)
        public int stuckPointStep; // steps counted while the board was stuck this round
    }
}
