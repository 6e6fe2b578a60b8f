namespace Patio.Game;

public static partial class RecordData
{
    public sealed partial class HighFrequencyData
    {
        public int currentEliminatePlace; // placement step of the last clear
        public int currentEliminateinterval; // steps between the last two clears
        public bool firstRoundStart; // the first-round-start report was sent
        public bool firstRoundEnd; // the first round has ended
        public bool secondRoundStart; // the second-round-start report was sent
        public List<int> currentSegment = []; // board segments touched this round
        public bool firstComboStep; // the first combo of the round happened
        public bool firstEliminateStep; // the first clear of the round happened
        public List<List<float>> currentDiffListAll = []; // difficulty value lists per tray this round
        public float firstdiff; // difficulty value of the first tray
        public int currentBlockID; // running count of pieces offered this round
        public int currentGroupId; // running count of trays offered this round
        public int NewComboBuff; // combo buff level of the score buffs
        public int NewMultiRow; // multi-row buff level of the score buffs
        public int NewScoreInflationCount = 1; // score-inflation step
        public int InterveneCount; // easy-mode interventions this round
        public bool InterveneTag; // an easy-mode intervention is active
        public int PlaceBlockFirstClear; // placement step of the first clear
        public int DisturbLast; // easy-mode disturb-last counter
        public string EasyDifficultStepData = ""; // easy-mode step text for reports
        public Dictionary<string, int> RemoveEasyDifficultKey = []; // easy-mode weight keys removed, by key
        public float DailyChallengeGameTime; // seconds played in the daily level
        public int showSuccessRewardVideo; // rewarded videos watched to the end (reported at attribution milestones)
    }
}
