using System.Globalization;
using HotFixTag.EventSystem;
using Patio.Game;

namespace HotFixTag.Journey;

/// <summary>
/// Which map of Journey is open, for how long, and when the next one may come. Asking for a time changes nothing;
/// <see cref="Turn"/> does what an ended time brings.
/// </summary>
/// <param name="map">The current map, none before the first.</param>
/// <param name="hasLimits">Maps may close: not where all of them are one long path.</param>
public sealed class JourneyCalendar(RecordData.HighFrequencyData high, TimeProvider clock, Func<JourneyItem?> map, Func<bool> hasLimits)
{
    private const string Begun = "StartJourneyTimeStamp";
    private const string BreakEnds = "JourneyEndTimeStamp";

    private static readonly TimeSpan aDay = TimeSpan.FromDays(1);

    public bool IsHaveTimeLimit => hasLimits() && map() is { last_time: not JourneyItem.Endless };

    /// <summary>The next map doesn't follow at once.</summary>
    public bool IsHaveInterval => map() is { interval: > 0 };

    /// <summary>Of the open map; none if it never closes.</summary>
    public TimeSpan? TimeLeft => IsHaveTimeLimit ? Stamp(Begun) + TimeSpan.FromDays(map()!.last_time) - Now : null;

    /// <summary>For how many days the map opens; none if it never closes.</summary>
    public int? Days => IsHaveTimeLimit ? map()!.last_time : null;

    /// <summary>How long ago the open map has opened.</summary>
    public TimeSpan Age => Now - Stamp(Begun);

    /// <summary>Until the next map may come; none if it may.</summary>
    public TimeSpan? BreakLeft => high.isInIntergal && Stamp(BreakEnds) - Now is { Ticks: > 0 } left ? left : null;

    /// <summary>Until the open map closes or the next one comes; none if neither waits for the clock.</summary>
    public TimeSpan? UntilChange => high.isJourneyOpen ? TimeLeft : BreakLeft;

    /// <summary>The time of the last map was up, and the player hasn't been told: he is on the map, unless another one opens before.</summary>
    public bool IsEndUntold { get; set; }

    private TimeSpan Now => clock.GetUtcNow() - DateTimeOffset.UnixEpoch;

    /// <summary>"01:01:01", after a whole day "1d 01:01:01".</summary>
    public static string GetHMSTime(double seconds)
    {
        var time = TimeSpan.FromSeconds(Math.Floor(seconds));
        var clock = $"{time.Hours:00}:{time.Minutes:00}:{time.Seconds:00}";
        return time.Days < 1 ? clock : $"{time.Days}d {clock}";
    }

    /// <summary>A map opens now.</summary>
    public void Open()
    {
        StoredSettings.DeleteKey(BreakEnds);
        StoredSettings.SetString(Begun, Text(Now));
        if (IsHaveInterval) StoredSettings.SetString(BreakEnds, Text(Now + TimeSpan.FromDays(map()!.interval + map()!.last_time)));
        (high.isShowedUrgeDialog, IsEndUntold) = (false, false);
    }

    /// <summary>All levels are won. Where a time is set, the map stays open until it is up, and one that has closed meanwhile stays so.</summary>
    public void Finish()
    {
        if (!high.isJourneyOpen || TimeLeft <= TimeSpan.Zero) return;
        if (map() is { time_switch: true } && TimeLeft > TimeSpan.Zero) return;
        if (IsHaveInterval)
        {
            high.isInIntergal = true;
            StoredSettings.SetString(BreakEnds, Text(Now + TimeSpan.FromDays(map()!.interval)));
        }
        else
        {
            GoOn();
        }
    }

    /// <summary>Less than a day is left to win the rest, and the player hasn't been told.</summary>
    public bool IsNeedShowUrgeDialog => high is { isJourneyOpen: true, isShowedUrgeDialog: false } && TimeLeft < aDay;

    /// <summary>Ends what is over: a map whose time is up, or the break after it. To be called now and then.</summary>
    /// <param name="isFinished">All levels of the map are won.</param>
    public void Turn(bool isFinished)
    {
        if (high.isJourneyOpen && TimeLeft <= TimeSpan.Zero)
        {
            (high.isJourneyOpen, IsEndUntold) = (false, true);
            if (high.journeyCurrentMap == 0) PlatformBridge.LogAppEvent("journeylevel_1st_theme_over");
            if (!isFinished) EventDataManger.Instance.JourneyComplete("timeup");
            if (IsHaveInterval) high.isInIntergal = true;
            else GoOn();
            EventCenter.Broadcast(high.journeyIsFinish ? EventId.JourneyLast : EventId.JourneyOnCountdownEnd);
        }
        else if (high.isInIntergal && BreakLeft is null)
        {
            (high.isInIntergal, high.isNeedOpenJourney) = (false, true);
        }
    }

    /// <summary>An unreadable time counts as long ago.</summary>
    private static TimeSpan Stamp(string key) =>
        TimeSpan.FromMilliseconds(long.TryParse(StoredSettings.GetString(key), NumberStyles.None, CultureInfo.InvariantCulture, out var time) ? Math.Min(time, uint.MaxValue * 1000L) : 0);

    private static string Text(TimeSpan time) => ((long)time.TotalMilliseconds).ToString(CultureInfo.InvariantCulture);

    private void GoOn()
    {
        if (map() is { IsLast: true }) high.journeyIsFinish = true;
        else high.isNeedOpenJourney = true;
    }
}
