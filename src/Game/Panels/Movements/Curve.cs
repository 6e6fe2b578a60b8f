using System.Numerics;
using Patio.Engine;

namespace Patio.Game;

/// <summary>Sends a ball along a curve again and again, with its face to what it looks at.</summary>
public sealed class Curve : Component
{
    private const int controls = 6;

    /// <summary>Near the end it looks where it goes.</summary>
    private const int lastLooks = 10;

    /// <summary>Holds the points that shape the curve.</summary>
    public SceneObject Points = null!;

    public SceneObject Ball = null!;
    public SceneObject? LookTarget;

    /// <summary>Steps from one end to the other.</summary>
    public int PointCount = 100;

    /// <summary>Seconds from one step to the next.</summary>
    public float Time0 = 0.02f;

    private Vector2[] line = [];
    private float timer;
    private int item = 1;

    protected override void OnCreated()
    {
        Vector2[] shape = [.. Points.Children.Take(controls).Select(static point => point.Position)];
        if (shape.Length == controls) line = [.. Enumerable.Range(0, PointCount).Select(step => At(shape, (float)step / PointCount))];
    }

    protected override void OnFrame(float seconds)
    {
        if (line.Length < 2 || (timer += seconds) <= Time0) return;
        timer = 0;
        var next = Points.ToWorld(line[item]);
        var way = (LookTarget is not null && item < line.Length - lastLooks ? LookTarget.WorldPosition : next) - Ball.WorldPosition;
        if (way != Vector2.Zero) Ball.Rotation = MathF.Atan2(way.Y, way.X) * 180 / MathF.PI;
        Ball.WorldPosition = next;
        item = item + 1 < line.Length ? item + 1 : 1;
    }

    /// <summary>It begins at the first point, ends at the last one, and is drawn towards those between.</summary>
    private static Vector2 At(IEnumerable<Vector2> points, float part)
    {
        Vector2[] left = [.. points];
        for (var count = left.Length - 1; count > 0; count--)
        {
            for (var index = 0; index < count; index++) left[index] = Vector2.Lerp(left[index], left[index + 1], part);
        }

        return left[0];
    }
}
