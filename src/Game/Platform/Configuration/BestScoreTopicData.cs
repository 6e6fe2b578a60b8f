using HotFixTag;
using Patio.Game;

namespace ZaroRivi.BestScore;

/// <summary>From when on the screen praises a clear, as the remote settings say whenever somebody asks. 999 is never.</summary>
public static class BestScoreTopicData
{
    private const string BuiltIn = """{"roundstart_banner_show_place":"all"}""";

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

    private static int From(string member, int builtIn) => RemoteText.Read(
        nameof(BestScoreTopicData), PlatformBridge.GetStringToTestNow(GameConfig.BESTSCORE_TOPIC_ID, "roundstart_hint_show_strategy", BuiltIn), BuiltIn,
        data => LitJsonTool.GetIntValue(data, member, builtIn) is not 0 and var number ? number : 999);
}
