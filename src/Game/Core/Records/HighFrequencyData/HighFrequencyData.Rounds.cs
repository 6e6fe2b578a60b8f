namespace Patio.Game;

public static partial class RecordData
{
    public sealed partial class HighFrequencyData
    {
        public int CurrentRound; // rounds played today
        public int nextEndLevelScore; // score needed for the next end level
        public int popupEntranceBonues;
        public int entranceEndLevel;
        public int GrandTotalScore; // round scores added up at round over (for the average-score interstitial rule)
        public int freeRotateCount = -1; // free rotations left today, −1 not set
        public DateTime nextFreeTime; // when the next free rotation is due
        public DateTime resetFreeTime; // when the free rotations reset
        public int showInterstitialAdsCount;
        public int oneDayRestartGame; // rounds restarted today
        public List<int> FrontNRoundScore = []; // scores of the last rounds for reports
        public int OneDayPlaceBlockGroupCount; // pieces placed today
        public List<int> FrontNRoundPlaceCount = []; // placements of the last rounds for reports
        public bool EveryDayFirstOncePutBlockTag; // today's first placement was reported
        public int Nervous_Num; // nervous states of the board character this round
        public int Appreciation_1_NUM; // first-level praises of the board character this round
        public int Appreciation_2_NUM; // second-level praises of the board character this round
        public List<int> CurrentRoundCombo3Id = []; // trays with a combo of three this round
        public List<int> CurrentRoundCombo4Id = []; // trays with a combo of four this round
        public List<int> CurrentRoundCombo5Id = []; // trays with a combo of five this round
        public int ContinuedClearCount; // consecutive clearing moves
    }
}
