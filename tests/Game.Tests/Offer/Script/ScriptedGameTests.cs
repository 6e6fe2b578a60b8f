/*
 * Runs scripts inside a whole game, in classic rounds and in levels, to see that settings, moves
 * and deals work together. A test starts a PlayedGame with a text of settings from
 * Scripts.Settings, then enters a level, lays a board or sends new settings, and lets the game
 * deal. Results are read from the pieces on show and from the counters in RecordData.hData. Those
 * counters already hold the trays dealt at the start, so a test that counts one later deal clears
 * them first.
 */
using BlockGroupDifficult.ScriptDifficulty;

namespace Patio.Game.Tests;

/// <summary>The whole game with scripts switched on.</summary>
public sealed class ScriptedGameTests
{
    private static RecordData.HighFrequencyData High => RecordData.hData;

    /// <summary>A designer has the game open while he writes.</summary>
    [Fact]
    public void Scripts_can_be_mended_while_the_game_runs()
    {
        using PlayedGame game = new(Scripts.Settings(
            (GameConfig.CLASSIC_LV_DIFFICULTY, "mode", "script_mode"), (GameConfig.CLASSIC_LV_DIFFICULTY, "case", "1"), (GameConfig.CLASSIC_SCRIPT_LIB, "module_list", "{broken")));
        Assert.Equal("wq_safe_comp_0.35", Assert.Single(High.classicModuleList));
        Assert.Equal((100, 1, "1"), (High.classicScriptTs, High.DailyRoundUserCount, StoredSettings.GetString("DefaultSchedulerHelper.SchedulerRuleRoundID")));
        Assert.Contains("ES ExceptionEvent", game.Reports);

        // The mended module keeps the name of the built-in one, so the name would prove nothing;
        // the weapon clear_3 tells them apart. The case number goes from 1 to 2 along with the
        // text.
        game.Configure(Scripts.Settings(
            (GameConfig.CLASSIC_LV_DIFFICULTY, "mode", "script_mode"), (GameConfig.CLASSIC_LV_DIFFICULTY, "case", "2"),
            (GameConfig.CLASSIC_SCRIPT_LIB, "module_list", """[{"module_name":"wq_safe_comp_0.35","module_cfg":[{},["weapon_cfg",[{"clear_3":{"weight":1}}]]]}]""")));
        // The game has to run on to take in the settings before the next tray is dealt.
        game.Run(2);
        RoundRules.Current.Tray.Deal();

        Assert.Equal("clear_3", ScriptDifficultyManager.Instance.CurrentStepData!.Strategy.WeaponName);
    }

    /// <summary>The last piece of a tray falls, and the weapon sees the board with it: two rows that lack a square.</summary>
    [Fact]
    public void A_weapon_answers_the_players_move()
    {
        using PlayedGame game = new(Scripts.Settings([(GameConfig.CLASSIC_LV_DIFFICULTY, "mode", "script_mode"), .. Scripts.Force("""[{"fit_to_clear_3":{"weight":1}}]""")]));
        // Two slots are empty, so one move uses up the tray and brings the next. The last line of
        // the picture is y = 0: the tile at (7, 1) makes the upper row as long as the lower one,
        // eight cells each.
        game.Lay(tray: [1, 0, 0], board: string.Concat(Enumerable.Repeat("..........\n", 8)) + "#######...\n########..");
        High.weaponUseCount.Clear();

        game.Place(slot: 0, x: 7, y: 1);

        // The gap covers columns 8 and 9 of rows 0 and 1, and a place is named by its upper left
        // cell, hence (8, 1).
        Assert.Equal((16, 10, true, new(8, 1)), (High.Fit2GroupDatas.Single().BlockID, High.Fit2GroupDatas[0].Edge, High.Fit2GroupDatas[0].ClearData, High.Fit2GroupDatas[0].Position));
        Assert.Contains(game.Pieces, piece => piece.BlockId == 16);
        // One good piece is less than the three this weapon asks for, so its use is booked as
        // random.
        Assert.Equal("random", Assert.Single(High.weaponUseCount).Key);
    }

    [Fact]
    public void Levels_can_be_played_by_scripts()
    {
        using PlayedGame game = new(Scripts.Settings((GameConfig.JOURNEY_LV_DIFFICULTY, "mode", "script")));

        game.EnterLevel(3);

        Assert.Equal((3, "wq_journey_regular", -2), (JourneyManager.Instance.JourneyMap.journey.Count, High.journeyScriptName, High.journeyFuuuTarget));
        // Levels have counters of their own: their first tray is booked there, and the classic
        // ones stay empty.
        Assert.Equal((1, 0), (High.journeyWeaponUseCount.Values.Sum(), High.weaponUseCount.Count));
        JourneyManager.Instance.JourneyFail();
        game.EnterLevel(3);
        // One failure has lowered the target from -2 to -3, which shows when the level is entered
        // again.
        Assert.Equal(-3, High.journeyFuuuTarget);
    }

    [Fact]
    public void Levels_that_do_not_exist_leave_those_that_do()
    {
        using PlayedGame game = new(Scripts.Settings((GameConfig.JOURNEY_LV_DIFFICULTY, "mode", "script"),
            (GameConfig.JOURNEY_LV_DIFFICULTY, "lv_difficulty_base", """{"event_config":"nope","level_config":"nowhere","block_weight":[]}""")));

        game.EnterLevel(3);

        Assert.Equal(3, game.Pieces.Count);
    }

    [Fact]
    public void Scripts_that_name_no_maps_are_for_the_usual_ones()
    {
        using PlayedGame game = new(Scripts.Settings((GameConfig.JOURNEY_LV_DIFFICULTY, "mode", "script"),
            (GameConfig.JOURNEY_LV_DIFFICULTY, "lv_difficulty_base", """{"event_config":"","level_config":"","block_weight":[{"step_num_range":[0,99],"weight_cfg":[[5,1]]}]}""")));

        game.EnterLevel(3);

        // Shape 5 is the one shape in the table of weights, so three of it show that the text was
        // used and not dropped.
        Assert.Equal([5, 5, 5], game.Pieces.Select(piece => piece.BlockId));
    }

    /// <summary>Only single tiles fit, and there is room for two. A weapon would choose the third piece to press the player.</summary>
    [Fact]
    public void Scripts_keep_out_of_a_second_chance()
    {
        using PlayedGame game = new(Scripts.Settings((GameConfig.JOURNEY_LV_DIFFICULTY, "mode", "script")));
        game.EnterLevel(3);
        game.FillBoard();
        High.journeyChessData[7, 7] = 0;
        // Entering the level has already booked a tray, which would spoil the check for 0 below.
        High.journeyWeaponUseCount.Clear();

        ((JourneyMode)RoundState.Current.Mode).Rescue(RoundRules.Current.Tray, isModest: false);

        Assert.Equal((3, 0), (RoundRules.Current.Tray.Pieces.Count, High.journeyWeaponUseCount.Count));
    }
}
