using System.Text.Json.Nodes;
using HotFixTag;

namespace Patio.Game;

/// <summary>How often easy mode chooses a tray, and from which sets of pieces.</summary>
/// <param name="Formula">"con" for a chance that stays, "cos" for one that swings; anything else for none.</param>
/// <param name="Weights">How likely each set is, for spans of trays. Without spans one list holds all the time.</param>
/// <param name="Lasting">How many trays, the chosen one included, easy mode goes on for. It depends on the tray.</param>
/// <param name="Sets">Shapes by id with their weights, by the name of the set.</param>
public sealed record EasyModeSettings(
    string Formula, float A, float B, int C, int D, IReadOnlyList<(Numbers Trays, (string Set, int Weight)[] Sets)> Weights,
    IReadOnlyList<(Numbers Trays, Numbers Count)> Lasting, IReadOnlyDictionary<string, List<int[]>> Sets)
{
    public static EasyModeSettings Load() => new(
        GameConfig.EasyDifficultName, GameConfig.EasyDifficultA, GameConfig.EasyDifficultB, GameConfig.EasyDifficultC, GameConfig.EasyDifficultD,
        Read(GameConfig.EasyDifficultWeight, ReadWeights), Read(GameConfig.EasyDifficultDisturbLast, ReadLasting), GameConfig.InterveneBlockGroupData);

    public static (Numbers, (string, int)[])[] ReadWeights(JsonNode? text)
    {
        if (text!["data"] is not JsonArray stages) return [(new(0, int.MaxValue), SetsOf(text))];
        return [.. from stage in stages let trays = SpanOf(stage, "step") let sets = SetsOf(stage) where trays is not null && sets.Length > 0 select (trays.Value, sets)];
    }

    /// <summary>A rule without a span on either side is none.</summary>
    public static (Numbers, Numbers)[] ReadLasting(JsonNode? text) =>
    [
        .. from rule in text!["last"] as JsonArray ?? []
           let trays = SpanOf(rule, "step")
           let count = SpanOf(rule, "para")
           where trays is not null && count is not null
           select (trays.Value, count.Value),
    ];

    private static T[] Read<T>(string text, Func<JsonNode?, T[]> read) =>
        RemoteText.Read(nameof(EasyModeSettings), string.IsNullOrEmpty(text) ? "{}" : text, "{}", read);

    private static (string, int)[] SetsOf(JsonNode? stage) =>
        [.. (stage!["weight"] as JsonArray ?? []).Select(set => (LitJsonTool.GetStringValue(set, "stepName"), LitJsonTool.GetIntValue(set, "weighting")))];

    private static Numbers? SpanOf(JsonNode? rule, string key) => LitJsonTool.GetIntArrayValue(rule, key) is [var from, var to] && from <= to ? new(from, to) : null;
}

/// <summary>Both ends included.</summary>
public readonly record struct Numbers(int From, int To)
{
    public bool Holds(int number) => From <= number && number <= To;
}
