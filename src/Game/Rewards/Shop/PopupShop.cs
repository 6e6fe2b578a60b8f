using HotFixTag.EventSystem;
using Patio.Engine;
using Tools;

namespace Patio.Game;

/// <summary>The shop: what the player owns, and what he can have for nothing or for a moment. It shows only what it can give.</summary>
public sealed class PopupShop : Component
{
    /// <summary>Between the shop and a package of pieces, which stands below or above it.</summary>
    private const float packageGap = 32;

    /// <summary>From a row to the next one.</summary>
    private const float rowHeight = 218;

    /// <summary>The panel's round corners, with what they throw their shadow on.</summary>
    private const float panelCorners = 120;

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
        if (ShopManager.Instance.PurchaseAmountList.Count is > 0 and var paid) AddPaid(paid);
        if (GameConfig.showBlockPackage == "none") return;
        EventDataManger.Instance.BlockPackShow("store");
        var isAbove = GameConfig.showBlockPackage == "top";
        var drawing = Drawings.Load("piece-package").Copy(panel);
        var package = drawing.Find("package")!;
        var away = (panel.Size.Y + package.Size.Y) / 2 + packageGap;
        drawing.Position = new System.Numerics.Vector2(0, isAbove ? away : -away) - package.Position;

        var home = panel.Y;
        Listen(call => Owner.Stage.Resized += call, call => Owner.Stage.Resized -= call, MakeRoom);
        MakeRoom();

        // In a low window both have room only if the shop gives way.
        void MakeRoom()
        {
            var way = Math.Max(0, away + package.Size.Y / 2 + packageGap - Owner.CanvasSize.Y / 2);
            panel.Y = home + (isAbove ? -way : way);
        }
    }

    /// <summary>The panel grows by the new rows, and gives way where the window is too low for it.</summary>
    private void AddPaid(int count)
    {
        var more = rowHeight * count;
        panel.Get<Picture>()!.Corners = panelCorners;
        panel.Size += new System.Numerics.Vector2(0, more);
        foreach (var part in panel.Children) part.Y += more / 2;
        for (var item = 0; item < count; item++)
        {
            var row = Drawings.Load("shop-paid").Find("paid-item")!.Copy(panel);
            row.Position = lastRow.Position - new System.Numerics.Vector2(0, rowHeight * (item + 1));
            row.Get<ShopConsumeItem>()!.Show(item);
        }

        Listen(call => Owner.Stage.Resized += call, call => Owner.Stage.Resized -= call, Fit);
        Fit();

        void Fit() => panel.Scale = new(Math.Min(1, (Owner.CanvasSize.Y - 2 * packageGap) / panel.Size.Y));
    }

    protected override void OnDestroyed()
    {
        if (Instance == this) Instance = null;
    }

    private void Show(long count) => label.Text = $"×{count}";
}
