namespace Patio.Engine;

/// <summary>
/// The time of one part of the stage, and everything there that waits. The game has one; an overlay that freezes the
/// game has its own, so nothing of the frozen span ever shows up in the game's time.
/// </summary>
public sealed class Timeline
{
    /// <summary>The game's step: sixty a second on every machine, since some bars move by the step.</summary>
    public const double StepSeconds = 1.0 / 60;

    private readonly List<Routine> routines = [];
    private readonly List<DelayedCall> calls = [];
    private readonly Stage stage;
    private double open;

    internal Timeline(Stage stage)
    {
        this.stage = stage;
        Tweens = new Tweens(this, stage);
    }

    /// <summary>How fast the game runs: 0.5 is half speed. Real time doesn't care.</summary>
    public float Speed { get; set; } = 1;

    public double Seconds { get; private set; }

    public double RealSeconds { get; private set; }

    /// <summary>Seconds of game time in one step.</summary>
    public float StepTime => (float)StepSeconds * Speed;

    /// <summary>Counts the steps.</summary>
    public long Frame { get; private set; }

    public Tweens Tweens { get; }

    /// <summary>A delayed call that belongs to nobody: it comes, whatever has happened to the caller.</summary>
    public void After(double seconds, Action call, bool real = false) => Add(new DelayedCall(null, call, null, seconds, 0, real));

    internal void Add(DelayedCall call)
    {
        call.Due += call.Real ? RealSeconds : Seconds;
        call.Frame = Frame;
        calls.Add(call);
    }

    internal void Cancel(Component owner, string? name)
    {
        foreach (var call in calls)
        {
            if (call.Owner == owner && (name is null || call.Name == name)) call.IsCancelled = true;
        }
    }

    internal void Start(Routine routine)
    {
        routine.Continue(this);
        if (!routine.IsDone) routines.Add(routine);
    }

    /// <summary>Sixty steps a second make a whole number of steps of most waits; rounding must not add one.</summary>
    internal bool Reached(double now, double due) => now >= due - 1e-6;

    /// <summary>Lets the time of one picture pass: whole steps for the game, every bit of it for what moves.</summary>
    internal void Advance(double seconds)
    {
        open += seconds;
        while (open >= StepSeconds - 1e-9)
        {
            open = Math.Max(0, open - StepSeconds);
            Frame++;
            Seconds += StepSeconds * Speed;
            RealSeconds += StepSeconds;
            stage.Step(this);
        }

        Tweens.Advance(seconds);
    }

    internal void RunWaiting()
    {
        ResumeRoutines(false);

        for (var i = 0; i < calls.Count; i++)
        {
            var call = calls[i];
            if (call.Owner is { IsDestroyed: true }) call.IsCancelled = true;
            if (call.IsCancelled || call.Frame == Frame || !Reached(call.Real ? RealSeconds : Seconds, call.Due)) continue;
            if (call.Interval > 0) call.Due += call.Interval;
            else call.IsCancelled = true;
            stage.Guard(call, static due => due.Call());
        }

        calls.RemoveAll(static call => call.IsCancelled);
    }

    internal void RunFrameEnd() => ResumeRoutines(true);

    private void ResumeRoutines(bool frameEnd)
    {
        var count = routines.Count;
        for (var i = 0; i < count; i++)
        {
            if (routines[i].IsDue(this, frameEnd)) routines[i].Continue(this);
        }

        routines.RemoveAll(static routine => routine.IsDone);
    }
}
