using System.Text.Json.Nodes;
using HotFixTag;

namespace ZaroRivi.Block;

/// <summary>How a kind of cell looks and what a line clear does to it.</summary>
/// <param name="ID">The code that boards hold.</param>
/// <param name="AssetName">The drawing of such a cell.</param>
public sealed record BlockTypeData(int ID, string AssetName, EliminateType DestoyType)
{
    /// <summary>The table by code. The first row for a code wins.</summary>
    public static IReadOnlyDictionary<int, BlockTypeData> ReadAll(string json)
    {
        Dictionary<int, BlockTypeData> kinds = [];
        foreach (var row in (LitJsonTool.ToObject(json) as JsonObject)?["allData"] as JsonArray ?? [])
        {
            var id = LitJsonTool.GetIntValue(row, "id");
            kinds.TryAdd(id, new(id, LitJsonTool.GetStringValue(row, "assetName"), (EliminateType)LitJsonTool.GetIntValue(row, "eliminateType")));
        }

        return kinds;
    }
}
