using Patio.Game;

namespace GameStrategyModule;

/// <summary>
/// Turns the facts of a tray into the weapon that fills it: the scheduler gives the round a script and a target, the script
/// a module for the share of the target that is reached, and the module a weapon for the board as it is.
/// </summary>
public sealed class GameStrategyEntry(IScheduler scheduler, RoundPlanConfig plans, WeaponPickerConfig modules, BlockWeightConfig weights)
{
    public Strategy GetStrategy(ConditionData data, RecordData.HighFrequencyData record)
    {
        var setting = scheduler.GetRoundPlanSetting(data, record);
        var module = plans.GetWeaponPickerName(setting, data);
        return new(setting, module, modules.GetWeaponName(module, data), weights.GetBlocksWeight(data));
    }
}
