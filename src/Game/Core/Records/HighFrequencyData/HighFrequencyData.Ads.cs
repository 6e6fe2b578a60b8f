namespace Patio.Game;

public static partial class RecordData
{
    public sealed partial class HighFrequencyData
    {
        public DateTime lastOpenTime; // when the game screen was last opened
        public double LTTotalReveue_Num; // lifetime ad revenue sum
        public int interstitial_DailyAdtypeCount; // interstitials shown today
        public double interstitial_DailyAdtypeAverage; // average interstitial revenue today
        public double interstitial_DailyAdtypeHighest; // highest interstitial revenue today
        public int reward_DailyAdtypeCount; // rewarded videos shown today
        public double reward_DailyAdtypeAverage; // average rewarded-video revenue today
        public double reward_DailyAdtypeHighest; // highest rewarded-video revenue today
        public int banner_DailyAdtypeCount; // banner impressions today
        public double banner_DailyAdtypeAverage; // average banner revenue today
        public double banner_DailyAdtypeHighest; // highest banner revenue today
        public int interstitial_LTAdtypeCount;
        public double interstitial_LTAdtypeAverage; // average interstitial revenue in total
        public double interstitial_LTAdtypeHighest; // highest interstitial revenue in total
        public int reward_LTAdtypeCount; // rewarded videos shown in total
        public double reward_LTAdtypeAverage; // average rewarded-video revenue in total
        public double reward_LTAdtypeHighest; // highest rewarded-video revenue in total
        public int banner_LTAdtypeCount; // banner impressions in total
        public double banner_LTAdtypeAverage; // average banner revenue in total
        public double banner_LTAdtypeHighest; // highest banner revenue in total
        public bool hasLoadBanner; // a banner was loaded once
        public int rewardVideo_NoClick; // reward offers closed without watching
        public int AdGetRotateCount; // rotations earned from videos
        public int sumBestScoreCount; // times the best score was beaten
        public decimal SumRevenue; // ad revenue summed for the revenue milestones
        public decimal SumAFAdRevenue; // ad revenue summed for attribution reports
        public List<string> logRevenueEsId = []; // revenue milestone ids already reported
        public bool revocationTag; // an undo happened this round
        public float showIntAdTime; // seconds left of the interstitial cool-down
        public int showIntAdCount; // interstitials shown in the session
        public int roundInterstitialCount;
        public int journeyInterstitialCount;
        public string readDataName = ""; // preset-sequence name of the preset base model
        public int readDataLoopIndex; // loop index into the preset sequences
        public int oneDayShowGameOverCount; // game-over pages shown today
        public int oneDayJourneyLevelCount; // Journey levels played today
        public int roundComboCount;
        public int roundCombo3Count; // combos of three or more this round
        public int stepClearCount; // lines cleared by the last move
        public int unavailableBlockCount; // unplaceable pieces offered this round
    }
}
