using Patio.Game;

namespace ZaroRivi;

/// <summary>The shop's package of pieces, which is lent for some minutes. A round that has begun with it may be played to its end.</summary>
public sealed class ShopBlockPackageManager : Singleton<ShopBlockPackageManager>
{
    private ShopBlockPackageManager() { }

    private static RecordData.HighFrequencyData High => RecordData.hData;

    /// <summary>True once, when it has just run out.</summary>
    public bool CheckISTimeOver()
    {
        if (High.ColdTIme == default || High.ColdTIme > Surroundings.Now) return false;
        High.ColdTIme = default;
        High.InUseOverReset = false;
        DataStorage.setHdata();
        return true;
    }

    /// <summary>Lends it from now on.</summary>
    public void SuccessData()
    {
        High.blockPackNumber++;
        EventDataManger.Instance.BlockPackSuccess();
        High.ColdTIme = Surroundings.Now.AddMinutes(GameConfig.coldTime);
        High.InUseSwitch = High.InUseOverReset = true;
        BlockPackageManager.Current.AddBlockPackage(PackageType.Package_Shop, GameConfig.packageContent);
        DataStorage.setHdata();
    }

    /// <summary>A round begins: without time left there is no package.</summary>
    public void BeginRound()
    {
        CheckISTimeOver();
        if (High.ColdTIme != default) return;
        High.InUseSwitch = High.InUseOverReset = false;
        BlockPackageManager.Current.RemoveBlockPackage(PackageType.Package_Shop);
    }
}
