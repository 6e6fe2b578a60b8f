using System.Numerics;

namespace Patio.Game;

/// <summary>Curves that begin at their first point, end at their last one, and are drawn towards those between.</summary>
public static class Bezier
{
    public static Vector2 At(IEnumerable<Vector2> points, float part)
    {
        Vector2[] left = [.. points];
        for (var count = left.Length - 1; count > 0; count--)
        {
            for (var index = 0; index < count; index++) left[index] = Vector2.Lerp(left[index], left[index + 1], part);
        }

        return left[0];
    }
}
