using Plugins;

namespace com.zudodovuve.data;

/// <summary>Takes the steps of all ads of one format. Every call returns at once.</summary>
public sealed class AdTracker(AdFormat format)
{
    /// <summary>The news of an ad may overtake those of its load: so often it is looked for, once a second.</summary>
    private const int Checks = 3;

    private const int Second = 1000;

    public static AdTracker BannerEvent { get; } = new(AdFormat.banner);

    public static AdTracker InterstitialEvent { get; } = new(AdFormat.interstitial);

    public static AdTracker RewardedEvent { get; } = new(AdFormat.rewardedvideo);

    /// <summary>The game has no place for this one and the next yet.</summary>
    public static AdTracker MRecEvent { get; } = new(AdFormat.mrec);

    public static AdTracker AppOpenEvent { get; } = new(AdFormat.splash);

    /// <param name="eventTime">Unix milliseconds; now if it isn't above 0. The same holds for all others.</param>
    public void ReportAdLoaded(AdInfo adInfo, long eventTime = 0)
    {
        var time = TimeOf(eventTime);
        AdHelper.Report(() => EventFactory.BuildRequestEvent(AdHelperAdManager.AddAd(adInfo, format, time), format, time));
    }

    /// <param name="adInfo">The unit, and what the networks have answered.</param>
    public void ReportAdLoadedFailed(AdInfo adInfo, long eventTime = 0)
    {
        var time = TimeOf(eventTime);
        AdHelper.Report(() => EventFactory.BuildRequestFailedEvent(adInfo, format, time));
    }

    public void ReportAdDisplayed(AdInfo adInfo, long eventTime = 0) =>
        Report(EventName.ad_impression, adInfo, eventTime, time => AdHelperAdManager.FindAd(adInfo, format)?.SetDisplayed(adInfo, time));

    public void ReportAdClicked(AdInfo adInfo, long eventTime = 0) =>
        Report(EventName.ad_click, adInfo, eventTime, time => AdHelperAdManager.SetAdClicked(adInfo, format, time));

    public void ReportAdRewarded(AdInfo adInfo, long eventTime = 0) =>
        Report(EventName.ad_reward, adInfo, eventTime, time => AdHelperAdManager.FindAd(adInfo, format)?.SetRewarded(time));

    /// <summary>Forgets the ad once its last events have been made.</summary>
    public void ReportAdClose(AdInfo adInfo) => AdHelper.Run(() => AdHelperAdManager.RemoveAd(adInfo, format), Second);

    /// <summary>
    /// What the library makes of the news of an ad by itself, in automatic mode: a banner counts as seen as soon as it is loaded, any
    /// other ad when it shows. What it has earned is no news.
    /// </summary>
    public void AutoListenMaxEvent(AdNews news)
    {
        var (ad, time) = (news.Ad, TimeOf(0));
        switch (news.Step)
        {
            case AdStep.Loaded:
                ReportAdLoaded(ad, time);
                if (format == AdFormat.banner) ReportAdDisplayed(ad, time);
                break;
            case AdStep.LoadFailed: ReportAdLoadedFailed(ad, time); break;
            case AdStep.Displayed when format != AdFormat.banner: ReportAdDisplayed(ad, time); break;
            case AdStep.Clicked: ReportAdClicked(ad, time); break;
            case AdStep.Rewarded: ReportAdRewarded(ad, time); break;
            case AdStep.Closed: ReportAdClose(ad); break;
        }
    }

    private static long TimeOf(long eventTime) => eventTime > 0 ? eventTime : EventParamUtils.GetCurrentTimestamp();

    private void Report(EventName name, AdInfo adInfo, long eventTime, Action<long> note)
    {
        var time = TimeOf(eventTime);
        WhenKnown(adInfo, Checks, () =>
        {
            note(time);
            AdEventUtils.UploadEvent(EventFactory.BuildAdEvent(name, adInfo, format, time));
        });
    }

    /// <summary>Goes on without the ad if it never comes.</summary>
    private void WhenKnown(AdInfo adInfo, int checks, Action action, int delay = 0) => AdHelper.Run(() =>
    {
        if (checks == 0 || AdHelperAdManager.FindAd(adInfo, format) is not null) action();
        else WhenKnown(adInfo, checks - 1, action, Second);
    }, delay);
}
