/*
 * Builds a TopProgressData from settings given as text and checks which trays bring stars and what
 * a full bar costs and pays, then lets StarRewards gather and collect by the built-in plan. Both
 * tests go through the static RoundState and RecordData, so a Player is made before each case and
 * disposed after it.
 */
using HotFixTag;

namespace Patio.Game.Tests;

public sealed class TopProgressDataTests : IDisposable
{
    private readonly Player player = new();

    /// <summary>
    /// Settings that cannot be used give the numbers of the empty first row: text that breaks off,
    /// a negative part although -9 and 10 add up to 1, or a density of 2147483647. In the second
    /// row 37 and 44 are 7 and 14 again, one step_length of 30 later.
    /// </summary>
    public static TheoryData<Dictionary<string, string>, int[], int, int> Settings => new()
    {
        { [], [8, 11, 14, 17, 20, 58, 61], 3, 2 },
        {
            new()
            {
                ["firststar_round"] = """{"para": 0}""", ["density_stars"] = """{"density_stars": 3}""",
                ["distribute_stars"] = """{"distribute_stars": [2, 1], "step_length": 30}""",
            },
            [7, 14, 37, 44], 3, 2
        },
        { new() { ["getbox"] = """{"para": 100}""", ["reward_box"] = """{"num": 5}""" }, [8, 11, 14, 17, 20, 58, 61], 10, 5 },
        { new() { ["density_stars"] = """{"density_stars": 0}""" }, [], 1, 2 },
        { new() { ["distribute_stars"] = "[5," }, [8, 11, 14, 17, 20, 58, 61], 3, 2 },
        { new() { ["distribute_stars"] = """{"distribute_stars": [1]}""" }, [8, 11, 14, 17, 20, 58, 61], 3, 2 },
        { new() { ["distribute_stars"] = """{"distribute_stars": [-9, 10], "step_length": 50}""" }, [8, 11, 14, 17, 20, 58, 61], 3, 2 },
        { new() { ["distribute_stars"] = """{"distribute_stars": [2147483647, 1], "step_length": 50}""" }, [10, 15, 20, 25, 30, 60], 3, 2 },
        { new() { ["density_stars"] = """{"density_stars": 2147483647}""", ["getbox"] = "7" }, [8, 11, 14, 17, 20, 58, 61], 3, 2 },
    };

    public void Dispose() => player.Dispose();

    [Theory]
    [MemberData(nameof(Settings))]
    public void Settings_say_which_trays_have_stars_and_what_a_full_bar_is_worth(Dictionary<string, string> settings, int[] trays, int stars, int turns)
    {
        var round = RoundState.Current;
        TopProgressData plan = new(round, (key, builtIn) => settings.GetValueOrDefault(key, builtIn));

        Assert.Equal(trays, Enumerable.Range(0, 62).Where(tray =>
        {
            // Three placed pieces make a tray, so tray 8 is asked about with 24 entries in the
            // list.
            round.High.placedBlock = [.. new int[tray * 3]];
            return plan.CreateStarBlock();
        }));
        Assert.Equal((stars, turns), (plan.ProgressCount, plan.RewardCount));
    }

    [Fact]
    public void Who_never_turned_a_piece_gets_more_but_only_once()
    {
        StarRewards rewards = new(RoundState.Current, new(RoundState.Current, static (_, builtIn) => builtIn));

        Assert.Equal([1, 2, 3, 1, 2, 3], rewards.Gather(6).Select(step => step.Count));
        // Six stars fill a bar of 3 twice. The first collection pays 4 instead of the usual 2, the
        // second pays 2, which makes the 6 turns below.
        Assert.Equal([4, 2], [rewards.Collect(), rewards.Collect()]);
        Assert.Equal((6, false), (RecordData.hData.rotateBlockGroupCount, rewards.AreDue));
    }
}
