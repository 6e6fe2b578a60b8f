namespace Patio.Engine;

/// <summary>Steps of a component that run over many frames. See <see cref="Component.Run"/>.</summary>
public sealed class Routine(Component owner, IEnumerator<Wait> steps)
{
    private Wait wait;
    private long frame;
    private double due;
    private bool isRunning;

    public bool IsDone { get; private set; }

    public void Stop()
    {
        if (IsDone) return;
        IsDone = true;
        owner.Forget(this);

        // Steps that stop themselves are put away when they come to their next wait: only then do their "finally" run.
        if (!isRunning) PutAway();
    }

    /// <summary>Runs up to the next wait.</summary>
    internal void Continue(Timeline time)
    {
        if (IsDone || isRunning) return;
        isRunning = true;
        var goesOn = false;
        try
        {
            goesOn = steps.MoveNext();
        }
        catch (Exception exception) when (owner.Owner.Stage.Faulted is not null)
        {
            owner.Owner.Stage.Report(exception);
        }
        finally
        {
            isRunning = false;
            if (IsDone) PutAway();
            else if (!goesOn) Stop();
        }

        if (IsDone) return;
        wait = steps.Current;
        frame = time.Frame;
        due = wait.Duration + (wait.For == Wait.Kind.RealSeconds ? time.RealSeconds : time.Seconds);
    }

    internal void ContinueIfDue(Timeline time, bool frameEnd)
    {
        if (IsDone || frameEnd != (wait.For == Wait.Kind.FrameEnd)) return;
        try
        {
            if (!frameEnd && !IsDue(time)) return;
        }
        catch (Exception exception) when (owner.Owner.Stage.Faulted is not null)
        {
            // A condition that fails would fail again in every frame.
            Stop();
            owner.Owner.Stage.Report(exception);
        }

        Continue(time);
    }

    /// <summary>Nobody knows when a condition comes true. While nothing moves, it may wait for the next look at it.</summary>
    internal double DueIn(Timeline time) => wait.For switch
    {
        Wait.Kind.Seconds => due - time.Seconds,
        Wait.Kind.RealSeconds => due - time.RealSeconds,
        Wait.Kind.Condition or Wait.Kind.Operation => double.PositiveInfinity,
        _ => 0,
    };

    private bool IsDue(Timeline time) => time.Frame > frame && wait.For switch
    {
        Wait.Kind.Seconds => time.Reached(time.Seconds, due) || (wait.Subject is Func<bool> isHurried && isHurried()),
        Wait.Kind.RealSeconds => time.Reached(time.RealSeconds, due),
        Wait.Kind.Condition => ((Func<bool>)wait.Subject!)(),
        Wait.Kind.Operation => wait.Subject is Routine { IsDone: true } or Motion { IsOver: true } or Task { IsCompleted: true },
        _ => true,
    };

    private void PutAway() => owner.Owner.Stage.Guard(steps, static ended => ended.Dispose());
}
