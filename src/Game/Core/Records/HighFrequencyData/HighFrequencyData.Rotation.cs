namespace Patio.Game;

public static partial class RecordData
{
    // Turning pieces, the stars and chests that earn it, and packs of pieces.
    public sealed partial class HighFrequencyData
    {
        public int rotateBlockGroupCount; // turns that the player has left
        [PerRound, OutlivesUndo] public int rotateGetCount; // earned this round
        [PerRound] public int rotateUserCount;
        public int sumRotateUserCount;
        public int watchAdsRotateCount; // earned by watching ads
        public int AdGetRotateCount;
        public int RotateGrayDiffCount; // turns that made a piece fit
        public int GetRotateCountAnim; // turns to fly in on the next screen
        public int freeRotateCount = -1; // free turns left today
        public DateTime nextFreeTime;
        public DateTime resetFreeTime;
        public List<int> FreeRotateCtr = [];

        [PerRound] public Dictionary<int, int> randomShowStarId = []; // the cell of each tray piece that carries a star, by its slot
        [PerRound] public int showStarScore = -1; // the score that brings the next star
        [PerRound] public int nextShowStarScore;
        [PerRound] public int starShowCount;
        [PerRound] public int starGetCount;
        [OfBoard] public int gatherStarCount; // stars on the way to the next reward

        [OfBoard] public int UnlockedBox;
        [OfBoard] public int currUnlockedBoxlevel;
        [OfBoard] public List<int> currentBoxnumber = [];
        [OfBoard] public int currentChestSmallNumber = 2; // small chests before a big one
        [OfBoard, Undone] public int openboxStep;
        [OfBoard] public int firstCurrScore;
        [PerRound, OutlivesUndo] public int CurrProgressScore; // points on the way to the next chest; ScoreManager.TakeFromSums takes undone ones out
        public int HasKeyNumber;
        [OfBoard] public int CurrProgress;
        [OfBoard] public int keyTopProgress;
        [PerRound, OutlivesUndo] public int KeyExchangesNumber;

        public bool InUseSwitch; // a pack of pieces is in use
        public bool InUseOverReset; // and it ends with the round
        public int blockPackNumber;
        public DateTime ColdTIme; // when the next pack may come
    }
}
