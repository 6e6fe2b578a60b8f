namespace Patio.Game;

public static partial class RecordData
{
    // Ads shown and what they earned: today, and since the game was installed.
    public sealed partial class HighFrequencyData
    {
        [PerDay] public int interstitial_DailyAdtypeCount;
        [PerDay] public double interstitial_DailyAdtypeAverage;
        [PerDay] public double interstitial_DailyAdtypeHighest;
        [PerDay] public int reward_DailyAdtypeCount;
        [PerDay] public double reward_DailyAdtypeAverage;
        [PerDay] public double reward_DailyAdtypeHighest;
        [PerDay] public int banner_DailyAdtypeCount;
        [PerDay] public double banner_DailyAdtypeAverage;
        [PerDay] public double banner_DailyAdtypeHighest;

        public int interstitial_LTAdtypeCount;
        public double interstitial_LTAdtypeAverage;
        public double interstitial_LTAdtypeHighest;
        public int reward_LTAdtypeCount;
        public double reward_LTAdtypeAverage;
        public double reward_LTAdtypeHighest;
        public int banner_LTAdtypeCount;
        public double banner_LTAdtypeAverage;
        public double banner_LTAdtypeHighest;

        public double LTTotalReveue_Num;
        public decimal SumRevenue; // since the last milestone
        public decimal SumAFAdRevenue;
        public List<string> logRevenueEsId = []; // milestones that were reported

        public float showIntAdTime; // seconds until the next interstitial may come
        public int showIntAdCount;
        public int showInterstitialAdsCount;
        public int roundInterstitialCount;
        public int journeyInterstitialCount;
        public int rewardVideo_NoClick; // offers of a video that the player closed
        public int showSuccessRewardVideo;
        public bool hasLoadBanner;
        [PerRound, OutlivesUndo] public int normalShowBannerCount;
        public int journeyShowBannerCount;
        public int dailyChallengeShowBannerCount;
    }
}
