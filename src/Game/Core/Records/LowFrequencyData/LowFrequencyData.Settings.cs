using ZaroRivi;

namespace Patio.Game;

public static partial class RecordData
{
    public sealed partial class LowFrequencyData
    {
        public int guideLevel; // tutorial step reached
        public int normalGuidanceLevel = -1; // classic tutorial step, −1 not started
        public int sprite9GuidanceLevel; // 9-by-9 tutorial step
        public bool isShowGuide; // the tutorial is showing
        public int rateUsStar; // stars given in the rate-us dialog
        public int rateAppearTime; // rate-us dialogs shown
        public int rateAddCount; // rate-us trigger count, −1 after the dialog was shown
        public int changeBestScoreRoundCount = -1; // round count at the last best-score change, −1 none
        public bool mute; // sound effects are off
        public bool bgMusic; // music is off
        public bool AFBestScoreTag; // the best-score attribution event was sent
        public bool firstHintEnterGame = true; // the hint setting was not set yet
        public bool firstvibratorEnterGame = true; // the vibration setting was not set yet
        public bool vibratorSwitch = true;
        public bool hintSwitch = true;
        public int round_combo_hint_show_times;
        public int round_combo_chance_hint_show_times;
        public int round_unique_hint_show_times;
        public Dictionary<VudeHintType, List<int>> HitPutData = []; // hint placements, by hint kind name
        public Dictionary<VudeHintType, int> ShowHintCount = []; // hints shown, by hint kind name
        public Dictionary<VudeHintType, int> ShowHintSumCount = []; // hints shown in total, by hint kind name
    }
}
