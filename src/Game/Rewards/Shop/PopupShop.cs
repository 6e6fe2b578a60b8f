using System.Numerics;
using HotFixTag.EventSystem;
using Patio.Engine;
using Tools;

namespace Patio.Game;

/// <summary>The shop: what the player owns, and what he can have for nothing or for a moment. It shows only what it can give.</summary>
public sealed class PopupShop : Component
{
    /// <summary>Between the shop and a package of pieces, which stands below or above it.</summary>
    private const float packageGap = 32;

    /// <summary>What is left of the window above and below them at least.</summary>
    private const float margin = 56;

    /// <summary>From a row to the next one.</summary>
    private const float rowHeight = 218;

    /// <summary>The panel's round corners, with what they throw their shadow on.</summary>
    private const float panelCorners = 120;

    /// <summary>Holds the panel, whose own size belongs to its entrance.</summary>
    [FromDrawing] private SceneObject column = null!;

    [FromDrawing] private SceneObject panel = null!;

    [FromDrawing("turns")] private SceneObject lastRow = null!;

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
        Get<BasePopup>()!.ClosePopup();
    }

    protected override void OnCreated()
    {
        Instance = this;
        TimeTools.CheckIsToday();
        EventDataManger.Instance.store_page_show();
        shown = RecordData.hData.rotateBlockGroupCount;
        Show(shown);
    }

    protected override void OnStarted()
    {
        var usual = panel.Size.Y;
        var height = usual;
        if (ShopManager.Instance.PaidItems is > 0 and var paid) height += AddPaid(paid);
        if (GameConfig.showBlockPackage != "none") height += AddPackage(GameConfig.showBlockPackage == "top");
        if (height == usual) return;
        Listen(call => Owner.Stage.Resized += call, call => Owner.Stage.Resized -= call, Fit);
        Fit();

        void Fit() => column.Scale = new(Math.Min(1, (Owner.CanvasSize.Y - 2 * margin) / height));
    }

    /// <summary>The panel grows by the new rows.</summary>
    private float AddPaid(int count)
    {
        var more = rowHeight * count;
        panel.Get<Picture>()!.Corners = panelCorners;
        panel.Size += new Vector2(0, more);
        foreach (var part in panel.Children) part.Y += more / 2;
        for (var item = 0; item < count; item++)
        {
            var row = Drawings.Load("shop-paid").Find("paid-item")!.Copy(panel);
            row.Position = lastRow.Position - new Vector2(0, rowHeight * (item + 1));
            row.Get<ShopConsumeItem>()!.Show(item);
        }

        return more;
    }

    private float AddPackage(bool isAbove)
    {
        EventDataManger.Instance.BlockPackShow("store");
        var package = Drawings.Load("piece-package").Find("package")!.Copy(panel);
        var more = package.Size.Y + packageGap;
        var away = (panel.Size.Y + more + packageGap) / 2;
        package.Position = new(0, isAbove ? away : -away);

        // Both stand in the middle together.
        panel.Y += isAbove ? -more / 2 : more / 2;
        return more;
    }

    protected override void OnDestroyed()
    {
        if (Instance == this) Instance = null;
    }

    private void Show(long count) => label.Text = $"×{count}";
}
