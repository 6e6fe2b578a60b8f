using HotFixTag;
using Patio.Game;

namespace ZaroRivi.TopUi;

/// <summary>What the remote settings say of the game screen, read whenever somebody asks.</summary>
public static class GameUITopicData
{
    /// <summary>What pleases the cat where no setting says otherwise. It never worries then.</summary>
    public const string BuiltInExpressions =
        """{"expression_mode":{"appreciation_level_1":{"combo_number":[3,4],"streak_number":[2,3],"best_score":["daily"]}""" +
        ""","appreciation_level_2":{"combo_number":[5,6],"streak_number":[4,6],"best_score":["weekly","monthly","yearly","ever"]}}}""";

    private const string BuiltInHomePage = """{"journey":"big_card","main_button":"classic"}""";

    /// <summary>The variant of the settings, by which reports know the look of the game.</summary>
    public static string GetCase() => PlatformBridge.GetStringToTestNow(GameConfig.GAME_UI, "case", "1");

    /// <summary>How the home page shows the way into Journey: "big_card" or "small_icon".</summary>
    public static string GetHomePageUIJourney() => HomePage("journey", "small_icon");

    /// <summary>Whose button is the large one on the home page: that of "classic" or of Journey.</summary>
    public static string GetHomePageUIMainButton() => HomePage("main_button", "classic");

    /// <summary>What moves the cat, as JSON.</summary>
    public static string protagonist_expression_mode =>
        PlatformBridge.GetStringToTestNow(GameConfig.GAME_UI, "protagonist_expression_mode", BuiltInExpressions);

    /// <summary>Classic play has a hold slot.</summary>
    public static bool if_holder_exist =>
        PlatformBridge.GetBoolToTestNow(GameConfig.LT_TOPROUND_PUZZLE_ROUND_DESIGN_TOPIC_ID, "if_classic_holder_exist", true);

    public static bool if_holder_exist_journey =>
        PlatformBridge.GetBoolToTestNow(GameConfig.JOURNEY_STRATEGY, "if_journey_holder_exist", false);

    private static string HomePage(string member, string usual) => RemoteText.Read(
        nameof(GameUITopicData), PlatformBridge.GetStringToTestNow(GameConfig.HOMEPAGE_EXPERIENCE, "homepage_ui", BuiltInHomePage), BuiltInHomePage,
        data => LitJsonTool.GetStringValue(data, member, usual));
}
