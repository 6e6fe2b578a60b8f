using HotFixTag.Bonus;
using HotFixTag.EventSystem;
using Patio.Engine;
using Patio.Game;
using static Plugins.AppLovinMediationAdapter;

namespace Plugins;

/// <summary>
/// Ads between two pages. One list of units serves all moments of the game, a second one with short ads only the return to
/// the window. Whether one is wanted at all is up to <see cref="InterstitialManager"/>.
/// </summary>
internal sealed class AppLovinMediationInterstital(AppLovinMediationAdapter ads)
{
    private readonly AdUnits units = new("Application.AppLovinUnit.Interstitial", EventDataManger.Instance.getBlackListInterstitialAds, "interstitial");
    private readonly AdUnits shortUnits = new("Application.AppLovinUnit.Interstitial5s");
    private string? shown;
    private bool hasLoaded;
    private long loadStart;
    private long displayed;

    /// <summary>The moment of the next one, as its plan knows it.</summary>
    public string Placement { get; set; } = "";

    /// <summary>And as reports do.</summary>
    public string Entrance { get; set; } = "";

    public void ReadUnits()
    {
        shortUnits.Read();
        units.Read();
        ads.After(0.9, () => Load(units));
    }

    /// <summary>Where there is none, the next one is on its way after this.</summary>
    public int AvailableCount() => Available(units);

    public int ShortAvailableCount() => Available(shortUnits);

    public void Show()
    {
        ads.Tell(AdStep.ShowAsked, AdType.Interstitial, Entrance);
        Show(units);
    }

    /// <summary>Belongs to no moment of its own, so it is counted for the last one.</summary>
    public void ShowShort() => Show(shortUnits);

    /// <summary>Acts on news of the service, and adds what only the placement knows.</summary>
    public AdNews Hear(AdNews news)
    {
        var unit = news.Ad.Unit;
        var list = shortUnits.Ids.Contains(unit) ? shortUnits : units;
        news = news with { Entrance = Entrance };
        switch (news.Step)
        {
            case AdStep.Loaded:
                list.HasLoaded(unit);
                return news with { LoadTime = Now - loadStart };
            case AdStep.LoadFailed:
                list.HasFailed(unit);
                return news with { LoadTime = Now - loadStart };
            case AdStep.Displayed:
                displayed = news.Ad.Time;
                break;
            case AdStep.Paid when news.Ad.IsFromGoogle:
                PlatformBridge.LogTopicEvent(GameConfig.WATERFALL_CUSTOMIZATION, "interstitial_revenue_google", news.Ad.Revenue);
                break;
            case AdStep.DisplayFailed:
                Leave(list, unit);
                break;
            case AdStep.Closed when shown == unit:
                Leave(list, unit);
                ReportDuration("interstitial_show_duration", displayed);
                GoOn();
                break;
        }

        return news;
    }

    private int Available(AdUnits list)
    {
        if (list.LoadedCount == 0) Load(list);
        return list.LoadedCount;
    }

    /// <summary>Nobody tries again by himself after a failure: the next question does.</summary>
    private void Load(AdUnits list)
    {
        if (list == units) loadStart = Now;
        foreach (var unit in list.Ids)
        {
            if (!list.Loads(unit)) continue;
            ads.Tell(AdStep.Requested, AdType.Interstitial);
            if (hasLoaded) ads.Service.Load(AdType.Interstitial, unit);
            else ads.Service.RequestBid(AdType.Interstitial, 320, 480, bid => ads.Service.Load(AdType.Interstitial, unit, bid));
            hasLoaded = true;
        }
    }

    private void Show(AdUnits list)
    {
        if (shown is not null || list.FirstLoaded() is not { } unit) return;
        shown = unit;
        Cover(true);
        Count();
        ads.After(0.5, static () => EventCenter.Broadcast(EventId.CloeInterstital));
        ads.Service.Show(AdType.Interstitial, unit, Placement);
    }

    private void Count()
    {
        var record = RecordData.hData;
        var events = EventDataManger.Instance;
        record.showIntAdTime = events.GetInterAdsCoolingTime();
        record.showIntAdCount++;
        if (Placement == "roundover") record.roundInterstitialCount++;
        else if (Enum.TryParse<eJourneyInterstitial>(Placement, out _)) record.journeyInterstitialCount++;
        events.LogAFInterstitialShowCount(record.showIntAdCount);
        events.LogAFRoundInterstitialShowCount();
        events.LogAFJourneyInterstitialShowCount();
        DataStorage.setHdata();
        events.ShowInsert();
        if (Placement == "bonusround") SendBonusEvents.SendInterstitialBonusround();
        if (Stage.Current.Scenes.ActiveName == "puzzleScene") PlatformBridge.logESEvent("Show_Interstitial_Ad_jigsaw");
    }

    private void Leave(AdUnits list, string unit)
    {
        list.IsSpent(unit);
        if (shown == unit) shown = null;
        Cover(false);
        Load(units);
        if (list == shortUnits) Load(shortUnits);
    }

    /// <summary>The game goes on behind it, and some pages have waited for that.</summary>
    private void GoOn()
    {
        RecordData.hData.showInterstitialAdsCount++;
        DataStorage.setHdata();
        EventDataManger.Instance.Showinterstitialend(Placement);
        if (Placement == "restart") EventManager.Instance.PostCloseRefresAds();
        if (Placement == "story_jigsaw_complete") EventCenter.Broadcast(EventId.MiniGameAdClose);
    }
}
