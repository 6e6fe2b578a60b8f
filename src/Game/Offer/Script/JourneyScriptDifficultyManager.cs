using System.Text.Json.Nodes;
using BlockGroupDifficulty.ScriptDifficult;
using GameStrategyModule;
using HotFixTag;
using Patio.Game;
using static Patio.Game.GameConfig;

namespace BlockGroupDifficult.ScriptDifficulty;

/// <summary>Deals the trays of Journey levels when their scripts are on.</summary>
public sealed class JourneyScriptDifficultyManager : ScriptedOffer<JourneyScriptDifficultyManager>
{
    private const int noTarget = -100;

    private JourneySchedulerHelper _journeySchedulerHelper = null!;

    private JourneyScriptDifficultyManager() : base(WeaponRecord.Journey, "journeyScripts") { }

    /// <summary>The maps and the folder of levels that these scripts are made for.</summary>
    public (string Maps, string Levels) Tables { get; private set; }

    private static LevelFacts Level => JourneyBaseDifficult.Instance.Level;

    /// <summary>The level is lost: the next try is measured by another target.</summary>
    public override void EndRound() => _journeySchedulerHelper.AddCurSingleFuuuTargetCycle();

    protected override bool AreChanged() => ReadCases() != (journey_lv_difficulty_case, journey_script_lib_case, journey_inter_lv_difficulty_case, journey_single_lv_difficulty_strategy_case);

    protected override GameStrategyEntry Build()
    {
        (journey_lv_difficulty_case, journey_script_lib_case, journey_inter_lv_difficulty_case, journey_single_lv_difficulty_strategy_case) = ReadCases();
        var conditions = ConditionsHelper.Journey;
        JourneySchedulerHelper scheduler = new(
            Read(JOURNEY_INTER_LV_MACRO_STRATEGY, "journey_inter_lv_macro_strategy", JourneySchedulerRule.ReadAll),
            Read(JOURNEY_SINGLE_LV_DIFFICULTY_STRATEGY, "journey_single_lv_macro_strategy", static rules => new JourneySingleLvRules(rules)),
            Read(JOURNEY_SINGLE_LV_DIFFICULTY_STRATEGY, "journey_single_lv_micro_strategy", JourneySpecialRule.ReadAll));
        var (tables, weights) = Read(JOURNEY_LV_DIFFICULTY, "lv_difficulty_base", text => (ReadTables(text), new BlockWeightConfig(text, conditions)));
        GameStrategyEntry entry = new(
            scheduler,
            Read(JOURNEY_SCRIPT_LIB, "script_list", scripts => new RoundPlanConfig(scripts, conditions)),
            Read(JOURNEY_SCRIPT_LIB, "module_list", modules => new WeaponPickerConfig(modules, conditions, Surroundings.Random)), weights);
        (_journeySchedulerHelper, Tables) = (scheduler, tables);
        return entry;
    }

    /// <summary>The first tray of a level knows no target yet, and goes by the goal itself.</summary>
    protected override ConditionData GetData(float complexity) => new()
    {
        RoundId = Level.Index(),
        LevelCount = Level.Count(),
        CurStep = High.journeyCreateBlockGroupStep,
        CurComplexity = complexity,
        CurRange = High.journeyFuuuTarget == noTarget ? Level.Progress() : Level.ShiftedProgress(High.journeyFuuuTarget),
    };

    /// <summary>
    /// Asks the scheduler once more: what it says of a new level may still build on the one before, and the next tray is measured
    /// by what is noted here.
    /// </summary>
    protected override void Note(Strategy strategy, ConditionData data)
    {
        var plan = _journeySchedulerHelper.GetRoundPlanSetting(data, High);
        (High.journeyScriptName, High.journeyFuuuTarget) = (plan.SelectPlanName, (int)plan.Target);
    }

    /// <summary>In levels a weapon counts under its own name, whatever it found.</summary>
    protected override int CountedAs(GenWeaponData offer) => offer.WeaponId;

    /// <summary>An empty name means the usual maps. Fails for maps that don't exist, or Journey would have none.</summary>
    private static (string Maps, string Levels) ReadTables(JsonNode? text)
    {
        var maps = LitJsonTool.GetStringValue(text, "event_config", "JourneyPara1");
        if (maps == "") maps = "JourneyPara";
        Assets.Text(maps);
        return (maps, LitJsonTool.GetStringValue(text, "level_config", "JourneyLevel1"));
    }

    private static (int, int, int, int) ReadCases() => (
        ScriptDifficultyQxData.Get_journey_lv_difficulty_base_case(), ScriptDifficultyQxData.Get_journey_script_lib_case(),
        ScriptDifficultyQxData.Get_journey_inter_lv_difficulty_case(), ScriptDifficultyQxData.Get_journey_single_lv_difficulty_strategy_case());
}
