/*
 * Passes ad steps to the trackers in com.zudodovuve.data. Follow starts or stops AdHelper, once on
 * construction and again whenever consent changes. Hear does nothing until AdHelper has a
 * configuration; then it picks a tracker by ad type and, in manual mode, chooses the report for
 * each step itself.
 */
using com.zudodovuve.data;
using Patio.Game;
using Platform;

namespace Plugins;

/// <summary>Starts the reports of ad events when the player agrees, and hands them each step of each ad.</summary>
internal sealed class AdEventReports
{
    private readonly AppLovinMediationAdapter ads;

    public AdEventReports(AppLovinMediationAdapter ads)
    {
        this.ads = ads;
        Consent.Changed += Follow;
        // Consent may have been given before the subscription, and Changed would not tell of that.
        Follow();
    }

    public void Hear(AdNews news)
    {
        if (AdHelper.ConfigParam is null) return;

        // The player's id may be known only now.
        AttributionUtils.Load();
        var ad = news.Ad;
        var tracker = ad.Type switch
        {
            AdType.RewardVideo => AdTracker.RewardedEvent,
            AdType.Interstitial => AdTracker.InterstitialEvent,
            _ => AdTracker.BannerEvent,
        };
        // In automatic mode the tracker gets the whole news and the switch below is skipped, so no
        // step is told twice.
        if (!AdHelper.IsManualMode)
        {
            tracker.AutoListenMaxEvent(news);
            return;
        }

        switch (news.Step)
        {
            case AdStep.Loaded: tracker.ReportAdLoaded(ad, ad.Time); break;
            case AdStep.LoadFailed: tracker.ReportAdLoadedFailed(ad, ad.Time); break;
            // The display is reported with the payment, when the earnings are known. Displayed
            // itself has no case here and is passed over.
            case AdStep.Paid: tracker.ReportAdDisplayed(ad, ad.Time); break;
            case AdStep.Clicked: tracker.ReportAdClicked(ad, ad.Time); break;
            case AdStep.Rewarded: tracker.ReportAdRewarded(ad, ad.Time); break;

            // The next video may still be told of under the id of this one.
            case AdStep.Closed when ad.Type == AdType.Interstitial || ads.TimeAway is not null: tracker.ReportAdClose(ad); break;
        }
    }

    private static void Follow()
    {
        // Both consent and a configured host are needed; if either is missing, AdHelper is
        // stopped.
        if (!Consent.IsGiven || ReportHosts.Find("Application.AdEvents.Host") is not { } host)
        {
            AdHelper.Stop();
            return;
        }

        var analytics = NativeDataManager.Instance;
        // Set before Init because WrapAd asks for this id only once, when it is created.
        AdHelper.ParseMaxAdInfoId = static ad => ad.RequestId;
        // Manual mode is the reverse of the setting, so it is on unless Automatic is set to true.
        AdHelper.Init(new(host)
        {
            AppInstanceId = analytics.GetFirebaseAppInstanceId(),
            VerveAppName = AdAccounts.VerveApp,
            MintegralAppId = AdAccounts.MintegralApp,
            EngineNetwork = AdAccounts.EngineNetwork,
            AmazonSlotIds = Enum.GetValues<AdType>().ToDictionary(static type => type, AdAccounts.SlotOf),
        }, useManualMode: !PlatformBridge.getConfigBoolean("Application.AdEvents.Automatic", false), testMode: false);
        // These two hooks pass on ids that become known or change after the start.
        analytics.UpdateAdEventSDKAppInstanceId = AdHelper.UpdateAppInstanceId;
        ids.AppsFlyerHelper.Updated = AttributionUtils.Load;
    }
}
