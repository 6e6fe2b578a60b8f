using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using HotFixTag;
using Patio.Game;
using Tools;

namespace Plugins;

/// <summary>
/// Adds up what ads earn until a sum is worth a signal to those who advertise the game. Which sums, and what they are worth, is
/// set for each tier of countries.
/// </summary>
public static partial class Statistics
{
    private const string CountryTierPriceAllKey = "country_tier_price_all";
    private const string CountryTierPriceIntervalKey = "country_tier_price_interval";
    private const string RuleLists = "Application.AdConfig.Revenue_Event.";

    /// <summary>Made with the first revenue of a run, and kept for it.</summary>
    private static CurrentAdRevenue? current;

    static Statistics() => StaticState.OnReset(static () => current = null);

    private static RecordData.LowFrequencyData Low => RecordData.lData;

    /// <summary>Feeds the rules from the settings. One whose sum has passed its threshold sends its event and begins anew.</summary>
    public static void LogAppPurchase(float priceAmount)
    {
        current ??= SetFaceAndFireAdRevenue();
        var days = (TimeTools.GetCurrentMSTime() - Low.firstOpenAppTime) / TimeTools.OneDayMM;
        foreach (var (name, rule) in current.Revenues)
        {
            if (rule.day != -1 && days > rule.day) continue;
            rule.currentRevenue += priceAmount;
            if (rule.currentRevenue <= rule.threshold) continue;
            var value = (rule.currentRevenue * rule.scale).ToString(CultureInfo.InvariantCulture);
            PlatformBridge.logESEvent(name, new Dictionary<string, object?> { ["revenue"] = value });
            if (rule.faceOrFire == "Firebase") PlatformBridge.LogFirebaseEvent(name, new Dictionary<string, string> { ["value"] = value, ["currency"] = "USD" });
            rule.currentRevenue = 0;
        }

        StoredSettings.SetString(CountryTierPriceAllKey, JsonSerializer.Serialize(current, RulesJson.Default.CurrentAdRevenue));
    }

    /// <summary>In the first 24 hours of a player, each sum above the price step of his country counts as a purchase.</summary>
    public static void LogFacebookInAppPurchase(decimal revenue)
    {
        if (TimeTools.GetCurrentMSTime() - Low.firstOpenAppTime > TimeTools.OneDayMM) return;
        Low.fb24Revenue += revenue;
        if (Low.fb24Revenue > GetPriceInterval())
        {
            FacebookSDKManager.AddPostBackValue(Low.fb24Revenue);
            Low.fb24Revenue = 0;
        }

        DataStorage.setLdata();
    }

    /// <summary>Found once for each computer, so that it stays the same whatever the settings say later.</summary>
    private static decimal GetPriceInterval()
    {
        var step = StoredSettings.GetFloat(CountryTierPriceIntervalKey);
        if (step == 0)
        {
            var tier = CountryTierMap.TierOf(PlatformBridge.getCountry());
            var builtIn = tier switch { "tier1" => 0.3f, "tier2" => 0.18f, "tier3" => 0.09f, "tier4" => 0.045f, _ => 0.0225f };
            step = PlatformBridge.getConfigFloat($"Application.AdConfig.FBPurchase.{tier}", builtIn, 0, 1000);
            StoredSettings.SetFloat(CountryTierPriceIntervalKey, step);
        }

        return (decimal)step;
    }

    /// <summary>The rules of this run, with the sums that the last one has left them. The same event on two lists belongs to the later one.</summary>
    private static CurrentAdRevenue SetFaceAndFireAdRevenue()
    {
        var saved = LitJsonTool.Read(
            StoredSettings.GetString(CountryTierPriceAllKey, "{}"), "{}", static node => node.Deserialize(RulesJson.Default.CurrentAdRevenue)!.Revenues.ToDictionary());
        var rules = new CurrentAdRevenue();
        var tier = CountryTierMap.TierOf(PlatformBridge.getCountry());
        foreach (var channel in (ReadOnlySpan<string>)["Facebook", "Firebase", "Firebase_Riziv"])
        {
            var text = PlatformBridge.getConfigList($"{RuleLists}{channel}.Ad_Revenue");
            if (text.Length == 0) continue;
            foreach (var (name, rule) in RemoteText.Read(nameof(Statistics), text, "[]", node => ReadRules(node!.AsArray(), tier)))
            {
                rule.faceOrFire = channel;
                rule.currentRevenue = saved.GetValueOrDefault(name)?.currentRevenue ?? 0;
                rules.Revenues[name] = rule;
            }
        }

        return rules;
    }

    /// <summary>A rule without an entry for this tier isn't meant for it.</summary>
    private static List<(string Name, Revenue Rule)> ReadRules(JsonArray list, string tier) =>
    [
        .. from item in list
           let value = item["value"]?[tier]
           where value is not null
           select (item["event_name"]!.GetValue<string>(), value.Deserialize(RulesJson.Default.Revenue)!),
    ];

    /// <summary>What is stored of the rules.</summary>
    private sealed class CurrentAdRevenue
    {
        public Dictionary<string, Revenue> Revenues { get; set; } = [];
    }

    /// <summary>One rule, in US dollars.</summary>
    private sealed class Revenue
    {
        public float threshold { get; set; }

        /// <summary>The last whole day since the player's first start on which it counts; -1 for no end.</summary>
        public int day { get; set; }

        public float scale { get; set; } = 1;

        public float currentRevenue { get; set; }

        public string faceOrFire { get; set; } = "";
    }

    [JsonSerializable(typeof(CurrentAdRevenue))]
    private sealed partial class RulesJson : JsonSerializerContext;
}
