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
        this.Listen(EventId.AddShieldingLayer, addShieldingLayer);
        this.Listen(EventId.RemoveShieldingLayer, removeShieldingLayer);
    }
}
