using Patio.Engine;
using ZaroRivi;

namespace Patio.Game;

/// <summary>A package of pieces that a moment lends for some minutes. While it is lent the player may do without it.</summary>
public sealed class ShopBlockPackage : Component, IPointerClick
{
    /// <summary>As ads know it.</summary>
    public const string Tag = "blockset";

    [FromDrawing("unlock-button")] private SceneObject videoObj = null!;
    [FromDrawing("use-switch")] private Toggle toggle = null!;
    [FromDrawing("package-time")] private CountDown time = null!;

    private static RecordData.HighFrequencyData High => RecordData.hData;

    private static ShopBlockPackageManager Package => ShopBlockPackageManager.Instance;

    public void showVideo()
    {
        EventDataManger.Instance.BlockPackClick("store");
        EventDataManger.Instance.ShouldShowRewardVideo(Tag);
        Moments.Ask(Tag, ShopRewardSuccess);
    }

    /// <summary>It lies beside the shop's panel, where a click would close the shop.</summary>
    void IPointerClick.OnPointerClick(in PointerEvent pointer) { }

    protected override void OnStarted()
    {
        toggle.IsOn = High.InUseSwitch;
        toggle.Changed += toogleClick;
        Show();
    }

    protected override void OnStep()
    {
        if (Package.CheckISTimeOver()) Show();
    }

    private void ShopRewardSuccess(bool granted)
    {
        if (!granted) return;
        Package.SuccessData();
        toggle.IsOn = true;
        Show();
    }

    private void toogleClick(bool isOn) => Package.Use(isOn);

    private void Show()
    {
        var isLent = High.ColdTIme != default;
        (videoObj.Active, toggle.Owner.Active) = (!isLent, isLent);
        if (isLent) time.StartCounDown(High.ColdTIme);
        else time.Stop(GameConfig.coldTime * 60);
    }
}
