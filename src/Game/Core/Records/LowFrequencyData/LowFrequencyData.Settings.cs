using ZaroRivi;
using ZaroRivi.ImportPopup;

namespace Patio.Game;

public static partial class RecordData
{
    // What the player chose, and which guides he has seen.
    public sealed partial class LowFrequencyData
    {
        public bool mute;
        public bool bgMusic; // music is on
        public bool vibratorSwitch = true;
        public bool hintSwitch = true;
        public bool firstvibratorEnterGame = true; // nothing was chosen yet; so is the next
        public bool firstHintEnterGame = true;

        public int guideLevel; // steps of the tutorials
        public int normalGuidanceLevel = -1;
        public int sprite9GuidanceLevel;
        public bool isShowGuide;
        public int holdGuide = -1;
        public bool GameRotateGuide;
        public bool GameCloseRotateGuide;
        public bool PuzzleGuideTag;
        public bool PuzzleGuideHint;
        public bool levelProgressGuide;
        public bool showLevelListGuide;
        public int dailyChallengeGuideStep;
        public List<string> endGameGuideKey = [];
        public bool firstGetFreeRotate = true; // the first free turn is still to come

        public int rateUsStar;
        public int rateAppearTime;
        public int rateAddCount; // −1 once the dialog has shown
        public Dictionary<ImportPopupConfig.ImportPopupType, PopupData> ImportPopupData = [];

        public Dictionary<VudeHintType, List<int>> HitPutData = [];
        public Dictionary<VudeHintType, int> ShowHintCount = [];
        public Dictionary<VudeHintType, int> ShowHintSumCount = [];
        [OfRound] public int round_combo_hint_show_times;
        [OfRound] public int round_combo_chance_hint_show_times;
        [OfRound] public int round_unique_hint_show_times;
    }
}
