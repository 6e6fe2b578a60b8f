using System.Text.Json.Nodes;

namespace HotFixTag.BaseDifficult;

/// <summary>A way to play a round, with a name that chapters and strategies call it by.</summary>
/// <param name="LevelBaseData">Which base model proposes the pieces; see <see cref="BaseDifficultData"/>.</param>
/// <param name="Controlplan">What may step in for it; see <see cref="InterferenceData"/>.</param>
/// <param name="DefaultBestScore">Stands in while the player has no best score; −1 for none.</param>
public sealed record InsertConfigData(string Name, string? LevelBaseData, string? Controlplan, int DefaultBestScore)
{
    /// <summary>All configurations of a text, the first of each name. One without content is left out.</summary>
    public static IReadOnlyList<InsertConfigData> ReadAll(JsonNode? rounds) =>
    [
        .. (rounds!["configs"] as JsonArray ?? []).OfType<JsonObject>().Where(entry => entry["levelContent"] is JsonObject)
            .Select(Read).DistinctBy(config => config.Name),
    ];

    private static InsertConfigData Read(JsonObject entry)
    {
        var content = entry["levelContent"];
        return new(LitJsonTool.GetStringValue(entry, "name", "Nane"), content!["levelbasemode"]?.Text(), content["controlplan"]?.Text(),
            LitJsonTool.GetIntValue(content, "default_best_score", -1));
    }
}
