using Patio.Game;
using static Plugins.AppLovinMediationAdapter;

namespace Plugins;

/// <summary>
/// The strip at the lower edge of the window. The next banner comes a while after one was paid, or later and later after
/// failures, unless the settings leave that to the service.
/// </summary>
internal sealed class AppLovinMediationBanner(AppLovinMediationAdapter ads)
{
    private const string Refresh = "Application.AdConfig.manualBannerRefresh";

    private readonly AdUnits units = new("Application.AppLovinUnit.Banner", EventDataManger.Instance.getBlackListBannerAds, "banner");

    /// <summary>Those that have begun. They stay until the program ends, also when the settings name others.</summary>
    private IReadOnlyList<string> shown = [];

    private int failures;
    private long loadStart;

    private static bool IsManual => PlatformBridge.getConfigBoolean(Refresh + ".Switch", true);

    /// <summary>The home screens have their own lower edge.</summary>
    public static bool IsUnwanted => GameConfig.HideBanner &&
        (PopupManger.Instance.IsExistDialog(DudoZuza.JourneyPopupHome) ?? PopupManger.Instance.IsExistDialog(DudoZuza.JourneyPopupMain)) is not null;

    public void Begin()
    {
        units.Read(forAll: true);
        shown = units.Ids;
        loadStart = Now;
        ads.Tell(AdStep.Requested, AdType.Banner);
        foreach (var unit in shown)
        {
            ads.Service.ShowBanner(unit, !IsUnwanted);
            ads.Service.RefreshBannerByItself(unit, !IsManual);
            ads.Service.RequestBid(AdType.Banner, 320, 50, bid => ads.Service.Load(AdType.Banner, unit, bid));
        }
    }

    public void ReadUnits() => units.Read();

    public void Show(bool visible)
    {
        foreach (var unit in shown) ads.Service.ShowBanner(unit, visible);
    }

    /// <summary>Acts on news of the service, and adds what only the placement knows.</summary>
    public AdNews Hear(AdNews news)
    {
        var unit = news.Ad.Unit;
        switch (news.Step)
        {
            case AdStep.Loaded:
                ads.Service.RefreshBannerByItself(unit, !IsManual);
                return news with { LoadTime = Now - loadStart };
            case AdStep.LoadFailed:
                if (IsManual) failures++;
                Renew(unit, 10 * failures);
                return news with { LoadTime = Now - loadStart };
            case AdStep.Paid:
                failures = 0;
                Renew(unit, PlatformBridge.getConfigInt($"{Refresh}.RefreshInterval.{(news.Ad.IsFromGoogle ? "Google" : "NonGoogle")}", 20, 1, 86400));
                break;
        }

        return news;
    }

    private void Renew(string unit, int seconds)
    {
        var isManual = IsManual;
        ads.Service.RefreshBannerByItself(unit, !isManual);
        if (!isManual) return;
        ads.After(seconds, () =>
        {
            loadStart = Now;
            ads.Service.Load(AdType.Banner, unit);
        });
    }
}
