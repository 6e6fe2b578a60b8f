namespace Patio.Game;

public static partial class RecordData
{
    public sealed partial class HighFrequencyData
    {
        public bool unlockPuzzle;
        public DateTime PuzzleFreeTime; // when the collection closes
        public DateTime SpecialintervalTime; // when the next one comes
        public int currentLevelRound = -1;
        public List<int> SuccessLevelID = [];
        public int specialScore; // points that open levels; an undo takes out those of its move
        public int specialCollectionLevel;
        public int specialUnlockfailed;
    }
}
