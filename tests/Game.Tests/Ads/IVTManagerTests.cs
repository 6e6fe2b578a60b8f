/*
 * Feeds ad clicks to the shared IVTManager under a clock the test turns by hand, and reads the
 * verdict from the player's reports and the stored user state.
 */
using IVT;
using Patio.Engine;

namespace Patio.Game.Tests;

public sealed class IVTManagerTests : IDisposable
{
    private readonly Player player = new();
    private readonly TurnedClock clock = new(new(2026, 5, 4, 10, 0, 0, default));

    public IVTManagerTests() => Surroundings.Clock = clock;

    public void Dispose() => player.Dispose();

    /// <summary>
    /// At 299 seconds the first nine clicks still count with the tenth; at 301 they have left the
    /// window of 300.
    /// </summary>
    [Theory]
    [InlineData(299, "AddBlackList")]
    [InlineData(301, "")]
    public void Ten_clicks_within_five_minutes_are_those_of_a_machine(int seconds, string expected)
    {
        Click(9);
        clock.Turn(TimeSpan.FromSeconds(seconds));
        Click(1);

        Assert.Equal(expected.Length > 0 ? [$"ES {expected}"] : [], player.Reports);
        Assert.Equal(expected.Length > 0 ? 1 : 0, RecordData.lData.mopubUserState);
        // Ten more clicks bring the second verdict to who already has one, and the first to who
        // was spared.
        Click(10);
        Assert.Equal($"ES {(expected.Length > 0 ? "Second" : "")}AddBlackList", player.Reports.Last());
    }

    [Fact]
    public void Clicks_on_ads_of_one_network_do_not_count_and_banners_are_judged_by_banners()
    {
        // This impression exempts the clicks that are not on banners; banner clicks are counted
        // apart.
        IVTManager.Instance.ImpressionTrackedEvent("applovin_exchange", "", banner: false);
        Click(20);
        Assert.Empty(player.Reports);

        Click(10, banner: true);
        Assert.Equal(["ES AddBlackList"], player.Reports);
    }

    private static void Click(int times, bool banner = false)
    {
        for (; times > 0; times--) IVTManager.Instance.ClickAdsCallBack(banner);
    }
}
