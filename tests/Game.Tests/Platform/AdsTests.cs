/*
 * Checks how PlatformBridge passes requests for ads on to an IAds and what it reports about them.
 * The constructor points the static factory CreateAds at a FakeAds, and the tests that want ads
 * call InitMopub first. The fake answers with a number the test sets and notes what it is told to
 * show, while the Player collects the reports.
 */
namespace Patio.Game.Tests;

public sealed class AdsTests : IDisposable
{
    private readonly Player player = new();
    private readonly FakeAds ads = new();

    /// <summary>
    /// Field initializers run before this body, so the factory is set after the Player has been
    /// built and nothing done while building it can replace the fake.
    /// </summary>
    public AdsTests() => PlatformBridge.CreateAds = () => ads;

    public void Dispose() => player.Dispose();

    [Fact]
    public void Without_ads_none_is_ready_and_asking_for_one_does_no_harm()
    {
        PlatformBridge.showRewardVideoAd("undo");
        PlatformBridge.showInterstitialAd("roundover", "round_over");

        Assert.False(PlatformBridge.isRewardVideoReady());
        Assert.Equal(-1, PlatformBridge.GetInterstitialAdType());
        Assert.Empty(player.Reports);
    }

    [Fact]
    public void An_interstitial_shows_and_is_reported_only_when_one_is_loaded()
    {
        PlatformBridge.InitMopub();
        PlatformBridge.showInterstitialAd("roundover", "round_over");
        // Loaded is still 0, so the request must end before AssignInterstitialType, which would
        // have left an entry here.
        Assert.Empty(ads.Calls);
        Assert.Empty(player.Reports);

        ads.Loaded = 1;
        PlatformBridge.showInterstitialAd("roundover", "round_over");
        Assert.Equal(["roundover round_over", "shown"], ads.Calls);
        Assert.Equal(["App interstitial_show"], player.Reports);
    }

    [Fact]
    public void No_interstitial_may_show_during_the_pause_after_one()
    {
        ads.Loaded = 1;
        PlatformBridge.InitMopub();
        Assert.Equal(0, PlatformBridge.GetInterstitialAdType());

        RecordData.hData.showIntAdTime = 1;
        // An ad is still loaded, so the recorded time alone turns the answer from 0 to -1.
        Assert.Equal(-1, PlatformBridge.GetInterstitialAdType());
    }

    private sealed class FakeAds : IAds
    {
        /// <summary>
        /// Answers all three counts, so 1 makes reward videos, interstitials and short
        /// interstitials look loaded alike.
        /// </summary>
        public int Loaded { get; set; }

        public List<string> Calls { get; } = [];

        public long LastAdClickTimestamp => 0;

        public long LastActivityStartTimestamp { get; set; }

        public void LoadRewardVideo() { }

        public void LoadInterstitial() { }

        public int RewardVideoAvailableCount() => Loaded;

        public int InterstitialAdAvailableCount() => Loaded;

        public int FiveSecInterstitialCount() => Loaded;

        public void ShowRewardVideo(string tag, Action<bool>? answered) => Calls.Add(tag);

        public void AssignInterstitialType(string type, string esType) => Calls.Add($"{type} {esType}");

        public void ShowInterstitialAd() => Calls.Add("shown");

        public void ShowInterstitialAd5s() => Calls.Add("short");

        public bool ShowInterstitialAds(string placement, string entrance, eJourneyInterstitial journey) => false;

        public bool ShowMiniGameInterstitialAds(string placement, string entrance) => false;

        public void HindBanner() { }

        public void ResumeBanner() { }

        public void LimitDataUse(bool limited) { }

        public void ChangeAds() { }
    }
}
