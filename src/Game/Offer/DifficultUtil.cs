using System.Text.Json.Nodes;
using HotFixTag.BaseDifficult;
using Patio.Game;

namespace BlockGroupDifficult;

/// <summary>What the offers of all modes have in common for the rest of the game.</summary>
public static partial class DifficultUtil
{
    private const string ways = """
        "grey_can_put","grey_fit_combo","unavailable_random","fit2_block","fit_block","flipped_fit","combo_chance","blank_percent"
        """;

    private const string builtInPriority = $$"""{"weapons_priority":[{{ways}}]}""";
    private const string builtInJourneyPriority = $$"""{"weapons_priority":["add_edge_max",{{ways}}]}""";

    /// <summary>
    /// The ids of the shapes that may come now in the mode on screen, for whoever searches the board. None is no restriction.
    /// Modes that bring their own pieces go by those of classic rounds.
    /// </summary>
    public static IReadOnlyCollection<int> GetRandomDifficultAllBlocks() =>
        (RoundState.Current.Mode.Offer ?? RoundState.Current.Classic.Offer)?.AllowedIds ?? [];

    /// <summary>Reads a part of a configuration. One that is missing or makes no sense counts as empty.</summary>
    internal static T Read<T>(string? text, Func<JsonNode?, T> read) =>
        RemoteText.Read(nameof(DifficultUtil), string.IsNullOrEmpty(text) ? "{}" : text, "{}", read);

    internal static InterferenceData ReadPlan(string? text, RoundProgress now) =>
        Read(text, plan => new InterferenceData(plan, now, () => weapons_priority(now)));

    /// <summary>In which order a plan asks its ways to step in for this tray.</summary>
    public static IReadOnlyList<string> weapons_priority(RoundProgress now)
    {
        var (topic, builtIn) = now.IsJourney
            ? (GameConfig.JOURNEY_LEVEL_DESIGN, builtInJourneyPriority)
            : (GameConfig.LT_TOPROUND_PUZZLE_ROUND_DESIGN_TOPIC_ID, builtInPriority);
        var text = PlatformBridge.GetStringToTestNow(topic, "weapons_priority", builtIn);
        return RemoteText.Read(nameof(DifficultUtil), text, builtIn, priorities => PriorityDifficultyData.Choose(priorities, now));
    }
}
