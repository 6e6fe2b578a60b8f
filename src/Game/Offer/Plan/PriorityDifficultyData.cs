using System.Text.Json.Nodes;
using Patio.Game;

namespace HotFixTag.BaseDifficult;

/// <summary>In which order the ways to step in are asked during one stretch of a round. Its end is the next one's beginning.</summary>
public sealed class PriorityDifficultyData(JsonNode? data)
{
    private static readonly string[] usual =
    [
        "grey_can_put", "blank_percent", "add_edge_max", "grey_fit_combo", "unavailable_random", "fit2_block", "fit_block", "flipped_fit",
        "combo_chance",
    ];

    private readonly bool isStep = data!["step"] is not null;
    private readonly List<float> _condition = LitJsonTool.GetFloatArrayValue(data, data["step"] is not null ? "step" : "progress");

    /// <summary>An empty list lets nobody step in.</summary>
    public IReadOnlyList<string> WeaponsPriority { get; } = LitJsonTool.GetStringArrayValue(data, "weapons_priority");

    /// <summary>The order for a tray by the settings' text.</summary>
    public static IReadOnlyList<string> Choose(JsonNode? text, RoundProgress now)
    {
        if (LitJsonTool.GetStringArrayValue(text, "weapons_priority") is { Count: > 0 } always) return always;
        var stretches = (text!["priority"] as JsonArray ?? []).Select(stretch => new PriorityDifficultyData(stretch));
        return stretches.FirstOrDefault(stretch => stretch.IsMatch(now))?.WeaponsPriority ?? usual;
    }

    public bool IsMatch(RoundProgress now)
    {
        if (_condition is not [var from, var to]) return false;
        return isStep ? from <= now.Trays && (to > now.Trays || to == -1) : from <= now.Percent && now.Percent < to;
    }
}
