using Patio.Game;

namespace Tools;

/// <summary>Counts the days on which the player comes, and sets back what counts for one day only.</summary>
public static partial class TimeTools
{
    static TimeTools() => StaticState.OnReset(() => DayReset = null);

    /// <summary>The first check on a new day has set the counters back. They are saved right after this.</summary>
    public static event Action? DayReset;

    /// <summary>
    /// Days with a login after the first one. A new day counts here, whoever asks first, and counts once however long the
    /// player was away.
    /// </summary>
    /// <param name="istoday">A round has ended, which counts as one of today.</param>
    public static int GetLoginDay(bool istoday)
    {
        LoadRecords();
        var (high, low) = (RecordData.hData, RecordData.lData);
        if (low.LoginDay.Date < Now.Date)
        {
            low.LoginDay = Now.Date;
            low.loginNumberDay++;
            low.RemainingValue = 0;
            high.CurrentRound = 0;
            GameConfig.FirsetOpenApp = true;
        }
        else if (istoday && RecordData.IsRoundPlayed)
        {
            high.CurrentRound++;
        }

        return low.loginNumberDay;
    }

    /// <summary>Days since the game was first opened.</summary>
    public static int GetActivateDay()
    {
        LoadRecords();
        return DiffDays(RecordData.lData.firstOpenAppDateTime, Now);
    }

    public static void CheckIsToday()
    {
        var (high, low) = (RecordData.hData, RecordData.lData);
        if (isToday(low.lastLoginTime)) return;

        low.lastLoginTime = Now;
        low.oneDayEntranceBonusCount = 0;
        low.isDaily_1st_RoundShow = false;
        high.oneDayRestartGame = 0;
        high.freeRotateCount = ShopManager.Instance.FreeRotatePerRound;
        high.nextFreeTime = high.resetFreeTime = default;
        high.ResetAdGetRotateData();
        DayReset?.Invoke();
        DataStorage.setLdata();
        DataStorage.setHdata();
    }

    /// <summary>Somebody may ask before the start screen has loaded them.</summary>
    private static void LoadRecords()
    {
        RecordData.lData ??= DataStorage.getLData();
        RecordData.hData ??= DataStorage.getHData();
    }
}
