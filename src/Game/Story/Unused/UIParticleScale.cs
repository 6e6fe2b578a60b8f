using Patio.Engine;

namespace VH.Art.Game;

/// <summary>Makes its object smaller in a window that is slimmer than the design.</summary>
public sealed class UIParticleScale : Component
{
    protected override void OnStarted() => Owner.Scale *= Math.Min(1, Owner.Stage.PixelSize.X / Owner.Stage.PixelSize.Y / (Stage.Design.X / Stage.Design.Y));
}
