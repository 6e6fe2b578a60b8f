namespace Patio.Engine;

/// <summary>A call that comes later, once or again and again. Without an owner nothing cancels it.</summary>
internal sealed class DelayedCall(Component? owner, Action call, string? name, double delay, double interval, bool real)
{
    public Component? Owner => owner;

    public string? Name => name;

    public Action Call => call;

    public double Interval => interval;

    public bool Real => real;

    public double Due { get; set; } = delay;

    /// <summary>The frame in which it was asked for: it never comes in the same one.</summary>
    public long Frame { get; set; }

    public bool IsCancelled { get; set; }
}
