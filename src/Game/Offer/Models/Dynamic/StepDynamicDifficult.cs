using System.Globalization;
using System.Text.Json.Nodes;
using HotFixTag;
using Patio.Game;
using Tools;

namespace Difficult.DynamicDifficult;

/// <summary>Changes from tray to tray.</summary>
public sealed class StepDynamicDifficult(IReadOnlyList<DynamicDifficultStepData> _stepList, RecordData.HighFrequencyData record) : IDynamicDifficult
{
    /// <summary>Reads "1:0.7;2:0.65". What isn't a pair is left out.</summary>
    public static StepDynamicDifficult ReadTable(string table, RecordData.HighFrequencyData record) => new(
        [
            .. table.Split(';').Select(entry => entry.Split(':')).Where(pair => pair.Length == 2)
                .Select(pair => new DynamicDifficultStepData(int.Parse(pair[0], CultureInfo.InvariantCulture), StringTools.ToFloat(pair[1]), [])),
        ],
        record);

    /// <summary>The step in force never goes back within a round. Before the first one the last one holds.</summary>
    public float GetWeightNum()
    {
        if (_stepList.Count == 0)
        {
            EventDataManger.Instance.ExceptionEvent(nameof(StepDynamicDifficult), "_stepList count is 0");
            return 0;
        }

        var tray = record.placedBlock.Count / 3 + 1;
        var weight = _stepList[^1].StepWeightNum;
        for (var step = Math.Max(record.dynamicStepIndex, 0); step < _stepList.Count && _stepList[step].StepNum <= tray; step++)
            (record.dynamicStepIndex, weight) = (step, _stepList[step].StepWeightNum);
        return weight;
    }

    public IReadOnlyList<int> GetIgnoredList() => _stepList.ElementAtOrDefault(record.dynamicStepIndex)?.UnexpectedBlockList ?? [];
}

/// <param name="StepNum">The tray from which on it holds.</param>
public sealed record DynamicDifficultStepData(int StepNum, float StepWeightNum, IReadOnlyList<int> UnexpectedBlockList)
{
    public static DynamicDifficultStepData Read(JsonNode? data) => new(
        LitJsonTool.GetIntValue(data, "step_num"), LitJsonTool.GetFloatValue(data, "step_weight_num"), LitJsonTool.GetIntArrayValue(data, "unexpected_block_list"));
}
