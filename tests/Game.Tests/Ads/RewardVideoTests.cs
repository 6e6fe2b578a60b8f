/*
 * Checks how reward videos are loaded, shown and paid out while a fake ad service reports each
 * step by hand. Each test begins with one adapter and two units, a and b, connected in the
 * constructor and run for 1.3 seconds. A test plays the service's part through service.Tell and
 * reads service.Asked for what the adapter wanted in return. What the player is granted lands in
 * answers through Show, and host.Run lets the adapter's delays pass.
 */
using Patio.Engine;
using Plugins;

namespace Patio.Game.Tests;

public sealed class RewardVideoTests : IDisposable
{
    private readonly HeadlessHost host = new();
    /// <summary>
    /// The list of units is JSON inside a JSON string, hence the escaped quotes.
    /// </summary>
    private readonly Player player = new("""{"settings": {"Application.AppLovinUnit.Reward": "[\"a\", \"b\"]"}}""");
    private readonly FakeService service = new();
    private readonly AppLovinMediationAdapter ads;
    private readonly List<string> answers = [];

    public RewardVideoTests()
    {
        ads = FakeService.Connect(service, host.Stage);
        host.Run(1.3);
    }

    public void Dispose()
    {
        host.Dispose();
        player.Dispose();
    }

    [Fact]
    public void A_unit_that_fails_is_tried_later_and_later_whoever_asks_meanwhile_and_leaves_the_others_alone()
    {
        service.Tell(AdStep.Loaded, AdType.RewardVideo, "b");
        service.Tell(AdStep.LoadFailed, AdType.RewardVideo, "a");
        var waits = new List<double>();
        // While b is loaded the count stays 1, and looking at it on each step must not bring the
        // retry of a forward. The extra second after the request shows that it comes just once;
        // then the next failure begins a new wait.
        for (var failures = 1; failures <= 32; failures++)
        {
            service.Asked.Clear();
            var start = host.Clock.GetUtcNow();
            while (service.Asked.Count == 0)
            {
                Assert.Equal(1, ads.RewardVideoAvailableCount());
                host.Step();
            }

            waits.Add(Math.Round((host.Clock.GetUtcNow() - start).TotalSeconds / 10) * 10);
            host.Run(1);
            Assert.Equal(["load a"], service.Asked);
            service.Tell(AdStep.LoadFailed, AdType.RewardVideo, "a");
        }

        // After failures 1 and 2 the wait is 10 s, after 3 to 5 it is 20 s, after 6 it is 30 s.
        // After failure 30 it has reached 110 s, and failures 31 and 32 start again at 10 s.
        Assert.Equal([10, 10, 20, 20, 20, 30], waits[..6]);
        Assert.Equal([110, 10, 10], waits[^3..]);
    }

    [Fact]
    public void A_unit_that_rests_is_tried_at_once_when_somebody_wants_it_loaded_and_not_again_after_its_rest()
    {
        Load("b");
        service.Tell(AdStep.LoadFailed, AdType.RewardVideo, "a");
        service.Asked.Clear();
        PlatformBridge.loadRewardVideoAd();
        // Twelve seconds outlast the first rest of 10, so a retry still pending from the failure
        // would show up as a second request.
        host.Run(12);

        Assert.Equal(["load a"], service.Asked);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_unit_that_was_asked_while_its_video_was_up_is_not_asked_again_when_that_is_over(bool hasLoaded)
    {
        Load("a");
        Show("undo");
        service.Tell(AdStep.Paid, AdType.RewardVideo, "a");
        service.Asked.Clear();
        ads.RewardVideoAvailableCount();
        // If the next video arrives before the current one closes, the close must not use it up:
        // the count is then 1, otherwise 0.
        if (hasLoaded) Load("a");
        service.Tell(AdStep.Closed, AdType.RewardVideo, "a");

        Assert.Equal(["load a"], service.Asked);
        Assert.Equal(hasLoaded ? 1 : 0, ads.RewardVideoAvailableCount());
    }

    [Fact]
    public void The_answer_of_a_video_that_was_closed_early_never_reaches_the_next_request()
    {
        Load("a", "b");
        Show("undo");
        service.Tell(AdStep.Closed, AdType.RewardVideo, "a");
        Show("secondChance");
        host.Run(0.3);
        Assert.Equal(["undo False"], answers);

        // A late reward for the first one is none for the second.
        service.Tell(AdStep.Rewarded, AdType.RewardVideo, "a");
        Assert.Equal(["undo False"], answers);

        service.Tell(AdStep.Rewarded, AdType.RewardVideo, "b");
        // A reward told twice must still give one answer and raise the count by one.
        service.Tell(AdStep.Rewarded, AdType.RewardVideo, "b");
        service.Tell(AdStep.Closed, AdType.RewardVideo, "b");
        host.Run(0.3);
        Assert.Equal(["undo False", "secondChance True"], answers);
        Assert.Equal(1, RecordData.hData.showSuccessRewardVideo);
    }

    [Theory]
    [InlineData(0.1, true)]
    [InlineData(0.2, false)]
    public void A_reward_counts_that_comes_a_moment_after_the_end(double seconds, bool granted)
    {
        Load("a");
        Show("undo");
        service.Tell(AdStep.Closed, AdType.RewardVideo, "a");
        host.Run(seconds);
        // After a close the answer stays open for a moment: a reward 0.1 s later still makes it
        // True, one 0.2 s later finds it settled as False.
        service.Tell(AdStep.Rewarded, AdType.RewardVideo, "a");
        host.Run(0.3);

        Assert.Equal([$"undo {granted}"], answers);
    }

    [Fact]
    public void An_error_in_an_answer_costs_neither_the_count_nor_the_notice_to_others()
    {
        var heard = new List<bool>();
        EventManager.Instance.CollectstarSuccess += heard.Add;
        Load("a");

        ads.ShowRewardVideo("collect_star", _ => throw new InvalidOperationException("a popup that is gone"));
        // No close is told here, so the count and the notice are due at the reward itself,
        // although the callback throws.
        service.Tell(AdStep.Rewarded, AdType.RewardVideo, "a");

        Assert.Equal([true], heard);
        Assert.Equal(1, RecordData.hData.showSuccessRewardVideo);
    }

    [Fact]
    public void A_video_that_cannot_be_shown_pays_nothing_and_leaves_no_trace()
    {
        // The background flag sits on this component, which must be in the scene before Show can
        // set it.
        host.Stage.Scenes.Root.Add<NativeCall>();
        Load("a");
        Show("undo");
        Assert.True(NativeCall.Instance!.ShowAdsIntoBackground);

        service.Tell(AdStep.DisplayFailed, AdType.RewardVideo, "a", reason: "broken");

        Assert.Equal(["undo False"], answers);
        Assert.False(NativeCall.Instance.ShowAdsIntoBackground);
        Load("a");
        Show("undo");
        // Asked is not cleared in this test, so a count of two proves that the unit could be shown
        // again after the failure.
        Assert.Equal(2, service.Asked.Count(asked => asked == "show a for undo"));
    }

    private void Load(params string[] units)
    {
        foreach (var unit in units) service.Tell(AdStep.Loaded, AdType.RewardVideo, unit);
    }

    private void Show(string tag) => ads.ShowRewardVideo(tag, granted => answers.Add($"{tag} {granted}"));
}
