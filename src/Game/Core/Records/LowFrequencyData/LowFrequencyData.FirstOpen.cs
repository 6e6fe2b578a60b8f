namespace Patio.Game;

public static partial class RecordData
{
    public sealed partial class LowFrequencyData
    {
        public int leftComboCount; // combos counted for the combo report
        public List<int> comboSendTag = []; // combo milestones already reported
        public int lastTimePlayCollectstar = 1; // rounds since the last star-collection offer
        public int lastComboRotate; // count since the last combo-rotation reward
        public long lastComboRotateTime; // time of the last combo reward
        public bool isDaily_1st_RoundShow; // today's first round was shown
        public DateTime OneDayOpenAppTime; // first app open of the day
        public bool day1retentionAf; // day-1 retention event sent
        public bool day3retentionAf; // day-3 retention event sent
        public bool day1_retention_24hAF; // day-1 24-hour retention event sent
        public bool day3_retention_72hAF; // day-3 72-hour retention event sent
        public bool day7Active3Af; // day-7 three-active-days event sent
        public bool day7Active5Af; // day-7 five-active-days event sent
        public bool day7Active7Af; // day-7 seven-active-days event sent
        public long firstOpenAppTime = -1; // first app open in milliseconds, −1 not yet
        public DateTime firstOpenAppDateTime; // first app open as date-time
        public DateTime firstIntoClassicDateTime;
        public bool StartAppTag; // the app was started fresh this run
        public bool CustomUserTag; // the custom user tag was sent
        public bool HighcpmTag; // the player is in the high-value ad group
        public decimal fb24Revenue; // ad revenue in the first 24 hours
        public long reset_time_stamp; // time stamp of the revenue reset
        public int reset_timer = int.MinValue; // revenue reset timer, starts at the smallest int32
        public int newScoreTag = -1; // 1 when the player had no best score at the first start (new-score plan), −1 not set
        public long SignInTime; // sign-in time, in milliseconds
    }
}
