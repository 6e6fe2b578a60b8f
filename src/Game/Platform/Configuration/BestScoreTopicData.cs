using System.Text.Json.Nodes;
using HotFixTag;
using Patio.Game;

namespace ZaroRivi.BestScore;

/// <summary>
/// Whether there are best scores to beat, and from when on the screen praises a clear, as the remote settings say whenever
/// somebody asks. 999 is never.
/// </summary>
public static partial class BestScoreTopicData
{
    private const string BuiltIn = """{"roundstart_banner_show_place":"all"}""";
    private const string OldEffects = "card_2.8.8";
    private const string BuiltInStyle = """{"classic_game_result_popup&best_score_mode":"simple"}""";

    /// <summary>Each round has a best score to beat: of the day, the week, the month, the year or all time.</summary>
    public static bool GetBestScoreModel() => RemoteText.Read(
        nameof(BestScoreTopicData), PlatformBridge.GetStringToTestNow(GameConfig.BESTSCORE_TOPIC_ID, "popup_style", BuiltInStyle), BuiltInStyle,
        static data => LitJsonTool.GetStringValue(data, "classic_game_result_popup&best_score_mode", "simple") == "complex");

    /// <summary>The part of a best score that the last round must have reached for it to be the one to beat.</summary>
    public static double GetCoefficient() => PlatformBridge.GetDoubleToTestNow(GameConfig.BESTSCORE_TOPIC_ID, "round_start_hint", 0.9f);

    /// <summary>
    /// Which rounds begin with the card that names the score to beat: "daily_1st_round", "coldstart_1st_round" (the first one
    /// since the program was started), "none", or all.
    /// </summary>
    public static string GetRoundStartHintShow() => Read(static data => LitJsonTool.GetStringValue(data, "roundstart_banner_show_place", "daily_1st_round"));

    /// <summary>So many lines at once bring a word.</summary>
    public static int GetComboBannerShow() => From("combo_banner_show", 1);

    /// <summary>So many clearing moves in a row bring a word.</summary>
    public static int GetStreakBannerShow() => From("streak_banner_show", 1);

    /// <summary>So many lines at once shake the bed.</summary>
    public static int GetComboVibrateScreenOpen() => From("vibrate_screen_combo", 0);

    /// <summary>More clearing moves in a row than this shake the bed.</summary>
    public static int GetStreakVibrateScreenOpen() => From("vibrate_screen_streak", 0);

    /// <summary>Journey has streaks, combos and their effects, too.</summary>
    public static bool GetJourneyEffectSwitch() => From("journey_effect", 0) == 1;

    /// <summary>Words and points have their usual look, and come one after the other. In the second one they come together.</summary>
    public static bool GetComboScoreEffectModeIsOld() => Read(static data => LitJsonTool.GetStringValue(data, "combo_score_effect", OldEffects)) == OldEffects;

    private static int From(string member, int builtIn) =>
        Read(data => LitJsonTool.GetIntValue(data, member, builtIn) is not 0 and var number ? number : 999);

    private static T Read<T>(Func<JsonNode?, T> read) => RemoteText.Read(
        nameof(BestScoreTopicData), PlatformBridge.GetStringToTestNow(GameConfig.BESTSCORE_TOPIC_ID, "roundstart_hint_show_strategy", BuiltIn), BuiltIn, read);
}
