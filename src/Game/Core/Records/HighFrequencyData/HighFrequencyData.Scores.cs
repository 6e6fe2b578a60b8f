namespace Patio.Game;

public static partial class RecordData
{
    public sealed partial class HighFrequencyData
    {
        [OfRound] public int score; // of the round that is played, and of the last one until the next begins
        [PerRound] public int oldScore;
        [OfBoard] public int bestScore;
        [OfBoard, Undone] public int oldBestScore;
        [OfBoard] public int sumScore; // of all rounds
        public int GrandTotalScore; // of all rounds too, but added only when one is over
        [OfBoard] public List<int> scoreList = []; // of the latest rounds, for the offer engine
        [OfBoard] public List<int> FrontNRoundScore = []; // of the latest rounds, for reports
        public bool isRefreshShowBestScore;
        [OfRound, OutlivesUndo] public bool showBestScoreDialog; // the dialog that names a score to beat may still show this round
        [PerRound] public bool newHightScore; // this round beat the best score
        [PerRound] public bool LTScore;
        public int sumBestScoreCount; // how often the best score was beaten
        [OfBoard] public int ContinuousBreakLTBest; // rounds in a row that beat it
        [OfBoard] public int LTBestpreviousGameCount; // the last round that scripts changed because of that
        [OfBoard] public int LTBestUserCount; // how many there were

        // Each kind of classic board keeps its own.
        [OfRound] public int normalScore = -1;
        public int normalSumScore;
        public int normalBestScore;
        public int sprite9Score;
        public int sprite9SumScore;
        public int sprite9BestScore;

        [PerRound] public int NewComboBuff;
        [PerRound] public int NewMultiRow;
        [OfRound] public int NewScoreInflationCount = 1;
        [OfRound] public int IQCount = -1; // the score where rounds are rated
        public int IQCountBest;
    }
}
