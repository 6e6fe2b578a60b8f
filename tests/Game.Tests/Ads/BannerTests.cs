/*
 * Connects the banner logic to a fake ad service and checks when it asks for the next banner. The
 * fake notes each request in Asked, and Tell plays the service's news back to the game.
 * SecondsUntilNext joins the two and measures the wait on the host's clock, while the player
 * fixture supplies the settings.
 */
using Patio.Engine;
using Plugins;

namespace Patio.Game.Tests;

public sealed class BannerTests : IDisposable
{
    private readonly HeadlessHost host = new();
    private readonly Player player = new("""
        {"settings": {
            "Application.AdConfig.manualBannerRefresh.RefreshInterval.Google": "40",
            "Application.AdConfig.manualBannerRefresh.RefreshInterval.NonGoogle": "0"
        }}
        """);
    private readonly FakeService service = new();

    public void Dispose()
    {
        host.Dispose();
        player.Dispose();
    }

    [Fact]
    public void The_next_banner_comes_a_while_after_a_paid_one_and_later_with_each_failure()
    {
        FakeService.Connect(service, host.Stage);
        Assert.Equal(["show banner", "bid 320x50", "load banner"], service.Asked);

        // Each failure in a row adds 10 seconds. A paid banner sets the count back, which is why
        // the last failure below waits only 10 again.
        Assert.Equal(10, SecondsUntilNext(AdStep.LoadFailed));
        Assert.Equal(20, SecondsUntilNext(AdStep.LoadFailed));
        Assert.Equal(30, SecondsUntilNext(AdStep.LoadFailed));
        // Without a network name the interval for others applies; its setting of 0 leads to a wait
        // of 20 seconds. "AdMob native" takes the 40 set for Google.
        Assert.Equal(20, SecondsUntilNext(AdStep.Paid));
        Assert.Equal(40, SecondsUntilNext(AdStep.Paid, "AdMob native"));
        Assert.Equal(10, SecondsUntilNext(AdStep.LoadFailed));
    }

    [Fact]
    public void Failures_count_only_while_the_game_itself_asks_for_the_next_one()
    {
        Configure(isManual: false);
        FakeService.Connect(service, host.Stage);
        service.Tell(AdStep.LoadFailed, AdType.Banner, "banner");
        service.Tell(AdStep.LoadFailed, AdType.Banner, "banner");
        Configure(isManual: true);

        // If the two failures before the switch had counted, this would be the third and the wait
        // 30 seconds.
        Assert.Equal(10, SecondsUntilNext(AdStep.LoadFailed));

        void Configure(bool isManual)
        {
            player.Configure($$$"""{"settings": {"Application.AdConfig.manualBannerRefresh.Switch": "{{{isManual}}}"}}""");
            // The new setting takes effect for the banners only with this refresh.
            PlatformBridge.Native.Refresh();
        }
    }

    [Fact]
    public void A_player_who_is_to_get_others_begins_with_the_usual_banners_and_they_make_room_for_him()
    {
        (GameConfig.blackListSwitch, RecordData.lData.mopubUserState) = (true, 1);
        var ads = FakeService.Connect(service, host.Stage);
        Assert.Equal("show banner", service.Asked[0]);
        ads.ChangeAds();
        // The requests from the start are dropped, so the list below shows only what the change
        // and the hiding caused.
        service.Asked.Clear();

        ads.HindBanner();

        Assert.Equal(["hide banner"], service.Asked);
    }

    private double SecondsUntilNext(AdStep news, string network = "")
    {
        // An earlier "load banner" would end the wait at once, so the list must be empty before
        // the news is told.
        service.Asked.Clear();
        service.Tell(news, AdType.Banner, "banner", network);
        var start = host.Clock.GetUtcNow();
        host.RunUntil(() => service.Asked.Contains("load banner"), 60);
        // The host moves in steps and may stop slightly after the due moment; rounding removes
        // that excess.
        return Math.Round((host.Clock.GetUtcNow() - start).TotalSeconds);
    }
}
