using Patio.Engine;

namespace Patio.Game;

/// <summary>Moves its object once along cubic curves: from the first point on, each has two handles and the point where it ends.</summary>
public sealed class CurveAction : Component
{
    private const float seconds = 1.5f;

    public SceneObject PointList = null!;

    protected override void OnStarted()
    {
        var points = PointList.Children.Select(Owner.Parent!.PlaceOf).ToArray();
        Owner.Position = points[0];
        Owner.MoveAlong(Route.Bezier(points[1..]), seconds).Ease(Ease.Linear);
    }
}
