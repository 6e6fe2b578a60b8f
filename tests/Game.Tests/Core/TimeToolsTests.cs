/*
 * Checks the day, week and second arithmetic of TimeTools against a clock that stands still until
 * a test turns it. The constructor resets the static state and then puts in this clock and empty
 * records, and Dispose resets again, since clock and records are static and would otherwise reach
 * the next test. The tests set fields of the records, call TimeTools and read the same fields
 * back.
 */
using System.Globalization;
using Patio.Engine;
using Tools;

namespace Patio.Game.Tests;

public sealed class TimeToolsTests : IDisposable
{
    private readonly TurnedClock clock = new(new(2026, 7, 14, 9, 30, 0, TimeSpan.Zero));

    public TimeToolsTests()
    {
        StaticState.Reset();
        Surroundings.Clock = clock;
        (RecordData.hData, RecordData.lData) = (new(), new());
    }

    public void Dispose() => StaticState.Reset();

    [Fact]
    public void A_day_counts_once_however_long_the_player_was_away()
    {
        (RecordData.hData.score, RecordData.hData.CurrentRound) = (0, 3);
        Assert.Equal((0, 3), (TimeTools.GetLoginDay(true), RecordData.hData.CurrentRound));

        RecordData.hData.score = 50;
        Assert.Equal((0, 4), (TimeTools.GetLoginDay(true), RecordData.hData.CurrentRound));
        Assert.False(GameConfig.FirsetOpenApp);

        // From 9:30 fifteen hours lead to 0:30 on the next date, so a new day counts though fewer
        // than 24 hours have gone by, and CurrentRound goes back to 0.
        clock.Turn(TimeSpan.FromHours(15));
        Assert.Equal((1, 0), (TimeTools.GetLoginDay(false), RecordData.hData.CurrentRound));
        Assert.True(GameConfig.FirsetOpenApp);

        clock.Turn(TimeSpan.FromDays(10));
        Assert.Equal(2, TimeTools.GetLoginDay(false));

        // The clock now stands on an earlier date than at the last call, and the count stays at 2.
        clock.Turn(TimeSpan.FromDays(-5));
        Assert.Equal(2, TimeTools.GetLoginDay(false));
    }

    [Fact]
    public void The_first_check_of_a_day_sets_its_counters_back()
    {
        var days = 0;
        TimeTools.DayReset += () => days++;
        for (var i = 0; i < 2; i++)
        {
            (RecordData.hData.freeRotateCount, RecordData.hData.nextFreeTime, RecordData.lData.isDaily_1st_RoundShow) = (3, Surroundings.Now, true);
            TimeTools.CheckIsToday();
            Assert.Equal((0, default, false), (RecordData.hData.freeRotateCount, RecordData.hData.nextFreeTime, RecordData.lData.isDaily_1st_RoundShow));

            RecordData.hData.freeRotateCount = 2;
            TimeTools.CheckIsToday();
            Assert.Equal(2, RecordData.hData.freeRotateCount);
            clock.Turn(TimeSpan.FromHours(15));
        }

        Assert.Equal(2, days);
    }

    /// <summary>
    /// In the first two rows, 11 hours across Sunday midnight still count as one week, while 47
    /// hours from Saturday to Monday do not.
    /// </summary>
    [Theory]
    [InlineData("2026-07-12 23:00", "2026-07-13 10:00", true)]
    [InlineData("2026-07-11 12:00", "2026-07-13 11:00", false)]
    [InlineData("2026-07-19 23:59", "2026-07-13 00:00", true)]
    public void A_week_is_told_by_the_distance(string one, string other, bool same) =>
        Assert.Equal(same, TimeTools.IsInSameWeek(DateTime.Parse(one, CultureInfo.InvariantCulture), DateTime.Parse(other, CultureInfo.InvariantCulture)));

    [Fact]
    public void Days_and_seconds_are_counted_toward_zero()
    {
        var evening = new DateTime(2026, 7, 12, 23, 0, 0);

        // Dates are compared, not hours: 23:00 to 1:00 is one day, 1:00 to 23:00 of the same date
        // is none.
        Assert.Equal(1, TimeTools.DiffDays(evening, evening.AddHours(2)));
        Assert.Equal(0, TimeTools.DiffDays(evening.AddHours(-22), evening));
        Assert.Equal(-1, TimeTools.DiffSeconds(evening, evening.AddSeconds(-1.9)));
        // Sunday is 7 here, while DayOfWeek in .NET gives it 0.
        Assert.Equal(7, TimeTools.GetDayOfWeek(evening));
        Assert.Equal(TimeSpan.FromHours(14.5), TimeTools.GetNextDayTimeSpan());
        Assert.Equal(new DateTime(2026, 7, 14, 23, 59, 59), TimeTools.GetNextDay());
        Assert.Equal(1784021400000, TimeTools.GetCurrentMSTime());
    }
}
