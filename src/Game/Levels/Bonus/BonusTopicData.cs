using System.Text.Json.Nodes;

namespace HotFixTag.Bonus;

/// <summary>How hard the levels and tasks of a day are. Each list belongs to one item, which draws one of its degrees.</summary>
public sealed record BonusTopicData(IReadOnlyList<IReadOnlyList<int>> levelDegree, IReadOnlyList<IReadOnlyList<int>> unLockDegree)
{
    public static BonusTopicData Read(JsonNode? data) => new(Lists(data, "leveldegree"), Lists(data, "unlockdegree"));

    private static int[][] Lists(JsonNode? data, string name)
    {
        var lists = (data as JsonObject)?.FirstOrDefault(member => member.Key.Equals(name, StringComparison.OrdinalIgnoreCase)).Value as JsonArray ?? [];
        var degrees = lists.Select(static list => list!.AsArray().Select(static degree => int.Parse(degree.Text(), System.Globalization.CultureInfo.InvariantCulture)).ToArray()).ToArray();
        return Array.TrueForAll(degrees, static list => list.Length > 0) ? degrees : throw new FormatException($"an item of \"{name}\" has no degree");
    }
}
