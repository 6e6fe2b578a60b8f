/*
 * Plays the game against a local server and checks which ad events reach it, when, and which are
 * kept in a database for later. Start writes the server's address into the settings, starts the
 * game and usually gives consent; Turn then moves the game's clock and waits until all that came
 * due has been dealt with. The server answers with the status field, which a test changes to let
 * deliveries fail or succeed. A second Start within a test plays the next run of the program on
 * the same data folder.
 */
using com.zudodovuve.data;
using EventV1;
using Microsoft.Data.Sqlite;
using Plugins;

namespace Patio.Game.Tests;

/// <summary>What the server for ad events gets, and when.</summary>
public sealed class AdEventTests : IDisposable
{
    /// <summary>
    /// It is not started here, because its settings must first name the server's address.
    /// </summary>
    private readonly PlayedGame game = new(start: false) { Farewell = TimeSpan.FromSeconds(20) };
    private readonly PlainServer server;
    private string status = "200 OK";

    /// <summary>
    /// The status is read anew for each request, so a change in the middle of a test counts from
    /// the next request on.
    /// </summary>
    public AdEventTests() => server = new(asked => asked.Answer(status, []));

    private string StorePath => Path.Combine(game.DataFolder, "adeventinfos.db");

    /// <summary>
    /// All requests since the last Clear are read again at each use; one request carries one event.
    /// </summary>
    private GEvent[] Events => [.. server.Requests.Select(static asked => AdEventUtils.Deserialize(asked.Body))];

    public void Dispose()
    {
        game.Dispose();
        server.Dispose();
    }

    [Fact]
    public void Without_consent_there_is_no_file_and_nobody_is_told_and_taking_it_back_leaves_nothing()
    {
        Start(agrees: false);
        AdTracker.BannerEvent.ReportAdClicked(new(AdType.Banner, "unit"));
        Turn(60);
        Assert.Empty(server.Requests);
        Assert.False(File.Exists(StorePath));

        Consent.Give();
        Turn(2);
        // Single also shows that the click reported before the consent was dropped and not just
        // held back.
        Assert.Equal("device_event", Events.Single().EventName);
        Assert.True(File.Exists(StorePath));

        Consent.Decline();
        AdHelper.LogSlotEvent(1, 2);
        Turn(60);
        Assert.Single(server.Requests);
        Assert.False(File.Exists(StorePath));
    }

    [Fact]
    public void Who_takes_his_consent_back_hangs_up_on_a_server_that_is_still_listening()
    {
        using var hungUp = new ManualResetEventSlim();
        using var silent = new PlainServer(asked =>
        {
            try
            {
                // This blocks, as the client has no more to send, until it closes the connection.
                // Whether the read then ends or throws, the finally block notes it.
                asked.Reply.ReadByte();
            }
            finally
            {
                hungUp.Set();
            }
        });
        game.Settings = $$$"""{"settings": {"Application.AdEvents.Host": "{{{silent.Address}}}"}}""";
        game.Start();
        Consent.Give();
        // Settle would not do here: it waits for the requests under way, and this server leaves
        // its request unanswered.
        Assert.True(ThreadSwitcher.WaitUntilDone(TimeSpan.FromSeconds(20)));
        game.Clock.Turn(TimeSpan.FromSeconds(2));
        Assert.True(SpinWait.SpinUntil(() => !silent.Requests.IsEmpty, TimeSpan.FromSeconds(20)));
        Assert.False(hungUp.IsSet);

        Consent.Decline();

        Assert.True(hungUp.Wait(TimeSpan.FromSeconds(20), TestContext.Current.CancellationToken));
    }

    [Fact]
    public void What_does_not_arrive_is_tried_three_times_and_kept_for_a_later_start_on_the_same_day()
    {
        status = "500 Out of order";
        Start();
        Turn(1.9);
        var posts = new List<int>();
        // The first try comes 2 seconds after the start, the next ones 5 and 10 seconds after a
        // failure. Each pair of turns stops just before and just after such a moment, hence the
        // counts 1, 1, 2, 2, 3, 3. Only 15 seconds after the third try does the event go into the
        // database.
        foreach (var seconds in (double[])[0.1, 4.9, 0.1, 9.9, 0.1, 14.9])
        {
            Turn(seconds);
            posts.Add(server.Requests.Count);
        }

        Assert.Equal([1, 1, 2, 2, 3, 3], posts);
        Assert.Equal(0, CountRows());
        Turn(0.1);
        Assert.Equal(1, CountRows());
        EndOfProgram();

        status = "200 OK";
        server.Requests.Clear();
        Start();
        // Kept events go out 40 seconds after the start; 39.9 is just too early, and 0.2 more is
        // enough. The new run's own events lack the IsDbData mark.
        Turn(39.9);
        Assert.DoesNotContain(Events, static report => report.EventMeta!.Extras["IsDbData"] == "true");
        Turn(0.2);
        Assert.Single(Events, static report => report.EventMeta!.Extras["IsDbData"] == "true");
        Assert.Equal(0, CountRows());
    }

    [Fact]
    public void What_has_not_arrived_when_the_player_leaves_is_sent_at_the_next_start()
    {
        status = "500 Out of order";
        Start();
        Turn(2);
        game.Close();
        // One row is the device event that waits for its second try, the other the session event
        // that closing the game adds.
        Assert.Equal(2, CountRows());

        status = "200 OK";
        server.Requests.Clear();
        Start();
        Turn(40);
        Assert.Equal(
            ["device_event", "session_duration_event"],
            Events.Where(static report => report.EventMeta!.Extras["IsDbData"] == "true").Select(static report => report.EventName).Order());
    }

    [Fact]
    public void What_an_earlier_run_has_kept_goes_when_there_is_no_server_any_more()
    {
        status = "500 Out of order";
        Start();
        Turn(2);
        game.Close();
        Assert.True(File.Exists(StorePath));

        // Without a server address the next start must remove the file and not leave the rows
        // lying there.
        game.Settings = "{}";
        game.Start();
        Settle();
        Assert.False(File.Exists(StorePath));
    }

    [Fact]
    public void What_waits_for_its_next_try_is_forgotten_with_the_consent_also_when_that_is_given_again()
    {
        status = "500 Out of order";
        Start();
        // By now the first try has failed and the second is due about 5 seconds later. The consent
        // must be taken back within that gap.
        Turn(2.1);
        Assert.Single(server.Requests);

        Consent.Decline();
        Consent.Give();
        server.Requests.Clear();
        // Longer than all waits between tries together, so neither the old event nor a second
        // device event can still be on its way.
        Turn(60);

        Assert.Empty(server.Requests);
    }

    [Fact]
    public void Events_of_another_day_are_worth_nothing()
    {
        // A 204 does not count as arrived either. The event is tried at 2, 7 and 17 seconds and
        // kept at 32, which is what the four turns add up to.
        status = "204 No Content";
        Start();
        foreach (var seconds in (double[])[2, 5, 10, 15]) Turn(seconds);
        Assert.Equal(1, CountRows());
        EndOfProgram();

        status = "200 OK";
        server.Requests.Clear();
        game.Clock.Turn(TimeSpan.FromDays(1));
        Start();
        Turn(41);

        // The row is deleted without being sent, although the server would take it now.
        Assert.Equal(0, CountRows());
        Assert.DoesNotContain(Events, static report => report.EventMeta!.Extras["IsDbData"] == "true");
    }

    [Fact]
    public void All_steps_of_a_video_belong_together_and_its_cover_is_no_pause()
    {
        game.Ads = """
            {
              "rewarded": {
                "fill": true, "seconds": 8, "revenue": 0.02, "network": "Google AdMob", "networkPlacement": "p7", "clicks": 1, "away": 3,
                "networks": [
                  {"network": "Liftoff Monetize", "result": "Failed", "latency": 30, "error": {"code": "NoFill", "message": "sold out"}},
                  {"network": "Google AdMob", "credentials": {"placement_id": "p7"}, "adapterVersion": "9.1"},
                  {"network": "Pangle", "result": "NotAsked"}
                ]
              }
            }
            """;
        Start();
        game.RunUntil(PlatformBridge.isRewardVideoReady);
        PlatformBridge.showRewardVideoAd("combo");
        game.RunUntil(() => !game.Stage.IsFrozen, 20);
        game.Run(0.5);
        Settle();

        // Two events may bear the same time, so the type decides between them. Later events of
        // this placement, such as those of the next video, are cut off by Take.
        var steps = Events.Where(static report => report.EventMeta!.PlacementTagid == "first").OrderBy(static report => report.EventTime).ThenBy(static report => report.EventType).Take(5).ToArray();
        Assert.Equal(["request_summary", "ad_impression", "ad_click", "ad_return", "ad_reward"], steps.Select(static report => report.EventName));
        Assert.Single(steps.Select(static report => report.RequestId).Distinct());
        // Network names become the server's short ones, such as "vungle" for Liftoff Monetize. The
        // revenue of 0.02 for one view becomes 20 for a thousand, and only the network that filled
        // the request carries it.
        Assert.Equal(
            ["vungle NoFill#sold out 0", "admob match 20", "pangle unload 0"],
            steps[0].EventMeta!.RequestLists.Select(static vendor => $"{vendor.Vendor} {vendor.LoadResult} {vendor.Ecpm}"));
        // Durations are in milliseconds and rounded here to whole seconds. The return carries the
        // 3 seconds that the player was away, the reward the 8 seconds of the video.
        Assert.Equal([0, 1000, 3000, 8000], steps[1..].Select(static report => (long)Math.Round(report.EventMeta!.Duration / 1000.0) * 1000));
        Assert.Equal(("admob", "p7", 20, 1), (steps[4].EventMeta!.Vendor, steps[4].EventMeta!.Id, steps[4].EventMeta!.Ecpm, steps[4].EventMeta!.AdFinish));
        // The video freezes the stage, but that must not end the time in view and so send a
        // session event.
        Assert.DoesNotContain(Events, static report => report.EventName == "session_duration_event");
    }

    [Fact]
    public void In_automatic_mode_a_banner_is_seen_as_soon_as_it_is_loaded()
    {
        game.Ads = """{"banner": {"fill": true, "load": 1, "revenue": 0.01}}""";
        // The extra settings stand in front of the others in the same JSON object and therefore
        // need their closing comma.
        Start(more: "\"Application.AdEvents.Automatic\": true, \"Application.AppLovinUnit.Banner\": [\"strip\"], ");
        game.Run(8);
        Settle();

        var steps = Events.Where(static report => report.EventMeta!.PlacementTagid == "strip").OrderBy(static report => report.EventType).ToArray();
        Assert.Equal(["request_summary", "ad_impression"], steps.Select(static report => report.EventName));
        // The display is not reported by itself here but takes request and time from the load.
        Assert.Equal(("False", steps[0].RequestId, steps[0].EventTime), (steps[1].EventMeta!.Extras["IsManualMode"], steps[1].RequestId, steps[1].EventTime));
    }

    [Fact]
    public void The_time_in_view_ends_when_the_player_minimises_the_window_and_when_he_closes_it()
    {
        Start();
        game.Run(1);

        // He closes his laptop, and goes on in the morning.
        game.Clock.Turn(TimeSpan.FromHours(8));
        game.Run(3);
        game.Stage.Pause(true);
        game.Clock.Turn(TimeSpan.FromMinutes(10));
        game.Stage.Pause(false);
        game.Run(6);
        game.Close();

        // The first stretch is 1 + 3 seconds and the second 6. Neither the 8 hours that the clock
        // jumped nor the 10 minutes of the pause count.
        Assert.Equal([4, 6], Events.Where(static report => report.EventName == "session_duration_event").Select(static report => Math.Round(report.EventMeta!.Value)).Order());
    }

    [Fact]
    public void Time_in_view_goes_on_after_an_ad_that_has_greeted_the_player()
    {
        game.Ads = """{"interstitial": {"fill": true, "seconds": 5}}""";
        Start();
        // The last brace is cut off so that a second object can follow the settings in the same
        // JSON.
        game.Configure(game.Settings[..^1] + """, "topics": {"topic-inter-ads": {"popup_plan": {"session": 1}}}}""");
        RecordData.lData.sessionCount = 9;
        game.Run(1.5);
        game.RunUntil(PlatformBridge.isInterstitialReady);
        // Leaving and coming back at once brings up the interstitial, which then freezes the
        // stage.
        game.Stage.Pause(true);
        game.Stage.Pause(false);
        game.RunUntil(() => game.Stage.IsFrozen, 5);
        game.RunUntil(() => !game.Stage.IsFrozen, 20);
        game.Run(6);
        game.Close();

        // One event ends at the pause and one at the close. The second would be missing if the
        // time in view did not start again after the ad.
        Assert.Equal(2, Events.Count(static report => report.EventName == "session_duration_event"));
    }

    [Fact]
    public void Events_between_two_ads_know_what_attribution_has_just_told()
    {
        Start();
        // The channel arrives after the start but before the device event goes out at 2 seconds,
        // so that event must look it up when it is sent.
        new KVAppsFlyer().onConversionDataSuccess("""{"af_channel": "friends"}""");
        Turn(2);
        game.Close();

        Assert.Equal(
            ["device_event friends", "session_duration_event friends"],
            Events.Select(static report => $"{report.EventName} {report.Channel}").Order());
    }

    [Fact]
    public void An_ad_that_nobody_has_seen_load_is_waited_for_and_then_told_of_alone()
    {
        Start();
        Turn(2);
        var ad = new AdInfo(AdType.Interstitial, "unit") { RequestId = "late" };
        var lost = ad with { RequestId = "lost" };
        AdTracker.InterstitialEvent.ReportAdDisplayed(ad);
        AdTracker.InterstitialEvent.ReportAdDisplayed(lost);
        Turn(0.5);
        // The load comes half a second after the display and within the time that the display
        // waits for it. The summary still goes out first, and both share one request.
        AdTracker.InterstitialEvent.ReportAdLoaded(ad);
        Turn(0.6);
        Assert.Equal(["device_event", "request_summary", "ad_impression"], Events.Select(static report => report.EventName));
        Assert.Equal(Events[1].RequestId, Events[2].RequestId);

        // Nobody reports a load for the other ad, so its display goes out alone once the wait is
        // over.
        Turn(1);
        Turn(1);
        Assert.Equal("", Events[3].RequestId);
    }

    [Fact]
    public void Ads_name_the_last_moment_of_their_placement_though_nobody_heard_of_it()
    {
        Start(agrees: false);
        // Without consent this moment is not sent, but it is remembered for the placement "combo",
        // and the click below must name it.
        AdHelper.LogAdChance(AdChance.rwd_replay, "combo", "unit", AdFormat.rewardedvideo);
        Consent.Give();
        AdTracker.RewardedEvent.ReportAdLoaded(new(AdType.RewardVideo, "unit") { Placement = "combo" });
        AdTracker.RewardedEvent.ReportAdClicked(new(AdType.RewardVideo, "unit") { Placement = "combo" });
        Settle();

        Assert.Equal("rwd_replay", Events.Single(static report => report.EventName == "ad_click").EventMeta!.AdChanceName);
        Assert.DoesNotContain(Events, static report => report.EventName == "ad_chance");
    }

    [Fact]
    public void The_server_reads_kinds_and_numbers_byte_by_byte()
    {
        var report = new GEvent { EventType = 0, EventMeta = new() { Duration = -1, Ecpm = -1, Extras = { ["b"] = "1", ["a"] = "2" } } };

        // The bytes are compared exactly, so a changed field number, width or order fails here
        // even if Deserialize could still read its own output.
        Assert.Equal(
            "1800" + "C20226" + "38FFFFFFFFFFFFFFFFFF01" + "49000000000000F0BF" + "8201060A0162120131" + "8201060A0161120132",
            Convert.ToHexString(AdEventUtils.Serialize(report)));
        // A field that nobody has set must not be written, so an empty event takes no bytes.
        Assert.Equal("", Convert.ToHexString(AdEventUtils.Serialize(new())));

        // A newer server may have more to say.
        Assert.Equal("CA3E0178", Convert.ToHexString(AdEventUtils.Serialize(AdEventUtils.Deserialize(Convert.FromHexString("CA3E0178")))));
    }

    /// <summary>All that was due has been sent, answered and dealt with.</summary>
    private static void Settle()
    {
        var patience = TimeSpan.FromSeconds(20);

        // What is done may bring more to do at once.
        for (var round = 0; round < 3; round++)
        {
            var sent = new TaskCompletionSource<Task>();
            // The serial thread is asked, so work queued there earlier runs first and its requests
            // are already included. Unwrap then waits for the question and for the requests
            // themselves.
            ThreadSwitcher.RunOnSerialThread(() => sent.SetResult(AdEventUtils.UnderWay));
            Assert.True(sent.Task.Unwrap().Wait(patience));
        }

        Assert.True(ThreadSwitcher.WaitUntilDone(patience));
    }

    private void Start(bool agrees = true, string more = "")
    {
        // With three dollar signs only triple braces insert a value, and the JSON keeps its own
        // single braces. The two reward units give the placement names that tests look for.
        game.Settings = $$$"""{"settings": {{{{more}}}"Application.AdEvents.Host": "{{{server.Address}}}", "Application.AppLovinUnit.Reward": ["first", "second"]}}""";
        game.Start();
        if (agrees) Consent.Give();
        Settle();
    }

    /// <summary>Its threads would live on here.</summary>
    private void EndOfProgram()
    {
        // Kill, unlike Close, adds no session event to the database, so the next run finds only
        // what was stored before.
        game.Kill();
        StaticState.Reset();
    }

    private void Turn(double seconds)
    {
        // Work still in progress may set a timer. It must finish before the clock moves, or that
        // timer would start too late.
        Settle();
        game.Clock.Turn(TimeSpan.FromSeconds(seconds));
        Settle();
    }

    private long CountRows()
    {
        // A pooled connection would keep the file open after this method, while the game may want
        // to delete it. The game must have created the table already, or the query fails.
        using var connection = new SqliteConnection($"Data Source={StorePath};Pooling=False");
        connection.Open();
        using var command = connection.CreateCommand();
        command.CommandText = "SELECT COUNT(*) FROM EventInfoTable";
        return (long)command.ExecuteScalar()!;
    }
}
