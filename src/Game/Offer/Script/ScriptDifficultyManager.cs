/*
 * Supplies what ScriptedOffer needs for classic rounds: where the scripts are read, which facts
 * they are asked about and what is recorded. The base calls AreChanged when a round begins and
 * rebuilds if needed. For each tray it calls GetData, lets the scripts decide, passes the decision
 * to Note, and asks CountedAs once the weapon has looked for pieces.
 */
using BlockGroupDifficulty.ScriptDifficult;
using GameStrategyModule;
using Patio.Game;
using static Patio.Game.GameConfig;

namespace BlockGroupDifficult.ScriptDifficulty;

/// <summary>Deals the trays of classic rounds when their scripts are on.</summary>
public sealed class ScriptDifficultyManager : ScriptedOffer<ScriptDifficultyManager>
{
    /// <summary>
    /// The case numbers that the last Build started with.
    /// </summary>
    private (int, int, int) cases;

    private ScriptDifficultyManager() : base(WeaponRecord.Classic, "classicScripts") { }

    private static (int, int, int) Cases => (
        ScriptDifficultyQxData.Get_classic_lv_difficulty_case(), ScriptDifficultyQxData.Get_classic_script_lib_case(),
        ScriptDifficultyQxData.Get_inter_lv_difficulty_strategy_case());

    /// <summary>
    /// One differing number of the three is enough to read all scripts again.
    /// </summary>
    protected override bool AreChanged() => cases != Cases;

    protected override GameStrategyEntry Build()
    {
        // Stored before anything is read: if a text then fails, the old scripts stay and the next
        // round doesn't try again until a number changes.
        cases = Cases;
        var conditions = ConditionsHelper.Classic;
        return new(
            new VudeSchedulerHelper(
                Read(INTER_LV_DIFFICULTY_STRATEGY, "inter_lv_macro_strategy", SchedulerRule.ReadAll),
                Read(INTER_LV_DIFFICULTY_STRATEGY, "inter_lv_micro_strategy", SpecialSchedulerRule.ReadAll)),
            Read(CLASSIC_SCRIPT_LIB, "script_list", scripts => new RoundPlanConfig(scripts, conditions)),
            Read(CLASSIC_SCRIPT_LIB, "module_list", modules => new WeaponPickerConfig(modules, conditions, Surroundings.Random)),
            Read(CLASSIC_LV_DIFFICULTY, "lv_difficulty_base", weights => new BlockWeightConfig(weights, conditions)));
    }

    /// <summary>
    /// Passes score and best score as they are, where levels pass a progress range.
    /// </summary>
    protected override ConditionData GetData(float complexity) => new()
    {
        RoundId = High.gameOverCount,
        CurStep = High.CreateBlockGroupStep,
        CurComplexity = complexity,
        CurScore = High.oldScore,
        BestScore = High.oldBestScore,
    };

    protected override void Note(Strategy strategy, ConditionData data)
    {
        (High.classicScriptName, High.classicScriptTs) = (strategy.Plan.SelectPlanName, (int)strategy.Plan.Target);
        // A module is noted only when it differs from the last one: trays under a, a, b, a leave
        // a, b, a. Each entry gets the score at which it began, so both lists must grow together.
        if (High.classicModuleList is [.., var last] && last == strategy.Module) return;
        High.classicModuleList.Add(strategy.Module);
        High.ClassicModuleChangePoint.Add(High.oldScore);
    }

    /// <summary>One that found too little left the tray to chance, and counts so.</summary>
    protected override int CountedAs(GenWeaponData offer) => offer.Success ? offer.WeaponId : 0;
}
