using HotFixTag.EventSystem;
using Patio.Engine;

namespace Patio.Game;

/// <summary>Shakes its object a little when a clear was very large.</summary>
public sealed class RandomShake : Component
{
    private Tween? shaking;

    /// <summary>How far to each side.</summary>
    public float Strength { get; set; } = 8;

    public float Seconds { get; set; } = 0.4f;

    /// <summary>What stands on something else in a wide window, and doesn't shake there.</summary>
    public SceneObject? SteadyInWide { get; set; }

    protected override void OnEnabled() => this.Listen(EventId.ChessShake, Shake);

    private void Shake()
    {
        if (shaking is { IsOver: false }) return;
        shaking = Owner.Shake(new(new(Strength), Vibrato: 15), Seconds, Owner.Stage.IsWide ? SteadyInWide : null).Ease(Ease.CircIn);
    }
}
