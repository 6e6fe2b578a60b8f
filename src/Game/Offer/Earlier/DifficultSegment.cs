namespace Patio.Game;

/// <summary>An earlier base model, number 2, which remembers how good the best place of each shape is.</summary>
public static class DifficultSegment
{
    /// <summary>On a new board no place is known.</summary>
    public static void resetCurrGroupData() => RecordData.hData.OptimalVauleListAll.Clear();
}
