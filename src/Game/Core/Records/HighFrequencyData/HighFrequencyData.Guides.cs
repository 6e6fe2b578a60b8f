namespace Patio.Game;

public static partial class RecordData
{
    public sealed partial class HighFrequencyData
    {
        public int JourneyGuideIndex; // Journey guide step
        public List<int> FreeRotateCtr = []; // free-rotation offers seen, per kind
        public int journeyShowBannerCount;
        public int dailyChallengeShowBannerCount;
        public int normalShowBannerCount;
        public int normalChessEdge = -1; // board edge measure in classic, −1 not measured
        public int ClearBoardNum; // board wipes this round
        public bool showBestScoreDialog; // the best-score target dialog may show this round
    }
}
