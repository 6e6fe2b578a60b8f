using System.Globalization;
using System.Text.Json.Nodes;
using HotFixTag;

namespace EndGameGuide;

/// <summary>An occasion on which a classic round begins on a prepared board.</summary>
/// <param name="Type">What is counted; only <see cref="Rounds"/> is known.</param>
/// <param name="Id">The number of the round.</param>
/// <param name="LevelId">The place of the board in its table.</param>
public sealed record EndGameGuideData(string Type, int Id, int LevelId)
{
    public const string Rounds = "LTround";

    /// <summary>Under which the record remembers that the player has had it.</summary>
    public string GetRecordKey() => Type + Id.ToString(CultureInfo.InvariantCulture);

    /// <summary>Reads {"occasion": [{"type", "num", "id"}, …]}. The list ends where the type is "none" or something is missing.</summary>
    public static IReadOnlyList<EndGameGuideData> ReadAll(JsonNode? setting) =>
    [
        .. (setting?["occasion"] as JsonArray ?? [])
            .TakeWhile(static entry => entry is JsonObject && LitJsonTool.GetStringValue(entry, "type", "none") != "none" && entry["num"] is not null && entry["id"] is not null)
            .Select(static entry => new EndGameGuideData(LitJsonTool.GetStringValue(entry, "type"), LitJsonTool.GetIntValue(entry, "num"), LitJsonTool.GetIntValue(entry, "id")))
            .Where(static occasion => occasion.Type == Rounds),
    ];
}
