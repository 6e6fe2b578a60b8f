using Patio.Game;

namespace ZaroRivi.TopUi;

/// <summary>What the remote settings say of the game screen, read whenever somebody asks.</summary>
public static class GameUITopicData
{
    /// <summary>What pleases the cat where no setting says otherwise. It never worries then.</summary>
    public const string BuiltInExpressions =
        """{"expression_mode":{"appreciation_level_1":{"combo_number":[3,4],"streak_number":[2,3],"best_score":["daily"]}""" +
        ""","appreciation_level_2":{"combo_number":[5,6],"streak_number":[4,6],"best_score":["weekly","monthly","yearly","ever"]}}}""";

    /// <summary>What moves the cat, as JSON.</summary>
    public static string protagonist_expression_mode =>
        PlatformBridge.GetStringToTestNow(GameConfig.GAME_UI, "protagonist_expression_mode", BuiltInExpressions);

    /// <summary>Classic play has a hold slot.</summary>
    public static bool if_holder_exist =>
        PlatformBridge.GetBoolToTestNow(GameConfig.LT_TOPROUND_PUZZLE_ROUND_DESIGN_TOPIC_ID, "if_classic_holder_exist", true);

    public static bool if_holder_exist_journey =>
        PlatformBridge.GetBoolToTestNow(GameConfig.JOURNEY_STRATEGY, "if_journey_holder_exist", false);
}
