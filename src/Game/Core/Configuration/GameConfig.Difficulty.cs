namespace Patio.Game;

public static partial class GameConfig
{
    public static int DifficultType; // base offer model in use
    public static int diffLevel = 1; // easy-mode difficulty level
    public static int Diff5Group;
    public static int MaxRandomBlockId = 90; // highest shape id of random offers
    public static int JourneyMaxRandomBlockId = 90; // highest shape id of Journey random offers
    public static int latelyScoreCount = 10; // recent scores kept
    public static bool hintSwitch = true;
    public static string LT_Block_Weight = null!; // classic piece weights (JSON)
    public static string Journey_Block_Weight = null!; // Journey piece weights (JSON)
    public static Dictionary<string, List<int[]>> InterveneBlockGroupData = []; // easy-mode intervention piece lists by key

    public static bool difficultEasyEnable; // easy score band on
    public static int difficultEasyMeanScore = 2000; // mean score of the easy band
    public static bool difficultHardEnable; // hard score band on
    public static int difficultHardMeanScore = 4000; // mean score of the hard band

    public static string EasyDifficultName = ""; // easy-mode formula ("none", "cos" or "con")
    public static float EasyDifficultA; // easy-mode formula parameter a
    public static float EasyDifficultB; // easy-mode formula parameter b
    public static int EasyDifficultC; // easy-mode formula parameter c
    public static int EasyDifficultD; // easy-mode formula parameter d
    public static string EasyDifficultWeight = ""; // easy-mode set weights (JSON)
    public static string EasyDifficultDisturbLast = ""; // easy-mode disturb-last steps (JSON)

    public static bool ScriptDifficulty;
    public static int classic_lv_difficulty_case;
    public static int classic_script_lib_case; // classic script-library case
    public static int inter_lv_difficulty_strategy_case;

    public static bool JourneyScriptDifficulty;
    public static int journey_lv_difficulty_case;
    public static int journey_script_lib_case; // Journey script-library case
    public static int journey_inter_lv_difficulty_case;
    public static int journey_single_lv_difficulty_strategy_case;

    public static bool IsOpenAutoTestRound;
    public static int[]? AutoTestBlockList; // test piece list of the auto-test round (0-based shape indexes, three per tray)
    public static int ClassicRoundMinNum = -1; // classic rounds needed before an auto-test round
    public static int BestOriginalScore = -1; // best score needed before an auto-test round
    public static float ReplaceRatio = -1f; // chance of an auto-test round
}
