using Patio.Game;

namespace Tools;

/// <summary>The player's clock and calendar. All dates are local ones, as the player sees them.</summary>
public static partial class TimeTools
{
    public const long OneDayMM = 86_400_000;

    private static DateTime Now => Surroundings.Now;

    /// <summary>Milliseconds since 1970, the same everywhere.</summary>
    public static long GetCurrentMSTime() => Surroundings.Clock.GetUtcNow().ToUnixTimeMilliseconds();

    /// <summary>Seconds since 1970, the same everywhere.</summary>
    public static long GetCurrentSTime() => Surroundings.Clock.GetUtcNow().ToUnixTimeSeconds();

    /// <summary>The last second of today.</summary>
    public static DateTime GetNextDay() => Now.Date.AddDays(1).AddSeconds(-1);

    /// <summary>Whole days from the beginning of the first date.</summary>
    public static int DiffDays(DateTime startTime, DateTime endTime) => (endTime - startTime.Date).Days;

    public static int DiffSeconds(DateTime startTime, DateTime endTime) => (int)(endTime - startTime).TotalSeconds;

    public static bool isToday(DateTime time) => time.Date == Now.Date;

    /// <summary>1 for Monday to 7 for Sunday.</summary>
    public static int GetDayOfWeek(DateTime time) => time.DayOfWeek == DayOfWeek.Sunday ? 7 : (int)time.DayOfWeek;

    /// <summary>
    /// Goes by the distance: a time is in the week of a later one if it lies fewer days back than that one's day has as its
    /// number. So Sunday night and Monday morning count as one week.
    /// </summary>
    public static bool IsInSameWeek(DateTime dtmS, DateTime dtmE) =>
        (dtmE - dtmS).Duration().TotalDays < GetDayOfWeek(dtmE > dtmS ? dtmE : dtmS);

    /// <summary>Seconds by which the local clock is ahead of Greenwich.</summary>
    public static int GetTimeGap() => (int)Surroundings.Clock.GetLocalNow().Offset.TotalSeconds;
}
