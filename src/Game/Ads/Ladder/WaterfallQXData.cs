/*
 * Reads two remote texts of one topic, strategy and ad ids, and turns them into the
 * WaterfallConfig and unit lists that WaterfallLadder.Find builds a ladder from. Find asks for the
 * switch first, then for the general units with their rests, and lays the units for the player's
 * age over them price by price. Nothing is kept here between calls; revenue goes back as events of
 * the same topic.
 */
using System.Text.Json.Nodes;
using HotFixTag;
using Patio.Game;
using Tools;

namespace Plugins;

/// <summary>What the topic of the ladder says: whether there is one, its units and its rests. And what it hears back.</summary>
public static class WaterfallQXData
{
    private const string Off = """{"switch": "off"}""";

    /// <summary>
    /// Three, two and one units per format are the counts that WaterfallHMLId.With asks for. The
    /// last H unit is also the last M unit, so High3 and Mid2 name the same one.
    /// </summary>
    private const string BuiltInIds = """
        {
          "reward": {"H": ["reward-h1", "reward-h2", "reward-m2"], "M": ["reward-m1", "reward-m2"], "L": ["reward-l1"]},
          "interstitial": {"H": ["interstitial-h1", "interstitial-h2", "interstitial-m2"], "M": ["interstitial-m1", "interstitial-m2"], "L": ["interstitial-l1"]}
        }
        """;

    /// <summary>A strategy that doesn't say so is on, though its numbers are those of one that is off.</summary>
    public static bool IsWaterfallCustomizationOn() =>
        RemoteText.Read(nameof(WaterfallQXData), GetStrategyData(), Off, static strategy => LitJsonTool.GetStringValue(strategy!.AsObject(), "switch", "on") == "on");

    public static WaterfallConfig GetConfig(AdType type)
    {
        var member = NameOf(type);
        var ids = RemoteText.Read(nameof(WaterfallQXData), GetAdIdData(), BuiltInIds, node => GetIds(node!.AsObject(), member));
        return RemoteText.Read(nameof(WaterfallQXData), GetStrategyData(), Off, strategy =>
        {
            // The record's zeros stay in place here, and with a cool time of 0 Tier.Rest always
            // comes to 0 seconds, so both upper prices stay open.
            if (LitJsonTool.GetStringValue(strategy!.AsObject(), "switch", "off") != "on") return new WaterfallConfig(ids);
            var config = LitJsonTool.GetJsonDataValue(strategy, "config");
            var rests = LitJsonTool.GetJsonDataValue(LitJsonTool.GetJsonDataValue(config, "cool_time"), member);
            // With these defaults failures in a row rest a price for 300, 600, then 1200 seconds,
            // until the reset after 43200 seconds ends all rests.
            return new(ids, LitJsonTool.GetIntValue(config, "backoff_multiplier", 2), LitJsonTool.GetIntValue(config, "reset_timer", 43200),
                LitJsonTool.GetIntValue(rests, "hightimer", 300), LitJsonTool.GetIntValue(rests, "midtimer", 300));
        });
    }

    /// <summary>The units for the player's age in days, where some are set for it.</summary>
    public static WaterfallHMLId GetWaterfallHMLId(AdType type) => RemoteText.Read(nameof(WaterfallQXData), GetAdIdData(), BuiltInIds, node =>
    {
        var day = TimeTools.GetActivateDay();
        // The first band that fits wins, and its end is exclusive: [0, 3] holds days 0 to 2, [3,
        // -1] every day from 3 on. Without a fit, band is null.
        var band = (node!["waterfall"] as JsonArray)?.FirstOrDefault(band =>
            LitJsonTool.GetIntArrayValue(band, "age_day") is [var first, var end] && first <= day && (day < end || end == -1));
        return GetIds(band, NameOf(type));
    });

    /// <summary>What an impression earned, by the price of its unit and by the unit.</summary>
    public static void SendRevenueEvent(AdType type, WaterfallState state, double revenue)
    {
        var (tier, unit) = state switch
        {
            WaterfallState.High1 => ("high", "h1"),
            WaterfallState.High2 => ("high", "h2"),
            WaterfallState.High3 => ("high", "h3"),
            WaterfallState.Mid1 => ("mid", "m1"),
            WaterfallState.Mid2 => ("mid", "m2"),
            WaterfallState.Low => ("low", ""),
            _ => ("", ""),
        };
        // One impression is logged under both names with its full revenue, so the two must not be
        // added up: High2 of a reward gives "reward_revenue_high" and "rewardvideo_revenue_h2".
        // Low has only the first, None neither.
        if (tier.Length > 0) Log($"{NameOf(type)}_revenue_{tier}");
        if (unit.Length > 0) Log($"{(type == AdType.RewardVideo ? "rewardvideo" : "interstitial")}_revenue_{unit}");

        void Log(string name) => PlatformBridge.LogTopicEvent(GameConfig.WATERFALL_CUSTOMIZATION, name, revenue);
    }

    /// <summary>As settings and reports call a format.</summary>
    internal static string NameOf(AdType type) => type switch { AdType.RewardVideo => "reward", AdType.Interstitial => "interstitial", _ => "banner" };

    private static string GetStrategyData() => PlatformBridge.GetStringToTestNow(GameConfig.WATERFALL_CUSTOMIZATION, "strategy", Off);

    private static string GetAdIdData() => PlatformBridge.GetStringToTestNow(GameConfig.WATERFALL_CUSTOMIZATION, "ad_id", BuiltInIds);

    private static WaterfallHMLId GetIds(JsonNode? data, string format)
    {
        var ids = LitJsonTool.GetJsonDataValue(data, format);
        return new(LitJsonTool.GetStringArrayValue(ids, "H"), LitJsonTool.GetStringArrayValue(ids, "M"), LitJsonTool.GetStringArrayValue(ids, "L"));
    }
}
