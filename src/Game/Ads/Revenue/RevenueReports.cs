/*
 * Takes the news of a paid impression and passes its revenue to each receiver in turn: the
 * purchase sums, events for its ad type, the high-price check, the daily milestones and the
 * general revenue reports. One dictionary gathers the details on the way and goes out near the
 * end, so whatever belongs in it has to be added before. Banners are counted in the saved record
 * instead of getting an event of their own placement.
 */
using System.Globalization;
using HotFixTag;
using IVT;
using Patio.Game;

namespace Plugins;

/// <summary>Tells everybody who counts money what one impression has earned.</summary>
internal static class RevenueReports
{
    static RevenueReports() => StaticState.OnReset(static () => InterstitialPaid = null);

    /// <summary>One has been seen, at that moment of the plan. Until the next one there some play has to pass.</summary>
    public static event Action<string>? InterstitialPaid;

    /// <param name="placement">The moment of an interstitial, as its plan knows it.</param>
    /// <param name="country">In which the service thinks the player is.</param>
    public static void OnImpressionTrackedEvent(AdNews news, string placement, string country)
    {
        var ad = news.Ad;
        // Earned is 0 for an unknown, negative or huge revenue, so the cast can't overflow and the
        // sums never shrink.
        var revenue = (decimal)ad.Earned;
        var data = new Dictionary<string, string> { ["KV_AdUnitId"] = ad.Unit, ["KV_Country"] = country, ["KV_NetworkName"] = ad.NetworkName };
        Statistics.LogFacebookInAppPurchase(revenue);
        var (kind, format) = ad.Type switch
        {
            AdType.RewardVideo => ("rewardvideo", "Rewarded Video"),
            AdType.Interstitial => ("interstitial", "Fullscreen"),
            _ => ("banner", "Banner"),
        };
        data["KV_AdUnitFormat"] = format;
        switch (ad.Type)
        {
            case AdType.RewardVideo: TellOfReward(news.Entrance, ad.Earned); break;
            case AdType.Interstitial:
                // Only interstitials carry this key; it has to be in place before the dictionary
                // is sent below.
                data["interstitialentrance"] = placement;
                TellOfInterstitial(placement, ad.Earned);
                break;
            default: CountBanner(RecordData.hData); break;
        }

        TellOfHighPrice(revenue);
        RevenueManager.Instance.AddRevenu(revenue);
        // The invariant culture keeps the decimal point, where some players' own settings would
        // write a comma.
        var text = revenue.ToString(CultureInfo.InvariantCulture);
        data["af_revenue"] = text;
        PlatformBridge.LogAppEvent($"{kind}_revenue", ad.Earned);
        IVTManager.Instance.ImpressionTrackedEvent(ad.NetworkName.ToLowerInvariant(), "", ad.Type == AdType.Banner);
        PlatformBridge.logAFEvent(ad.Type switch { AdType.RewardVideo => "KV_Reward_Revenue", AdType.Interstitial => "KV_Interstitial_Revenue", _ => "KV_Banner_Revenue" }, data, logFB: true);
        AppLovinESManager.SendRevenue(news, RevenueFigures.Add(ad.Type, ad.Earned, RecordData.hData));
        PlatformBridge.LogFirebaseAnalyticsEvent(ad.NetworkName, ad.Format, ad.Unit, text);
    }

    private static void TellOfReward(string tag, double revenue)
    {
        // The switch is evaluated before the +, so "bonus_box" gives
        // "rewardvideo_revenue_bonusbox", while "combo" keeps its tag and gives
        // "rewardvideo_revenue_combo".
        var name = "rewardvideo_revenue_" + tag switch
        {
            "bonus_box" or "bonus_game" => "bonusbox",
            "collect_star" => "collectstar",
            "story_multiply_rotate" => "story",
            _ => tag,
        };
        if (tag is "collect_star" or "combo") PlatformBridge.LogTopicEvent(GameConfig.REWARD_ADS_CLASSIC_TOPIC_ID, name, revenue);
        PlatformBridge.LogAppEvent(name, revenue);
        PlatformBridge.LogAppEvent("ad_rv_ecpm", revenue);
    }

    private static void TellOfInterstitial(string placement, double revenue)
    {
        InterstitialPaid?.Invoke(placement);
        // Compares with the names in the enum, and upper and lower case matter.
        var isJourney = Enum.TryParse<eJourneyInterstitial>(placement, out _);
        if (isJourney) PlatformBridge.LogAppEvent("interstitial_journeylevel");
        // "story_exit" ends as "interstitial_revenue_story". The journey arm stands first, so it
        // wins over the others, and a placement that no arm names is used as it is.
        PlatformBridge.LogAppEvent("interstitial_revenue_" + placement switch
        {
            _ when isJourney => "journey",
            "story_enter" or "story_exit" or "story_jigsaw_complete" => "story",
            _ => placement,
        }, revenue);
        PlatformBridge.LogAppEvent("ad_inters_ecpm", revenue);
    }

    /// <summary>Told at the end of the round or level, and saved with it.</summary>
    private static void CountBanner(RecordData.HighFrequencyData record)
    {
        // A banner paid for in any other mode is not counted.
        switch (GameConfig.ModeOf(GameConfig.GameModel))
        {
            case PlayMode.Journey: record.journeyShowBannerCount++; break;
            case PlayMode.Daily: record.dailyChallengeShowBannerCount++; break;
            case PlayMode.Classic: record.normalShowBannerCount++; break;
        }
    }

    /// <summary>Once for each player.</summary>
    private static void TellOfHighPrice(decimal revenue)
    {
        // A revenue equal to the limit is enough. The tag is set and stored before the event goes
        // out, so that later impressions stop here.
        if (RecordData.lData.HighcpmTag || revenue < (decimal)GameConfig.highcpmValue) return;
        RecordData.lData.HighcpmTag = true;
        DataStorage.setLdata();
        PlatformBridge.logAFEvent("highcpm", null, logFB: true);
    }
}
