/*
 * Checks that each language shortens its weekdays alike.
 */
using Localization;

namespace Patio.Game.Tests;

public sealed class DayNamesTests
{
    [Fact]
    public void All_weekdays_are_shortened_in_one_way()
    {
        foreach (var language in Enum.GetNames<ELanguageCode>())
        {
            var names = new DayNames(language);
            var days = Enum.GetValues<DayOfWeek>().Select(names.Weekday).ToList();

            // "Mo." gives (true, false) and "Tue" gives (false, false), so a week with both fails.
            Assert.True(days.Select(static day => (day.EndsWith('.'), day.Length == 1)).Distinct().Count() == 1, string.Join(' ', days));
        }
    }
}
