/*
 * Stands in for the ad network in tests: calls from the adapter are written to a list as text, and
 * Tell and Pay raise the news a network would send. Connect comes first, since both raise the
 * event without a check for listeners.
 */
using Patio.Engine;
using Plugins;

namespace Patio.Game.Tests;

/// <summary>A service that does nothing by itself: the test says what happens, and reads what it was asked for.</summary>
internal sealed class FakeService : IAdService
{
    public event Action<AdNews>? Happened;

    public string Country { get; set; } = "";

    public List<string> Asked { get; } = [];

    public static AppLovinMediationAdapter Connect(FakeService service, Stage stage)
    {
        var ads = new AppLovinMediationAdapter(service, (seconds, call) => stage.Game.After(seconds, call, real: true));
        // Set before InitMopub, so that the factory already hands out this adapter when the bridge
        // is initialised.
        PlatformBridge.CreateAds = () => ads;
        PlatformBridge.InitMopub();
        return ads;
    }

    public void Tell(AdStep step, AdType type, string unit, string network = "", string reason = "", string record = "") =>
        Happened!.Invoke(new(step, new(type, unit) { NetworkName = network }, Reason: reason, Record: record));

    /// <summary>An ad has earned something.</summary>
    public void Pay(AdType type, double revenue, string network = "") =>
        Happened!.Invoke(new(AdStep.Paid, new(type, "unit") { NetworkName = network, Revenue = revenue }));

    /// <summary>
    /// Ready within the call, so nothing has to be awaited.
    /// </summary>
    public void Start(string userId, Action ready) => ready();

    public void RequestBid(AdType type, int width, int height, Action<AdBid> answered)
    {
        Asked.Add($"bid {width}x{height}");
        // Answered at once without a price, which lets loading go on in the same step.
        answered(new(null, "none"));
    }

    public void Load(AdType type, string unit, AdBid? bid) => Asked.Add($"load {unit}");

    /// <summary>
    /// Tests split this text at spaces and take the second word as the unit, so unit names must not
    /// contain spaces.
    /// </summary>
    public void Show(AdType type, string unit, string purpose) => Asked.Add($"show {unit} for {purpose}");

    public void ShowBanner(string unit, bool visible) => Asked.Add($"{(visible ? "show" : "hide")} {unit}");

    public void RefreshBannerByItself(string unit, bool byItself) { }

    public void LimitDataUse(bool limited) { }
}
