using Patio.Game;
using Tools;

namespace IVT;

/// <summary>
/// Whoever clicks on ads as often as a machine does gets other ad units, or the networks would take back what all clicks have
/// earned.
/// </summary>
public sealed class IVTManager
{
    /// <summary>This network looks after that itself.</summary>
    private const string _neglectAdName = "applovin";

    /// <summary>Clicks that still count, in Unix milliseconds.</summary>
    private readonly List<long> _showAdsTimes = [];

    private bool applovinAdsTag;
    private bool bannerApplovinAdsTag;

    static IVTManager() => StaticState.OnReset(static () => Instance = new());

    private IVTManager() { }

    public static IVTManager Instance { get; private set; } = new();

    /// <summary>An ad was paid for: clicks of its kind belong to it from now on.</summary>
    public void ImpressionTrackedEvent(string network_name, string adgroup_name, bool banner)
    {
        var isTheirs = network_name.Contains(_neglectAdName, StringComparison.Ordinal) || adgroup_name.Contains(_neglectAdName, StringComparison.Ordinal);
        if (banner) bannerApplovinAdsTag = isTheirs;
        else applovinAdsTag = isTheirs;
    }

    public void ClickAdsCallBack(bool banner)
    {
        if (banner ? bannerApplovinAdsTag : applovinAdsTag) return;
        var settings = EventDataManger.Instance;
        var now = TimeTools.GetCurrentMSTime();
        _showAdsTimes.Add(now);
        _showAdsTimes.RemoveAll(time => Math.Abs(now - time) >= settings.getBlackListSecondTime() * 1000L);
        if (_showAdsTimes.Count < settings.getBlackListClickAdsCount()) return;

        _showAdsTimes.Clear();
        var player = RecordData.lData;
        if (player.mopubUserState == 1) settings.SecondAddBlackListEvent();
        else settings.AddBlackListEvent();
        player.blackListTime = Surroundings.Now.AddDays(settings.getBlackListAddDay());
        player.mopubUserState = 1;
        DataStorage.setLdata();
        HttpHelper.HttpManager.Instance?.ReportBlackListUser();
        PlatformBridge.ChangeMopubAds();
    }
}
