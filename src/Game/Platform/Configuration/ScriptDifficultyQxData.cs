/*
 * Answers from remote topics whether scripts set the difficulty of classic play and of Journey,
 * and which variant of each topic is active. The two switches compare the topic's "mode" with one
 * exact word, and the variants go through Case. Nothing is cached here, so two calls can differ if
 * the topic has changed in between; GameConfig keeps copies.
 */
using Patio.Game;

namespace GameStrategyModule;

/// <summary>Whether scripts decide how hard play is, and which variant of them. Each answer is read from its topic anew.</summary>
public static class ScriptDifficultyQxData
{
    public static bool IsScriptDifficulty() =>
        PlatformBridge.GetStringToTestNow(GameConfig.CLASSIC_LV_DIFFICULTY, "mode", "old_mode") == "script_mode";

    /// <summary>
    /// The word is "script" here but "script_mode" for classic play; any other text means off.
    /// </summary>
    public static bool JourneyScriptDifficultySwitch() =>
        PlatformBridge.GetStringToTestNow(GameConfig.JOURNEY_LV_DIFFICULTY, "mode", "degree") == "script";

    public static int Get_classic_lv_difficulty_case() => Case(GameConfig.CLASSIC_LV_DIFFICULTY, 1);

    public static int Get_classic_script_lib_case() => Case(GameConfig.CLASSIC_SCRIPT_LIB, 1);

    public static int Get_inter_lv_difficulty_strategy_case() => Case(GameConfig.INTER_LV_DIFFICULTY_STRATEGY, 1);

    /// <summary>
    /// Journey variants fall back to 0, classic ones to 1.
    /// </summary>
    public static int Get_journey_lv_difficulty_base_case() => Case(GameConfig.JOURNEY_LV_DIFFICULTY, 0);

    public static int Get_journey_script_lib_case() => Case(GameConfig.JOURNEY_SCRIPT_LIB, 0);

    public static int Get_journey_inter_lv_difficulty_case() => Case(GameConfig.JOURNEY_INTER_LV_MACRO_STRATEGY, 0);

    public static int Get_journey_single_lv_difficulty_strategy_case() => Case(GameConfig.JOURNEY_SINGLE_LV_DIFFICULTY_STRATEGY, 0);

    /// <summary>
    /// The cast drops the fraction: 2.9 gives 2.
    /// </summary>
    private static int Case(string topic, int defaultValue) => (int)PlatformBridge.GetDoubleToTestNow(topic, "case", defaultValue);
}
