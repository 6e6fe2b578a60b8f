using System.Text.Json.Nodes;
using HotFixTag;
using Tools;

namespace BlockGroupDifficult;

/// <summary>The shapes of a whole round, written down beforehand.</summary>
/// <param name="blockId">Shape ids in the order in which they are dealt, three for a tray.</param>
/// <param name="groupId">A player stays with the rounds of one group.</param>
public sealed record ReadDataDifficultItem(string id, int[] blockId, string groupId)
{
    /// <summary>The rounds of a set; none when there is no such set.</summary>
    public static IReadOnlyList<ReadDataDifficultItem>? ReadSet(JsonNode? sets, string name) => (sets![name] as JsonArray)?
        .Select(round => new ReadDataDifficultItem(LitJsonTool.GetStringValue(round, "id"),
            ArrayTools.SplitStringToIntArray(LitJsonTool.GetStringValue(round, "blockId"), ','), LitJsonTool.GetStringValue(round, "groupId"))).ToArray();
}
