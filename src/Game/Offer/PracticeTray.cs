/*
 * Runs both ways of dealing once, first a TrayOffer with a plan and then the scripts with two
 * weapons, and drops the pieces they choose. Deal builds a round, a record and a random source of
 * its own; DealByScript works on that same round but counts in another fresh record. The settings
 * come from the two constants, so no player setting has a say.
 */
using BlockGroupDifficult;
using BlockGroupDifficult.ScriptDifficulty;
using BlockGroupDifficulty.ScriptDifficult;
using GameStrategyModule;
using HotFixTag;
using HotFixTag.BaseDifficult;

namespace Patio.Game;

/// <summary>
/// Chooses a tray that nobody sees. Whoever does it first in a program waits for the compiler, several frames long: better
/// another thread while the start screen is up. It touches nothing that belongs to the player.
/// </summary>
public static class PracticeTray
{
    private const string plan =
        """
        {"combo_chance":[{"rate":1,"step":[0,9]}],"fit_block_2":[{"rate":1,"step":[0,9]}],"unavailable_random":[{"rate":1,"step":[0,9],"grey_block":1}],
        "blank_percent":[{"type":"multi_clear","percent":[0,100],"array":[{"rate":1,"step":[0,9],"multi_clear":2}]}]}
        """;

    /// <summary>
    /// DealByScript reads the three parts separately. Names must agree: PracticeScheduler answers
    /// with script "s", whose modules are both "m", and "m" must stand in module_list.
    /// </summary>
    private const string scripts =
        """
        {"script_list":[{"script_name":"s","script_cfg":[{"ts_range":[50],"module":["m","m"]}]}],
        "module_list":[{"module_name":"m","module_cfg":[{"board_complexity":[0,-1]},["weapon_cfg",[{"add_edge":{"weight":1}}]]]}],
        "lv_difficulty_base":{"block_weight":[{"step_num_range":[0,9],"weight_cfg":[[4,1],[5,1],[16,1]]}]}}
        """;

    public static void Deal()
    {
        var shapes = ShapeTable.Current;
        RoundState round = new(new() { isInNormalGame = true }, new(), TimeProvider.System);
        // Fills (0,0) to (8,0), so that the searches don't run on an empty board.
        for (var x = 0; x < 9; x++) round.Board[x, 0] = 1;

        Random random = new();
        // Gives weight to ids 4, 5 and 16, the same three as in the scripts' weight_cfg.
        var weights = RandomDifficultData.Read(LitJsonTool.ToObject("""{"startId":0,"endingId":-1,"blockId_4":1,"blockId_5":1,"blockId_16":1}"""), shapes.Count);
        RandomDifficult model = new([weights], round, shapes, random);
        string[] order = ["combo_chance", "unavailable_random", "blank_percent", "fit2_block"];
        TrayOffer offer = new(round, shapes, random)
        {
            Model = model,
            Plan = new InterferenceData(LitJsonTool.ToObject(plan), new(round, static () => 0), () => order),
            AllowedIds = model.GetRandomDifficultAllBlocks,
            Rules = TrayRules.Classic with { WholeBelow = 100 },
        };
        // Decides the tray first; the calls −1, 0 and 1 then ask for its first, second and third
        // piece.
        offer.SetStepData();
        for (var call = -1; call <= 1; call++) offer.GetBlockGroupID(call);
        DealByScript(round, shapes, random);
    }

    private static void DealByScript(RoundState round, ShapeTable shapes, Random random)
    {
        var texts = LitJsonTool.ToObject(scripts)!;
        var conditions = ConditionsHelper.Classic;
        GameStrategyEntry entry = new(
            new PracticeScheduler(), new(texts["script_list"], conditions), new(texts["module_list"], conditions, random), new(texts["lv_difficulty_base"], conditions));
        // Takes all counts made below, which would otherwise need the player's record.
        RecordData.HighFrequencyData high = new();
        var complexity = new Complexity(shapes).Of(round.Board, null);
        var strategy = entry.GetStrategy(new() { CurStep = 1, CurComplexity = complexity }, high);
        // The scripts' weights cover steps 0 to 9 and CurStep is 1, so weights are expected here.
        // Moving either out of range would break this.
        DifficultyBaseData weights = new(strategy.BlockWeights!);
        // The second name is fixed, so that another weapon runs besides the one the script chose.
        foreach (var name in new[] { strategy.WeaponName, "fit_to_clear_3" })
        {
            // Choice is counted before the weapon looks for pieces and use afterwards, as for a
            // real scripted tray.
            var weapon = WeaponManager.GetWeaponWithIds(name);
            WeaponRecord.Classic.Judge(high, Edges.Inner(round.Board), complexity);
            WeaponRecord.Classic.CountChoice(high, weapon.WeaponId);
            WeaponRecord.Classic.CountUse(high, weapon.OfferBlocks(round, shapes, weights, random).WeaponId);
        }
    }

    /// <summary>The real one saves whose turn it is.</summary>
    private sealed class PracticeScheduler : IScheduler
    {
        /// <summary>
        /// Ignores both arguments and keeps no state, so each call gives the same plan.
        /// </summary>
        public RoundPlanSetting GetRoundPlanSetting(ConditionData data, RecordData.HighFrequencyData record) => new("s", 1000);
    }
}
