using Patio.Game;
using Plugins;

namespace HotFixTag.Roas;

/// <summary>What reports call a network and the game's place there. The first rule that fits decides.</summary>
public static partial class RoasEventInfo
{
    /// <param name="network">As the service calls it.</param>
    /// <param name="placement">What the network calls the place.</param>
    public static string GetVendor(string network, string placement)
    {
        // Computers that speak Turkish have written some names with another i.
        network = network.ToLowerInvariant();
        if (Has("admob")) return "admob";
        if (Has("google") || Has("adx")) return Contains(placement, AdAccounts.PartnerPath) ? "reklamup" : "dfp";
        if (Has("applovin") || Has("applovın_exchange")) return "applovin";
        if (Has("facebook")) return "facebook";
        if (Contains(network, AdAccounts.EngineNetwork)) return AdAccounts.EngineNetwork;
        if (Has("verve")) return "pubnative";
        if (Has("tiktok")) return "pangle";
        if (Has("amazon")) return "amazon";
        if (Has("fyber") || Has("dt exchange")) return "inneractive";
        return Has("inmobi") || Has("ınmobi") ? "inmobi" : network;

        bool Has(string name) => network.Contains(name, StringComparison.Ordinal);
    }

    /// <summary>The game's place at the network that brought this ad.</summary>
    public static string GetVendorId(AdInfo ad)
    {
        var (network, placement) = (ad.NetworkName.ToLowerInvariant(), ad.NetworkPlacement);
        if (network.Contains("applovin", StringComparison.Ordinal)) return ad.Unit;
        if (Contains(network, AdAccounts.EngineNetwork) && AdAccounts.EngineNetworkGame is { Length: > 0 } game) return $"{placement}_{game}";
        if (network.Contains("verve", StringComparison.Ordinal)) return $"{placement}_{PlatformBridge.GetAppBundleID()}_Grainmere_A";
        if (network.Contains("amazon", StringComparison.Ordinal) && AdAccounts.SlotOf(ad.Type) is { Length: > 0 } slot) return slot;
        if (Contains(placement, AdAccounts.PartnerPath)) return placement.Replace(AdAccounts.PartnerPath, PlatformBridge.GetAppBundleID(), StringComparison.Ordinal);
        return network.Contains("smaato", StringComparison.Ordinal) && AdAccounts.SmaatoPublisher is { Length: > 0 } publisher ? $"{placement}_{publisher}" : placement;
    }

    /// <summary>An account that isn't set has no rule: every text contains an empty one.</summary>
    private static bool Contains(string text, string account) => account.Length > 0 && text.Contains(account, StringComparison.Ordinal);
}
