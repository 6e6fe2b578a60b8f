using Tools;

namespace Patio.Game;

/// <summary>What the records note at each start: when the player first came, and how often since.</summary>
internal static class FirstOpen
{
    public static void Note(RecordData.HighFrequencyData high, RecordData.LowFrequencyData low)
    {
        var now = TimeTools.GetCurrentMSTime();

        // Records of earlier versions know only on how many days the player came.
        if (low.firstOpenAppTime == -1) low.firstOpenAppTime = now - TimeTools.GetLoginDay(false) * TimeTools.OneDayMM;
        if (low.firstOpenAppDateTime == default) low.firstOpenAppDateTime = Surroundings.Now;
        if (low.SignInTime == 0) low.SignInTime = now;
        if (low.newScoreTag == -1) low.newScoreTag = high.bestScore <= 0 ? 1 : 0;
        low.StartAppTag = false;
        low.sessionCount++;
        high.sessionEntrancePopup = false;
        high.openAppTime = now;
        high.ShowSceneId = 1;
    }
}
