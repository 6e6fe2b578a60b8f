using Patio.Engine;
using ZaroRivi;

namespace Patio.Game;

/// <summary>A round begins without the package of pieces that the player had: a moment lends it again.</summary>
public sealed class PopupShopOutOfTime : Component
{
    public void ShopVideoClick()
    {
        EventDataManger.Instance.BlockPackClick("alert");
        Moments.Ask(ShopBlockPackage.Tag, ShopRewardSuccess);
    }

    public void close() => Get<BasePopup>()?.ClosePopup();

    protected override void OnStarted() => EventDataManger.Instance.BlockPackShow("alert");

    private void ShopRewardSuccess(bool granted)
    {
        if (!granted) return;
        ShopBlockPackageManager.Instance.SuccessData();
        close();
    }
}
