/*
 * Checks two rules of the journey: the break after a map is reckoned from when its time ran out,
 * not from a late win, and a level list offers only maps that have levels.
 */
using HotFixTag.Journey;
using Patio.Engine;

namespace Patio.Game.Tests;

public sealed class JourneyCalendarTests : IDisposable
{
    private readonly Player player = new();

    private static RecordData.HighFrequencyData High => RecordData.hData;

    public void Dispose() => player.Dispose();

    /// <summary>The map closed in the middle of its last level.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_win_after_the_time_is_up_changes_nothing_about_the_break(bool isClosed)
    {
        TurnedClock clock = new(new(2026, 12, 23, 12, 0, 0, TimeSpan.Zero));
        JourneyItem map = new(0, "", "", last_time: 2, interval: 3, time_switch: true, level_count: 20, "");
        JourneyCalendar calendar = new(High, clock, () => map, static () => true);
        High.isJourneyOpen = true;
        calendar.Open();
        clock.Turn(TimeSpan.FromDays(4));
        if (isClosed) calendar.Turn(isFinished: true);

        calendar.Finish();
        calendar.Turn(isFinished: true);

        // Two days open and three of break end five days after the opening. Four have passed, so
        // one is left; a break that began with the win would show three.
        Assert.Equal((false, TimeSpan.FromDays(1)), (High.isJourneyOpen, calendar.BreakLeft));
    }

    [Fact]
    public void A_map_without_levels_is_none()
    {
        JourneyItem map = new(0, "", "", JourneyItem.Endless, interval: 0, time_switch: false, level_count: 20, "");
        JourneyLevelDataList levels = new(new([map, map, map, map]), "JourneyLevel/journey_{0}", High);

        // Index 3 lies within the list of four maps but has no levels; -1 and 4 lie outside it.
        Assert.Equal([false, true, true, false, false], new[] { -1, 0, 2, 3, 4 }.Select(levels.Has));
    }
}
