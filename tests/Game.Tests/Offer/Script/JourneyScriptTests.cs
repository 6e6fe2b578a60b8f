/*
 * Checks which target, script and module a journey level gets from the scripts. Enter puts a
 * journey mode with its own offer into the current round, and Scripts.Deal then deals trays
 * through it. The outcome is read from the shared high-frequency record, where the target, the
 * script name and the runs of wins and losses are kept. Records and settings must therefore be
 * prepared before the first deal.
 */
using BlockGroupDifficult.ScriptDifficulty;

namespace Patio.Game.Tests;

public sealed class JourneyScriptTests : IDisposable
{
    private readonly Player player = Scripts.Journey();
    /// <summary>
    /// The offer reads level and levels through lambdas, so a test can move to another level
    /// without entering again.
    /// </summary>
    private int level;
    private int levels = 80;

    private static RecordData.HighFrequencyData High => RecordData.hData;

    public void Dispose() => player.Dispose();

    /// <summary>Each lost try at a level changes how far scripts think it is.</summary>
    [Fact]
    public void Targets_change_from_try_to_try()
    {
        Enter();
        int[] targets = [.. Enumerable.Range(0, 6).Select(_ => TryAndLose())];
        // Five lost tries go through five targets, and the sixth is back at the first.
        Assert.Equal([-2, -3, -4, -5, -7, -2], targets);

        level = 40;
        Scripts.Deal();
        Assert.Equal((5, "wq_long_level_diffic_fluc"), (High.journeyFuuuTarget, High.journeyScriptName));
    }

    [Theory]
    [InlineData(60, 7, 3)]
    [InlineData(100, 7, 3)]
    [InlineData(100, 90, 5)]
    public void Maps_of_other_lengths_use_the_same_table(int count, int index, int target)
    {
        (levels, level) = (count, index);
        Enter();
        Scripts.Deal();
        Assert.Equal(target, High.journeyFuuuTarget);
    }

    /// <summary>
    /// Ten wins in a row or five losses take over. One less of both, 9 and 4, leaves the level its
    /// regular script and target.
    /// </summary>
    [Theory]
    [InlineData(10, 0, 5, "wq_long_level_diffic_fluc")]
    [InlineData(0, 5, -4, "wq_journey_regular")]
    [InlineData(9, 4, -2, "wq_journey_regular")]
    public void Runs_of_wins_and_losses_take_a_level_over(int wins, int losses, int target, string script)
    {
        (High.journeyContinuousWinCount, High.journeyLoseCount) = (wins, losses);
        Enter();
        for (var tray = 0; tray < 3; tray++)
        {
            Scripts.Deal();
            Assert.Equal((target, script), (High.journeyFuuuTarget, High.journeyScriptName));
        }
    }

    /// <summary>The first level is measured by a goal that is a fifth higher, as soon as the first tray has said so.</summary>
    [Theory]
    [InlineData(240, "wq_safe_comp_0.35")]
    [InlineData(252, "wq_safe_comp_0.45")]
    public void Progress_names_the_module(int score, string module)
    {
        (High.journeyNeedScore, High.currentJourneyScore) = (1000, 0);
        Enter();
        // This deal settles the target of -2, which the next one needs to measure progress. 240 of
        // 1200 is 20 % and 252 is 21 %, and the module changes between them.
        Scripts.Deal();
        High.currentJourneyScore = score;
        Scripts.Deal();
        Assert.Equal(module, JourneyScriptDifficultyManager.Instance.CurrentStepData!.Strategy.Module);
        // Both deals are counted for the journey, and the classic count stays empty.
        Assert.Equal((2, 0), (High.journeyWeaponUseCount.Values.Sum(), High.weaponUseCount.Count));
    }

    [Theory]
    [InlineData(1000, 240, -2, 20)]
    [InlineData(1000, 252, -2, 21)]
    [InlineData(25, 1, 3, 5)]
    [InlineData(1000, 0, 10, 101)]
    [InlineData(0, 50, 0, 0)]
    public void Progress_is_measured_by_a_shifted_goal(int goal, int score, int target, int expected)
    {
        (High.journeyNeedScore, High.currentJourneyScore) = (goal, score);
        // Each point of the target takes a tenth off the goal. 25 with target 3 becomes 17.5, and
        // 1 of that is 5.7 %, cut down to 5. Target 10 leaves no goal and gives 101, while a goal
        // of 0 from the start gives 0.
        Assert.Equal(expected, new HotFixTag.Journey.JourneyGoal(High).GetFuuuProgress(target));
    }

    [Theory]
    [InlineData("[]", """{"single_lv_fuuu_target_cycle":[1]}""", 0)]
    [InlineData("""[{"fuuu_target":[],"default_script":"x"}]""", """{"single_lv_fuuu_target_cycle":[1],"special_lv_fuuu_target_adj":[{"lv_id":[0]}]}""", 0)]
    [InlineData("""[{"fuuu_target":[3]}]""", """{"single_lv_fuuu_target_cycle":[1],"special_lv_fuuu_target_adj":[{"lv_id":[0]},["owr"]]}""", 3)]
    public void Missing_lists_shift_nothing(string rules, string singleRules, int target)
    {
        // In the last case the level's own adjustment has no number. It still replaces the cycle's
        // shift of 1, so the target stays 3 and does not become 4.
        player.Configure(Scripts.Settings((GameConfig.JOURNEY_LV_DIFFICULTY, "mode", "script"), (GameConfig.JOURNEY_LV_DIFFICULTY, "case", "1"),
            (GameConfig.JOURNEY_INTER_LV_MACRO_STRATEGY, "journey_inter_lv_macro_strategy", rules),
            (GameConfig.JOURNEY_SINGLE_LV_DIFFICULTY_STRATEGY, "journey_single_lv_macro_strategy", singleRules)));
        PlatformBridge.Native.Refresh();
        Enter();
        Scripts.Deal();
        Assert.Equal(target, High.journeyFuuuTarget);
    }

    /// <summary>
    /// Ending the round is what makes the next call a new try. The target returned is the one this
    /// try was played with.
    /// </summary>
    private int TryAndLose()
    {
        Scripts.Deal();
        Scripts.Deal();
        RoundState.Current.Mode.Offer.EndRound();
        return High.journeyFuuuTarget;
    }

    private void Enter()
    {
        HotFixTag.Journey.JourneyGoal goal = new(High);
        JourneyMode mode = new(RoundState.Current, goal, new(High, new(1)), null)
        {
            Offer = OfferChoice.ForJourney(new() { Progress = () => goal.GetLevelProgress(), ShiftedProgress = goal.GetFuuuProgress, Index = () => level, Count = () => levels }),
        };
        RoundState.Current.Enter(mode);
        mode.Offer.BeginRound();
    }
}
