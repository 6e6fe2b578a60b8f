using HotFixTag.EventSystem;
using Patio.Engine;

namespace Patio.Game;

/// <summary>Hands out what the player has bought. The store may answer late, when he has left the shop.</summary>
public sealed class PaidTurns : Component
{
    private static ShopManager Shop => ShopManager.Instance;

    protected override void OnEnabled()
    {
        if (Shop.PaidItems == 0) return;
        Listen(static call => EventManager.Instance.BuyConsumeSuccess += call, static call => EventManager.Instance.BuyConsumeSuccess -= call, Deliver);
        Listen(static call => EventManager.Instance.BuyConsumeFail += call, static call => EventManager.Instance.BuyConsumeFail -= call, Fail);
    }

    /// <summary>The item's place in the shop; −1 for what is not sold here.</summary>
    private static int PlaceOf(int purchase) => Shop.PurchasePriceList.Take(Shop.PaidItems).ToList().IndexOf(purchase);

    private static void Deliver(int purchase)
    {
        if (PlaceOf(purchase) is not (>= 0 and var place)) return;
        RoundState.Current.Turns.Give(Shop.PurchaseAmountList[place]);

        // He has paid for them: they must be on disk, whatever happens in the next second.
        DataStorage.SaveAndWait();
        PopupManger.Instance.ShowUnasked(DudoZuza.BuyNotify, PopupBuyNotify.Bought + place);
    }

    private static void Fail(int purchase)
    {
        if (PlaceOf(purchase) >= 0) PopupManger.Instance.ShowUnasked(DudoZuza.BuyNotify);
    }
}
