using System.Numerics;
using Patio.Engine;

namespace Patio.Game;

/// <summary>For a banner that is tried out: moves its object into the middle, 500 below the upper edge, as seen from the lower left corner.</summary>
public sealed class TestBanner : Component
{
    protected override void OnStarted() => Owner.Position = Owner.Stage.CanvasSize * new Vector2(0.5f, 1) - new Vector2(0, 500);
}
