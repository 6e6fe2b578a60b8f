namespace Patio.Game;

public static partial class RecordData
{
    // Days on which the player came, and what is counted from the first one.
    public sealed partial class LowFrequencyData
    {
        public DateTime LoginDay = Surroundings.Now.Date;
        public int loginNumberDay; // days with a start of the game after the first
        public DateTime lastLoginTime; // when the counters of the day were last set back
        public DateTime upLoginTime = Surroundings.Now;
        public bool firstLogin;
        public long SignInTime; // in milliseconds
        public long firstOpenAppTime = -1; // in milliseconds
        public DateTime firstOpenAppDateTime;
        public DateTime firstIntoClassicDateTime;
        public DateTime OneDayOpenAppTime;
        public bool StartAppTag;
        public bool isDaily_1st_RoundShow;

        public int LtAddHoldCount;
        public int LTUseRoateCount;
        public int openBoxOnce;
        public int openBoxTwice;
        public int openBoxThree;
    }
}
