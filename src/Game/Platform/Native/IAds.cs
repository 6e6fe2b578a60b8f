namespace Patio.Game;

/// <summary>What the game asks of its ads. The ads fill it in; without them none is ever ready.</summary>
public interface IAds
{
    /// <summary>When an ad was last clicked, in Unix milliseconds; 0 for never.</summary>
    long LastAdClickTimestamp { get; }

    /// <summary>When the player came back from it; 0 while that has not happened.</summary>
    long LastActivityStartTimestamp { get; set; }

    int RewardVideoAvailableCount();

    int InterstitialAdAvailableCount();

    /// <summary>Those of the list for short breaks.</summary>
    int FiveSecInterstitialCount();

    void ShowRewardVideo();

    void AssignInterstitialType(string type, string esType);

    void ShowInterstitialAd(bool restart);

    void ShowInterstitialAd5s(bool restart);

    /// <summary>Shows an interstitial for that moment if its own rules allow one now.</summary>
    void ShowInterstitialAds(string placement, string entrance);

    /// <summary>The player has not agreed to every use of data.</summary>
    void LimitDataUse(bool limited);

    /// <summary>An ad covers the game from now on, so that coming back from it is no return of the player.</summary>
    void OnAdShown();

    /// <summary>Reports that an ad of that format had its chance.</summary>
    void ReportChance(AdFormat format);

    /// <summary>The first-run guide is over: banners may show.</summary>
    void OnGuideComplete();

    /// <summary>Reads the lists of ad units anew.</summary>
    void ChangeAds();
}
