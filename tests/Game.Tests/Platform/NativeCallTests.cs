/*
 * Puts a NativeCall into a running stage and checks what it does when the player leaves and
 * returns, when a round ends, when settings change and when consent is given. Start creates it and
 * lets it run for a moment, so whatever should hold at its start has to be set before. The tests
 * then act through the stage, the record data or the call itself, and read the result from the
 * reports that Player collects.
 */
using HotFixTag.EventSystem;
using Patio.Engine;

namespace Patio.Game.Tests;

public sealed class NativeCallTests : IDisposable
{
    private readonly HeadlessHost host = new();
    private readonly Player player = new();

    public void Dispose()
    {
        host.Dispose();
        player.Dispose();
    }

    [Fact]
    public void Only_a_player_who_was_away_comes_back()
    {
        Start();
        Assert.Empty(player.Reports);

        host.Stage.Pause(true);
        Assert.Empty(player.Reports);
        host.Stage.Pause(false);

        Assert.Equal(["Base Base", "ES App_Open_BackTo"], player.Reports);
    }

    [Fact]
    public void Coming_back_from_an_ad_or_while_loading_is_no_return()
    {
        Start().ShowAdsIntoBackground = true;
        LeaveAndReturn();
        // Cleared again, so that in the second half only the open loading scene can hold the
        // report back.
        NativeCall.Instance!.ShowAdsIntoBackground = false;
        host.Stage.Scenes.Register("loading", _ => { });
        host.Stage.Scenes.Load("loading", beside: true);
        host.Run(0.1);
        LeaveAndReturn();

        Assert.Empty(player.Reports);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(10)]
    public void A_round_is_reported_if_it_had_a_point(int score)
    {
        Start();
        (RecordData.hData.score, RecordData.hData.round_all_count) = (score, 4);

        // Four rounds are counted already, so the reset ends the fifth, the one this report is
        // about. With a score of 0 nothing was played and no report goes out.
        RecordData.resetData(isClickRefresh: true, gameModelChange: false);

        Assert.Equal(score > 0, player.Reports.Contains("AF round_all_5st_over_lifetime"));
    }

    [Fact]
    public void The_pause_between_interstitials_ends_at_zero()
    {
        RecordData.hData.showIntAdTime = 0.55f;
        Start();

        host.Run(0.25);
        // Start has used 0.1 already, so 0.55 - 0.1 - 0.25 leaves 0.2, give or take a frame or
        // two. The next half second would lead below zero, but the time stops there.
        Assert.Equal(0.2f, RecordData.hData.showIntAdTime, 0.03f);
        host.Run(0.5);
        Assert.Equal(0, RecordData.hData.showIntAdTime);
    }

    [Fact]
    public void A_changed_settings_file_refreshes_its_topics_while_the_game_runs()
    {
        var refreshed = 0;
        EventCenter.AddListener(EventId.RefreshJourneyData, () => refreshed++);
        Start();
        PlatformBridge.AddSteerlaneListener();

        // Refresh is not called: the listener has to notice the change by itself within the 1.1
        // seconds. The longer run after it shows that an unchanged file is not reported again.
        player.Configure($$"""{"topics": {"{{GameConfig.JOURNEY_LV_DIFFICULTY}}": {"mode": 2}, "other": {"a": 1} } }""");
        host.Run(1.1);
        Assert.Equal(1, refreshed);
        host.Run(2);
        Assert.Equal(1, refreshed);
    }

    [Fact]
    public void Services_of_others_start_once_however_many_say_that_the_player_agrees()
    {
        var trackers = new Trackers();
        // Set before Start, so that a service started too early would be noticed as well.
        H5Tracker.H5TrackManager.Instance.Trackers = trackers;
        var call = Start();
        Assert.Empty(trackers.Started);

        call.OnGDPRGranted();
        call.OnGDPRGranted();

        // The first has no key.
        Assert.Equal(["Flurry", "Facebook"], trackers.Started);
    }

    [Fact]
    public void Who_has_agreed_at_an_earlier_start_has_agreed_also_without_ads()
    {
        player.Configure("""{"settings": {"Application.AdEvents.Host": "https://reports.example"}}""");
        PlatformBridge.Native.Refresh();
        // The consent is there before NativeCall exists, so its start alone has to pass it on.
        Consent.Give();

        var call = Start();
        Assert.True(H5Tracker.H5TrackManager.Instance.IsGranted);

        call.OnGDPRGranted();
        // Single also demands that this report was sent exactly once.
        Assert.Contains("11111111111", $"{player.Events.Single(static sent => sent.Name == "Current_Session_Consent").Fields}");
    }

    private sealed class Trackers : ITrackers
    {
        public List<string> Started { get; } = [];

        public void InitAppsFlyer(string key, string appId, string userId, KVAppsFlyer listener) => Started.Add("AppsFlyer");

        public void InitFlurry(string key) => Started.Add("Flurry");

        public void InitFacebook() => Started.Add("Facebook");
    }

    /// <summary>
    /// The short run gives the new component time to start up before the test goes on. It also
    /// takes 0.1 seconds from any timer that is running.
    /// </summary>
    private NativeCall Start()
    {
        var call = new SceneObject("boot").Add<NativeCall>();
        host.Run(0.1);
        return call;
    }

    private void LeaveAndReturn()
    {
        host.Stage.Pause(true);
        host.Stage.Pause(false);
    }
}
