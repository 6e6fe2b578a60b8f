using Patio.Game;

namespace ZaroRivi;

/// <summary>The shop's package of pieces, which is lent for some minutes. A round that has begun with it may be played to its end.</summary>
public sealed class ShopBlockPackageManager : Singleton<ShopBlockPackageManager>
{
    static ShopBlockPackageManager() => StaticState.OnReset(() => RanOut = null);

    private ShopBlockPackageManager() { }

    /// <summary>A round has begun without the package that the last one had.</summary>
    public static event Action? RanOut;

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
        High.InUseOverReset = true;
        Use(true);
    }

    /// <summary>The player may do without it while he has it.</summary>
    public void Use(bool isOn)
    {
        High.InUseSwitch = isOn;
        Unpack();
        DataStorage.setHdata();
    }

    /// <summary>Brings its pieces into play where the player uses them. Levels take none: there it stays packed until he is back.</summary>
    public void Unpack()
    {
        BlockPackageManager.Current.RemoveBlockPackage(PackageType.Package_Shop);
        if (High.InUseSwitch) BlockPackageManager.Current.AddBlockPackage(PackageType.Package_Shop, GameConfig.packageContent);
    }

    /// <summary>A round begins: without time left there is no package.</summary>
    public void BeginRound()
    {
        var hasRunOut = CheckISTimeOver() || High.InUseSwitch;
        if (High.ColdTIme != default) return;
        High.InUseOverReset = false;
        if (High.InUseSwitch) Use(false);
        if (hasRunOut) RanOut?.Invoke();
    }
}
