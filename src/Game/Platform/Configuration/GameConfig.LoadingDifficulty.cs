/*
 * Reads what decides how hard play is: shape weights, classic scripts, fixed test rounds and the
 * easy mode formula. The weights come from a topic, with a table shipped with the game as
 * fallback. ReloadDifficultData and GetClassicScriptDifficultyData can be called again at any time
 * to take over new values, while the easy mode and the test rounds are read by InitGameConfigData.
 * Bad JSON goes to Report and a fallback holds.
 */
using System.Text.Json.Nodes;
using GameStrategyModule;
using HotFixTag;
using Patio.Engine;
using Tools;
using static Patio.Game.PlatformBridge;

namespace Patio.Game;

/// <summary>The settings that make play easier or harder.</summary>
public static partial class GameConfig
{
    private const string TestRounds = "Application.TQSampleEvent.FixedBlockRound.";

    /// <summary>
    /// Each table is read on first use and then kept, even if reading failed and gave "{}"; a later
    /// round doesn't try again.
    /// </summary>
    private static readonly Lazy<string> classicWeights = new(() => Shipped("blockWeights"));
    private static readonly Lazy<string> journeyWeights = new(() => Shipped("journeyBlockWeights"));

    /// <summary>What holds where the settings say nothing, or nothing that makes sense.</summary>
    public static string BuiltInBlockWeight => classicWeights.Value;

    /// <inheritdoc cref="BuiltInBlockWeight"/>
    public static string BuiltInJourneyBlockWeight => journeyWeights.Value;

    /// <summary>Before each round: how likely every shape is.</summary>
    public static void ReloadDifficultData()
    {
        // The fallback is an argument and so is evaluated first: the shipped table is loaded even
        // when the topic has weights of its own.
        LT_Block_Weight = GetStringToTestNow(LT_TOPROUND_PUZZLE_ROUND_DESIGN_TOPIC_ID, "block_weight", classicWeights.Value);
        Journey_Block_Weight = GetStringToTestNow(JOURNEY_LEVEL_DESIGN, "journey_block_weight", journeyWeights.Value);
    }

    /// <summary>Whether scripts decide how hard classic rounds are, and if so their data.</summary>
    public static void GetClassicScriptDifficultyData()
    {
        ScriptDifficulty = ScriptDifficultyQxData.IsScriptDifficulty();
        // Read even when scripts are off, because reports group those rounds by variant too.
        ReadScriptCases();
        // Until the scripts have set their reader, this calls an empty action.
        if (ScriptDifficulty) SteerlaneReloadData.ReadClassicScripts();
    }

    /// <summary>The variants of the classic scripts, on or off, by which reports group rounds.</summary>
    public static void ReadScriptCases()
    {
        classic_lv_difficulty_case = ScriptDifficultyQxData.Get_classic_lv_difficulty_case();
        classic_script_lib_case = ScriptDifficultyQxData.Get_classic_script_lib_case();
        inter_lv_difficulty_strategy_case = ScriptDifficultyQxData.Get_inter_lv_difficulty_strategy_case();
    }

    public static void SetAutoTestRoundConfig()
    {
        IsOpenAutoTestRound = getConfigBoolean(TestRounds + "Enabled", false);
        ClassicRoundMinNum = getConfigInt(TestRounds + "ShowCondition.ClassicRoundMinNum", -1);
        BestOriginalScore = getConfigInt(TestRounds + "ShowCondition.BestOriginalScore", -1);
        ReplaceRatio = getConfigFloat(TestRounds + "ShowCondition.ReplaceRatio", -1);
        // An empty or missing list leaves AutoTestBlockList as it was, and one that can't be read
        // falls back to "[]", thus to no pieces.
        if (getConfigList(TestRounds + "RoundConfig") is { Length: > 0 } pieces)
            AutoTestBlockList = LitJsonTool.Read(pieces, "[]", static list => list!.AsArray().Select(piece => (int)piece!).ToArray(), Report);
    }

    /// <summary>
    /// The formula decides what else is read: "cos" takes the weights and A to D, "con" the weights
    /// and A alone, any other name but "none" only the disturb setting. What isn't used is set to
    /// empty text, so nothing stays from an earlier reading.
    /// </summary>
    private static void ReadEasyMode()
    {
        var settings = EventDataManger.Instance;
        var function = LitJsonTool.Read(settings.GetEasyModeFunction(), """{"formula":"none"}""", static text => text!.AsObject(), Report);
        EasyDifficultName = LitJsonTool.GetStringValue(function, "formula", "none");
        var isOn = EasyDifficultName != "none";
        var hasWeights = EasyDifficultName is "cos" or "con";
        EasyDifficultWeight = hasWeights ? WellFormed(settings.GetEasyModeSetWeight()) : "";
        EasyDifficultDisturbLast = isOn ? WellFormed(settings.GetEasyModeDisturbLast()) : "";
        if (!hasWeights) return;

        // Without "para" the object is empty, so each parameter asked for below is reported and
        // keeps its old value.
        var parameters = LitJsonTool.GetJsonDataValue(function, "para") as JsonObject ?? [];
        EasyDifficultA = Parameter("A", EasyDifficultA, StringTools.ToFloat);
        if (EasyDifficultName == "con") return;
        EasyDifficultB = Parameter("B", EasyDifficultB, StringTools.ToFloat);
        // C and D are whole numbers: "2.5" fails to parse, is reported, and the old value stays.
        EasyDifficultC = Parameter("C", EasyDifficultC, int.Parse);
        EasyDifficultD = Parameter("D", EasyDifficultD, int.Parse);

        T Parameter<T>(string name, T old, Func<string, T> parse)
        {
            // The settings write the names in lower case: "A" is looked up as "a".
            if (!parameters.TryGetPropertyValue(name.ToLowerInvariant(), out var value))
            {
                Report($"EasyDifficult{name} is null");
                return old;
            }

            try
            {
                return parse(value.Text());
            }
            catch (Exception exception) when (exception is FormatException or OverflowException)
            {
                Report($"EasyDifficult{name} is {value.Text()}");
                return old;
            }
        }
    }

    /// <summary>The text if it is JSON, else none.</summary>
    private static string WellFormed(string json) => LitJsonTool.Read(json, "null", text => text is null ? "" : json, Report);

    /// <summary>
    /// Only failures to reach the file are caught. The text isn't checked for being JSON.
    /// </summary>
    private static string Shipped(string table)
    {
        try
        {
            return ContentFiles.Get($"tables/{table}.json").ReadText();
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // Rounds that use it get other pieces, which is better than no round.
            Log.Error($"The table \"{table}\" can't be read: {exception.Message}");
            return "{}";
        }
    }
}
