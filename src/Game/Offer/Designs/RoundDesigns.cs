using HotFixTag.BaseDifficult;

namespace Patio.Game;

/// <summary>All that settings say about which round is played how. They are read anew for each round.</summary>
public sealed record RoundDesigns(
    InsertRoundData Rounds, IReadOnlyList<InsertConfigData> Configs, IReadOnlyList<InsertMicroStrategy> Strategies)
{
    private const string builtInRounds =
        """
        {"chapter":[{"range":[1,5],"config":"easy"},{"range":[6,10],"config":"easy"}],
        "cycle_insert":[{"range":[0,100],"insert_interval":[6,10],"insert_chapter_list":["config1","easy"],"weight_ratio":[0.3,0.3]}]}
        """;

    /// <summary>No configuration at all: the pieces are then drawn evenly.</summary>
    private const string builtInConfigs = """{"configs":[]}""";

    private const string builtInStrategies =
        """
        {"first_of_the_day":{"age_day":[2,-1],"action":{"length":2,"config":["config1","config2"]}},
        "after_bestscore":{"start_round":3,"action":{"length":2,"config":["config1","config2"]}},
        "avgscore_by_best_score":{"roundCount":5,"avgscore_divide_by_best_score_lower_than":0.5,"action":{"length":2,"config":["config1","config2"]}},
        "avgscore_by_level":{"roundCount":5,"avgscore_absolute_value_lower_than":200,"action":{"length":2,"config":["config1","config2"]}},
        "returninguser":{"dayCount":2,"action":{"length":2,"config":["config1","config2"]}}}
        """;

    public static RoundDesigns Load() => new(
        Read("level_round_design", builtInRounds, static text => new InsertRoundData(text)),
        Read("level_round", builtInConfigs, InsertConfigData.ReadAll),
        Read("micro_strategy", builtInStrategies, InsertMicroStrategy.ReadAll));

    /// <summary>Boxes make the board of nine much kinder: it has rounds of its own, or good players would go on for hours.</summary>
    private static T Read<T>(string variation, string builtIn, Func<System.Text.Json.Nodes.JsonNode?, T> read)
    {
        var text = PlatformBridge.GetStringToTestNow(GameConfig.LT_TOPROUND_PUZZLE_ROUND_DESIGN_TOPIC_ID, variation, builtIn);
        if (GameConfig.GameModel == GameConfig.NineModel) text = PlatformBridge.GetStringToTestNow(GameConfig.NINE_ROUND_DESIGN_TOPIC_ID, variation, text);
        return RemoteText.Read(nameof(InsertBaseDifficult), text, builtIn, read);
    }
}
