using HotFixTag.EventSystem;
using Patio.Engine;
using Tools;

namespace Patio.Game;

/// <summary>The shop: what the player owns, and what he can have for nothing or for a moment. It shows only what it can give.</summary>
public sealed class PopupShop : Component
{
    /// <summary>Turns fly here while the shop is open.</summary>
    [FromDrawing("balance-icon")] public SceneObject icon = null!;

    [FromDrawing("balance-text")] private Label label = null!;

    private long shown;

    static PopupShop() => StaticState.OnReset(() => Instance = null);

    public static PopupShop? Instance { get; private set; }

    /// <summary>Turns have arrived: they are counted up.</summary>
    public void ChangeRotateCount()
    {
        var count = RecordData.hData.rotateBlockGroupCount;
        Owner.Count(shown, count, 0.3f, Show);
        shown = count;
    }

    public void ClosePopup()
    {
        EventManager.Instance.PostClosePopupShop();
        EventCenter.Broadcast(EventId.ClosePopupShop);
        Get<BasePopup>()!.ClosePopup(DudoZuza.PopupShop);
    }

    protected override void OnCreated()
    {
        Instance = this;
        TimeTools.CheckIsToday();
        EventDataManger.Instance.store_page_show();
        shown = RecordData.hData.rotateBlockGroupCount;
        Show(shown);
    }

    protected override void OnDestroyed()
    {
        if (Instance == this) Instance = null;
    }

    private void Show(long count) => label.Text = $"×{count}";
}
