namespace Patio.Game;

public static partial class RecordData
{
    public sealed partial class LowFrequencyData
    {
        [OfRound] public int gameState; // see RoundStage
        [OfBoard] public int upGameModel; // the classic or Bonus model that was played last
        [PerRound] public DateTime StartRoundTime;
        [OfBoard] public int upRoundScore; // of the round before
        [OfBoard] public int upPlaceBlockCount;
        public int SumPlaceBlockGroupCount; // trays of all rounds
        public int surverGameOverCout; // rounds ended
        public int sumGameOverrScore;
        public int sessionCount; // starts of the game
        [PerRound] public int PopUpShowMaxTime;

        [PerRound] public int clickRevoke; // taps on undo, and how many of them did something
        [PerRound] public int clickRevokeSuccess;
        [PerRound] public int clickRevokeFail;
        [OfRound] public string? revokeData; // the board and score that were undone, for reports
        [OfRound] public string? revokeScore;
        [PerRound] public int revocationTipsCount;
        [OfRound] public string? revocationTipsType;
        [PerRound] public int shouldShowRewardViedo;

        [PerRound] public bool secondChanceShow;
        [PerRound] public bool secondChanceShowSuccess;
        [OfRound] public int clickSecondChance = -1;
        public bool addHoldBlockGroup;

        public int leftComboCount;
        public List<int> comboSendTag = []; // counts of combos that were reported
        public int lastComboRotate;
        public long lastComboRotateTime;
        [OfBoard] public int lastTimePlayCollectstar = 1;

        public int currentLevel = 1; // of the player, who only rises
        public int currentEmpiricalValue; // experience on the way to the next level
        public bool currentPassStart;
    }
}
