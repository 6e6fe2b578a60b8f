using System.Text.Json.Nodes;
using HotFixTag;
using Patio.Game;

namespace BlockGroupDifficult;

/// <summary>How likely each shape is during one stretch of a round, both ends included.</summary>
/// <param name="endingId">−1 for the rest of the round.</param>
/// <param name="DefaultBestScore">
/// With it the stretch is measured in percent of the best score, and this stands in while there is none. Without it trays
/// are counted, the first as 0.
/// </param>
/// <param name="blockRandomValue">Weights by shape id.</param>
public sealed record RandomDifficultData(int startId, int endingId, int? DefaultBestScore, IReadOnlyDictionary<int, float> blockRandomValue)
{
    public static RandomDifficultData Read(JsonNode? stretch, int shapes)
    {
        var weights = WeightTables.ReadWeights(stretch, shapes);
        return stretch!["default_best_score"] is null
            ? new(Bound("startId"), Bound("endingId"), null, weights)
            : new(Bound("startProgress"), Bound("endingProgress"), LitJsonTool.GetIntValue(stretch, "default_best_score", 5000), weights);

        int Bound(string key) => stretch[key] is null ? throw new FormatException($"\"{key}\" is missing") : LitJsonTool.GetIntValue(stretch, key);
    }

    /// <summary>
    /// In the very first round every point is a new best score, so percents say nothing there: tables for new players count trays.
    /// </summary>
    public bool ConfirmThisData(RecordData.HighFrequencyData high)
    {
        if (DefaultBestScore is not { } standIn) return Holds(high.CreateBlockGroupStep);
        return Holds((float)high.oldScore / (high.oldBestScore > 0 ? high.oldBestScore : standIn) * 100);
    }

    private bool Holds(float value) => value >= startId && (value <= endingId || endingId == -1);
}
