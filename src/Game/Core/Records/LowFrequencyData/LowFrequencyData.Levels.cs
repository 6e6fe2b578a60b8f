namespace Patio.Game;

public static partial class RecordData
{
    // Daily, Bonus and Journey levels and the jigsaw, as far as they last.
    public sealed partial class LowFrequencyData
    {
        public List<string> successDailyChallenge = []; // days that were won, "2026.7.14"
        public List<string> successMonthReward = [];
        public DateTime DCFirstOpenGame;
        public DateTime DCFirstRunTime;

        public int restartBonusLevel = 1;
        public int completeBonusLevel;
        public int loopBonus = -1;
        public int oneDayEntranceBonusCount;
        public int sumEntrancePopupCount;
        public int sumClickBonus;

        public Dictionary<int, List<Dictionary<int, string>>> JourneyAwardsDictionary = []; // medals of each map, each with the day on which it was won
        public bool version_2_8_6_DataChange;

        public string entranceJigsawType = "homepage"; // where the player came from
    }
}
