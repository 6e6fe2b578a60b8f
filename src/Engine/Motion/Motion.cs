namespace Patio.Engine;

/// <summary>
/// What goes on by itself over time: a <see cref="Tween"/> changes one value, a <see cref="Sequence"/> strings motions
/// together. It runs on while its object is inactive and ends when the object is destroyed.
/// </summary>
/// <remarks>A callback may stop, restart, complete or destroy anything, this motion included.</remarks>
public abstract class Motion
{
    private const int Endless = -1;

    private readonly Tweens home;
    private double waiting;
    private double position;
    private int rounds = 1;
    private int roundsLeft = 1;
    private bool isOver;
    private bool isStopped;
    private bool hasBegun;
    private bool isCompleting;

    private protected Motion(Tweens home, SceneObject? owner, object? target = null)
    {
        this.home = home;
        Owner = owner;
        Target = target ?? owner;
        home.Add(this);
    }

    /// <summary>Completed, stopped or without its object.</summary>
    public bool IsOver => isOver || Parent is { IsOver: true };

    public bool IsPaused { get; private set; }

    internal SceneObject? Owner { get; }

    /// <summary>The object or the component whose value changes.</summary>
    internal object? Target { get; }

    internal Sequence? Parent { get; set; }

    internal string? Name { get; set; }

    internal bool IsUnscaled { get; set; }

    internal bool IsListed { get; set; }

    internal double Delay { get; private set; }

    internal Action? Started { get; set; }

    internal Action? Stepped { get; set; }

    internal Action? Done { get; set; }

    /// <summary>Grows whenever it ends or starts anew.</summary>
    private protected int Turn { get; private set; }

    /// <summary>Seconds of one round, without the delay.</summary>
    internal abstract double Length { get; }

    internal double TotalLength => rounds == Endless ? double.PositiveInfinity : Delay + Length * rounds;

    internal bool HasBegun => hasBegun;

    /// <summary>Ends it where it is. <see cref="Restart"/> brings it back.</summary>
    public void Stop()
    {
        isStopped = true;
        End();
    }

    /// <summary>Jumps to the end, with all callbacks that are still to come. An endless one ends with its round.</summary>
    public void Complete()
    {
        if (IsOver || isCompleting) return;
        isCompleting = true;
        IsPaused = false;
        roundsLeft = 1;
        Advance(double.PositiveInfinity);
        isCompleting = false;
    }

    public void Pause() => IsPaused = true;

    public void Resume() => IsPaused = false;

    /// <summary>Puts the start values back and begins anew, delay included. It may have ended or been paused.</summary>
    public void Restart()
    {
        isStopped = false;
        Reset();
        if (Parent is null) home.Add(this);
    }

    internal void SetDelay(double seconds)
    {
        Delay = seconds;
        waiting = seconds;
    }

    internal void SetRounds(int? count)
    {
        rounds = count ?? Endless;
        roundsLeft = rounds;
    }

    internal void Advance(double seconds)
    {
        if (isOver) return;
        if (Owner is { IsDestroyed: true })
        {
            Stop();
            return;
        }

        if (IsPaused) return;
        if (waiting > 0)
        {
            waiting -= seconds;
            if (waiting > Timeline.Rounding) return;
            seconds = Math.Max(0, -waiting);
            waiting = 0;
        }

        var current = Turn;
        if (!hasBegun)
        {
            hasBegun = true;
            Call(Started);
            if (!GoesOn(current)) return;
            Begin();
        }

        while (true)
        {
            var from = position;
            var reached = from + seconds;
            var endsRound = reached >= Length - Timeline.Rounding;
            position = endsRound ? Length : reached;
            Move(from, position);
            if (!GoesOn(current)) return;
            if (!endsRound) break;
            if (roundsLeft == 1)
            {
                Call(Stepped);
                if (!GoesOn(current)) return;
                End();
                Call(Done);
                return;
            }

            // A long frame plays every round that was asked for, but not every one of an endless loop.
            seconds = Math.Max(0, reached - Length);
            if (roundsLeft > 1) roundsLeft--;
            else seconds = Length > Timeline.Rounding ? seconds % Length : 0;
            Rewind();
            position = 0;
            if (Length <= Timeline.Rounding && roundsLeft == Endless) break;
        }

        Call(Stepped);
    }

    /// <summary>As it was before its first frame.</summary>
    internal void Reset()
    {
        if (isStopped) return;
        if (hasBegun) Rewind();
        hasBegun = false;
        isOver = false;
        IsPaused = false;
        waiting = Delay;
        position = 0;
        roundsLeft = rounds;
        Turn++;
    }

    /// <summary>Stops whatever changes this object or component.</summary>
    internal virtual void StopFor(object target)
    {
        if (Target == target || Owner == target) Stop();
    }

    private protected abstract void Begin();

    /// <summary>Shows the time between two places of one round.</summary>
    private protected abstract void Move(double from, double to);

    /// <summary>Puts the start values back.</summary>
    private protected abstract void Rewind();

    /// <summary>False when a callback has ended it, started it anew or destroyed its object since that turn.</summary>
    private protected bool GoesOn(int since) => Turn == since && Owner is not { IsDestroyed: true };

    private protected void Call(Action? callback)
    {
        if (callback is not null) home.Stage.Guard(callback, static call => call());
    }

    private protected void Call(Action<float>? callback, float value)
    {
        if (callback is not null) home.Stage.Guard((callback, value), static call => call.callback(call.value));
    }

    private void End()
    {
        isOver = true;
        Turn++;
    }
}
