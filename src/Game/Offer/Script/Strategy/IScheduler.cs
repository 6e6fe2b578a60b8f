namespace GameStrategyModule;

/// <summary>Decides which script a round follows, and by which target.</summary>
public interface IScheduler
{
    RoundPlanSetting GetRoundPlanSetting(ConditionData data);
}
