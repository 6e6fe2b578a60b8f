using Patio.Game;

namespace ZaroRivi.TopUi;

/// <summary>What the remote settings say of the game screen, read whenever somebody asks.</summary>
public static class GameUITopicData
{
    /// <summary>Classic play has a hold slot.</summary>
    public static bool if_holder_exist =>
        PlatformBridge.GetBoolToTestNow(GameConfig.LT_TOPROUND_PUZZLE_ROUND_DESIGN_TOPIC_ID, "if_classic_holder_exist", true);

    public static bool if_holder_exist_journey =>
        PlatformBridge.GetBoolToTestNow(GameConfig.JOURNEY_STRATEGY, "if_journey_holder_exist", false);
}
