using System.Text.Json.Nodes;
using HotFixTag;
using Patio.Game;
using static ZaroRivi.BestScore.BestScoreManager;

namespace ZaroRivi.TopUi;

/// <summary>Which moments of play please the cat, and when it worries.</summary>
public sealed class OldManStateData
{
    private OldManStateData(JsonNode? settings)
    {
        var expressions = LitJsonTool.GetJsonDataValue(settings, "expression_mode");

        // What stands in both levels belongs to the first.
        Add(expressions, "appreciation_level_1", OldManState.Level1State);
        Add(expressions, "appreciation_level_2", OldManState.Level2State);
        if (!LitJsonTool.GetJsonDataValue(expressions, "nervous", out var nervous)) return;
        var end = LitJsonTool.GetJsonDataValue(nervous, "end");
        ConfigNervousData = new(
            LitJsonTool.GetIntValue(LitJsonTool.GetJsonDataValue(nervous, "start"), "grey_block", 2),
            LitJsonTool.GetIntValue(end, "grey_block", 1),
            LitJsonTool.GetIntValue(end, "max_keep_second", 10));
    }

    /// <summary>By the lines that one move clears.</summary>
    public Dictionary<int, OldManState> ComboData { get; } = [];

    /// <summary>By the moves in a row that clear something.</summary>
    public Dictionary<int, OldManState> StreakData { get; } = [];

    /// <summary>By the period whose best score is beaten.</summary>
    public Dictionary<BestScoreType, OldManState> BestScoreData { get; } = [];

    /// <summary>Without it the cat never worries.</summary>
    public NervousData? ConfigNervousData { get; }

    /// <param name="settings">As the remote side has them. Malformed ones count as none, so that the cat never stays a picture.</param>
    public static OldManStateData Read(string settings) =>
        RemoteText.Read(nameof(OldManTopUI), settings, GameUITopicData.BuiltInExpressions, static text => new OldManStateData(text));

    private void Add(JsonNode? expressions, string level, OldManState state)
    {
        var moments = LitJsonTool.GetJsonDataValue(expressions, level);
        foreach (var lines in LitJsonTool.GetIntArrayValue(moments, "combo_number")) ComboData.TryAdd(lines, state);
        foreach (var moves in LitJsonTool.GetIntArrayValue(moments, "streak_number")) StreakData.TryAdd(moves, state);
        foreach (var period in LitJsonTool.GetStringArrayValue(moments, "best_score")) BestScoreData.TryAdd(PeriodOf(period), state);
    }

    private static BestScoreType PeriodOf(string name) => name switch
    {
        "daily" => BestScoreType.DScore,
        "weekly" => BestScoreType.WScore,
        "monthly" => BestScoreType.MScore,
        "yearly" => BestScoreType.YScore,
        "ever" => BestScoreType.LTScore,
        _ => BestScoreType.End,
    };
}
