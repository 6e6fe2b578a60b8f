using System.Text.Json.Nodes;
using HotFixTag;
using Patio.Game;

namespace BlockGroupDifficult;

/// <summary>How likely each shape is during one stretch of a Journey level, all ends included.</summary>
/// <param name="Trays">Counted from 1. They decide where they are given.</param>
/// <param name="Progress">Percents of the level's goal otherwise; up to 100 means to the end.</param>
/// <param name="blockRandomValue">Weights by shape id.</param>
public sealed record JourneyRandomDifficultData((int Start, int Ending)? Trays, (int Start, int Ending) Progress, IReadOnlyDictionary<int, float> blockRandomValue)
{
    public static JourneyRandomDifficultData Read(JsonNode? stretch, int shapes) =>
        new(Bounds(stretch, "Id"), Bounds(stretch, "Progress") ?? (0, 0), WeightTables.ReadWeights(stretch, shapes));

    public bool Holds(RoundProgress now) => Trays is var (first, last)
        ? first <= now.Trays && now.Trays <= last
        : Progress.Start <= now.Percent && (now.Percent <= Progress.Ending || Progress.Ending == 100);

    private static (int, int)? Bounds(JsonNode? stretch, string unit)
    {
        var (start, ending) = (LitJsonTool.GetIntValue(stretch, "start" + unit, -1), LitJsonTool.GetIntValue(stretch, "ending" + unit, -1));
        return start >= 0 && ending >= 0 ? (start, ending) : null;
    }
}
