using HotFixTag.EventSystem;
using Patio.Engine;

namespace Patio.Game;

/// <summary>
/// Keeps the player from touching anything while something flies to its place. Nobody may lock him out for good: after
/// five seconds it gives way by itself.
/// </summary>
public sealed class ShieldingLayer : Component
{
    private const float Longest = 5;

    [FromDrawing("shield-mask")] public SceneObject _Mask = null!;

    public bool IsActive => _Mask.Active;

    public void addShieldingLayer()
    {
        if (IsActive) return;
        Owner.MoveToFront();
        _Mask.Active = true;
        After(Longest, removeShieldingLayer, nameof(ShieldingLayer));
    }

    public void removeShieldingLayer()
    {
        CancelCalls(nameof(ShieldingLayer));
        _Mask.Active = false;
    }

    protected override void OnEnabled()
    {
        EventCenter.AddListener(EventId.AddShieldingLayer, addShieldingLayer);
        EventCenter.AddListener(EventId.RemoveShieldingLayer, removeShieldingLayer);
    }

    protected override void OnDisabled()
    {
        EventCenter.RemoveListener(EventId.AddShieldingLayer, addShieldingLayer);
        EventCenter.RemoveListener(EventId.RemoveShieldingLayer, removeShieldingLayer);
    }
}
