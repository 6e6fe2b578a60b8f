using System.Text.Json.Nodes;
using HotFixTag;

namespace Patio.Game;

/// <summary>Texts that say how likely each shape is: tables by name, each a list of stretches of a round.</summary>
public static class WeightTables
{
    /// <summary>Weights by shape id. What has none is never dealt.</summary>
    public static IReadOnlyDictionary<int, float> ReadWeights(JsonNode? stretch, int shapes) =>
        Enumerable.Range(1, shapes).Select(id => (id, weight: LitJsonTool.GetFloatValue(stretch, $"blockId_{id}")))
            .Where(entry => entry.weight > 0).ToDictionary(entry => entry.id, entry => entry.weight);

    /// <summary>The stretches of a table, in their order. Where it is missing, the first table takes its place.</summary>
    /// <param name="reader">The name under which complaints are reported.</param>
    /// <param name="group">The member of the text that holds the tables.</param>
    /// <param name="unknown">Reported when there is no such table.</param>
    internal static IReadOnlyList<T> Read<T>(
        string reader, string text, string builtIn, string group, string name, string unknown, Func<JsonNode?, T> read)
    {
        return RemoteText.Read(reader, text, builtIn, root =>
        {
            var tables = root![group]!.AsObject();
            if (!tables.TryGetPropertyValue(name, out var table))
            {
                EventDataManger.Instance.ExceptionEvent(reader, unknown);
                table = tables.First().Value;
            }

            return table!.AsArray().Select(read).ToArray();
        });
    }
}
