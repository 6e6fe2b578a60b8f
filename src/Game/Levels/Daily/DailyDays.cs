using System.Globalization;

namespace Patio.Game;

/// <summary>The days of the daily challenge: which of them can be played, and which were won.</summary>
public sealed class DailyDays(RecordData.LowFrequencyData low, TimeProvider clock)
{
    public DateTime Today => clock.GetLocalNow().Date;

    /// <summary>
    /// The first day to play: that on which the month began in which the player came first. The clock may have been wrong then,
    /// and this month is open all the same.
    /// </summary>
    public DateTime First
    {
        get
        {
            var month = Today.AddDays(1 - Today.Day);
            return low.DCFirstRunTime == default || low.DCFirstRunTime > month ? month : low.DCFirstRunTime.Date;
        }
    }

    /// <summary>How a won day is written in the record.</summary>
    public static string GetRecordKey(int year, int month, int day) => string.Create(CultureInfo.InvariantCulture, $"{year}.{month}.{day}");

    /// <summary>The first visit decides how far back the calendar goes. False if there was one already.</summary>
    public bool Begin()
    {
        if (low.DCFirstRunTime != default) return false;
        low.DCFirstRunTime = First;
        return true;
    }

    public bool IsOpen(DateTime day) => First <= day.Date && day.Date <= Today;

    /// <summary>How long a day is still to come.</summary>
    public TimeSpan Until(DateTime day) => day - clock.GetLocalNow().DateTime;

    public bool IsWon(DateTime day) => low.successDailyChallenge.Contains(GetRecordKey(day.Year, day.Month, day.Day));

    /// <summary>False if it was won before.</summary>
    public bool Win(DateTime day)
    {
        if (IsWon(day)) return false;
        low.successDailyChallenge.Add(GetRecordKey(day.Year, day.Month, day.Day));
        return true;
    }

    /// <summary>How many days of a month were won, and how many it has.</summary>
    public (int Won, int Days) GetMonthSuccessDays(int year, int month)
    {
        var days = DateTime.DaysInMonth(year, month);
        return (Enumerable.Range(1, days).Count(day => IsWon(new(year, month, day))), days);
    }
}
