using Patio.Engine;
using Patio.Game;
using Tools;

namespace Plugins;

/// <summary>
/// The game's ads: one placement for each format, in front of a service that brings them. The game reaches it through
/// <see cref="PlatformBridge"/>, and <see cref="AdReports"/> tell of it.
/// </summary>
public sealed class AppLovinMediationAdapter : IAds
{
    private readonly Action<double, Action> after;
    private readonly AppLovinMediationRewardVideo rewardVideo;
    private readonly AppLovinMediationInterstital interstitial;
    private readonly AppLovinMediationBanner banner;

    /// <summary>The id of the ad that each unit has loaded last.</summary>
    private readonly Dictionary<string, string> requests = [];

    private InterstitialManager? pacing;
    private bool isReady;

    /// <param name="service">Brings the ads.</param>
    /// <param name="after">Calls back after so many seconds in which the game has run.</param>
    public AppLovinMediationAdapter(IAdService service, Action<double, Action> after)
    {
        (Service, this.after) = (service, after);
        Happened += new AdReports(this).Hear;
        rewardVideo = new(this);
        interstitial = new(this);
        banner = new(this);
        if (!PlatformBridge.getConfigBoolean("Application.AppLovinUnit.Switch", true))
        {
            PlatformBridge.logESEvent("InitMAXSDK_Fail");
            return;
        }

        PlatformBridge.logESEvent("InitMAXSDK_Start");
        service.Happened += Hear;
        service.Start(PlatformBridge.GetCustomerUserId(), Begin);
        PlatformBridge.logESEvent("InitMAXSDK_End");
    }

    /// <summary>Every step of every ad, after the game has acted on it.</summary>
    public event Action<AdNews>? Happened;

    public long LastAdClickTimestamp { get; private set; }

    public long LastActivityStartTimestamp { get; set; }

    /// <summary>How many milliseconds the player looked at the page of the ad that he clicked, if he is back from it.</summary>
    internal long? TimeAway => LastAdClickTimestamp > 0 && LastActivityStartTimestamp > LastAdClickTimestamp ? LastActivityStartTimestamp - LastAdClickTimestamp : null;

    internal IAdService Service { get; }

    internal static long Now => TimeTools.GetCurrentMSTime();

    /// <summary>Made when an interstitial is first wanted: its plan holds until the program ends.</summary>
    private InterstitialManager Pacing => pacing ??= new(this);

    public void ChangeAds()
    {
        if (!isReady) return;
        rewardVideo.ReadUnits();
        interstitial.ReadUnits();
        banner.ReadUnits();
    }

    /// <summary>What the last video was to pay for, also after its end.</summary>
    public string GetRewardType() => rewardVideo.Tag;

    /// <summary>The moment of the last interstitial, as its plan knows it.</summary>
    public string GetInterstitialType() => interstitial.Placement;

    /// <inheritdoc cref="AppLovinMediationRewardVideo.LastUnit"/>
    public string GetRewardId() => rewardVideo.LastUnit;

    public int RewardVideoAvailableCount() => isReady ? rewardVideo.AvailableCount() : 0;

    public int InterstitialAdAvailableCount() => isReady ? interstitial.AvailableCount() : 0;

    public int FiveSecInterstitialCount() => isReady ? interstitial.ShortAvailableCount() : 0;

    public void LoadRewardVideo()
    {
        if (isReady) rewardVideo.LoadAll();
    }

    public void LoadInterstitial()
    {
        if (isReady) interstitial.LoadAll();
    }

    public void ShowRewardVideo(string tag, Action<bool>? answered) => rewardVideo.Show(tag, answered);

    public void AssignInterstitialType(string type, string esType) => (interstitial.Placement, interstitial.Entrance) = (type, esType);

    public void ShowInterstitialAd() => interstitial.Show();

    public void ShowInterstitialAd5s() => interstitial.ShowShort();

    public bool ShowInterstitialAds(string placement, string entrance, eJourneyInterstitial journey = eJourneyInterstitial.None) =>
        Pacing.ShowInterstitialAds(placement, entrance, journey);

    public bool ShowMiniGameInterstitialAds(string placement, string entrance) => Pacing.ShowMiniGameInterstitialAds(placement, entrance);

    public void HindBanner() => banner.Show(false);

    /// <summary>Unless another screen is open that keeps it away.</summary>
    public void ResumeBanner() => banner.Show(!AppLovinMediationBanner.IsUnwanted);

    public void LimitDataUse(bool limited) => Service.LimitDataUse(limited);

    internal void After(double seconds, Action call) => after(seconds, call);

    /// <summary>Who hears of an ad must not keep others from it.</summary>
    internal static void Guard(Action call)
    {
        try
        {
            call();
        }
        catch (Exception exception)
        {
            Log.Error(exception);
        }
    }

    internal void Tell(AdNews news)
    {
        foreach (var hear in Delegate.EnumerateInvocationList(Happened)) Guard(() => hear(news));
    }

    internal void Tell(AdStep step, AdType type, string entrance = "", string reason = "") => Tell(new(step, new(type, ""), entrance, reason));

    /// <summary>An ad covers the game: coming back from it is no return of the player.</summary>
    internal static void Cover(bool covered)
    {
        if (NativeCall.Instance is { } native) native.ShowAdsIntoBackground = covered;
        if (covered) H5Ads.RestartAd.Instance?.OnAdShown();
        else H5Ads.RestartAd.Instance?.OnAdClosed();
    }

    /// <summary>More than one service may say that it is ready, or one of them twice.</summary>
    private void Begin()
    {
        if (Consent.IsGiven) NativeCall.Instance?.OnGDPRGranted();
        else LimitDataUse(true);
        if (isReady) return;
        isReady = true;
        rewardVideo.Begin();
        interstitial.Begin();
        banner.Begin();
    }

    private void Hear(AdNews news)
    {
        if (news.Step == AdStep.Clicked && news.Ad.Type != AdType.Banner) (LastAdClickTimestamp, LastActivityStartTimestamp) = (news.Ad.Time, 0);
        if (news.Step == AdStep.Loaded) requests[news.Ad.Unit] = Guid.NewGuid().ToString();
        news = news with { Ad = news.Ad with { RequestId = requests.GetValueOrDefault(news.Ad.Unit, "default-uuid") } };
        Guard(() => news = news.Ad.Type switch
        {
            AdType.RewardVideo => rewardVideo.Hear(news),
            AdType.Interstitial => interstitial.Hear(news),
            _ => banner.Hear(news),
        });
        Tell(news);
        if (news.Step == AdStep.Closed) (LastAdClickTimestamp, LastActivityStartTimestamp) = (0, 0);
    }
}
