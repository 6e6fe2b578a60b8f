using HotFixTag.UserTag;
using Tools;

namespace Patio.Game;

/// <summary>Notes each time the player comes back to the game, and tells whether new players do so at all in their first week.</summary>
public static class Returns
{
    public static void Note(RecordData.HighFrequencyData high, RecordData.LowFrequencyData low)
    {
        var days = TimeTools.GetLoginDay(false);
        if (GameConfig.FirsetOpenApp)
        {
            GameConfig.FirsetOpenApp = false;
            UserTagManager.Instance.OneDayFirstOpenAppCheckUserTag();
            high.oneDayShowGameOverCount = high.oneDayJourneyLevelCount = high.OneDayPlaceBlockGroupCount = 0;
            high.EveryDayFirstOncePutBlockTag = false;
        }

        if (days <= 5) ReportFirstDays(low);
        if (TimeTools.GetActivateDay() < 7) ReportFirstWeek(low, days);
        high.createBlockTime = TimeTools.GetCurrentSTime();
        DataStorage.setLdata();
    }

    /// <summary>One and three days after the first start, by the calendar and by the hour.</summary>
    private static void ReportFirstDays(RecordData.LowFrequencyData low)
    {
        switch (TimeTools.DiffDays(low.firstOpenAppDateTime, TimeTools.GetNextDay()))
        {
            case 1: Once(ref low.day1retentionAf, "day1_retention"); break;
            case 3: Once(ref low.day3retentionAf, "day3_retention"); break;
        }

        switch ((TimeTools.GetCurrentMSTime() - low.firstOpenAppTime) / TimeTools.OneDayMM)
        {
            case 1: Once(ref low.day1_retention_24hAF, "day1_retention_24h"); break;
            case 3: Once(ref low.day3_retention_72hAF, "day3_retention_72h"); break;
        }
    }

    /// <param name="days">On which the player came after the first one.</param>
    private static void ReportFirstWeek(RecordData.LowFrequencyData low, int days)
    {
        switch (days)
        {
            case 2: Once(ref low.day7Active3Af, "7day_active_3"); break;
            case 4: Once(ref low.day7Active5Af, "7day_active_5"); break;
            case 6: Once(ref low.day7Active7Af, "7day_active_7"); break;
        }
    }

    private static void Once(ref bool reported, string name)
    {
        if (reported) return;
        reported = true;
        PlatformBridge.logAFEvent(name, null, logFB: true);
    }
}
