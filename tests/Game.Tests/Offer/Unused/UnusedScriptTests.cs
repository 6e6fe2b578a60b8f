/*
 * Exercises three helpers of the scripts: the scheduler that assigns a plan and target to each
 * round, the weighted draw of shapes, and the weapons' check whether they can be used. The first
 * two work on values given in the test, while the weapon reads the board and complexity of the
 * current round.
 */
using System.Text.Json.Nodes;
using BlockGroupDifficult.ScriptDifficulty;
using GameStrategyModule;

namespace Patio.Game.Tests;

/// <summary>What scripts can do besides dealing trays.</summary>
public sealed class UnusedScriptTests : IDisposable
{
    private readonly Player player = new();

    public void Dispose() => player.Dispose();

    [Fact]
    public void The_round_can_get_another_target_and_the_rules_begin_anew()
    {
        VudeSchedulerHelper scheduler = new(SchedulerRule.ReadAll(JsonNode.Parse("""[{"script_name":"a","ts":1},{"script_name":"b","ts":2}]""")), []);
        // A new round id moves on to the next rule, so the order of the two calls matters.
        Assert.Equal([("a", 1), ("b", 2)], [Play(5), Play(6)]);

        scheduler.TQSetTs(70);
        scheduler.Reset();

        // Round 6 was asked for before and keeps its plan b, now with target 70. Round 7 is new
        // and gets the first rule again.
        Assert.Equal([("b", 70), ("a", 1)], [Play(6), Play(7)]);

        (string, float) Play(int round) => scheduler.GetRoundPlanSetting(new() { RoundId = round }, RecordData.hData) is var plan ? (plan.SelectPlanName, plan.Target) : default;
    }

    /// <summary>
    /// A weight of zero is never drawn beside a positive one. If all are zero the first id comes,
    /// and an empty list gives 1.
    /// </summary>
    [Theory]
    [InlineData(new[] { 5, 6 }, new[] { 0f, 10f }, 6)]
    [InlineData(new[] { 5, 6 }, new[] { 10f, 0f }, 5)]
    [InlineData(new[] { 5, 6 }, new[] { 0f, 0f }, 5)]
    [InlineData(new int[0], new float[0], 1)]
    public void Shapes_are_drawn_by_weight(int[] ids, float[] weights, int drawn) =>
        Assert.Equal([drawn, drawn, drawn], BlockWeightConfig.GetBlockIds([.. ids.Zip(weights)], 3, new(1)));

    /// <summary>A square clears two rows. On a tidier board the weapon doesn't even look.</summary>
    [Theory]
    [InlineData("random", 0, true)]
    [InlineData("fit_to_clear_1", 149, false)]
    [InlineData("fit_to_clear_1", 150, true)]
    [InlineData("grey_1", 1000, false)]
    public void A_weapon_says_whether_it_would_find_something(string weapon, float complexity, bool canBeUsed)
    {
        var round = RoundState.Current;
        (round.High.isInNormalGame, round.High.classicCurrentComplexity) = (true, complexity);
        // Two neighbouring rows keep a gap of two cells each, which one square fills.
        for (var x = 0; x < 8; x++) round.Board[x, 0] = round.Board[x, 1] = 1;

        Assert.Equal(canBeUsed, WeaponManager.GetWeaponWithIds(weapon).CheckCanUse(round, Rounds.Shapes, new([(16, 1)]), new(1)));
    }
}
