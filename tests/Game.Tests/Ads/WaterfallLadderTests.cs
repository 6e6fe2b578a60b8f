/*
 * Checks how units are tried price by price, H before M before L, and how long a price rests after
 * its units have failed. Start builds a whole new game over the same data folder and clock, so
 * calling it again acts as a restart that keeps saved rests. Tests then answer load requests
 * through Fail or service.Tell, and looking at the ads lets the adapter move on. Asked returns the
 * requests since its last call, and Value reads the latest reported number of a given name.
 */
using Patio.Engine;
using Plugins;

namespace Patio.Game.Tests;

/// <summary>Units that are tried from the dearest to the cheapest, as the placements use them.</summary>
public sealed class WaterfallLadderTests : IDisposable
{
    /// <summary>
    /// Interstitial ids start with "i-" and reward ids do not start with "i", which is how Asked
    /// tells the two formats apart.
    /// </summary>
    private const string Ids = """
        {"reward": {"H": ["h1", "h2", "h3"], "M": ["m1", "m2"], "L": ["l"]}, "interstitial": {"H": ["i-h1", "i-h2", "i-h3"], "M": ["i-m1", "i-m2"], "L": ["i-l"]}}
        """;

    private readonly HeadlessHost host = new();
    private readonly Player player = new();
    /// <summary>
    /// Start replaces both of these, so the list of requests begins empty with each new game.
    /// </summary>
    private FakeService service = new();
    private AppLovinMediationAdapter ads = null!;

    public void Dispose()
    {
        host.Dispose();
        player.Dispose();
    }

    [Theory]
    [InlineData(AdType.RewardVideo, "")]
    [InlineData(AdType.Interstitial, "i-")]
    public void Where_nothing_is_to_be_had_it_comes_down_price_by_price(AdType type, string prefix)
    {
        Start("""{"switch": "on"}""");
        Assert.Equal([prefix + "h1"], Asked(type));

        // Whoever looks in while one is on its way changes nothing.
        Ask();
        Assert.Empty(Asked(type));
        // h1 is tried alone; h2 and h3 follow on its failure without another look. The step down
        // to the next price needs a look, which is why Ask comes before the M units fail.
        Fail("h1", "h2", "h3");
        Assert.Equal([prefix + "h2", prefix + "h3"], Asked(type));

        Ask();
        Fail("m1", "m2");
        Assert.Equal([prefix + "m1", prefix + "m2"], Asked(type));
        Ask();
        // The second look must not ask for l again while it is on its way.
        Ask();
        Assert.Equal([prefix + "l"], Asked(type));

        void Ask() => _ = type == AdType.RewardVideo ? ads.RewardVideoAvailableCount() : ads.InterstitialAdAvailableCount();

        void Fail(params string[] units)
        {
            foreach (var unit in units) service.Tell(AdStep.LoadFailed, type, prefix + unit);
        }
    }

    [Fact]
    public void A_price_rests_longer_after_each_failure_over_restarts_and_no_longer_from_the_tenth_on()
    {
        var rests = new List<double>();
        for (var failure = 1; failure <= 12; failure++)
        {
            Start("""{"switch": "on"}""");
            Assert.Equal(["h1"], Asked());
            Fail("h1", "h2", "h3");
            rests.Add(Value("reward_cool_high"));
            // Two days are 172800 s, longer than the longest rest of 153600 s, so h1 is free again
            // at the next start.
            host.Clock.Turn(TimeSpan.FromDays(2));
        }

        // The rest begins at 300 s and doubles: the ninth is 300 × 256 = 76800 s, the tenth 300 ×
        // 512 = 153600 s, and there it stays.
        Assert.Equal([300, 600, 1200], rests[..3]);
        Assert.Equal([76800, 153600, 153600, 153600], rests[8..]);
    }

    /// <summary>The game looks more than once a second.</summary>
    [Fact]
    public void A_rest_ends_though_no_price_has_a_video()
    {
        Start("""{"switch": "on"}""");
        Fail("h1", "h2", "h3");
        ads.RewardVideoAvailableCount();
        Fail("m1", "m2");
        // Called to empty the list, so that h1 can be found at the end only if it was asked for
        // anew.
        Asked();
        // The steps of 0.9 s add up to just over the rest of 300 s. If each look took off whole
        // seconds and forgot the remainder, the rest would never shrink.
        for (var seconds = 0.0; seconds < 310; seconds += 0.9)
        {
            ads.RewardVideoAvailableCount();
            Fail("l");
            host.Clock.Turn(TimeSpan.FromSeconds(0.9));
        }

        Assert.Contains("h1", Asked());
    }

    [Fact]
    public void A_rest_loses_only_the_time_that_has_passed_since_the_last_look()
    {
        Start("""{"switch": "on", "config": {"cool_time": {"reward": {"hightimer": 1000}}}}""");
        Fail("h1", "h2", "h3");
        ads.RewardVideoAvailableCount();
        // Three looks take 300 s each from the rest of 1000 and leave 100, so M is still asked.
        // Taking off the time since the start at each look, 300 + 600 + 900, would end the rest
        // too early.
        for (var look = 1; look <= 3; look++)
        {
            // Each look begins with a video that is shown.
            service.Tell(AdStep.Loaded, AdType.RewardVideo, "m1");
            host.Clock.Turn(TimeSpan.FromSeconds(300));
            service.Asked.Clear();
            ads.ShowRewardVideo("undo", null);
            service.Tell(AdStep.Closed, AdType.RewardVideo, "m1");
            Assert.Equal(["m1"], Asked());
        }

        service.Tell(AdStep.Loaded, AdType.RewardVideo, "m1");
        // 101 s exceed the 100 that are left, so the next request goes to H again.
        host.Clock.Turn(TimeSpan.FromSeconds(101));
        ads.ShowRewardVideo("undo", null);
        service.Asked.Clear();
        service.Tell(AdStep.Closed, AdType.RewardVideo, "m1");
        Assert.Equal(["h1"], Asked());
    }

    /// <summary>
    /// A strategy that is off or unreadable, or an H list of two units, leads to the usual list,
    /// while an empty strategy counts as on. A new player has age 0: that misses [1, 3] but fits
    /// [0, -1], whose end is open. An age group with too few units gives way to the main list, and
    /// a cool time of -1 skips H.
    /// </summary>
    [Theory]
    [InlineData("""{"switch": "off"}""", Ids, "reward")]
    [InlineData("nonsense", Ids, "reward")]
    [InlineData("""{"switch": "on"}""", """{"reward": {"H": ["h1", "h2"], "M": ["m1", "m2"], "L": ["l"]}}""", "reward")]
    [InlineData("""{"switch": "on"}""", """{"reward": {"H": ["h1", "h2", "h3"], "M": ["m1", "m2"], "L": ["l"]}, "waterfall": [{"age_day": [0, 3], "reward": {"H": ["young"]}}, {"age_day": [0, -1], "reward": {"H": ["old"]}}]}""", "h1")]
    [InlineData("""{"switch": "on"}""", """{"reward": {"H": ["h1", "h2", "h3"], "M": ["m1", "m2"], "L": ["l"]}, "waterfall": [{"age_day": [1, 3], "reward": {"H": ["a", "b", "c"]}}, {"age_day": [0, -1], "reward": {"H": ["new", "b", "c"]}}]}""", "new")]
    [InlineData("""{}""", Ids, "h1")]
    [InlineData("""{"switch": "on", "config": {"cool_time": {"reward": {"hightimer": -1}}}}""", Ids, "m1")]
    public void Settings_choose_the_first_unit_and_bad_ones_the_usual_list(string strategy, string ids, string expected)
    {
        Start(strategy, ids);
        Assert.Equal([expected], Asked());
    }

    [Fact]
    public void Reports_tell_of_a_load_only_once_its_price_is_settled()
    {
        Start("""{"switch": "on"}""");
        // h3 is still on its way, so the H price is not settled and no report may be out yet.
        Fail("h1", "h2");
        Assert.DoesNotContain("ES Reward_Video_Ad_Load_Finish", player.Reports);

        service.Tell(AdStep.Loaded, AdType.RewardVideo, "h3");
        // The fields print as indented JSON. Without the line breaks, the two spaces of
        // indentation remain between entries, as the expected text has them.
        var sent = $"{player.Events.Last(report => report.Name == "Reward_Video_Ad_Load_Finish").Fields}".ReplaceLineEndings("");
        Assert.Contains("""
            "LoadStatusHigh": "1",  "LoadStatusMid": "1",  "LoadStatusLow": "2"
            """, sent);
        // A rest of 300 s is reported although h3 did load.
        Assert.Equal(300, Value("reward_cool_high"));

        ads.ShowRewardVideo("undo", null);
        service.Tell(AdStep.Paid, AdType.RewardVideo, "h3");
        Assert.Contains("Topic rewardvideo_revenue_h3", player.Reports);
    }

    /// <summary>The game begins, on the same computer if it is not the first time.</summary>
    private void Start(string strategy, string ids = Ids)
    {
        // Resetting comes first because it clears static state; folder, clock, settings and
        // records are then set before Connect builds the adapter on them.
        StaticState.Reset();
        Surroundings.DataFolder = player.Folder;
        Surroundings.Clock = host.Clock;
        // Both values go in as strings even where they hold JSON, so text that cannot be read,
        // such as "nonsense", can be passed too.
        var topic = new System.Text.Json.Nodes.JsonObject { ["strategy"] = strategy, ["ad_id"] = ids };
        player.Configure($$$"""{"topics": {"{{{GameConfig.WATERFALL_CUSTOMIZATION}}}": {{{topic.ToJsonString()}}}}}""");
        var side = new DesktopSide([player.SettingsFile]);
        side.Reported += player.Events.Add;
        PlatformBridge.Native = side;
        (RecordData.hData, RecordData.lData) = (new(), new() { firstOpenAppDateTime = Surroundings.Now });
        service = new();
        ads = FakeService.Connect(service, host.Stage);
        host.Run(1.3);
    }

    private void Fail(params string[] units)
    {
        foreach (var unit in units) service.Tell(AdStep.LoadFailed, AdType.RewardVideo, unit);
    }

    /// <summary>Units of that format that were asked for since the last look.</summary>
    private List<string> Asked(AdType type = AdType.RewardVideo)
    {
        // Keeps loads of one format and leaves the banner out; "load i-h1" is cut after five
        // characters to "i-h1".
        List<string> asked = [.. service.Asked.Where(asked => asked.StartsWith("load ") && asked.StartsWith("load i") == (type == AdType.Interstitial) && asked != "load banner")];
        // Clears requests of the other format and shows as well, not just those returned.
        service.Asked.Clear();
        return [.. asked.Select(asked => asked[5..])];
    }

    private double Value(string name)
    {
        // The fields come as a plain object, so the value is read by reflection. It must be a
        // boxed double, as the cast accepts no other number, and a name that was never reported
        // throws.
        var fields = player.Events.Last(report => report.Name == name).Fields!;
        return (double)fields.GetType().GetProperty("value")!.GetValue(fields)!;
    }
}
