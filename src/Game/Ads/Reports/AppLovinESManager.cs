/*
 * Turns ad news into named events, each with a small set of fields. Send looks up the event name
 * by ad type and step, and FieldsOf chooses what goes with it; most steps that concern a
 * particular ad draw on GetCommonData. SendRevenue takes its own path, because it merges that
 * common data with totals that RevenueFigures has already counted. Both do nothing while
 * PlatformBridge.Events is null, and no state is kept between calls.
 */
using System.Globalization;
using HotFixTag.Roas;
using Patio.Game;
using Values = System.Collections.Generic.Dictionary<string, object?>;

namespace Plugins;

/// <summary>The way of an ad as events of the game's own pipeline, one for each step.</summary>
public static class AppLovinESManager
{
    /// <summary>
    /// A pair that is missing here is how a step stays silent: a banner's Clicked or Displayed
    /// finds no name, so Send drops it. Loaded and LoadFailed share one name within a type, and
    /// only the "Result" field tells them apart. Each type needs its Paid entry, since SendRevenue
    /// reads it without a check.
    /// </summary>
    private static readonly Dictionary<(AdType, AdStep), string> names = new()
    {
        [(AdType.RewardVideo, AdStep.Requested)] = "Load_Reward_Video",
        [(AdType.RewardVideo, AdStep.Loaded)] = "Reward_Video_Ad_Load_Finish",
        [(AdType.RewardVideo, AdStep.LoadFailed)] = "Reward_Video_Ad_Load_Finish",
        [(AdType.RewardVideo, AdStep.ShowAsked)] = "Ready_Show_Reward_Video",
        [(AdType.RewardVideo, AdStep.Displayed)] = "Did_Show_Reward_Video",
        [(AdType.RewardVideo, AdStep.DisplayFailed)] = "Did_Not_Show_Reward_Video",
        [(AdType.RewardVideo, AdStep.Clicked)] = "Reward_Video_Clicked",
        [(AdType.RewardVideo, AdStep.Paid)] = "KV_Reward_Revenue",
        [(AdType.RewardVideo, AdStep.Rewarded)] = "Reward_Video_Rewarded",
        [(AdType.RewardVideo, AdStep.Closed)] = "Reward_Video_Closed",
        [(AdType.Interstitial, AdStep.Refused)] = "Should_Not_Show_Interstitial_Ad",
        [(AdType.Interstitial, AdStep.Allowed)] = "Should_Show_Interstitial_Ad",
        [(AdType.Interstitial, AdStep.Requested)] = "Load_Interstitial_Ad",
        [(AdType.Interstitial, AdStep.Loaded)] = "Interstitial_Ad_Load_Finish",
        [(AdType.Interstitial, AdStep.LoadFailed)] = "Interstitial_Ad_Load_Finish",
        [(AdType.Interstitial, AdStep.ShowAsked)] = "Ready_Show_Interstitial_Ad",
        [(AdType.Interstitial, AdStep.Displayed)] = "Did_Show_Interstitial_Ad",
        [(AdType.Interstitial, AdStep.DisplayFailed)] = "Did_Not_Show_Interstitial_Video",
        [(AdType.Interstitial, AdStep.Clicked)] = "Interstitial_Ad_Clicked",
        [(AdType.Interstitial, AdStep.Paid)] = "KV_Interstitial_Revenue",
        [(AdType.Interstitial, AdStep.Closed)] = "Interstitial_Ad_Closed",
        [(AdType.Banner, AdStep.Requested)] = "Load_Banner_Ad",
        [(AdType.Banner, AdStep.Loaded)] = "Load_Banner_Ad_Finish",
        [(AdType.Banner, AdStep.LoadFailed)] = "Load_Banner_Ad_Finish",
        [(AdType.Banner, AdStep.Paid)] = "KV_Banner_Revenue",
    };

    /// <summary>Where the player is while an ad comes.</summary>
    public static string GetEntranceName() => GameScene.Instance switch
    {
        { IsBonus: true } => "bonus_game",
        { IsJourney: true } => "journey",
        { IsDaily: true } => "daily_challenge",
        _ => RecordData.hData.isInMiniGame ? "story" : "main_game",
    };

    /// <summary>Steps that have no event send none, and neither do loads about which a ladder of units is silent.</summary>
    public static void Send(AdNews news)
    {
        if (PlatformBridge.Events is null || !names.TryGetValue((news.Ad.Type, news.Step), out var name)) return;
        var isLoad = news.Step is AdStep.Loaded or AdStep.LoadFailed;
        // A load on a rung of the ladder counts only once it carries a Status. Loads outside a
        // ladder, with WaterfallState.None, pass without one.
        if (isLoad && news.Rung != WaterfallState.None && news.Status is null) return;
        PlatformBridge.logESEvent(name, FieldsOf(news));
    }

    /// <summary>What an impression earned, beside all that came before it.</summary>
    public static void SendRevenue(AdNews news, RevenueFigures figures)
    {
        if (PlatformBridge.Events is not { } events) return;
        // A banner's entrance is where the player is at this moment; the other types keep the
        // entrance that came with the news.
        var fields = GetCommonData(news, news.Ad.Type == AdType.Banner ? GetEntranceName() : news.Entrance);
        figures.AddTo(fields, news.Ad.Earned);
        // The indexer throws for a type without a Paid entry, where Send would just return.
        events.Log(names[(news.Ad.Type, AdStep.Paid)], fields);
    }

    /// <summary>
    /// Picks the fields by step; null means the event goes out with its name alone.
    /// </summary>
    private static Values? FieldsOf(AdNews news)
    {
        switch (news.Step)
        {
            case AdStep.Requested: return null;
            case AdStep.Allowed or AdStep.ShowAsked or AdStep.Rewarded: return new() { ["Entrance"] = news.Entrance };
            case AdStep.Refused:
                // Only these two spellings gain an underscore, so "roundover" becomes
                // "round_over"; any other entrance passes unchanged.
                var entrance = news.Entrance switch { "roundover" => "round_over", "roundstart" => "round_start", var other => other };
                return new() { ["Entrance"] = entrance, ["Reason"] = news.Reason, ["Source"] = GetEntranceName() };
            // The empty entrance makes GetCommonData leave "Entrance" out, so the event tells
            // which ad failed but not where.
            case AdStep.DisplayFailed: return new(GetCommonData(news, "")) { ["DisplayFailReason"] = news.Reason };
            case AdStep.Loaded:
                return AddStatus(news, new(GetCommonData(news, "")) { ["Result"] = "true", ["LoadTime"] = Text(news.LoadTime) });
            case AdStep.LoadFailed:
                // A failed load sends no common data, only the result, the time and the reason.
                return AddStatus(news, new() { ["Result"] = "false", ["LoadTime"] = Text(news.LoadTime), ["LoadFailReason"] = news.Reason });
            // Displayed, Clicked, Closed and Paid end here, with the entrance included.
            default: return GetCommonData(news, news.Entrance);
        }
    }

    /// <summary>
    /// Writes into the dictionary it is given and returns the same one, so it can wrap the
    /// expression that builds it.
    /// </summary>
    private static Values AddStatus(AdNews news, Values fields)
    {
        // Without a Status the three keys are absent rather than zero.
        if (news.Status is not { } status) return fields;
        fields["LoadStatusHigh"] = Text(status.High);
        fields["LoadStatusMid"] = Text(status.Mid);
        fields["LoadStatusLow"] = Text(status.Low);
        return fields;
    }

    /// <summary>Which ad it was. What isn't known is left out.</summary>
    private static Values GetCommonData(AdNews news, string entrance)
    {
        var ad = news.Ad;
        var fields = new Values();
        Add("Entrance", entrance);
        Add("AdUnitID", ad.Unit);
        Add("AdUnitFormat", ad.Format);
        Add("NetworkName", ad.NetworkName);
        // The id is worked out from the network, placement and unit, so for an AppLovin network it
        // repeats the ad unit.
        Add("NetworkID", RoasEventInfo.GetVendorId(ad));
        return fields;

        // Skips empty texts, so a key that is present always has a value.
        void Add(string key, string value)
        {
            if (value.Length > 0) fields[key] = value;
        }
    }

    /// <summary>
    /// The invariant culture keeps the text the same whatever language the device uses.
    /// </summary>
    private static string Text(long number) => number.ToString(CultureInfo.InvariantCulture);
}
