namespace Patio.Game;

/// <summary>What the shop has. As shipped it gives for free, and there are neither prices nor anybody to pay.</summary>
public sealed class ShopManager : Singleton<ShopManager>
{
    private ShopManager() { }

    /// <summary>Free turns a day.</summary>
    public int FreeRotatePerRound { get; set; }

    /// <summary>Minutes from one to the next. At 0 each is paid with a moment, and none has to wait.</summary>
    public int WaitingTimeNextRotate { get; set; }

    /// <summary>Turns of each item that is sold.</summary>
    public IReadOnlyList<int> PurchaseAmountList { get; set; } = [];

    /// <summary>By which number the store knows each.</summary>
    public IReadOnlyList<int> PurchasePriceList { get; set; } = [];

    /// <summary>Per cent off.</summary>
    public IReadOnlyList<int> PurchaseDiscountList { get; set; } = [];

    /// <summary>So many of them can be bought: they have turns, and the store knows them.</summary>
    public int PaidItems => PurchaseAmountList.Count == 0 ? 0 : PurchaseAmountList.Zip(PurchasePriceList).TakeWhile(static item => item.First > 0).Count();

    /// <summary>Other pages have a button to the shop only if it has something to give.</summary>
    public bool IsShowStore => FreeRotatePerRound > 0 || PaidItems > 0 || GameConfig.showBlockPackage != "none";
}
