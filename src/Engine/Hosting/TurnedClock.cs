namespace Patio.Engine;

/// <summary>A clock that stands still until somebody turns it. Timers and <c>Task.Delay</c> go by it too.</summary>
public sealed class TurnedClock(DateTimeOffset start) : TimeProvider
{
    private readonly List<Timer> timers = [];
    private DateTimeOffset now = start;

    public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public override DateTimeOffset GetUtcNow() => now;

    public override long GetTimestamp() => now.Ticks;

    /// <summary>Turns the clock; timers ring in their order.</summary>
    public void Turn(TimeSpan time)
    {
        var end = now + time;

        // As with the system's clock: who waits on the game's thread is called there in its next frame, not from here.
        var context = SynchronizationContext.Current;
        SynchronizationContext.SetSynchronizationContext(null);
        try
        {
            while (Next(end) is { } timer) timer.Ring();
        }
        finally
        {
            SynchronizationContext.SetSynchronizationContext(context);
        }
    }

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
    {
        var timer = new Timer(this, callback, state);
        lock (timers) timers.Add(timer);
        timer.Change(dueTime, period);
        return timer;
    }

    /// <summary>The timer that rings next, at whose time the clock stands then, or at the end. Other threads may set theirs meanwhile.</summary>
    private Timer? Next(DateTimeOffset end)
    {
        lock (timers)
        {
            if (timers.Where(timer => timer.Due <= end).MinBy(timer => timer.Due) is not { } next)
            {
                now = end;
                return null;
            }

            now = next.TakeDue();
            return next;
        }
    }

    private sealed class Timer(TurnedClock clock, TimerCallback callback, object? state) : ITimer
    {
        private TimeSpan period;

        public DateTimeOffset? Due { get; private set; }

        public bool Change(TimeSpan dueTime, TimeSpan again)
        {
            lock (clock.timers)
            {
                period = again;
                Due = dueTime < TimeSpan.Zero ? null : clock.now + dueTime;
            }

            return true;
        }

        public DateTimeOffset TakeDue()
        {
            var due = Due!.Value;
            Due = period > TimeSpan.Zero ? due + period : null;
            return due;
        }

        public void Ring() => callback(state);

        public void Dispose()
        {
            lock (clock.timers) clock.timers.Remove(this);
        }

        public ValueTask DisposeAsync()
        {
            Dispose();
            return default;
        }
    }
}
