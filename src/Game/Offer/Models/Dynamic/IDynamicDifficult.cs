namespace Difficult.DynamicDifficult;

/// <summary>How roomy trays should be in the course of a round.</summary>
public interface IDynamicDifficult
{
    /// <summary>The share of the board's cells at which the next tray's shapes should fit on average.</summary>
    float GetWeightNum();

    /// <summary>Shapes that the next tray must not have.</summary>
    IReadOnlyList<int> GetIgnoredList();
}
