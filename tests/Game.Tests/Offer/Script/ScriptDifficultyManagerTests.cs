/*
 * Checks how the texts of the settings turn into trays: which script and module hold at a given
 * score, which weapon is drawn, and which shapes may come. A test opens a player through Scripts,
 * sets the score or the board in RecordData.hData, deals with Scripts.Deal or through a
 * ScriptedRound, and reads the counters that the deal left in the same record. Settings, record
 * and managers are reached through statics, so the player is held by a using, and the board is
 * laid after it is created.
 */
using BlockGroupDifficult.ScriptDifficulty;

namespace Patio.Game.Tests;

public sealed class ScriptDifficultyManagerTests
{
    private const string roundKey = "DefaultSchedulerHelper.SchedulerRuleRoundID";

    /// <summary>
    /// Looked up at every use, so it follows the record if a new player puts another one in place;
    /// a field would hold on to the first.
    /// </summary>
    private static RecordData.HighFrequencyData High => RecordData.hData;

    /// <summary>
    /// Classic rounds want "script_mode". The word "script" switches scripts on for levels, but not
    /// here.
    /// </summary>
    [Theory]
    [InlineData("old_mode", false)]
    [InlineData("script", false)]
    [InlineData("script_mode", true)]
    public void Scripts_deal_only_where_the_setting_says_so(string mode, bool isOn)
    {
        using var player = Scripts.Classic((GameConfig.CLASSIC_LV_DIFFICULTY, "case", "1"));
        player.Configure(Scripts.Settings((GameConfig.CLASSIC_LV_DIFFICULTY, "mode", mode)));
        PlatformBridge.Native.Refresh();
        // The player began with script_mode, and that was read in at its start. The mode under
        // test needs a second pass in this order: hand over the text, refresh, read it.
        GameConfig.EntryGameInitData();

        Scripts.Deal();

        // A tray dealt by scripts books one weapon and a tray dealt without them books none, so
        // the sum tells who dealt.
        Assert.Equal(isOn ? 1 : 0, High.weaponUseCount.Values.Sum());
    }

    /// <summary>The first round of each day has a low target, which costs the others no turn.</summary>
    [Fact]
    public void Built_in_scripts_begin_with_the_round_of_the_day()
    {
        using var player = Scripts.Classic();

        Scripts.Deal();

        Assert.Equal(("wq_short_round_diffic_inc", 100, 1), (High.classicScriptName, High.classicScriptTs, High.DailyRoundUserCount));
        Assert.Equal("wq_safe_comp_0.35", Assert.Single(High.classicModuleList));
        Assert.Equal(0, Assert.Single(High.ClassicModuleChangePoint));
        // The missing index key shows that the turn of the other scripts has not moved; the round
        // ID is stored without it.
        Assert.Equal(("1", false), (StoredSettings.GetString(roundKey), StoredSettings.HasKey("DefaultSchedulerHelper.CurRuleIndexKey")));
    }

    /// <summary>
    /// With the target of 2000, a score of 600 is 30% and 1800 is 90%. The upper end belongs to its
    /// range: 600 still gets the first module, 601 the next.
    /// </summary>
    [Theory]
    [InlineData(600, "wq_safe_comp_0.35")]
    [InlineData(601, "wq_happy_comp_0.18")]
    [InlineData(1800, "wq_death_challenge_comp_0.8")]
    [InlineData(1801, "wq_after_ts_death")]
    public void The_share_of_the_target_names_the_module(int score, string module)
    {
        using var player = Scripts.Classic((GameConfig.INTER_LV_DIFFICULTY_STRATEGY, "inter_lv_micro_strategy", ""));
        High.oldScore = score;

        Scripts.Deal();

        Assert.Equal((2000, module), (High.classicScriptTs, Scripts.Module));
    }

    [Fact]
    public void The_record_notes_when_modules_take_over()
    {
        using var player = Scripts.Classic((GameConfig.INTER_LV_DIFFICULTY_STRATEGY, "inter_lv_micro_strategy", "[]"));
        // A module is noted when it changes: 500 stays in the one that began at 0, and 750 in the
        // one that began at 700, so five deals leave three entries. The two lists run in parallel,
        // the module and the score at which it took over.
        foreach (var score in new[] { 0, 500, 700, 750, 900 })
        {
            High.oldScore = score;
            Scripts.Deal();
        }

        Assert.Equal(["wq_safe_comp_0.35", "wq_happy_comp_0.18", "wq_safe_comp_0.45"], High.classicModuleList);
        Assert.Equal([0, 700, 900], High.ClassicModuleChangePoint);
    }

    /// <summary>Two rows lack a square of four cells, and afterwards the board is empty: one piece goes well with it, not three.</summary>
    [Theory]
    [InlineData("fit_to_clear_3", "random")]
    [InlineData("fit_to_clear_1", "fit_to_clear_1")]
    public void A_weapon_that_found_too_little_counts_as_chance(string weapon, string counted)
    {
        using var player = Scripts.Forced($$$"""[{"{{{weapon}}}":{"weight":1}}]""");
        FillTwoRows();

        Assert.Contains(16, Scripts.Deal());

        var move = Assert.Single(High.Fit2GroupDatas);
        Assert.Equal((16, 10, true), (move.BlockID, move.Edge, move.ClearData));
        // These two are the same whether or not the weapon found enough. The shortfall shows in
        // the name under which the use is counted.
        Assert.Equal((1, 1), (High.WeaponType, High.Fit2WeaponCunt));
        Assert.Equal(counted, Assert.Single(High.weaponUseCount).Key);
    }

    /// <summary>Shipped scripts are written so, and would play otherwise if all members counted.</summary>
    [Theory]
    [InlineData("""[{"random":{"weight":7},"fit_to_clear_1":{"weight":3}}]""", 1000, 1000)]
    [InlineData("""[{"random":{"weight":7}},{"fit_to_clear_1":{"weight":3}}]""", 250, 350)]
    [InlineData("""[{"fit_to_clear_1":{"weight":3,"max_use_count":4}}]""", 5, 5)]
    [InlineData("""[{"fit_to_clear_1":{"weight":3,"max_use_count":-2}}]""", 1, 1)]
    [InlineData("""[{"random":{"weight":1}},{"fit_to_clear_1":{"weight":"99"}}]""", 0, 0)]
    [InlineData("""[{"no such weapon":{"weight":3}}]""", 0, 0)]
    [InlineData("[]", 0, 0)]
    public void Weapons_are_drawn_by_weight(string weapons, int least, int most)
    {
        using var player = Scripts.Forced(weapons);
        FillTwoRows();

        // Nothing is placed between the deals, so the square keeps its room and fit_to_clear_1
        // succeeds whenever it is drawn.
        for (var tray = 0; tray < 1000; tray++) Scripts.Deal();

        // Where both weapons stand in one object, the 7 of random plays no part, hence 1000. As
        // two objects they share 7 to 3, which is about 300 of 1000 with 50 to spare either way. A
        // max_use_count of 4 yields 5 uses, and -2 still yields one.
        Assert.InRange(High.weaponUseCount.GetValueOrDefault("fit_to_clear_1"), least, most);
        // A weight written as a string, an unknown weapon or an empty list costs no tray: all 1000
        // are still counted under some weapon.
        Assert.Equal(1000, High.weaponUseCount.Values.Sum());
    }

    /// <summary>The table for the ninth tray begins there, not a tray later.</summary>
    [Fact]
    public void Weights_go_by_the_number_of_the_tray()
    {
        // The weapon is random, so the shapes depend on the weights alone, and one shape with
        // weight in each range makes the trays predictable.
        using var player = Scripts.Classic([.. Scripts.Force("""[{"random":{"weight":1}}]"""), (GameConfig.CLASSIC_LV_DIFFICULTY, "lv_difficulty_base",
            """{"block_weight":[{"step_num_range":[0,8],"weight_cfg":[[5,1]]},{"step_num_range":[8,9],"weight_cfg":[[6,1],[7,0]]}]}""")]);

        // With trays counted from 0 the ranges leave out their upper end: trays 1 to 8 are steps 0
        // to 7 of the first range, and the ninth is step 8, which belongs to the second.
        for (var tray = 1; tray <= 8; tray++) Assert.Equal([5, 5, 5], Scripts.Deal());
        Assert.Equal([6, 6, 6], Scripts.Deal());
        // Shape 7 has the weight 0 and so is not among the allowed ids.
        Assert.Equal([6], BoardFacts.Current.AllowedIds());

        // Nothing is said about the tenth: any shape may come.
        Scripts.Deal();
        Assert.Empty(BoardFacts.Current.AllowedIds());
    }

    /// <summary>The effect of a weapon shows on the board that comes back.</summary>
    [Fact]
    public void The_next_tray_judges_the_weapon()
    {
        using var player = Scripts.Forced("""[{"fit_to_clear_1":{"weight":1}}]""");
        FillTwoRows();
        Scripts.Deal();
        Scripts.Deal();
        // The second deal judged the first one, and the board had not changed in between: no
        // effect.
        Assert.Equal(0, High.Fit2EffectiveNum);

        // The two rows are gone, and the next deal credits that to the tray before it.
        High.chessData = new int[10, 10];
        Scripts.Deal();
        Assert.Equal(1, High.Fit2EffectiveNum);

        // The board is the same as at the last deal, so the flag alone brings the count to 2.
        High.ClearFlag = true;
        Scripts.Deal();
        Assert.Equal(2, High.Fit2EffectiveNum);
    }

    /// <summary>
    /// The rows break in different ways: text that is not JSON, an entry without its list or its
    /// name, a range without a module, an object without its weights, a number in place of a list.
    /// </summary>
    [Theory]
    [InlineData(GameConfig.CLASSIC_SCRIPT_LIB, "module_list", "{broken")]
    [InlineData(GameConfig.CLASSIC_SCRIPT_LIB, "module_list", """[{"module_name":"wq_safe_comp_0.35"}]""")]
    [InlineData(GameConfig.CLASSIC_SCRIPT_LIB, "module_list", """[{"module_cfg":[]}]""")]
    [InlineData(GameConfig.CLASSIC_SCRIPT_LIB, "script_list", """[{"script_cfg":[]}]""")]
    [InlineData(GameConfig.CLASSIC_SCRIPT_LIB, "script_list", """[{"script_name":"wq_short_round_diffic_inc","script_cfg":[{"ts_range":[1]}]}]""")]
    [InlineData(GameConfig.CLASSIC_LV_DIFFICULTY, "lv_difficulty_base", "{}")]
    [InlineData(GameConfig.INTER_LV_DIFFICULTY_STRATEGY, "inter_lv_macro_strategy", "7")]
    public void A_broken_text_leaves_the_scripts_that_were_there(string topic, string key, string text)
    {
        // At the start those are the built-in ones.
        using (var player = Scripts.Classic((topic, key, text)))
        {
            Scripts.Deal();
            Assert.Equal(("wq_safe_comp_0.35", 18), (Scripts.Module, BoardFacts.Current.AllowedIds().Count));
            Assert.Contains(player.Events, report => report.Name == "ExceptionEvent");
        }

        using (var player = Scripts.Forced("""[{"random":{"weight":1}}]"""))
        {
            Scripts.Deal();
            // These settings carry none of the texts that Forced sent, so module "m" can come only
            // from the scripts already loaded. The case number is changed along with the text,
            // since new texts are taken up with a new number.
            player.Configure(Scripts.Settings(
                (GameConfig.CLASSIC_LV_DIFFICULTY, "mode", "script_mode"), (GameConfig.CLASSIC_LV_DIFFICULTY, "case", "2"), (topic, key, text)));
            PlatformBridge.Native.Refresh();
            RoundState.Current.Classic.Offer.BeginRound();
            Scripts.Deal();
            Assert.Equal("m", Scripts.Module);
        }
    }

    /// <summary>Texts that can be read may still hold what no tray can be dealt from.</summary>
    [Theory]
    [InlineData(GameConfig.CLASSIC_LV_DIFFICULTY, "lv_difficulty_base", """{"block_weight":[{"step_num_range":[0,99],"weight_cfg":[[500,9],[0,9],[5,1]]}]}""")]
    [InlineData(GameConfig.CLASSIC_LV_DIFFICULTY, "lv_difficulty_base", """{"block_weight":[{"step_num_range":[0,99],"weight_cfg":[]}]}""")]
    [InlineData(GameConfig.CLASSIC_LV_DIFFICULTY, "lv_difficulty_base", """{"block_weight":[{"step_num_range":[0,99],"weight_cfg":[[5,-1]]}]}""")]
    [InlineData(GameConfig.INTER_LV_DIFFICULTY_STRATEGY, "inter_lv_macro_strategy", """[{"script_name":"wq_short_round_diffic_inc","ts":1e99}]""")]
    [InlineData(GameConfig.INTER_LV_DIFFICULTY_STRATEGY, "inter_lv_macro_strategy", """[{"script_name":"wq_short_round_diffic_inc","ts":9,"fuuu_target":"NaN"}]""")]
    [InlineData(GameConfig.INTER_LV_DIFFICULTY_STRATEGY, "inter_lv_macro_strategy", """[{"script_name":"wq_short_round_diffic_inc","ts":3e38,"fuuu_target":-90}]""")]
    public void Odd_numbers_stop_no_deal(string topic, string key, string text)
    {
        // Shape 0 lies below the first id, an empty or negative table gives no total to draw from,
        // and 1e99 is beyond the range of a float while 3e38 is still within it.
        using var player = Scripts.Classic((GameConfig.INTER_LV_DIFFICULTY_STRATEGY, "inter_lv_micro_strategy", "[]"), (topic, key, text));

        // A bad number may show only in a later draw, so a single good tray would prove little.
        for (var tray = 0; tray < 20; tray++) Assert.All(Scripts.Deal(), static id => Assert.InRange(id, 1, ShapeTable.Current.Count));
    }

    /// <summary>Only with the number that stands beside them, and only between rounds.</summary>
    [Fact]
    public void A_new_round_takes_up_new_scripts()
    {
        using var player = Scripts.Classic();
        Scripts.Deal();
        player.Configure(Scripts.Settings([(GameConfig.CLASSIC_LV_DIFFICULTY, "mode", "script_mode"), (GameConfig.CLASSIC_SCRIPT_LIB, "case", "2"),
            .. Scripts.Force("""[{"random":{"weight":1}}]""")]));
        PlatformBridge.Native.Refresh();
        Scripts.Deal();
        // Refresh has brought the new texts, but the round that is running keeps its module.
        Assert.Equal("wq_safe_comp_0.35", Scripts.Module);

        High.gameOverCount++;
        RoundState.Current.Classic.Offer.BeginRound();
        Scripts.Deal();

        Assert.Equal(("m", 1000, 2), (Scripts.Module, High.classicScriptTs, GameConfig.classic_script_lib_case));
    }

    /// <summary>A tray of scripts may be the first to have none.</summary>
    [Fact]
    public void Hints_for_combos_end_with_their_tray()
    {
        using var player = Scripts.Forced("""[{"random":{"weight":1}}]""");
        var hints = HotFixTag.BaseDifficult.BaseDifficult.Instance._ComboHit;
        // Stands for a hint left by an earlier tray. Random adds none of its own, so anything
        // found after the deal would be this one.
        hints.ContinueComboData.Add(new(5, 1, 1));
        ScriptedRound round = new(RoundState.Current, ShapeTable.Current, ScoreSettings.Load(), StreakSettings.Load(), new(1));

        round.Tray.Deal();

        Assert.Empty(hints.ContinueComboData);
    }

    /// <summary>Its list comes first, and what scripts allow goes on after it.</summary>
    [Fact]
    public void Scripts_decide_in_test_rounds_too()
    {
        using var player = Scripts.Forced("""[{"clear_3":{"weight":1}}]""");
        GameConfig.AutoTestBlockList = [1, 2, 3, 4];
        HotFixTag.BaseDifficult.BaseDifficult.Instance.BeginRound();
        High.IsAutoTestRound = true;
        ScriptedRound round = new(RoundState.Current, ShapeTable.Current, ScoreSettings.Load(), StreakSettings.Load(), new(1));

        // The four ids last for one whole tray and the first piece of the next.
        Assert.Equal([1, 2, 3], DealTest());
        Assert.Equal(4, DealTest()[0]);
        Assert.All(DealTest(), piece => Assert.Contains(piece, BoardFacts.Current.AllowedIds()));
        // The tray that came wholly from the list is counted too, so three deals make three uses.
        Assert.Equal(3, High.weaponUseCount.Values.Sum());

        int[] DealTest()
        {
            round.Tray.Deal();
            // Sorted by slot, so the check does not depend on the order in which the tray keeps
            // its pieces.
            return [.. round.Tray.Pieces.OrderBy(piece => piece.Position).Select(piece => piece.Id)];
        }
    }

    [Fact]
    public void Reports_list_every_weapon()
    {
        using var player = Scripts.Journey();
        (High.journeyWeaponUseCount["add_edge"], High.DeathWeaponCount_Journey, High.WeaponTypeJourney) = (3, 4, 2);
        (High.ComboCount_Journey, High.PromoteComboSuccessNum_Journey) = (2, 1);

        var report = BlockGroupDifficulty.ScriptDifficult.WeaponRecord.Journey.Report(High).ToArray();

        // The report opens with the 23 weapons in the order of WeaponManager.Weapons, those
        // without a use included. A weapon added there changes the number here.
        Assert.Equal(WeaponManager.Weapons.Select(weapon => weapon.WeaponName), report.Take(23).Select(member => member.Key));
        // One success in two combo trays gives the 0.5.
        Assert.Equal([new("add_edge", 3), new("DeathWeaponRatio", 0.25f), new("PromoteComboWeaponRatio", 0.5f)], report.Where(member => member.Value is not 0));
    }

    /// <summary>
    /// Fills columns 0 to 7 of rows 0 and 1, which leaves a gap of two by two at columns 8 and 9.
    /// It writes into the present record, so call it after the player is created.
    /// </summary>
    private static void FillTwoRows()
    {
        for (var x = 0; x < 8; x++) High.chessData[x, 0] = High.chessData[x, 1] = 1;
    }
}
