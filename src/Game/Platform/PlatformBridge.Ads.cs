namespace Patio.Game;

/// <summary>Whether an ad is ready, and showing it. What it pays out comes back from the ads themselves.</summary>
public static partial class PlatformBridge
{
    private static IAds? adapter;

    /// <summary>Makes the ads on request; the ads set it. Nothing here may be slow before the game stands.</summary>
    public static Func<IAds>? CreateAds { get; set; }

    public static IAds? Ads => adapter;

    public static void InitMopub() => adapter ??= CreateAds?.Invoke();

    public static bool isRewardVideoReady() => adapter?.RewardVideoAvailableCount() > 0;

    public static bool isInterstitialReady() => adapter?.InterstitialAdAvailableCount() > 0;

    public static bool isInterstitialReady5s() => EventDataManger.Instance.getInteAdsChanceSwitch() != 0 && adapter?.FiveSecInterstitialCount() > 0;

    /// <summary>Ask <see cref="isRewardVideoReady"/> first: without a video nothing shows and no answer comes.</summary>
    /// <inheritdoc cref="IAds.ShowRewardVideo"/>
    public static void showRewardVideoAd(string tag, Action<bool>? answered = null) => adapter?.ShowRewardVideo(tag, answered);

    public static void showInterstitialAd(string location, string esType)
    {
        if (adapter is null || !isInterstitialReady()) return;
        adapter.AssignInterstitialType(location, esType);
        adapter.ShowInterstitialAd();
        EventDataManger.Instance.InterstitialAdsShowNormalAds();
    }

    public static void showInterstitialAd5s() => adapter?.ShowInterstitialAd5s();

    public static void ChangeMopubAds() => adapter?.ChangeAds();
}
