namespace Patio.Engine;

/// <summary>All movements that run on one timeline.</summary>
public sealed class Tweens
{
    internal Tweens(Timeline time) => Time = time;

    public Timeline Time { get; }

    internal void Advance(double seconds) => _ = seconds;
}
