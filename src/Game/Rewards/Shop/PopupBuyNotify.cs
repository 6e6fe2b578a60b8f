using FlyEffect;
using HotFixTag.EventSystem;
using Patio.Engine;

namespace Patio.Game;

/// <summary>Says whether a purchase has worked. What was bought flies when it is closed.</summary>
public sealed class PopupBuyNotify : Component, IShownWithTag
{
    /// <summary>The tag of the first item. Those after it have the next ones, and a purchase that failed has 0.</summary>
    public const int Bought = 1;

    [FromDrawing] private SceneObject bought = null!;
    [FromDrawing] private SceneObject failed = null!;
    [FromDrawing] private Label title = null!;
    [FromDrawing("notice-text")] private Label text = null!;
    [FromDrawing("bought-amount")] private Label label = null!;

    private int tag;

    public void Shown(int tag)
    {
        this.tag = tag;
        var isBought = tag >= Bought;
        (bought.Active, label.Owner.Active, failed.Active) = (isBought, isBought, !isBought);
        title.Key = isBought ? "buy_done_title" : "buy_failed_title";
        text.Key = isBought ? "buy_done_text" : "buy_failed_text";
        if (isBought) label.Text = $"×{ShopManager.Instance.PurchaseAmountList[tag - Bought]}";
        else text.Owner.Y = (text.Owner.Y + label.Owner.Y) / 2;
    }

    public void ClosePopup()
    {
        Get<BasePopup>()!.ClosePopup();
        if (tag < Bought) return;

        // They fly from the shop's row, or from here to whoever has left the shop.
        if (PopupShop.Instance is null) TurnFlight.Show(bought, ShopManager.Instance.PurchaseAmountList[tag - Bought], FlyEffectType.NewRotate);
        EventManager.Instance.PostCloseBuyNotify(tag - Bought);
    }
}
