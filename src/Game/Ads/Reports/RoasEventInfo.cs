/*
 * Builds the JSON bodies that SpendReports posts for each step of an ad. GetAdEvent or
 * GetRequestSummary makes the details first, and GetRoasEventInfoJson then wraps them with the
 * player, the device and the ad. RoasRecord does the collecting: its Add skips empty texts and
 * zeros, while AddAlways keeps them, so the choice between the two decides whether a member
 * appears at all. The other half of the class supplies the network names and ids.
 */
using System.Text.Json.Nodes;
using Patio.Game;
using Plugins;

namespace HotFixTag.Roas;

public static partial class RoasEventInfo
{
    /// <summary>
    /// Both the name and the number of a member are sent, as "apple_variety" and "variety_type", so
    /// renaming or reordering changes what the server receives.
    /// </summary>
    public enum eEventType
    {
        /// <summary>
        /// Its number is 0, which Add leaves out; a summary therefore has no "variety_type", and
        /// the server reads the gap as 0.
        /// </summary>
        request_summary,
        ad_chance,
        ad_impression,
        ad_click,
        ad_return,
        ad_reward,
    }

    /// <param name="details">What <see cref="GetAdEvent"/> or <see cref="GetRequestSummary"/> say of it.</param>
    internal static JsonObject GetRoasEventInfoJson(eEventType type, AdInfo ad, JsonObject details) => new RoasRecord().AddPlayer()
        .Add("variety_version", PlatformBridge.GetOsVersion())
        .Add("region", PlatformBridge.getCountry())
        .Add("sales_platform", "Android")
        .Add("sales_model", PlatformBridge.GetDeviceModel())
        .Add("report_version", 1)
        .Add("apple_variety", $"{type}")
        .Add("variety_type", (int)type)
        .Add("gala_id", ad.RequestId)
        .Add("hue_name", ad.Type switch { AdType.RewardVideo => "RewardedVideo", AdType.Interstitial => "Interstitial", _ => "Banner" })
        .Add("year_tid", ad.Unit)
        .Add("variety_details", details)
        .AddAlways("partnership", PlatformBridge.GetFireBaseAppInstanceId());

    /// <summary>A step of an ad after its load. Before there is an ad, only its moment and format are known.</summary>
    /// <param name="chance">What it is for.</param>
    /// <param name="duration">Milliseconds, if any.</param>
    internal static JsonObject GetAdEvent(string chance, AdInfo ad, long duration) => Begin(chance, ad)
        .Add("retailer", GetVendor(ad.NetworkName, ad.NetworkPlacement))
        .Add("product_id", ad.Unit.Length > 0 ? GetVendorId(ad) : "")
        .Add("peddle_time", Math.Max(duration, 0))
        .Add("retail_price", PriceOf(ad));

    /// <summary>How a load went, and what each network said.</summary>
    /// <param name="ad">The ad; after a failure only its unit.</param>
    internal static JsonObject GetRequestSummary(string chance, AdInfo ad, bool hasLoaded)
    {
        // After a failure the list is empty, whatever the ad holds. The cast gives an array of
        // JsonNode, which the JsonArray constructor takes as its elements.
        var answers = hasLoaded ? ad.Networks.Select(answer => (JsonNode)Describe(answer, ad)).ToArray() : [];
        // A price of 0 drops out of the record, but "apple_list" is there even when it is empty.
        return Begin(chance, ad).Add("retail_price", hasLoaded ? PriceOf(ad) : 0).Add("apple_list", new JsonArray(answers));
    }

    /// <summary>
    /// Both members stay even when the chance is empty, so every set of details starts with the
    /// same two.
    /// </summary>
    private static RoasRecord Begin(string chance, AdInfo ad) => new RoasRecord().AddAlways("apple_name", chance).AddAlways("color", FormatOf(ad));

    /// <summary>
    /// One network's answer as an entry of "apple_list". A failure with an error gives code and
    /// message joined, such as "3#No fill" for code 3 and message "No fill"; without one it gives
    /// "noErrorMessage".
    /// </summary>
    private static JsonObject Describe(NetworkAnswer answer, AdInfo ad)
    {
        // Only the network that loaded gets a product id and a price. The others keep an empty id
        // and have no price member.
        var hasWon = answer.Result == NetworkResult.Loaded;
        return new RoasRecord()
            .AddAlways("retailer", GetVendor(answer.Network, ad.NetworkPlacement))
            .AddAlways("color", FormatOf(ad))
            .AddAlways("product_id", hasWon ? GetVendorId(ad with { NetworkName = answer.Network }) : "")
            .Add("retail_price", hasWon ? PriceOf(ad) : 0)
            .Add("peddle_time", answer.Latency)
            .AddAlways("sold_result", answer.Result switch
            {
                NetworkResult.NotAsked => "unload",
                NetworkResult.Loaded => "match",
                NetworkResult.Failed => answer.Error is { } error ? $"{error.Code}#{error.Message}" : "noErrorMessage",
                _ => "unknown",
            })
            .AddAlways("apple_rc", answer.Error is null ? "no error code" : $"{answer.Error.Code}")
            .AddAlways("apple_rm", answer.Error?.Message ?? "no message")
            .AddAlways("apple_version", answer.AdapterVersion);
    }

    /// <summary>
    /// These lower-case names belong to the details; the enclosing record spells the same formats
    /// differently, as in "RewardedVideo". Any other type counts as a banner.
    /// </summary>
    private static string FormatOf(AdInfo ad) => ad.Type switch { AdType.RewardVideo => "rewardedvideo", AdType.Interstitial => "interstitial", _ => "banner" };

    /// <summary>For a thousand of them.</summary>
    private static double PriceOf(AdInfo ad) => ad.Earned * 1000;
}
