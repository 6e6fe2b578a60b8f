namespace Patio.Engine;

/// <summary>All motions that run on one timeline.</summary>
public sealed class Tweens
{
    private readonly List<Motion> running = [];

    internal Tweens(Timeline time, Stage stage)
    {
        Time = time;
        Stage = stage;
    }

    public Timeline Time { get; }

    internal Stage Stage { get; }

    internal bool AreMoving => running.Exists(static motion => !motion.IsPaused && !motion.IsOver);

    /// <summary>Only for looks. A fixed seed gives tests the same picture each time.</summary>
    internal Random Random { get; } = new(1);

    /// <summary>A sequence that belongs to no object: nothing ends it but its own end.</summary>
    public Sequence Sequence() => new(this, null);

    /// <summary>Ends all motions of that name where they are.</summary>
    public void Stop(string name)
    {
        foreach (var motion in running)
        {
            if (motion.Name == name) motion.Stop();
        }
    }

    /// <summary>Brings all motions of that name to their end at once.</summary>
    public void Complete(string name)
    {
        // Their callbacks may start new ones of the same name, which are not meant.
        var count = running.Count;
        for (var i = 0; i < count; i++)
        {
            if (running[i].Name == name && running[i].Parent is null) running[i].Complete();
        }
    }

    internal void Add(Motion motion)
    {
        if (motion.IsListed) return;
        motion.IsListed = true;
        running.Add(motion);
    }

    /// <summary>Ends everything that changes this object, or this component alone.</summary>
    internal void StopFor(object target)
    {
        foreach (var motion in running) motion.StopFor(target);
    }

    internal void Advance(double seconds)
    {
        var scaled = seconds * Time.Speed;

        // What begins during this turn has its first one in the next.
        var count = running.Count;
        for (var i = 0; i < count; i++)
        {
            var motion = running[i];
            if (motion.Parent is null) Advance(motion, motion.IsUnscaled ? seconds : scaled);
        }

        DropEnded();
    }

    /// <summary>Shows the start of what is new, so that no picture shows an object as it was before.</summary>
    internal void Begin()
    {
        var count = running.Count;
        for (var i = 0; i < count; i++)
        {
            if (!running[i].HasBegun && running[i].Parent is null) Advance(running[i], 0);
        }
    }

    private void Advance(Motion motion, double seconds)
    {
        try
        {
            motion.Advance(seconds);
        }
        catch (Exception exception) when (Stage.Faulted is not null)
        {
            motion.Stop();
            Stage.Report(exception);
        }
    }

    private void DropEnded()
    {
        var kept = 0;
        for (var i = 0; i < running.Count; i++)
        {
            var motion = running[i];
            if (motion.IsOver || motion.Parent is not null) motion.IsListed = false;
            else running[kept++] = motion;
        }

        running.RemoveRange(kept, running.Count - kept);
    }
}
