namespace Patio.Engine;

/// <summary>
/// Motions and calls in an order: <c>star.Sequence().Then(star.ScaleTo(1.2f, 0.2f)).Wait(0.1f).Then(Chime)</c>.
/// Whether it goes by real time is said for the whole, not for its parts.
/// </summary>
public sealed class Sequence : Motion
{
    private readonly List<(double Start, Motion Motion)> parts = [];
    private readonly Tweens home;
    private double length;
    private double lastStart;

    internal Sequence(Tweens home, SceneObject? owner)
        : base(home, owner) => this.home = home;

    internal override double Length => length;

    /// <summary>Begins when everything before it is done. A tween of no seconds sets its value there.</summary>
    public Sequence Then(Motion motion) => At(length, motion);

    public Sequence Then(Action call) => At(length, call);

    /// <summary>Begins together with the part that was added last.</summary>
    public Sequence With(Motion motion) => At(lastStart, motion);

    /// <summary>Begins that many seconds after the start of the sequence.</summary>
    public Sequence At(double seconds, Motion motion)
    {
        if (motion == this || motion.Parent is not null || motion.HasBegun)
            throw new InvalidOperationException("A motion that runs already can't become part of a sequence");
        if (double.IsInfinity(motion.TotalLength))
            throw new InvalidOperationException("Nothing comes after an endless motion: let the sequence itself loop");
        motion.Parent = this;

        // Parts of the same time run in the order in which they came.
        var index = parts.Count;
        while (index > 0 && parts[index - 1].Start > seconds) index--;
        parts.Insert(index, (seconds, motion));
        lastStart = seconds;
        length = Math.Max(length, seconds + motion.TotalLength);
        return this;
    }

    public Sequence At(double seconds, Action call) => At(seconds, new Moment(home, call));

    /// <summary>Lets time pass after everything that was added so far.</summary>
    public Sequence Wait(double seconds)
    {
        lastStart = length;
        length += seconds;
        return this;
    }

    internal override void StopFor(object target)
    {
        base.StopFor(target);
        foreach (var (_, motion) in parts) motion.StopFor(target);
    }

    private protected override void Begin() { }

    private protected override void Move(double from, double to)
    {
        var current = Turn;
        for (var i = 0; i < parts.Count && parts[i].Start <= to + Timeline.Rounding; i++)
        {
            var (start, motion) = parts[i];

            // At the end all parts end, whatever rounding has left of them.
            motion.Advance(to >= length ? double.PositiveInfinity : Math.Max(0, to - Math.Max(from, start)));
            if (!GoesOn(current)) return;
        }
    }

    private protected override void Rewind()
    {
        // Backwards, so that what was changed twice gets back its first value.
        for (var i = parts.Count - 1; i >= 0; i--) parts[i].Motion.Reset();
    }

    /// <summary>A call in a sequence.</summary>
    private sealed class Moment(Tweens home, Action call) : Motion(home, null)
    {
        private bool isCalled;

        internal override double Length => 0;

        private protected override void Begin() => isCalled = false;

        private protected override void Move(double from, double to)
        {
            // The call may complete its own sequence, which then comes by here again.
            if (isCalled) return;
            isCalled = true;
            Call(call);
        }

        private protected override void Rewind() { }
    }
}
