using ZaroRivi.ImportPopup;

namespace Patio.Game;

public static partial class RecordData
{
    public sealed partial class LowFrequencyData
    {
        public bool PuzzleGuideTag;
        public int SumPlaceBlockGroupCount; // trays placed in total
        public bool PuzzleGuideHint;
        public bool GameRotateGuide;
        public bool GameCloseRotateGuide;
        public Dictionary<ImportPopupConfig.ImportPopupType, PopupData> ImportPopupData = []; // promotion popup data, by popup kind name
        public DateTime upLoginTime = Surroundings.Now; // time of the previous login
        public DateTime StartRoundTime; // when the current round started, smallest date none
        public string ReadDataDifficultGroupId = ""; // preset-sequence group of the preset base model
        public int currentLevel = 1; // player level
        public int currentEmpiricalValue; // experience toward the next player level
        public bool levelProgressGuide;
        public int upRoundScore; // score of the previous round
        public int upPlaceBlockCount; // pieces placed in the previous round
        public string entranceJigsawType = "homepage"; // where the jigsaw was entered from
        public bool showLevelListGuide;
        public List<string> successDailyChallenge = []; // days whose daily level was won, each as year, month and day joined by points
        public List<string> successMonthReward = []; // months whose reward was taken
        public int dailyChallengeGuideStep;
        public DateTime DCFirstOpenGame; // when the daily challenge was first opened
        public DateTime DCFirstRunTime; // when the daily challenge first ran
        public int sessionCount; // app sessions started
        public List<string> endGameGuideKey = [];
    }
}
