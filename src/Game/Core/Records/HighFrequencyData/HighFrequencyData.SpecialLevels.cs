namespace Patio.Game;

public static partial class RecordData
{
    public sealed partial class HighFrequencyData
    {
        public DateTime PuzzleFreeTime; // when the special-level pause ends
        public DateTime SpecialintervalTime; // when the next special level may come
        public bool unlockPuzzle; // special levels are unlocked
        public int currentLevelRound = -1; // current special level, −1 none
        public List<int> SuccessLevelID = []; // special levels passed
        public int specialScore;
        public int specialCollectionLevel; // collection level being played
        public int specialUnlockfailed;
        public DateTime ColdTIme; // end of the piece-pack cool-down
        public bool InUseSwitch; // a piece pack is in use
        public bool InUseOverReset; // the piece pack ends at round over
        public int blockPackNumber;
    }
}
