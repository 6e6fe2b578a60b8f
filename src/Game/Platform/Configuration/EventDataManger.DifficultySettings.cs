/*
 * Gives the offer engine its difficulty settings, asked for at each call and not kept here.
 * getBlockDifficultLevel picks a table of chances by DifficultType: 1 takes the long one, 2 that
 * of the player's segment, 8 lets two preset modes decide, and other types get the short one. For
 * type 8 a mode of 1 goes before a 2, so (2, 1) gives the long table.
 */
using Tools;
using static Patio.Game.PlatformBridge;

namespace Patio.Game;

/// <summary>How hard rounds are, for the offer engine.</summary>
public sealed partial class EventDataManger
{
    /// <summary>
    /// Covers steps 1 to 70. The chance doesn't fall evenly: 0.33 at step 5 is followed by 0.58 at
    /// step 6.
    /// </summary>
    private const string longTable =
        "1:0.7;2:0.65;3:0.55;4:0.43;5:0.33;6:0.58;7:0.45;8:0.35;9:0.31;10:0.25;" +
        "11:0.38;12:0.32;13:0.27;14:0.22;15:0.16;16:0.25;17:0.21;18:0.19;19:0.15;20:0.13;" +
        "21:0.1;22:0.1;23:0.1;24:0.1;25:0.3;26:0.1;27:0.1;28:0.05;29:0.2;30:0.05;" +
        "31:0.1;32:0.1;33:0.1;34:0.3;35:0.1;36:0.1;37:0.05;38:0.05;39:0.2;40:0.05;" +
        "41:0.1;42:0.1;43:0.1;44:0.3;45:0.1;46:0.1;47:0.05;48:0.05;49:0.2;50:0.05;" +
        "51:0.1;52:0.1;53:0.1;54:0.1;55:0.1;56:0.1;57:0.05;58:0.05;59:0.05;60:0.05;" +
        "61:0.1;62:0.1;63:0.1;64:0.1;65:0.1;66:0.1;67:0.1;68:0.1;69:0.1;70:0.08";

    /// <summary>
    /// Covers steps 1 to 13, and also serves when there are no segments.
    /// </summary>
    private const string shortTable =
        "1:0.13;2:0.25;3:0.35;4:0.48;5:0.58;6:0.65;7:0.65;8:0.7;9:0.62;10:0.55;" +
        "11:0.6;12:0.65;13:0.7";

    public int GetDiffLevel() => TopicInt(GameConfig.EASYMODE_DIFF_TOPIC_ID, "diff_level", 1);

    /// <summary>
    /// A 0 counts as 1 and so leads to the long table, while the 5 given here leads to the short
    /// one.
    /// </summary>
    public int DifficultType() => TopicInt(GameConfig.EASYMODE_DIFF_TOPIC_ID, "diff_mode", 5) is not 0 and var type ? type : 1;

    public string GetEasyModeFunction() => GetStringToTestNow(GameConfig.EASYMODE_DIFF_TOPIC_ID, "function", """{"formula":"none"}""");

    public string GetEasyModeSetWeight() =>
        GetStringToTestNow(GameConfig.EASYMODE_DIFF_TOPIC_ID, "set_weight",
            """{"weight": [{"stepName": "set1","weighting": 10},{"stepName": "set2","weighting": 14},{"stepName": "set3","weighting": 21}]}""");

    public string GetEasyModeDisturbLast() =>
        GetStringToTestNow(GameConfig.EASYMODE_DIFF_TOPIC_ID, "disturb_last",
            """{"last": [{"step": [1,20], "para":[1,2]}, { "step": "[21,40]", "para":[3,4] }, { "step": [41,100000], "para":[4,6] }] }""");

    /// <summary>Steps and the chance of each, "1:0.7;2:0.65;…", as the kind of difficulty wants them.</summary>
    public string getBlockDifficultLevel() => DifficultType() switch
    {
        1 => longTable,
        2 => SegmentTable(),
        8 => GameFacts.PresetOfferModes() switch
        {
            (1, _) or (_, 1) => longTable,
            (2, _) or (_, 2) => SegmentTable(),
            _ => shortTable,
        },
        _ => shortTable,
    };

    /// <summary>The place of the player's level among the segments; levels count from 1.</summary>
    public int GetBlockDifficultSegmentDataId() => Math.Clamp(GetDiffLevel(), 1, Math.Max(GameFacts.DifficultySegments().Count, 1)) - 1;

    private string SegmentTable()
    {
        // A new day may begin here, which starts the count of rounds anew.
        TimeTools.GetLoginDay(false);
        // The index is clamped: level 5 with 3 segments gives 2, the last one. With no segments it
        // would still be 0, so the count is checked first.
        return GameFacts.DifficultySegments() is { Count: > 0 } segments ? segments[GetBlockDifficultSegmentDataId()] : shortTable;
    }
}
