using System.Numerics;
using Patio.Engine;

namespace Patio.Game;

/// <summary>Moves its object once along the curve that some points shape.</summary>
public sealed class CurveAction : Component
{
    private const float seconds = 1.5f;

    public SceneObject PointList = null!;

    protected override void OnStarted()
    {
        Vector2[] points = [.. PointList.Children.Select(static point => point.Position)];
        Owner.Animate(0, 1, seconds, part => Owner.WorldPosition = PointList.ToWorld(Bezier.At(points, part))).Ease(Ease.Linear);
    }
}
