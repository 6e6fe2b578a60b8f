using HotFixTag;

namespace Patio.Game.Tests;

public sealed class TopProgressDataTests
{
    private readonly RoundState round = new(new(), new(), TimeProvider.System, static () => PlayMode.Classic);

    [Theory]
    [InlineData("{}", new[] { 8, 11, 14, 17, 20, 58, 61 }, 3, 2)]
    [InlineData("""{"firststar_round": {"para": 0}, "distribute_stars": {"distribute_stars": [2, 1], "step_length": 30}, "density_stars": {"density_stars": 3} }""",
        new[] { 7, 14, 37, 44 }, 3, 2)]
    [InlineData("""{"getbox": {"para": 100}, "reward_box": {"num": 5} }""", new[] { 8, 11, 14, 17, 20, 58, 61 }, 10, 5)]
    [InlineData("""{"density_stars": {"density_stars": 0} }""", new int[0], 1, 2)]
    [InlineData("""{"distribute_stars": "[5," }""", new[] { 8, 11, 14, 17, 20, 58, 61 }, 3, 2)]
    public void Settings_say_which_trays_have_stars_and_what_a_full_bar_is_worth(string settings, int[] trays, int stars, int turns)
    {
        using var player = new Player($$"""{"topics": {"topic-top-progress-star": {{settings}} } }""");
        TopProgressData plan = new(round);

        Assert.Equal(trays, Enumerable.Range(0, 62).Where(tray =>
        {
            round.High.placedBlock = [.. new int[tray * 3]];
            return plan.CreateStarBlock();
        }));
        Assert.Equal((stars, turns), (plan.ProgressCount, plan.RewardCount));
    }

    [Fact]
    public void Only_who_never_turned_a_piece_gets_more_and_only_once()
    {
        using var player = new Player();
        StarRewards rewards = new(RoundState.Current, new(RoundState.Current));

        Assert.Equal([1, 2, 3, 1], rewards.Gather(4));
        Assert.Equal([4, 2], [rewards.Collect(), rewards.Turns]);
        Assert.Equal((6 - 2, false), (RecordData.hData.rotateBlockGroupCount, rewards.AreDue));
    }
}
