using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;
using HotFixTag;
using Patio.Game;

namespace ids;

/// <summary>What attribution has told in this run. It comes in pieces, and a later piece need not repeat an earlier one.</summary>
public static partial class AppsFlyerHelper
{
    private const string InstallTimeFormat = "yyyy-MM-dd HH:mm:ss.fff";
    private static readonly JsonObject cache = [];

    static AppsFlyerHelper() => StaticState.OnReset(() =>
    {
        cache.Clear();
        InstallTimeInMs = 0;
        Updated = null;
    });

    /// <summary>Called after each piece, for who keeps what he reads here.</summary>
    public static Action? Updated { get; set; }

    /// <summary>No attribution service runs on a computer, so there is none.</summary>
    public static string AppsFlyerId => "";

    public static string Channel => Text("af_channel");

    /// <summary>"organic" once attribution has answered without naming a source.</summary>
    public static string MediaSource => Text("media_source", cache.Count > 0 ? "organic" : "");

    public static string CampaignId => Text("campaign_id", Text("af_c_id"));

    public static string AdSet => Text("af_adset");

    public static string Account => Text("network_account_id");

    public static string AdId => Text("af_ad_id");

    public static long InstallTimeInMs { get; private set; }

    /// <summary>Adds a piece; text that is no JSON object changes nothing.</summary>
    public static void UpdateCache(string conversionData)
    {
        try
        {
            if (LitJsonTool.ToObject(conversionData) is not JsonObject news) return;
            foreach (var (key, value) in news)
            {
                if (value is not null) cache[key] = value.DeepClone();
            }
        }
        catch (JsonException)
        {
            return;
        }

        if (DateTime.TryParseExact(Text("install_time"), InstallTimeFormat, CultureInfo.InvariantCulture, DateTimeStyles.None, out var time))
            InstallTimeInMs = new DateTimeOffset(time, Surroundings.Clock.LocalTimeZone.GetUtcOffset(time)).ToUnixTimeMilliseconds();
        Updated?.Invoke();
    }

    private static string Text(string key, string defaultValue = "") => LitJsonTool.GetStringValue(cache, key, defaultValue);
}
