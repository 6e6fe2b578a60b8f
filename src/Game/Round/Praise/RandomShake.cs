using System.Numerics;
using HotFixTag.EventSystem;
using Patio.Engine;

namespace Patio.Game;

/// <summary>Shakes its object a little when a clear was very large.</summary>
public sealed class RandomShake : Component
{
    private Vector2? rest;

    /// <summary>How far to each side.</summary>
    public float Strength { get; set; } = 8;

    public float Seconds { get; set; } = 0.4f;

    protected override void OnEnabled() => this.Listen(EventId.ChessShake, Shake);

    private void Shake()
    {
        // One that is still shaking begins again from its place, or it would end elsewhere.
        Owner.StopTweens();
        Owner.Position = rest ??= Owner.Position;
        Owner.Shake(new(new(Strength), Vibrato: 15), Seconds).Ease(Ease.CircIn);
    }
}
