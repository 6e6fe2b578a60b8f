using System.Numerics;
using HotFixTag;
using Patio.Engine;

namespace Patio.Game;

/// <summary>A button that leads to the shop. It is there while the shop has something to give.</summary>
public sealed class ShopButton : Component
{
    /// <summary>From the button's corner to the middle of the badge.</summary>
    private static readonly Vector2 inside = new(8);

    protected override void OnCreated()
    {
        // Whoever draws a page, and looks at it without the game, sees the button. Turns for a moment are a row of the shop, too.
        Owner.Active = PopupManger.Has(DudoZuza.PopupShop) && (RecordData.hData is null || ShopManager.Instance.IsShowStore || ComboRotateManager.Load().Switch);
        if (Owner.Active && EventDataManger.Instance.HasShopBadge()) Drawings.Load("shop-badge").Copy(Owner).Position = Owner.Size / 2 - inside;
    }
}
