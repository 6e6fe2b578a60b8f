namespace Patio.Game;

/// <summary>What the game asks of its ads. The ads fill it in; without them none is ever ready.</summary>
public interface IAds
{
    /// <summary>When an ad was last clicked, in Unix milliseconds; 0 for never.</summary>
    long LastAdClickTimestamp { get; }

    /// <summary>When the player came back from it; 0 while that has not happened.</summary>
    long LastActivityStartTimestamp { get; set; }

    /// <summary>Loads a video in each unit that has none.</summary>
    void LoadRewardVideo();

    /// <summary>Loads an interstitial in each unit that has none.</summary>
    void LoadInterstitial();

    int RewardVideoAvailableCount();

    int InterstitialAdAvailableCount();

    /// <summary>Interstitials that are ready, of the list for short breaks.</summary>
    int FiveSecInterstitialCount();

    /// <summary>
    /// Shows a video that pays for one thing, named by its tag. Its answer comes once: whether the reward was earned.
    /// </summary>
    /// <remarks>
    /// The answer comes while the game still stands still. Put into the records at once what was earned, since the player may
    /// close the window now; what shows it begins when the game goes on.
    /// </remarks>
    void ShowRewardVideo(string tag, Action<bool>? answered);

    void AssignInterstitialType(string type, string esType);

    void ShowInterstitialAd();

    void ShowInterstitialAd5s();

    /// <summary>Shows an interstitial for that moment if its own rules allow one now, and tells whether it does.</summary>
    bool ShowInterstitialAds(string placement, string entrance, eJourneyInterstitial journey = eJourneyInterstitial.None);

    /// <summary>As <see cref="ShowInterstitialAds"/>, between the pages of a story, whose own plan has been asked before.</summary>
    bool ShowMiniGameInterstitialAds(string placement, string entrance);

    void HindBanner();

    void ResumeBanner();

    /// <summary>The player has not agreed to every use of data.</summary>
    void LimitDataUse(bool limited);

    /// <summary>Reads the lists of ad units anew.</summary>
    void ChangeAds();
}
