using HotFixTag.Bonus;
using IVT;
using Patio.Engine;
using Patio.Game;
using Tools;

namespace Plugins;

/// <summary>
/// Tells everybody who counts ads what has become of each. Who hears of a step stands in one list, in the order in which he
/// hears it; placements only act.
/// </summary>
internal sealed class AdReports(AppLovinMediationAdapter ads)
{
    /// <summary>When the last ad of each format came on screen, in Unix milliseconds.</summary>
    private readonly Dictionary<AdType, long> displayed = [];

    private readonly SpendReports spend = new(ads);
    private readonly AdEventReports events = new(ads);

    private static EventDataManger Counts => EventDataManger.Instance;

    public void Hear(AdNews news)
    {
        if (news.Step == AdStep.Displayed) displayed[news.Ad.Type] = news.Ad.Time;

        // One that fails must not keep the others from it.
        foreach (var tell in (Action<AdNews>[])[.. ListenersOf(news.Step, news.Ad.Type), spend.Hear, events.Hear]) AppLovinMediationAdapter.Guard(() => tell(news));
        if (news.Record.Length > 0) PassOn(news);
    }

    private Action<AdNews>[] ListenersOf(AdStep step, AdType type) => (step, type) switch
    {
        (AdStep.Loaded, AdType.Banner) => [CountBanner, NoteFirstBanner],
        (AdStep.ShowBegins, AdType.Interstitial) => [CountInterstitials, NoteJigsaw],
        (AdStep.ShowBegins, AdType.RewardVideo) => [NoteJigsaw],
        (AdStep.Clicked, AdType.Banner) => [WatchClicks, ForgiveReturn],
        (AdStep.Clicked, _) => [WatchClicks, AppLovinESManager.Send],
        (AdStep.Paid, _) => [AddToRules, TellTopic, TellEverybodyOfRevenue],
        (AdStep.Closed, _) => [AppLovinESManager.Send, TellDuration],
        _ => [AppLovinESManager.Send],
    };

    /// <summary>Networks write too much about banners for most who read it.</summary>
    private void PassOn(AdNews news)
    {
        var isBanner = news.Ad.Type == AdType.Banner;
        if (isBanner && news.Step != AdStep.Clicked && !PlatformBridge.getConfigBoolean("Application.Banner.GEB", false)) return;
        PlatformBridge.submitAdData(news.Record, isBanner ? "bottom" : news.Ad.Type == AdType.RewardVideo ? ads.GetRewardType() : ads.GetInterstitialType());
    }

    private static void CountBanner(AdNews news) => PlatformBridge.LogAppEvent("banner_show");

    /// <summary>Later ones are too many to tell of.</summary>
    private static void NoteFirstBanner(AdNews news)
    {
        if (RecordData.hData.hasLoadBanner) return;
        RecordData.hData.hasLoadBanner = true;
        DataStorage.setHdata();
        AppLovinESManager.Send(news);
    }

    private void CountInterstitials(AdNews news)
    {
        Counts.LogAFInterstitialShowCount(RecordData.hData.showIntAdCount);
        Counts.LogAFRoundInterstitialShowCount();
        Counts.LogAFJourneyInterstitialShowCount();
        Counts.ShowInsert();
        if (ads.GetInterstitialType() == "bonusround") SendBonusEvents.SendInterstitialBonusround();
    }

    private static void NoteJigsaw(AdNews news)
    {
        if (Stage.Current.Scenes.ActiveName != "puzzleScene") return;
        PlatformBridge.logESEvent(news.Ad.Type == AdType.RewardVideo ? "Show_Reward_Video_jigsaw" : "Show_Interstitial_Ad_jigsaw");
    }

    private static void WatchClicks(AdNews news) => IVTManager.Instance.ClickAdsCallBack(news.Ad.Type == AdType.Banner);

    private static void ForgiveReturn(AdNews news) => H5Ads.RestartAd.Instance?.OnAdClk();

    private static void AddToRules(AdNews news) => Statistics.LogAppPurchase((float)news.Ad.Earned);

    private static void TellTopic(AdNews news)
    {
        if (news.Ad.Type == AdType.Banner) return;
        var name = news.Ad.Type == AdType.RewardVideo ? "reward_revenue_google" : "interstitial_revenue_google";
        if (news.Ad.IsFromGoogle) PlatformBridge.LogTopicEvent(GameConfig.WATERFALL_CUSTOMIZATION, name, news.Ad.Earned);
        WaterfallQXData.SendRevenueEvent(news.Ad.Type, news.Rung, news.Ad.Earned);
    }

    private void TellEverybodyOfRevenue(AdNews news) => RevenueReports.OnImpressionTrackedEvent(news, ads.GetInterstitialType(), ads.Service.Country);

    /// <summary>How long an ad was looked at, if that was neither a slip of the finger nor a forgotten screen.</summary>
    private void TellDuration(AdNews news)
    {
        var time = TimeTools.GetCurrentMSTime() - displayed.GetValueOrDefault(news.Ad.Type);
        var name = news.Ad.Type == AdType.RewardVideo ? "rewardvideo_show_duration" : "interstitial_show_duration";
        if (time is >= 1000 and < 150_000) PlatformBridge.LogAppEvent(name, time / 1000);
    }
}
