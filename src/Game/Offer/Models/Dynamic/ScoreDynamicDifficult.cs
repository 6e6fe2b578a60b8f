/*
 * Finds the entry whose range holds the score as a percentage of the best score, and gives its
 * target and its unwanted shapes. The entry's index lives in the round's record: GetWeightNum
 * writes it and GetIgnoredList reads it, so the weight has to be asked for first.
 */
using System.Text.Json.Nodes;
using HotFixTag;
using Patio.Game;

namespace Difficult.DynamicDifficult;

/// <summary>Changes as the score comes near the best one.</summary>
/// <param name="_defaultBestScore">Stands in while there is no best score.</param>
public sealed class ScoreDynamicDifficult(
    IReadOnlyList<DynamicDifficultScoreData> _scoreList, int _defaultBestScore, RecordData.HighFrequencyData record) : IDynamicDifficult
{
    public float GetWeightNum()
    {
        if (_scoreList.Count == 0)
        {
            EventDataManger.Instance.ExceptionEvent(nameof(ScoreDynamicDifficult), "_scoreList count is 0");
            return 0;
        }

        var percent = (float)record.oldScore / (record.oldBestScore > 0 ? record.oldBestScore : _defaultBestScore) * 100;
        // The first match wins, so with 0 to 50 and 50 to 100 exactly 50 takes the former. A
        // percentage outside all ranges takes the last entry.
        record.dynamicStepIndex = Enumerable.Range(0, _scoreList.Count)
            .FirstOrDefault(entry => _scoreList[entry].BestScoreRatio.Low <= percent && percent <= _scoreList[entry].BestScoreRatio.High, _scoreList.Count - 1);
        return _scoreList[record.dynamicStepIndex].BestScoreWeightNum;
    }

    public IReadOnlyList<int> GetIgnoredList() => _scoreList.ElementAtOrDefault(record.dynamicStepIndex)?.UnexpectedBlockList ?? [];
}

/// <param name="BestScoreRatio">Percents of the best score, both ends included.</param>
public sealed record DynamicDifficultScoreData((float Low, float High) BestScoreRatio, float BestScoreWeightNum, IReadOnlyList<int> UnexpectedBlockList)
{
    public static DynamicDifficultScoreData Read(JsonNode? data) => new(
        LitJsonTool.GetFloatArrayValue(data, "best_score_ratio") is [var low, var high, ..]
            ? (low, high)
            : throw new FormatException("\"best_score_ratio\" needs two numbers"),
        LitJsonTool.GetFloatValue(data, "best_score_weight_num"), LitJsonTool.GetIntArrayValue(data, "unexpected_block_list"));
}
