/*
 * Checks what follows when an ad has paid: counters in the records, events on several channels,
 * and sums that outlive a restart. Start builds a fresh program around the records and folder of
 * the player, and Pay raises the news of paid rewarded ads through a FakeService. The tests then
 * read player.Events and player.Reports, which gather across starts. Consent and the clock are
 * changed between payments where a rule depends on them.
 */
using System.Text.Json.Nodes;
using KVNetwork;
using Patio.Engine;
using Plugins;

namespace Patio.Game.Tests;

/// <summary>What is counted, stored and told when ads are paid.</summary>
public sealed class RevenueTests : IDisposable
{
    /// <summary>
    /// A piece of JSON without its braces, since Start places it inside the settings object.
    /// </summary>
    private const string Consenting = """
        "Application.Reports.Host": "https://reports.example", "Application.Reports.KeyId": "A1234567", "Application.Reports.Key": "0123456789abcdef0123456789ABCDEF"
        """;

    private readonly HeadlessHost host = new();
    private readonly Player player = new();
    /// <summary>
    /// Replaced by each Start, so news goes to the adapter connected last.
    /// </summary>
    private FakeService service = new();

    public void Dispose()
    {
        host.Dispose();
        player.Dispose();
    }

    [Fact]
    public void Each_impression_is_reported_with_all_that_its_format_has_earned()
    {
        Start();
        Pay(0.01, 0.01, 0.01);
        var third = Sent("KV_Reward_Revenue");
        // 0.01 for one impression is 10 for a thousand. Three of them average 0.03 / 3 * 1000 =
        // 10, and the highest is 10 as well.
        Assert.Equal(("3", "10", "10", "0.01"), (Text(third, "LTAdtypeCount"), Text(third, "LTAdtypeAverageEcpm"), Text(third, "LTAdtypeHighestEcpm"), Text(third, "af_revenue")));

        // Nobody knows what these have earned. They count, and cost nothing.
        Pay(-1, double.NaN, double.PositiveInfinity);
        var high = RecordData.hData;
        // Six impressions are counted, while sum and maximum stay at what the first three earned.
        Assert.Equal((6, 0.03, 0.01, 0.03m), (high.reward_LTAdtypeCount, Math.Round(high.LTTotalReveue_Num, 6), high.reward_DailyAdtypeHighest, high.SumRevenue));
        // An unknown revenue is left out of the report instead of being sent as zero.
        Assert.False(Sent("KV_Reward_Revenue").ContainsKey("af_revenue"));
    }

    /// <summary>
    /// The sum has to exceed the price: 0.15 + 0.15 = 0.30 is not enough in the US, 0.31 is. Lower
    /// case "us" gets the same limit as FO, so the case of the code matters.
    /// </summary>
    [Theory]
    [InlineData("US", new[] { 0.15, 0.15, 0.01 }, "0.31")]
    [InlineData("FO", new[] { 0.0225, 0.0001 }, "0.0226")]
    [InlineData("us", new[] { 0.0225, 0.0001 }, "0.0226")]
    [InlineData("TO", new[] { 0.18, 0.001 }, "0.181")]
    public void In_the_first_day_a_sum_above_the_price_of_the_country_counts_as_a_purchase(string country, double[] revenues, string sum)
    {
        Start(Consenting, country);
        Consent.Give();
        NativeCall.Instance!.OnGDPRGranted();
        // All payments but the last, which bring the sum no higher than the limit.
        Pay(revenues[..^1]);
        Assert.DoesNotContain("FB purchase", player.Reports);

        Pay(revenues[^1]);
        Assert.Equal($"{{ value = {sum}, currency = USD }}", $"{player.Events.Single(report => (report.Channel, report.Name) == ("FB", "purchase")).Fields}");
        // The sum starts again from zero once it has been told as a purchase.
        Assert.Equal((sum, 0m), (Text(Sent("fb_purchase"), "revenue"), RecordData.lData.fb24Revenue));

        // The first day is over, so even a payment of 5 is no longer added.
        host.Clock.Turn(TimeSpan.FromDays(1));
        Pay(5);
        Assert.Equal(0, RecordData.lData.fb24Revenue);
    }

    [Fact]
    public void Purchases_wait_for_consent_over_a_restart_and_are_told_once()
    {
        Start(Consenting);
        Pay(0.4);
        Pay(0.5);
        // Each payment is above the US limit by itself, so two purchases are stored, in order,
        // until there is consent.
        Assert.Equal("[0.4,0.5]", StoredSettings.GetString("PostBackValueKey"));

        Start(Consenting);
        Assert.DoesNotContain("ES fb_purchase", player.Reports);
        Consent.Give();
        NativeCall.Instance!.OnGDPRGranted();
        // Granting consent sends the stored purchases in the order they were paid, and the list is
        // left empty.
        Assert.Equal(["0.4", "0.5"], player.Events.Where(report => report.Name == "fb_purchase").Select(report => Text((JsonObject)report.Fields!, "revenue")));
        Assert.Equal("[]", StoredSettings.GetString("PostBackValueKey"));
    }

    [Fact]
    public void Rules_of_the_settings_fire_above_their_threshold_with_sums_that_survive_a_restart()
    {
        // Each rule has its own tier, scale, day and threshold. The list that is no JSON must not
        // keep the others from working.
        const string Lists = """
            "Application.AdConfig.Revenue_Event.Facebook.Ad_Revenue": [
              {"event_name": "both", "value": {"tier1": {"scale": 1, "day": -1, "threshold": 9}}},
              {"event_name": "elsewhere", "value": {"tier2": {"scale": 1, "day": -1, "threshold": 0}}}
            ],
            "Application.AdConfig.Revenue_Event.Firebase.Ad_Revenue": [
              {"event_name": "both", "value": {"tier1": {"scale": 2, "day": -1, "threshold": 0.5}}},
              {"event_name": "today", "value": {"tier1": {"scale": 1, "day": 0, "threshold": 0.1}}}
            ],
            "Application.AdConfig.Revenue_Event.Firebase_Riziv.Ad_Revenue": "nonsense"
            """;
        Start(Lists);
        Pay(0.25, 0.25);
        // 0.25 + 0.25 = 0.5 only equals the threshold. The scale of 2 does not help, so the bare
        // sum is compared.
        Assert.DoesNotContain("Firebase both", player.Reports);
        Assert.Equal(2, player.Reports.Count(report => report == "Firebase today"));

        host.Clock.Turn(TimeSpan.FromDays(1.5));
        Start(Lists, first: false);
        Pay(0.25);
        // The stored 0.5 and the new 0.25 make 0.75, which is above 0.5 and is reported times the
        // scale of 2 as 1.5.
        Assert.Equal("1.5", Text(Sent("both"), "revenue"));
        // The rule for day 0 stays at its two reports, as the clock has moved past the first day.
        Assert.Equal((1, 2), (player.Reports.Count(report => report == "Firebase both"), player.Reports.Count(report => report == "Firebase today")));
        Assert.DoesNotContain("ES elsewhere", player.Reports);
    }

    [Fact]
    public void Milestones_of_the_day_are_told_once_and_cents_are_told_as_they_come_together()
    {
        const string Milestones = """
            "Application.Revenue": [{"eventName": "a_little", "revenue": 0.008}, {"eventName": "more", "revenue": 0.012}]
            """;
        Start(Milestones);
        Pay(0.004, 0.004);
        // 0.008 is less than a cent. The next payment makes it 0.012, and the whole sum is told.
        Assert.DoesNotContain("Firebase sum_adrev", player.Reports);
        Pay(0.004);
        Assert.Equal("{ value = 0.012, currency = USD }", $"{player.Events.Single(report => report.Name == "sum_adrev").Fields}");
        // Goes far beyond both milestones again, and neither may be told a second time.
        Pay(1);

        Assert.Equal(["AF a_little", "AF more"], player.Reports.Where(report => report is "AF a_little" or "AF more"));
    }

    [Theory]
    [InlineData("bonus_game", "App rewardvideo_revenue_bonusbox")]
    [InlineData("freeprop", "App rewardvideo_revenue_freeprop")]
    [InlineData("combo", "Topic rewardvideo_revenue_combo")]
    public void Revenue_has_the_name_of_what_the_video_paid_for(string tag, string expected)
    {
        Start();
        host.Run(1.3);
        service.Tell(AdStep.Loaded, AdType.RewardVideo, "reward");
        PlatformBridge.showRewardVideoAd(tag);
        // Both payments are high, yet the event for a high one is expected once.
        Pay(0.06, 0.07);

        Assert.Contains(expected, player.Reports);
        Assert.Equal(1, player.Reports.Count(report => report == "AF highcpm"));
    }

    [Fact]
    public void Records_of_the_networks_go_on_with_the_moment_of_the_game()
    {
        Start();
        PlatformBridge.showRewardVideoAd("combo");
        service.Tell(AdStep.Clicked, AdType.RewardVideo, "reward", record: "{1}");
        // A record that comes with loading is not passed on; those of clicks are, with the tag of
        // the video or "bottom" for the banner.
        service.Tell(AdStep.Loaded, AdType.Banner, "banner", record: "{2}");
        service.Tell(AdStep.Clicked, AdType.Banner, "banner", record: "{3}");

        Assert.Equal(["{ data = {1}, chance = combo }", "{ data = {3}, chance = bottom }"], player.Events.Where(report => report.Channel == "Ad").Select(report => $"{report.Fields}"));
    }

    /// <summary>The game begins, on the same computer if it is not the first time.</summary>
    private void Start(string settings = "", string country = "US", bool first = true)
    {
        // Held here and put back after the reset, which clears static state as a new process
        // would.
        var (high, low) = (RecordData.hData, RecordData.lData);
        StaticState.Reset();
        // Folder and clock are static too, so they are set after the reset. The same folder lets
        // stored settings survive.
        Surroundings.DataFolder = player.Folder;
        Surroundings.Clock = host.Clock;
        player.Configure($$"""{"settings": { {{settings}} } }""");
        var side = new DesktopSide([player.SettingsFile]) { Device = new() { DeviceId = "somebody", Country = country } };
        side.Reported += player.Events.Add;
        PlatformBridge.Native = side;
        (RecordData.hData, RecordData.lData) = (high, low);
        // A later start keeps the time of the first one, so that the days since then go on
        // counting.
        if (first) low.firstOpenAppTime = Tools.TimeTools.GetCurrentMSTime();
        host.Stage.Scenes.Root.Add<NativeCall>();
        service = new();
        FakeService.Connect(service, host.Stage);
    }

    private void Pay(params double[] revenues)
    {
        foreach (var revenue in revenues) service.Pay(AdType.RewardVideo, revenue);
    }

    /// <summary>
    /// The latest report of that name on the ES channel; it throws if there is none.
    /// </summary>
    private JsonObject Sent(string name) => (JsonObject)player.Events.Last(report => (report.Channel, report.Name) == ("ES", name)).Fields!;

    /// <summary>
    /// Throws if the field is missing or is a JSON number, so it also checks that amounts are sent
    /// as text.
    /// </summary>
    private static string Text(JsonObject fields, string name) => fields[name]!.GetValue<string>();
}
