/*
 * Checks the network name and placement that revenue reports use, once without account settings
 * and once with them. Each row gives one network and placement, then the expected pair for both
 * cases.
 */
using HotFixTag.Roas;
using Plugins;

namespace Patio.Game.Tests;

/// <summary>What reports call a network and the game's place there.</summary>
public sealed class RoasEventInfoTests
{
    private const string Accounts = """
        {"settings": {
          "Application.AdAccounts.EngineNetwork": "motor", "Application.AdAccounts.EngineNetworkGame": "77", "Application.AdAccounts.PartnerPath": "/1/partner",
          "Application.AdAccounts.SmaatoPublisher": "88", "Application.AdAccounts.Slot.Banner": "slot"
        }}
        """;

    /// <summary>
    /// With accounts set, Motor Ads becomes "motor" and its placement "p" gains the game number,
    /// "p_77"; without them the name is merely put in lower case and "p" stays. AppLovin reports
    /// the ad unit in place of the placement in both cases.
    /// </summary>
    [Theory]
    [InlineData("Google AdMob", "p", "admob", "p", "admob", "p")]
    [InlineData("Google Ad Manager", "/1/partner/x", "dfp", "/1/partner/x", "reklamup", "patio/x")]
    [InlineData("AppLovin", "p", "applovin", "unit", "applovin", "unit")]
    [InlineData("Motor Ads", "p", "motor ads", "p", "motor", "p_77")]
    [InlineData("Verve", "p", "pubnative", "p_patio_Grainmere_A", "pubnative", "p_patio_Grainmere_A")]
    [InlineData("Amazon", "p", "amazon", "p", "amazon", "slot")]
    [InlineData("INMOBI", "p", "inmobi", "p", "inmobi", "p")]
    [InlineData("Smaato", "p", "smaato", "p", "smaato", "p_88")]
    [InlineData("", "p", "", "p", "", "p")]
    public void Networks_have_other_names_in_reports_and_accounts_that_are_not_set_have_no_rule(
        string network, string placement, string vendor, string place, string knownVendor, string knownPlace)
    {
        var ad = new AdInfo(AdType.Banner, "unit") { NetworkName = network, NetworkPlacement = placement };
        // RoasEventInfo is static and is handed no settings, so they come from the Player that is
        // alive. The first one must be disposed before the second brings its accounts.
        using (new Player()) Assert.Equal((vendor, place), (RoasEventInfo.GetVendor(network, placement), RoasEventInfo.GetVendorId(ad)));
        using (new Player(Accounts)) Assert.Equal((knownVendor, knownPlace), (RoasEventInfo.GetVendor(network, placement), RoasEventInfo.GetVendorId(ad)));
    }
}
