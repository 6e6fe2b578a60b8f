namespace Patio.Game;

// What the offer engine goes by.
public static partial class GameConfig
{
    public static int DifficultType; // the base model in use
    public static int diffLevel = 1;
    public static string LT_Block_Weight = null!; // how likely each shape is, as JSON; so is the next
    public static string Journey_Block_Weight = null!;
    public static Dictionary<string, List<int[]>> InterveneBlockGroupData = [];
    public static int latelyScoreCount = 10;

    public static string EasyDifficultName = ""; // the formula of the easy mode: "none", "cos" or "con", with these four parameters
    public static float EasyDifficultA;
    public static float EasyDifficultB;
    public static int EasyDifficultC;
    public static int EasyDifficultD;
    public static string EasyDifficultWeight = ""; // JSON
    public static string EasyDifficultDisturbLast = ""; // JSON

    public static bool ScriptDifficulty;
    public static int classic_lv_difficulty_case;
    public static int classic_script_lib_case;
    public static int inter_lv_difficulty_strategy_case;

    public static bool JourneyScriptDifficulty;
    public static int journey_lv_difficulty_case;
    public static int journey_script_lib_case;
    public static int journey_inter_lv_difficulty_case;
    public static int journey_single_lv_difficulty_strategy_case;

    // Now and then a round may get its pieces from a fixed list, so that players can be compared.
    public static bool IsOpenAutoTestRound;
    public static int[]? AutoTestBlockList; // ids of shapes, three for each tray
    public static int ClassicRoundMinNum = -1; // rounds that the player must have played before, −1 for never
    public static int BestOriginalScore = -1; // and the best score that he needs
    public static float ReplaceRatio = -1f; // and the chance
}
