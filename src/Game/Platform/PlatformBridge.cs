using System.Globalization;
using HotFixTag;
using Tools;

namespace Patio.Game;

/// <summary>
/// The game's only door to what is not the game: remote settings and A/B topics here, then events, the device and the
/// ads in the other parts of this class.
/// </summary>
/// <remarks>
/// Every reader brings its own default and gets the value of this moment. What can't be read as a flag is false, and as
/// a number 0, not the default: shipped settings rely on it. Who says from where to where a number makes sense gets the
/// default for any other, and must where it becomes a time, a size or a count. The log tells of both, once.
/// </remarks>
public static partial class PlatformBridge
{
    private static INativeSide? native;

    static PlatformBridge() => StaticState.OnReset(Forget);

    public static INativeSide Native
    {
        get => native ??= new DesktopSide();
        set => native = value;
    }

    public static bool getConfigBoolean(string keyPath, bool defaultValue) =>
        Read(keyPath, defaultValue, static text => bool.TryParse(text, out var value) ? value : null);

    public static int getConfigInt(string keyPath, int defaultValue) => Read(keyPath, defaultValue, ToInt);

    public static int getConfigInt(string keyPath, int defaultValue, int least, int most) => Read(keyPath, defaultValue, least, most, ToInt);

    public static float getConfigFloat(string keyPath, float defaultValue) => Read(keyPath, defaultValue, ToFloat);

    public static float getConfigFloat(string keyPath, float defaultValue, float least, float most) => Read(keyPath, defaultValue, least, most, ToFloat);

    public static string getConfigString(string keyPath, string defaultValue) =>
        Native.GetSetting(keyPath) is { Length: > 0 } text ? text : defaultValue;

    /// <summary>A JSON array as text; empty when unset.</summary>
    public static string getConfigList(string keyPath) => Native.GetSetting(keyPath);

    /// <summary>A JSON object as text; empty when unset.</summary>
    public static string getConfigMap(string keyPath) => Native.GetSetting(keyPath);

    /// <summary>Whether the records are saved again and again, and not at each change.</summary>
    public static bool GetPollingSaveDataSwitch() => getConfigBoolean("Application.Polling.switch", true);

    /// <summary>Seconds between two saves.</summary>
    public static int GetPollingSaveDataTime() => getConfigInt("Application.Polling.delayTime", 60, 1, 3600);

    public static string GetStringToTestNow(string topId, string variationName, string defaultValue) =>
        Native.GetTopicValue(topId, variationName)?.Text() ?? defaultValue;

    public static double GetDoubleToTestNow(string topId, string variationName, double defaultValue) =>
        Read(topId, variationName, defaultValue, static text =>
            double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var value) && double.IsFinite(value) ? value : null);

    public static bool GetBoolToTestNow(string topId, string variationName, bool defaultValue) =>
        Read(topId, variationName, defaultValue, static text => bool.TryParse(text, out var value) ? value : null);

    /// <summary>From now on the game hears of topics with new values.</summary>
    public static void AddSteerlaneListener()
    {
        Native.TopicFetched -= OnTopicFetched;
        Native.TopicFetched += OnTopicFetched;
    }

    private static void Forget()
    {
        native = null;
        adapter = null;
        debugEvents = null;
        consentText = "";
        Pipeline?.Finish(TimeSpan.Zero);
        (Pipeline, CreateAds) = (null, null);
    }

    private static void OnTopicFetched(string topic) => NativeCall.Instance?.QxTopicRemoteConfigFetched(topic);

    private static int? ToInt(string text) => int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var value) ? value : null;

    private static float? ToFloat(string text) => StringTools.TryToFloat(text, out var value) ? value : null;

    private static T Read<T>(string keyPath, T defaultValue, T least, T most, Func<string, T?> parse) where T : struct, IComparable<T>
    {
        if (Native.GetSetting(keyPath) is not { Length: > 0 } text) return defaultValue;
        if (parse(text) is { } value && value.CompareTo(least) >= 0 && value.CompareTo(most) <= 0) return value;
        Complaints.Once($"{keyPath} is \"{text}\" and not from {least} to {most}, so {defaultValue} is used");
        return defaultValue;
    }

    private static T Read<T>(string keyPath, T defaultValue, Func<string, T?> parse) where T : struct
    {
        if (Native.GetSetting(keyPath) is not { Length: > 0 } text) return defaultValue;
        if (parse(text) is { } parsed) return parsed;
        Complaints.Once($"{keyPath} is \"{text}\", which reads as {default(T)}");
        return default;
    }

    private static T Read<T>(string topic, string variation, T defaultValue, Func<string, T?> parse) where T : struct
    {
        if (Native.GetTopicValue(topic, variation) is not { } value) return defaultValue;
        if (parse(value.Text()) is { } parsed) return parsed;
        Complaints.Once($"\"{variation}\" of the topic {topic} is {value.ToJsonString()}, so {defaultValue} is used");
        return defaultValue;
    }
}
