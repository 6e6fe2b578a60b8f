/*
 * Flies a copy of the star, so the cell's own view needn't wait for the flight to end.
 */
using System.Numerics;
using Patio.Engine;
using ZaroRivi.Block;

namespace Patio.Game;

/// <summary>A star grows out of its tile, waits to be seen, and flies to the star bar.</summary>
internal static class StarFlight
{
    public static void Begin(int code, SceneObject thing)
    {
        if (code != (int)BlockType.Star) return;
        var layers = LayerManager.Instance;
        var star = thing.Copy(layers.destroyAnimationLayer);
        star.WorldPosition = thing.WorldPosition;
        Burst.Show(AssetManager.Instance.getFlyCreatPrefab(), thing);
        // Both goals are in the layer's own coordinates; without a star bar it just rises 200.
        var goal = layers.TopUiBgGameObject.Find("star-bar") is { } bar ? layers.destroyAnimationLayer.PlaceOf(bar) : star.Position + new Vector2(0, 200);
        // Takes 1.1 seconds (0.2 + 0.1 + 0.3 + 0.5), as the last shrinking runs during the flight.
        star.Sequence()
            .Then(star.ScaleTo(1.6f, 0.2f).Ease(Ease.BackOut))
            .Wait(0.1f)
            .Then(star.ScaleTo(1.45f, 0.3f))
            .Then(star.MoveTo(goal, 0.5f).Ease(Ease.QuadIn))
            .With(star.ScaleTo(1, 0.5f))
            .Then(() => star.Destroy());
    }
}
