using System.Text.Json;
using System.Text.Json.Nodes;
using HotFixTag;

namespace Patio.Game;

/// <summary>The channels on which the game reports what the player does. Nothing is queued here or sent twice.</summary>
public static partial class PlatformBridge
{
    private static HashSet<string>? debugEvents;

    public static IEventPipeline? Pipeline { get; set; }

    /// <summary>
    /// Takes events with fields, and is nobody while nobody hears them: <c>Events?.Log(name, new { … })</c> costs nothing then,
    /// since the fields aren't made either.
    /// </summary>
    public static EventWriter? Events => Pipeline is not null || Native.IsHeard ? EventWriter.Instance : null;

    /// <summary>An event with a table of fields that is there anyway. One that has to be made goes to <see cref="Events"/>.</summary>
    public static void logESEvent(string eventName, IReadOnlyDictionary<string, object?>? data)
    {
        if (data is null) logESEvent(eventName);
        else Events?.Log(eventName, data);
    }

    /// <summary>An event with a JSON object for its fields, or with none. Any other text drops the event, unless <see cref="GameConfig.OldEsSwitch"/> is on.</summary>
    public static void logESEvent(string eventName, string json = "", bool isAd = false)
    {
        if (IsDebugEvent(eventName)) return;
        JsonObject? fields = null;
        try
        {
            if (json.Length > 0) fields = LitJsonTool.ToObject(json) as JsonObject ?? throw new JsonException();
        }
        catch (JsonException)
        {
            // Only the other pipeline takes any text.
            if (GameConfig.OldEsSwitch) Report("ES", eventName, json);
            return;
        }

        Report("ES", eventName, fields);
        if (!GameConfig.OldEsSwitch) Pipeline?.Submit(eventName, fields);
    }

    /// <summary>Facts about the device, at the start and at every return.</summary>
    public static void submitBaseData()
    {
        Report("Base", "Base");
        if (!GameConfig.OldEsSwitch) Pipeline?.SubmitBaseData();
    }

    public static void submitAdData(string json, string adChance) => SubmitAd(json, adChance, banner: false);

    public static void LogAppEvent(string eventName) => Report("App", eventName);

    public static void LogAppEvent(string eventName, double eventValue) => Report("App", eventName, new { value = eventValue });

    public static void LogTopicEvent(string topicID, string eventName) => Report("Topic", eventName, new { topic = topicID });

    public static void LogTopicEvent(string topicID, string eventName, double eventValue) =>
        Report("Topic", eventName, new { topic = topicID, value = eventValue });

    public static void SetCustomUserProperty(string customKey, int number) => SetProperty(customKey, number);

    public static void SetCustomUserProperty(string customKey, double number) => SetProperty(customKey, number);

    public static void SetCustomUserProperty(string customKey, string number) => SetProperty(customKey, number);

    /// <summary>The forms with Apply take effect at once, not with the next fetch of the topics.</summary>
    public static void SetCustomUserPropertyApply(string customKey, int number) => SetProperty(customKey, number, apply: true);

    public static void SetCustomUserPropertyApply(string customKey, double number) => SetProperty(customKey, number, apply: true);

    public static void SetCustomUserPropertyApply(string customKey, string number) => SetProperty(customKey, number, apply: true);

    public static void SetCustomUserPropertyLevel(string tagName, int value) => SetProperty(tagName, value);

    /// <summary>An attribution event, with a copy for analytics if wanted.</summary>
    public static void logAFEvent(string eventName, IReadOnlyDictionary<string, string>? paras, bool logFB)
    {
        Report("AF", eventName, paras);
        if (logFB) LogFirebaseEvent(eventName, paras);
    }

    public static void LogFirebaseEvent(string eventName, IReadOnlyDictionary<string, string>? paras) => Report("Firebase", eventName, paras);

    /// <summary>Money for a service that adds it up, in US dollars.</summary>
    public static void LogRevenue(string channel, string eventName, decimal revenue) => Report(channel, eventName, new { value = revenue, currency = "USD" });

    /// <summary>An ad impression: network, format, unit and revenue.</summary>
    public static void LogFirebaseAnalyticsEvent(params string[]? datas)
    {
        if (datas is { Length: > 0 }) Report("Firebase", "ad_impression", new { data = string.Join("==", datas) });
    }

    /// <summary>For a service that must hear nothing before the player has agreed, nor later what happened until then.</summary>
    public static void LogFBEvent(string eventName)
    {
        if (H5Tracker.H5TrackManager.Instance.IsGranted) Report("FB", eventName);
    }

    /// <inheritdoc cref="LogFBEvent"/>
    /// <remarks>The channel takes the name alone; the text is for the reader of the code.</remarks>
    public static void logEvent(string eventName, string paras = "")
    {
        if (H5Tracker.H5TrackManager.Instance.IsGranted) Report("Flurry", eventName);
    }

    private static void SubmitAd(string json, string adChance, bool banner)
    {
        Report("Ad", banner ? "Banner" : "Ad", new { data = json, chance = adChance });
        if (!GameConfig.OldEsSwitch) Pipeline?.SubmitAdData(json, adChance, banner);
    }

    private static void SetProperty(string key, object value, bool apply = false) => Report("Property", key, new { value, apply });

    private static void Report(string channel, string name, object? fields = null) => Native.Report(new(channel, name, fields));

    /// <summary>Events on this list are dropped unless debugging is on. Read once: a change counts from the next start.</summary>
    private static bool IsDebugEvent(string name)
    {
        if (debugEvents is null)
        {
            var list = getConfigBoolean("Application.DebugEvents.Enable", false) ? "" : getConfigList("Application.DebugEvents.Events");
            debugEvents = list.Length == 0 ? [] : LitJsonTool.Read(list, "[]", names => names!.AsArray().Select(LitJsonTool.Text).ToHashSet());
        }

        return debugEvents.Contains(name);
    }
}
