namespace Patio.Game;

public static partial class RecordData
{
    // Moments that are reported only once, and what ads earned.
    public sealed partial class LowFrequencyData
    {
        public bool day1retentionAf;
        public bool day1_retention_24hAF;
        public bool day3retentionAf;
        public bool day3_retention_72hAF;
        public bool day7Active3Af;
        public bool day7Active5Af;
        public bool day7Active7Af;
        public bool AFBestScoreTag;
        public bool best_score_12000Tag;
        public bool best_score_15000Tag;
        public bool best_score_20000Tag;
        public bool CustomUserTag;
        public bool AudienceAbilityTimeVersion;
        public Dictionary<string, long> DownloaderTimeData = []; // milliseconds that each part of the game took to arrive

        public float RemainingValue; // earned by playing, spent by interstitials
        public bool rewardVideoResult; // the last video was watched to its end
        public bool HighcpmTag;
        public decimal fb24Revenue; // of the first 24 hours
        public long reset_time_stamp;
        public int reset_timer = int.MinValue;
        public DateTime blackListTime; // no ads until then
        public int mopubUserState;
    }
}
