namespace Patio.Engine;

/// <summary>Brings one value from where it is to another one.</summary>
public abstract class Tween : Motion
{
    private readonly double seconds;
    private Ease ease = Patio.Engine.Ease.Default;
    private bool knowsStart;

    private protected Tween(SceneObject owner, float seconds, object? target = null)
        : base(owner.Timeline.Tweens, owner, target) => this.seconds = Math.Max(0, seconds);

    internal override double Length => seconds;

    public Tween Ease(Ease ease)
    {
        this.ease = ease;
        return this;
    }

    private protected sealed override void Begin()
    {
        // Whoever begins again begins with the values of the first time.
        if (knowsStart) return;
        knowsStart = true;
        ReadStart();
    }

    private protected sealed override void Move(double from, double to) => Show(seconds > 0 ? ease.At((float)(to / seconds)) : 1);

    private protected sealed override void Rewind()
    {
        if (knowsStart) Show(0);
    }

    private protected abstract void ReadStart();

    /// <summary>Shows the value at that part of the way; some eases go below 0 or beyond 1.</summary>
    private protected abstract void Show(float part);
}
