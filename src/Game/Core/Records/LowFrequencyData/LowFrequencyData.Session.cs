namespace Patio.Game;

public static partial class RecordData
{
    public sealed partial class LowFrequencyData
    {
        public int PopUpShowMaxTime; // popup display count of the round
        public bool currentPassStart; // a level pass has started
        public bool rewardVideoResult; // the last rewarded video paid out
        public DateTime LoginDay = Surroundings.Now.Date; // calendar day of the last login (date part)
        public int loginNumberDay; // days with a login, counting from 0
        public bool firstLogin; // first-login flag
        public int difficultLevelUp; // difficulty level raise, read by reports
        public bool addHoldBlockGroup; // the hold slot was added
        public int holdGuide = -1; // hold-slot guide step, −1 not shown
        public int surverGameOverCout; // rounds ended (used by survey and interstitial rules)
        public int bestScoreRound = -1; // round of the last best score, −1 none
        public int sumGameOverrScore; // total of round-end scores
        public int restartBonusLevel = 1;
        public int completeBonusLevel;
        public DateTime lastLoginTime;
        public int oneDayEntranceBonusCount; // Bonus entrances today
        public int sumEntrancePopupCount; // Bonus entrance popups in total
        public int sumClickBonus; // Bonus entrance taps in total
        public int openBoxOnce; // chest opened once (flag count)
        public int openBoxTwice; // chest opened twice (flag count)
        public int openBoxThree; // chest opened three times (flag count)
        public int difficultTag; // difficulty tag of the round end
        public float RemainingValue; // ad value earned by play time, spent by interstitials
        public int loopBonus = -1; // Bonus loop index, −1 none
        public DateTime blackListTime; // end of the ad black-list period
        public int mopubUserState; // user state from the invalid-traffic check
    }
}
