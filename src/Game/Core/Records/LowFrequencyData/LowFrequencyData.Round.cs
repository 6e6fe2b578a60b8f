namespace Patio.Game;

public static partial class RecordData
{
    public sealed partial class LowFrequencyData
    {
        public int gameState; // round state: 0 none, 1 playing, 2 over
        public int upGameModel; // game model before the last change
        public int clickRevoke; // undo taps this round
        public int clickRevokeSuccess; // undo taps that undid a move this round
        public string? revokeData; // report text of the undone board
        public string? revokeScore; // report text of the undone score
        public int clickRevokeFail; // undo taps that failed this round
        public int revocationTipsCount;
        public string? revocationTipsType; // kind of the last undo tip
        public int shouldShowRewardViedo; // reward-video offer state of the undo button
        public bool secondChanceShow; // the revive offer was shown this round
        public bool secondChanceShowSuccess; // the revive offer was taken this round
        public int clickSecondChance = -1; // revive offer taps this round, −1 none
    }
}
