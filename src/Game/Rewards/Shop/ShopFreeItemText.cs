using HotFixTag.EventSystem;
using Patio.Engine;

namespace Patio.Game;

/// <summary>Lies on a button to the shop and says how many free turns are left there today.</summary>
public sealed class ShopFreeItemText : Component
{
    [FromDrawing] private SceneObject badge = null!;
    [FromDrawing] private Label freeRotate = null!;

    protected override void OnStarted()
    {
        this.Listen(EventId.ClosePopupShop, setFreeRotateState);
        setFreeRotateState();
    }

    private void setFreeRotateState()
    {
        var left = new FreeTurns(RecordData.hData, ShopManager.Instance).Left;
        (badge.Active, freeRotate.Text) = (left > 0, $"{left}");
    }
}
