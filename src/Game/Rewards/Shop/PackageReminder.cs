using Patio.Engine;
using ZaroRivi;

namespace Patio.Game;

/// <summary>Keeps a lent package of pieces in play after a restart of the game, and offers it again when it has run out.</summary>
public sealed class PackageReminder : Component
{
    /// <summary>It may have waited for minutes, and the player may have found the shop meanwhile.</summary>
    private readonly Opening offer = new(OpeningRank.Offer, DudoZuza.ShopVideo)
    {
        IsWanted = static () => RecordData.hData.ColdTIme == default && PlatformBridge.isRewardVideoReady(),
    };

    protected override void OnCreated()
    {
        if (GameConfig.showBlockPackage != "none") ShapeTable.Current.Pack(Tools.ArrayTools.SplitStringToIntArray(GameConfig.packageContent, ','));
    }

    protected override void OnStarted()
    {
        Listen(static call => ShopBlockPackageManager.RanOut += call, static call => ShopBlockPackageManager.RanOut -= call, Offer);
        if (GameConfig.showBlockPackage == "none" && !RecordData.hData.InUseSwitch) return;
        ShopBlockPackageManager.Instance.Unpack();
        Listen(static call => GameScene.Instance.ChangeModel += call, static call => GameScene.Instance.ChangeModel -= call, ShopBlockPackageManager.Instance.Unpack);
    }

    /// <summary>Not in a level: its pieces don't come there, and their time would pass.</summary>
    private void Offer()
    {
        if (GameConfig.showBlockPackage != "none" && RoundState.Current.Mode.Kind == PlayMode.Classic) PopupManger.Instance.Gate.Ask(offer);
    }
}
