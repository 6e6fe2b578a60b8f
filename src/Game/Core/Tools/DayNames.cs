using System.Globalization;

namespace Patio.Game;

/// <summary>Months, weekdays and dates as they are written where the player's language is spoken.</summary>
/// <param name="language">As the texts call it.</param>
public sealed class DayNames(string language)
{
    private const int mostLetters = 6;

    private readonly CultureInfo culture = CultureInfo.GetCultureInfo(language switch
    {
        "EN" => "en-GB",
        "NO" => "nb",
        _ => language.ToLowerInvariant(),
    });

    /// <summary>Asks for them on another thread, since the system takes longer for its first answer than a picture may.</summary>
    public static Task Prepare(string language) => Task.Run(() => new DayNames(language).Day(new(2000, 1, 1)));

    /// <summary>Alone, as over a calendar.</summary>
    public string Month(int month)
    {
        var name = culture.DateTimeFormat.GetMonthName(month);
        return culture.TextInfo.ToUpper(name[..1]) + name[1..];
    }

    /// <summary>As short as the column over which it stands, and all seven in the same way.</summary>
    public string Weekday(DayOfWeek day)
    {
        var names = culture.DateTimeFormat.AbbreviatedDayNames;
        return (Array.TrueForAll(names, static name => name.Length <= mostLetters) ? names : culture.DateTimeFormat.ShortestDayNames)[(int)day];
    }

    /// <summary>The day with its month, "20 December".</summary>
    public string Day(DateTime day)
    {
        // Some cultures count from another year and month. The calendar on the screen doesn't.
        var format = (DateTimeFormatInfo)culture.DateTimeFormat.Clone();
        if (format.Calendar is not GregorianCalendar) format.Calendar = culture.OptionalCalendars.OfType<GregorianCalendar>().First();
        return day.ToString("m", format);
    }
}
