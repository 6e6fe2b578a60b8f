using Patio.Engine;

namespace KVF.Lib;

/// <summary>
/// Actions that wait for a thread, which takes them one at a time: as they are due, and of equals in the order in which they came.
/// </summary>
public sealed class KVFLoop
{
    private static readonly TimeSpan haste = TimeSpan.FromMilliseconds(5);

    private readonly TimeProvider clock;
    private readonly PriorityQueue<Action, (long Due, long Order)> messageQueues = new();
    private readonly ManualResetEventSlim semEvent = new();

    /// <summary>Rings when the first of those that wait is due.</summary>
    private readonly ITimer alarm;

    private long count;

    /// <param name="clock">Only its time stamps count: whoever sets his computer's clock moves no action.</param>
    public KVFLoop(TimeProvider clock)
    {
        this.clock = clock;
        alarm = clock.CreateTimer(static sign => ((ManualResetEventSlim)sign!).Set(), semEvent, Timeout.InfiniteTimeSpan, Timeout.InfiniteTimeSpan);
    }

    public void AddAction(Action action, TimeSpan delay = default)
    {
        lock (messageQueues)
        {
            var due = clock.GetTimestamp() + (long)(Math.Max(delay.TotalSeconds, 0) * clock.TimestampFrequency);
            messageQueues.Enqueue(action, (due, count++));
        }

        semEvent.Set();
    }

    /// <summary>Waits until there may be something to do. Forgetting the sign before the queue is looked at means that nothing is ever overlooked.</summary>
    public void prepare()
    {
        semEvent.Wait();
        semEvent.Reset();
    }

    /// <summary>Runs the next action; false if none is due. One that fails doesn't hold up the others.</summary>
    public bool Execute()
    {
        Action? action;
        lock (messageQueues)
        {
            if (!messageQueues.TryPeek(out action, out var place)) return false;
            while (clock.GetTimestamp() is var now && place.Due > now)
            {
                // Timers know whole milliseconds only, and one that rings too early would ring again and again.
                alarm.Change(TimeSpan.FromMilliseconds(Math.Ceiling(clock.GetElapsedTime(now, place.Due).TotalMilliseconds)), Timeout.InfiniteTimeSpan);

                // A thread that had to pause in between has set it too late.
                if (clock.GetElapsedTime(now) < haste) return false;
            }

            messageQueues.Dequeue();
        }

        try
        {
            action();
        }
        catch (Exception exception)
        {
            Log.Error(exception);
        }

        return true;
    }
}
