namespace Patio.Engine;

/// <summary>
/// The time of one part of the stage, and everything there that waits. The game has one; an overlay that freezes the
/// game has its own, so nothing of the frozen span ever shows up in the game's time.
/// </summary>
public sealed class Timeline
{
    /// <summary>The game's step: sixty a second on every machine, since some bars move by the step.</summary>
    public const double StepSeconds = 1.0 / 60;

    /// <summary>Sums of frame times and waits given as <c>float</c> are never quite equal; that must not add a step.</summary>
    internal const double Rounding = 1e-5;

    private readonly List<Routine> routines = [];
    private readonly List<DelayedCall> calls = [];
    private readonly Stage stage;
    private double sinceStep;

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

    /// <summary>Seconds until something is due here; 0 while anything moves.</summary>
    internal double Quiet
    {
        get
        {
            if (Tweens.AreMoving) return 0;
            var next = double.PositiveInfinity;
            foreach (var routine in routines) next = Math.Min(next, routine.DueIn(this));
            foreach (var call in calls)
            {
                if (!call.IsCancelled) next = Math.Min(next, call.Due - (call.Real ? RealSeconds : Seconds));
            }

            return next;
        }
    }

    private bool IsFrozen => stage.IsFrozen && this == stage.Game;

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

    internal bool Reached(double now, double due) => now >= due - Rounding;

    /// <summary>
    /// Lets the time of one picture pass: whole steps for the game, every bit of it for what moves. Both take turns,
    /// so that a movement of 0.2 s is over when a wait of 0.2 s ends, however long a picture took.
    /// </summary>
    internal void Advance(double seconds)
    {
        while (!IsFrozen)
        {
            var untilStep = Math.Max(0, StepSeconds - sinceStep);
            if (seconds < untilStep - 1e-9) break;
            Tweens.Advance(untilStep);
            seconds = Math.Max(0, seconds - untilStep);
            sinceStep = 0;
            Frame++;
            Seconds += StepSeconds * Speed;
            RealSeconds += StepSeconds;
            stage.Step(this);
        }

        // What froze the game in the middle of a long picture ends its time there.
        if (IsFrozen) return;
        sinceStep += seconds;
        if (seconds > 0) Tweens.Advance(seconds);
        MakeUp();
    }

    /// <summary>No picture may show an object before it has made itself up. That takes no time, so it is done in a frozen game, too.</summary>
    internal void MakeUp()
    {
        stage.StartNew(this);
        Tweens.Begin();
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
        for (var i = 0; i < count; i++) routines[i].ContinueIfDue(this, frameEnd);

        routines.RemoveAll(static routine => routine.IsDone);
    }
}
