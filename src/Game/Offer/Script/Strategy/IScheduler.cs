using Patio.Game;

namespace GameStrategyModule;

/// <summary>Decides which script a round follows, and by which target.</summary>
public interface IScheduler
{
    /// <param name="record">Tells how the player's last rounds went.</param>
    RoundPlanSetting GetRoundPlanSetting(ConditionData data, RecordData.HighFrequencyData record);
}
