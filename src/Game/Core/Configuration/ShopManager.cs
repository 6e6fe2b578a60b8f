namespace Patio.Game;

/// <summary>What the shop gives for free. There is no money in this game, so there are no prices either.</summary>
public sealed class ShopManager : Singleton<ShopManager>
{
    private ShopManager() { }

    /// <summary>Free turns a day.</summary>
    public int FreeRotatePerRound { get; set; }

    /// <summary>Minutes from one to the next. At 0 each is paid with a moment, and none has to wait.</summary>
    public int WaitingTimeNextRotate { get; set; }

    /// <summary>Other pages have a button to the shop only if it has something to give.</summary>
    public bool IsShowStore => FreeRotatePerRound > 0;
}
