using Patio.Engine;

namespace Patio.Game;

/// <summary>The way from the older last pages to the shop. It lies over the page: who closes it is still there.</summary>
public sealed class RoundEndShop : Component
{
    public void PopupShop()
    {
        EventDataManger.Instance.ClickGameOverShopButton();
        PopupManger.Instance.show(DudoZuza.PopupShop);
    }
}
