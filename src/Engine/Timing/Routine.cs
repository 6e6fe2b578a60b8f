namespace Patio.Engine;

/// <summary>Steps of a component that run over many frames. See <see cref="Component.Run"/>.</summary>
public sealed class Routine(Component owner, IEnumerator<Wait> steps)
{
    private Wait wait;
    private long frame;
    private double due;

    public bool IsDone { get; private set; }

    public void Stop()
    {
        if (IsDone) return;
        IsDone = true;
        steps.Dispose();
    }

    /// <summary>Runs up to the next wait.</summary>
    internal void Continue(Timeline time)
    {
        if (IsDone) return;
        bool more;
        try
        {
            more = steps.MoveNext();
        }
        catch (Exception exception)
        {
            more = false;
            owner.Owner.Stage.Report(exception);
        }

        if (IsDone) return;
        if (!more)
        {
            Stop();
            owner.Forget(this);
            return;
        }

        wait = steps.Current;
        frame = time.Frame;
        due = wait.Duration + (wait.For == Wait.Kind.RealSeconds ? time.RealSeconds : time.Seconds);
    }

    internal bool IsDue(Timeline time, bool frameEnd)
    {
        if (IsDone || frameEnd != (wait.For == Wait.Kind.FrameEnd)) return false;
        if (frameEnd) return true;
        return time.Frame > frame && wait.For switch
        {
            Wait.Kind.Seconds => time.Reached(time.Seconds, due),
            Wait.Kind.RealSeconds => time.Reached(time.RealSeconds, due),
            Wait.Kind.Condition => ((Func<bool>)wait.Subject!)(),
            Wait.Kind.Operation => wait.Subject is Routine { IsDone: true } or Motion { IsOver: true } or Task { IsCompleted: true },
            _ => true,
        };
    }
}
