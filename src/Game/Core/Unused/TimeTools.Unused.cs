using Patio.Game;

namespace Tools;

public static partial class TimeTools
{
    /// <summary>How long today still lasts.</summary>
    public static TimeSpan GetNextDayTimeSpan() => GetTargetTimeSpan(Now.Date.AddDays(1));

    /// <summary>How far away a time is, past or future.</summary>
    public static TimeSpan GetTargetTimeSpan(DateTime targetTime) => (targetTime - Now).Duration();

    /// <param name="timeStamp">Milliseconds since 1970.</param>
    public static bool IsToday(long timeStamp) =>
        isToday(TimeZoneInfo.ConvertTime(DateTimeOffset.FromUnixTimeMilliseconds(timeStamp), Surroundings.Clock.LocalTimeZone).DateTime);

    public static bool isYesterday(DateTime curTime) => curTime.Date == Now.Date.AddDays(-1);
}
