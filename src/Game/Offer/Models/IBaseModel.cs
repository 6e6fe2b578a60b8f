namespace Patio.Game;

/// <summary>Proposes the pieces of a tray; the plan and the repair may choose others.</summary>
public interface IBaseModel
{
    /// <summary>Before the three calls of a tray, and before the tray is counted.</summary>
    void SetStepData();

    /// <summary>A shape's id for call −1, 0 or 1 of a tray, counted from 1. 0 or less leaves the choice to the repair.</summary>
    int GetBlockGroupDataId(int index);
}
