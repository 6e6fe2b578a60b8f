namespace ZaroRivi.BestScore;

public sealed partial class BestScoreManager
{
    /// <summary>The periods that have a best score of their own, the longest first.</summary>
    public enum BestScoreType
    {
        LTScore,
        YScore,
        MScore,
        WScore,
        DScore,

        /// <summary>None of them.</summary>
        End,
    }
}
