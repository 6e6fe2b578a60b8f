using System.Globalization;
using HotFixTag.EventSystem;
using Patio.Engine;

namespace Patio.Game;

/// <summary>Asks the player for one to five stars. Who gives all five is led to the store's page, where others see them.</summary>
public sealed class RateUs : Component
{
    /// <summary>The button before and after stars were chosen.</summary>
    [FromDrawing] public SceneObject greyBtn = null!;

    [FromDrawing] public SceneObject greenBtn = null!;

    [FromDrawing] public SceneObject stars = null!;

    /// <summary>1 to 5, or 0 as long as none is chosen.</summary>
    public int selectStar { get; private set; }

    public void starClick(int index)
    {
        Get<ClipPlayer>()!.Reset();
        selectStar = index + 1;
        Light(selectStar);
        (greyBtn.Active, greenBtn.Active) = (false, true);
    }

    public void ClickGreyButton() => Toast("rate_click_star_toast");

    public void rate()
    {
        if (selectStar == 0)
        {
            Toast("rate_popup_body");
            return;
        }

        var player = RecordData.lData;
        if (selectStar == stars.Children.Count) PlatformBridge.gotoMarket();
        player.rateUsStar = selectStar;
        DataStorage.setLdata();
        EventDataManger.Instance.rateData(selectStar, player.rateAppearTime);
        Toast("rate_popup_toast");
        Report("click_rate_button");
        PlatformBridge.Events?.Log("Rate_Submit", new Dictionary<string, object?> { ["Rating"] = selectStar, ["Round"] = RecordData.hData.sumCount });
        Close();
    }

    public void cancel()
    {
        Report("click_close_button");
        Close();
    }

    protected override void OnEnabled() => Report("show");

    private static void Report(string action) =>
        PlatformBridge.Events?.Log("Rate_Board", new Dictionary<string, object?> { ["Action"] = action, ["Round"] = RecordData.hData.sumCount });

    /// <summary>The drawing calls it, too.</summary>
    private void Light(string count) => Light(int.Parse(count, CultureInfo.InvariantCulture));

    private void Light(int count)
    {
        for (var i = 0; i < stars.Children.Count; i++) stars.Children[i].Find("lit")!.Active = i < count;
    }

    private void Toast(string key) => ToastManager.Instance.ShowNewNormalToast(Owner.Stage.Texts.Get(key));

    /// <summary>What has held back for it may come now.</summary>
    private void Close() => Get<BasePopup>()!.ClosePopup(static () =>
    {
        if (PopupManger.Host.IsJourney) PopupManger.Instance.show(DudoZuza.JourneyPopupTarget);
        else EventCenter.Broadcast(EventId.BestScoreTargetDialog);
    });
}
