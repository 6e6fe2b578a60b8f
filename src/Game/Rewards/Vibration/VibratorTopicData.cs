/*
 * Holds the keys by which vibrations are looked up, and asks the platform for their settings,
 * passing built-in texts along. VibratorManager fetches these when it is created, and
 * VibratorPatterns reads from them a pattern for each name in AllKey. VibratorEventTrigger then
 * plays by the same names. In a mode, ticks alternate with rests in milliseconds.
 */
using Patio.Game;

namespace HotFixTag;

/// <summary>The names of all vibrations, and the settings that say what they are like.</summary>
public static class VibratorTopicData
{
    public const string Journey_gem_collect = "journey_gem_collect";
    /// <summary>
    /// The settings say mail here, and the string must match them, not the constant's name.
    /// </summary>
    public const string Journey_bird_collect = "journey_mail_collect";
    public const string Journey_apple_collect = "journey_apple_collect";
    public const string Journey_gem_eliminate = "journey_gem_eliminate";
    public const string Journey_bird_eliminate = "journey_mail_eliminate";
    public const string Journey_apple_eliminate = "journey_apple_eliminate";
    public const string GetStar = "special_star";
    public const string Special_Star_Eliminate = "special_star_eliminate";
    public const string GetBox = "special_getbox";
    public const string BonusPopup = "bonus_popup";
    public const string BestScore = "bestscore_ingame";
    public const string Pick_block = "pick_block";
    public const string Place_block_in_board = "place_block_in_board";
    public const string Block_put_back = "block_put_back";
    public const string Put_in_holder = "put_in_holder";
    public const string Button_click = "button_click";
    public const string End_classic_game = "end_classic_game";
    public const string General_button_click = "general_button_click";
    public const string RoundOver = "round_over";
    public const string Journey_RoundOver = "journey_round_over";

    /// <summary>
    /// Neither tick nor rest, but still a pattern, so DoRibrator can give true for it.
    /// </summary>
    private const string still = """{"mode":[0,0,0,0],"repeat":-1}""";
    private const string tick = """{"mode":[1,0,0,0],"repeat":-1}""";
    /// <summary>
    /// Rests 1300 ms before its tick. The single delay is read as the pair 100 and 50, so any
    /// number of arrivals has 50 ms between them.
    /// </summary>
    private const string collect = """{"mode":[0,1300,1,0],"repeat":-1,"multiple_vibration_delay":50}""";

    /// <summary>
    /// With three dollar signs only triple braces insert something, and the JSON keeps its single
    /// and double ones. In round_over a rest of 500 ms comes before six ticks, 150 ms apart, the
    /// last at 1250 ms.
    /// </summary>
    private const string builtIn =
        $$$"""
        {"vibration_mode":"haptics",
        "combo1":{{{still}}},"combo2":{{{still}}},"combo3":{{{still}}},"combo4":{{{still}}},"combo5":{{{still}}},
        "journey_combo1":{{{still}}},"journey_combo2":{{{still}}},"journey_combo3":{{{still}}},"journey_combo4":{{{still}}},"journey_combo5":{{{still}}},
        "strike3":{{{still}}},"strike4":{{{still}}},"strike5":{{{still}}},
        "place_block_in_board":{{{still}}},"pick_block":{{{still}}},"special_getbox":{{{still}}},"bonus_popup":{{{still}}},"bestscore_ingame":{{{still}}},
        "put_in_holder":{{{tick}}},"special_star_eliminate":{{{tick}}},"journey_gem_eliminate":{{{tick}}},"journey_apple_eliminate":{{{tick}}},"journey_mail_eliminate":{{{tick}}},
        "general_button_click":{{{tick}}},
        "special_star":{{{collect}}},"journey_gem_collect":{{{collect}}},"journey_apple_collect":{{{collect}}},"journey_mail_collect":{{{collect}}},
        "round_over":{"mode":[0,500,1,150,1,150,1,150,1,150,1,150,1,150],"repeat":-1}}
        """;

    /// <summary>
    /// Patterns and scale rules are read only for names in this list, so a new key must be added
    /// here to be felt. The fives match mostLines in VibratorEventTrigger.
    /// </summary>
    public static IReadOnlyList<string> AllKey { get; } =
    [
        .. Enumerable.Range(1, 5).Select(Combo), .. Enumerable.Range(1, 5).Select(JourneyCombo), Strike(3), Strike(4), Strike(5),
        GetStar, GetBox, BonusPopup, BestScore, Pick_block, Place_block_in_board, Block_put_back, Put_in_holder, Button_click, End_classic_game,
        RoundOver, Journey_RoundOver, General_button_click, Journey_gem_collect, Journey_bird_collect, Journey_apple_collect,
        Journey_gem_eliminate, Journey_bird_eliminate, Journey_apple_eliminate, Special_Star_Eliminate,
    ];

    /// <summary>For so many lines at once.</summary>
    public static string Combo(int lines) => $"combo{lines}";

    public static string JourneyCombo(int lines) => $"journey_combo{lines}";

    /// <summary>For so many clears in a row.</summary>
    public static string Strike(int clears) => $"strike{clears}";

    /// <summary>
    /// Copied into the player's own setting when he first enters; DoRibrator goes by that one.
    /// </summary>
    public static bool GetVibratorSwitch() => PlatformBridge.GetBoolToTestNow(GameConfig.SHAKE_CONTROL, "switch", false);

    public static string GetShakeControlData() => PlatformBridge.GetStringToTestNow(GameConfig.SHAKE_CONTROL, "shake_control", builtIn);

    /// <summary>
    /// In sessions 1 to 3 this text takes 100 ms off the first rest of combo3 and combo4, but not
    /// below 0: 150 becomes 50, and the built-in 0 stays.
    /// </summary>
    public static string GetScaleData() =>
        PlatformBridge.GetStringToTestNow(GameConfig.SHAKE_CONTROL, "scale", """{"scale":[{"session":[1,3],"para":{"combo3":-100,"combo4":-100}}]}""");
}
