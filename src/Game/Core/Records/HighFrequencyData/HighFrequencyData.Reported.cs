/*
 * Remembers which milestones have been reported, beside the last opening time and figures keyed by
 * day and round; the flags carry no per-round mark, since clearing one would forget its report.
 */
using StatisticsDatas;

namespace Patio.Game;

public static partial class RecordData
{
    // Moments that are reported only once, and days.
    public sealed partial class HighFrequencyData
    {
        public bool AFBoseRound;
        public bool AFFreeRotateClick;
        public bool AFGamePageStoreClick;
        public bool AFInterfaceClassicClick;
        public bool AFInterfaceJigsawClick;
        public bool AFJigsawOver;
        public bool AFJigsawoverReplay;
        public bool AFJigsawoverAgain;
        public bool AFJigsawoverHint;
        public bool AFRoundoverGetrotate;
        public bool AFRoundoverUseRotate;
        public bool AFRoundoverFirstcombo;
        /// <summary>
        /// Each play-time step has its own flag: 600 is 10 minutes, 5800 about 97.
        /// </summary>
        public bool AFRoundOverInningTimeLT600; // seconds of play in all
        public bool AFRoundOverInningTimeLT1100;
        public bool AFRoundOverInningTimeLT2300;
        public bool AFRoundOverInningTimeLT3400;
        public bool AFRoundOverInningTimeLT5800;

        public DateTime lastOpenTime;
        /// <summary>
        /// Starts empty, as does the next, so indexing an absent key throws.
        /// </summary>
        public Dictionary<FrontDayEnum, FrontDayData> FrontDayDatas = [];
        public Dictionary<FrontRoundEnum, int[]> FrontRountDatas = [];
    }
}
