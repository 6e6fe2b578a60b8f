using System.Numerics;
using Patio.Engine;
using ZaroRivi;

namespace Patio.Game;

/// <summary>An effect that plays once where it is put, and then goes back to its pool.</summary>
public sealed class Burst : Component, BasePool
{
    public float Seconds { get; set; } = 1;

    /// <summary>Puts an effect at a place in the layers that lie over the screen.</summary>
    public static void Show(SceneObject effect, Vector2 place)
    {
        effect.AttachTo(LayerManager.Instance.EffectLayer);
        effect.Position = place;
    }

    /// <summary>Puts an effect over a cell, or over something on it.</summary>
    public static void Show(SceneObject effect, SceneObject over) => Show(effect, LayerManager.Instance.EffectLayer.PlaceOf(over));

    public void RecycleObj() => CancelCalls();

    protected override void OnEnabled() => After(Seconds, () => ObjectPool.recycleObj(Owner));
}
