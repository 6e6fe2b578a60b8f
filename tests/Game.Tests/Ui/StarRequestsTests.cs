/*
 * Checks when StarRequests asks for a rating, on a LowFrequencyData of its own instead of the
 * running game's.
 */
namespace Patio.Game.Tests;

public sealed class StarRequestsTests
{
    [Fact]
    public void A_player_is_asked_three_times_with_rounds_in_between()
    {
        using var computer = new Player();
        var player = new RecordData.LowFrequencyData();

        List<int> asked = [];
        // Calling IsDue is what counts a round, as nothing else happens in rounds without a
        // request. The first comes at round 5, the next two six rounds later each, and none from
        // 18 to 40.
        for (var round = 1; round <= 40; round++)
        {
            if (!StarRequests.IsDue(player, mayAsk: true)) continue;
            asked.Add(round);
            StarRequests.NoteSeen(player);
        }

        Assert.Equal([5, 11, 17], asked);
    }

    [Fact]
    public void Nobody_is_asked_after_a_lost_level_or_once_he_has_answered()
    {
        using var computer = new Player();
        var player = new RecordData.LowFrequencyData { rateAddCount = 10 };

        Assert.False(StarRequests.IsDue(player, mayAsk: false));
        Assert.True(StarRequests.IsDue(player, mayAsk: true));

        // The count is set high again, so that the answer in rateUsStar is the one thing that can
        // refuse.
        player.rateAddCount = 10;
        player.rateUsStar = 1;
        Assert.False(StarRequests.IsDue(player, mayAsk: true));
    }
}
