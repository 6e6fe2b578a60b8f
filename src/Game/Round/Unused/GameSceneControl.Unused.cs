using System.Numerics;
using Patio.Engine;

namespace Patio.Game;

public sealed partial class GameSceneControl
{
    /// <summary>Shakes something as hard as a burst of many tiles would.</summary>
    public static void playBoomAnimation1(SceneObject shaken) => Shake(shaken, 1.52f, 0.03f, 0.06f, 0.06f, 0.12f, 0.15f);

    /// <summary>Shakes something as hard as a burst of many tiles would, and lets it rest sooner.</summary>
    public static void playBoomAnimation2(SceneObject shaken) => Shake(shaken, 1.55f, 0.03f, 0.06f, 0.06f, 0.06f, 0.06f);

    /// <param name="delay">Until the tiles burst.</param>
    private static void Shake(SceneObject shaken, float delay, params ReadOnlySpan<float> seconds)
    {
        ReadOnlySpan<Vector2> way = [new(-40, 75), new(55, -135), new(-21, 75), new(8, -25), new(-2, 10)];
        var shaking = shaken.Sequence().Wait(delay).Unscaled();
        for (var i = 0; i < way.Length; i++) shaking.Then(shaken.MoveBy(way[i], seconds[i]));
    }
}
