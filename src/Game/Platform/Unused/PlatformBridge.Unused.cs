/*
 * Passes calls for ads, messages, the leaderboard and user properties on to the adapter, to Native
 * or to shared helpers, and reads single members out of test variations. The three getStruct
 * methods differ only in the parser that they give to ReadMember, which does the lookup for all of
 * them. Numbers are parsed with the invariant culture, so a decimal point means the same on every
 * computer.
 */
using System.Globalization;
using System.Text.Json.Nodes;
using HotFixTag;

namespace Patio.Game;

/// <summary>What the game never asks of the world outside.</summary>
public static partial class PlatformBridge
{
    /// <summary>
    /// Does nothing while there is no adapter; the caller isn't told.
    /// </summary>
    public static void loadRewardVideoAd() => adapter?.LoadRewardVideo();

    public static void loadInterstitialAd() => adapter?.LoadInterstitial();

    /// <summary>-1 while none may show, because of the pause between two or for want of one.</summary>
    public static int GetInterstitialAdType() => RecordData.hData.showIntAdTime > 0 || !isInterstitialReady() ? -1 : 0;

    /// <summary>
    /// Days are counted from 0, so a count of 1 is already the second day.
    /// </summary>
    public static bool isFirstDay() => Tools.TimeTools.GetLoginDay(false) == 0;

    public static void showToast(string message) => Native.ShowToast(message);

    public static void showLeaderboard() => Native.ShowLeaderboard();

    public static void submitBannerReturnData(string json, string adChance) => SubmitAd(json, adChance, banner: true);

    public static void setCustomUserPropertyLevelApply(string tagName, int value) => SetProperty(tagName, value, apply: true);

    /// <summary>One value of a variation that is an object.</summary>
    public static string getStructFromStringToTestNow(string topId, string variationName, string valueName, string defaultValue) =>
        ReadMember(topId, variationName, valueName, defaultValue, static text => text);

    /// <inheritdoc cref="getStructFromStringToTestNow"/>
    public static double getStructFromDoubleToTestNow(string topId, string variationName, string valueName, double defaultValue) =>
        ReadMember(topId, variationName, valueName, defaultValue, static text => double.Parse(text, CultureInfo.InvariantCulture));

    /// <inheritdoc cref="getStructFromStringToTestNow"/>
    public static bool getStructFromBoolToTestNow(string topId, string variationName, string valueName, bool defaultValue) =>
        ReadMember(topId, variationName, valueName, defaultValue, bool.Parse);

    /// <summary>
    /// The default is returned when the JSON is no object, when the member is missing and when it
    /// is null, as the indexer gives null for both of the last two. With {"level":3}, asking for
    /// "mode" gives the default, and "level" goes to the parser as text.
    /// </summary>
    private static T ReadMember<T>(string topic, string variation, string member, T defaultValue, Func<string, T> parse) =>
        LitJsonTool.Read(GetStringToTestNow(topic, variation, "{}"), "{}", data => (data as JsonObject)?[member] is { } value ? parse(value.Text()) : defaultValue);
}
