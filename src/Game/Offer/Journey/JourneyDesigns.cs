using System.Text.Json.Nodes;
using HotFixTag;
using HotFixTag.BaseDifficult;

namespace Patio.Game;

/// <summary>All that settings say about how levels are played.</summary>
/// <param name="Degrees">Which configuration a degree of difficulty has.</param>
/// <param name="LoseStreak">From so many lost tries on the degree changes by so much; none leaves each level its own.</param>
public sealed record JourneyDesigns(
    IReadOnlyList<ChapterData> Degrees, IReadOnlyList<InsertConfigData> Configs, (int Losses, int DegreeChange)? LoseStreak)
{
    private const string builtInDegrees =
        """{"difficulty":[{"range":[1,3],"config":"easy"},{"range":[4,6],"config":"medium"},{"range":[7,10],"config":"hard"}]}""";

    public static JourneyDesigns Load() => new(
        Read("journey_level_round_design", builtInDegrees,
            static text => (text!["difficulty"] as JsonArray ?? []).Select(degree => new ChapterData(degree)).ToArray()),
        Read("journey_level_round", Assets.Text("journeyRounds"), InsertConfigData.ReadAll),
        Read("micro_strategy", "{}", ReadLoseStreak));

    private static T Read<T>(string variation, string builtIn, Func<JsonNode?, T> read)
    {
        var text = PlatformBridge.GetStringToTestNow(GameConfig.JOURNEY_LEVEL_DESIGN, variation, builtIn);
        return RemoteText.Read(nameof(JourneyDesigns), string.IsNullOrEmpty(text) ? builtIn : text, builtIn, read);
    }

    private static (int, int)? ReadLoseStreak(JsonNode? strategies)
    {
        var rule = LitJsonTool.GetJsonDataValue(strategies, "rule_lose_streak");
        var losses = LitJsonTool.GetIntValue(LitJsonTool.GetJsonDataValue(rule, "when"), "lose_streak_more_than", -1);
        return losses < 0 ? null : (losses, LitJsonTool.GetIntValue(LitJsonTool.GetJsonDataValue(rule, "action"), "level_degree_change"));
    }
}
