namespace Patio.Game;

public static partial class RecordData
{
    public sealed partial class HighFrequencyData
    {
        public int score;
        public int oldScore; // score before the last move
        public int oldBestScore; // best score before the current round
        public int sumScore; // total of all round scores
        public int bestScore; // all-time best classic score
        public bool isRefreshShowBestScore; // the best-score display must refresh
        public List<int> scoreList = []; // recent round scores, averaged by the offer engine
        public int showStarScore = -1; // score at which the next star cell shows, −1 none
        public int IQCount = -1; // IQ rating value, starts at the IQ manager's minimum (−1 unset)
        public int IQCountBest; // best IQ rating value
        public int sprite9Score; // score of the 9-by-9 variant round
        public int sprite9SumScore; // total score of the 9-by-9 variant
        public int sprite9BestScore; // best score of the 9-by-9 variant
        public int normalScore = -1; // score of the normal variant, −1 none
        public int normalSumScore; // total of normal-variant scores
        public int normalBestScore; // best score of the normal variant
    }
}
