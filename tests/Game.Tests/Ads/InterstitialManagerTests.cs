/*
 * Checks when the adapter lets an interstitial come, and which unit it then shows. Start writes
 * the topic and settings, connects the adapter to a FakeService and collects its Allowed and
 * Refused news in decisions. The tests then set the stored counters, offer a moment through
 * ShowInterstitialAds and compare the decision or the calls the service received. Ads load and
 * close only when a test tells so, which makes the order of those calls part of each case.
 */
using Patio.Engine;
using Plugins;

namespace Patio.Game.Tests;

public sealed class InterstitialManagerTests : IDisposable
{
    private readonly HeadlessHost host = new();
    private readonly Player player = new();
    private readonly FakeService service = new();
    private readonly List<string> decisions = [];

    public void Dispose()
    {
        host.Dispose();
        player.Dispose();
    }

    /// <summary>
    /// The protection of new players ends above its number: with 5 rounds protected, round 5 is
    /// refused and round 6 allowed. Without a topic, a round's end is refused in session 2 and
    /// allowed in session 3.
    /// </summary>
    [Theory]
    [InlineData("{}", "session:2", "roundover", "frequency")]
    [InlineData("{}", "session:3", "roundover", "")]
    [InlineData("{}", "session:3", "session", "switch_off")]
    [InlineData("""{"lt_disappear": {"unit": "round", "num": 5}}""", "round:5", "restart", "new_protect")]
    [InlineData("""{"lt_disappear": {"unit": "round", "num": 5}}""", "round:6", "restart", "")]
    [InlineData("""{"lt_disappear": {"unit": "session", "num": 0}}""", "session:0", "roundover", "switch_off")]
    [InlineData("{}", "session:1", "bonusround", "")]
    [InlineData("""{"popup_plan": {"bonusround": "often"}}""", "session:1", "bonusround", "switch_off")]
    public void A_moment_brings_an_interstitial_only_where_player_and_plan_allow_one(string topic, string player, string placement, string reason)
    {
        var ads = Start(topic);
        var count = int.Parse(player.Split(':')[1]);
        // The prefix chooses the counter: "session:3" sets the sessions, "round:5" the finished
        // rounds. It is set after Start, so the adapter has to read it when the moment comes.
        if (player.StartsWith('s')) RecordData.lData.sessionCount = count;
        else RecordData.lData.surverGameOverCout = count;

        Assert.Equal(reason.Length == 0, ads.ShowInterstitialAds(placement, "entrance"));
        // Allowed news carries the entrance, refused news the placement.
        Assert.Equal(reason.Length == 0 ? ["Allowed entrance"] : [$"Refused {placement} {reason}"], decisions);
    }

    [Fact]
    public void Every_third_chance_counts_from_the_first_one_and_is_used_up_without_an_ad()
    {
        var ads = Start("""{"popup_plan": {"bonusround": 3}}""", loaded: false);
        for (var chance = 1; chance <= 6; chance++) ads.ShowInterstitialAds("bonusround", "entrance");

        // Indexes start at zero, so 2 and 5 are the third and the sixth chance. Nothing is loaded,
        // yet both are allowed and the count moves on.
        Assert.Equal([2, 5], decisions.Index().Where(decision => decision.Item.StartsWith("Allowed")).Select(decision => decision.Index));

        // Journey has its own plan.
        Assert.False(ads.ShowInterstitialAds("JourneyFail", "journey_fail"));
        Assert.Equal("Refused JourneyFail switch_off", decisions[^1]);
        // The same placement passes once the call says that it belongs to Journey; without that
        // argument it was refused just before.
        ads.ShowInterstitialAds("JourneyFail", "journey_fail", eJourneyInterstitial.JourneyFail);
        Assert.Equal("Allowed journey_fail", decisions[^1]);
    }

    [Fact]
    public void After_one_there_is_a_pause_and_a_new_start_of_the_game_ends_it()
    {
        // A pause left over from an earlier run; the first show below succeeds only if the start
        // has cleared it.
        RecordData.hData.showIntAdTime = 500;
        var ads = Start("""{"coolingtime": 60}""");
        RecordData.lData.sessionCount = 9;

        Assert.True(ads.ShowInterstitialAds("roundover", "round_over"));
        // The pause begins at the 60 seconds of the topic, and the show is counted for rounds and
        // not for Journey.
        Assert.Equal((60, 1, 1, 0), (RecordData.hData.showIntAdTime, RecordData.hData.showIntAdCount, RecordData.hData.roundInterstitialCount, RecordData.hData.journeyInterstitialCount));
        service.Tell(AdStep.Closed, AdType.Interstitial, "interstitial");
        // A fresh ad is ready again, so the refusal that follows can come from the pause alone.
        service.Tell(AdStep.Loaded, AdType.Interstitial, "interstitial");
        Assert.False(ads.ShowInterstitialAds("roundover", "round_over"));
        Assert.Equal("Refused roundover cool_time", decisions[^1]);

        // Stands for a pause that has run out.
        RecordData.hData.showIntAdTime = 0;
        Assert.True(ads.ShowInterstitialAds("roundover", "round_over"));
    }

    /// <summary>
    /// Each round is its score and its seconds, or a bonus level, a daily one or one of Journey; what comes after it is a usual ad, a
    /// short one or none. "return" brings one to who comes back to the window, and "unlucky" is a bonus level while none is loaded.
    /// </summary>
    [Theory]
    [InlineData(1, 5, "10:1 10:1", "usual usual")]
    [InlineData(2, 5, "501:1 500:1 500:1 500:1 900:1", "usual - short - usual")]
    [InlineData(2, 5, "501:1 500:1 level 500:1 500:1", "usual - usual - short")]
    [InlineData(2, 5, "501:1 500:1 return 500:1 500:1", "usual - short - short")]
    [InlineData(2, 5, "501:1 unlucky 500:1 500:1", "usual - - short")]
    [InlineData(3, 5, "900:300 900:10 900:200 900:200 900:2 900:410", "- short - usual - usual")]
    [InlineData(3, 0, "900:900 900:900 900:1", "- - usual")]
    [InlineData(3, 0, "900:900 bonus 900:1 900:1 bonus", "- - - usual short")]
    [InlineData(3, 5, "900:200 bonus 900:90 900:30", "- short - short")]
    [InlineData(3, 5, "900:200 daily 900:90 900:30", "- - - short")]
    public void An_older_rule_paces_them_by_what_a_round_was_like(int rule, int day, string rounds, string expected)
    {
        var ads = Start("{}", settings: $$"""{"Application.AdConfig.OlderPacing": "{{rule}}", "Application.AppLovinUnit.Interstitial5s": "[\"short\"]"}""");
        RecordData.lData.loginNumberDay = day;
        // The short unit is asked about before it is told as loaded, here and after each close in
        // PlayRound.
        PlatformBridge.isInterstitialReady5s();
        service.Tell(AdStep.Loaded, AdType.Interstitial, "short");

        // The rounds are played one after another while Join reads them, and counters carry over.
        // In "900:200 daily 900:90 900:30" the answer to the last round therefore depends on the
        // three before it.
        Assert.Equal(expected, string.Join(' ', rounds.Split(' ').Select(PlayRound)));

        string PlayRound(string round)
        {
            // "501:1" is a score of 501 in one second. A named round leaves score, time and round
            // count as the last numbered one set them.
            if (round.Contains(':'))
            {
                var numbers = round.Split(':');
                (RecordData.hData.score, RecordData.hData.gameTime) = (int.Parse(numbers[0]), int.Parse(numbers[1]));
                RecordData.lData.surverGameOverCout++;
            }

            // Both units fail, so the bonus level finds nothing to show; they are loaded again
            // further down for the rounds that follow.
            if (round == "unlucky") Tell(AdStep.LoadFailed);
            // Cleared for each round, so that the show call and the report found below belong to
            // this one.
            service.Asked.Clear();
            player.Events.Clear();

            // The same round must not fill the account twice.
            Assert.False(ads.ShowInterstitialAds("session", "app_open_backto"));
            var comes = round switch
            {
                "bonus" or "unlucky" => ads.ShowInterstitialAds("bonusround", "bonus_round"),
                "daily" => ads.ShowInterstitialAds("restart", "daily_challenge"),
                "return" => ShowShort(),
                "level" => ads.ShowInterstitialAds("JourneyFail", "journey_fail", eJourneyInterstitial.JourneyFail),
                _ => ads.ShowInterstitialAds("roundover", "round_over"),
            };
            // "show short for ..." yields "short". SingleOrDefault also fails the test if one
            // round shows two ads.
            var shown = service.Asked.SingleOrDefault(call => call.StartsWith("show "))?.Split(' ')[1];
            // The returned answer must agree with what the service was really asked to show.
            Assert.Equal(comes, shown is not null);
            if (round == "unlucky") Tell(AdStep.Loaded);
            if (shown is null) return "-";
            if (round != "return") Assert.Single(player.Reports, "App should_show_interstitial_ad");
            // Close, ask, load: without this the next round would meet an ad that is still open or
            // none at all.
            service.Tell(AdStep.Closed, AdType.Interstitial, shown);
            PlatformBridge.isInterstitialReady5s();
            service.Tell(AdStep.Loaded, AdType.Interstitial, shown);
            return shown == "short" ? "short" : "usual";
        }

        void Tell(AdStep step)
        {
            foreach (var unit in (string[])["interstitial", "short"]) service.Tell(step, AdType.Interstitial, unit);
        }

        static bool ShowShort()
        {
            // The bridge call gives no answer here, so true is returned and the comparison in
            // PlayRound demands that an ad was shown.
            PlatformBridge.showInterstitialAd5s();
            return true;
        }
    }

    [Fact]
    public void Who_comes_back_after_midnight_is_a_day_older_for_the_ad_that_may_come_then()
    {
        (RecordData.lData.loginNumberDay, RecordData.lData.LoginDay) = (1, Surroundings.Now.Date.AddDays(-1));
        // The first day is protected, and the stored login is day 1, yesterday. Only if the return
        // raises the count to 2 before the ad is judged can it be allowed.
        Start("""{"popup_plan": {"session": 1}, "lt_disappear": {"unit": "day", "num": 1}}""");
        new SceneObject("boot").Add<NativeCall>();
        host.Run(0.1);

        // Leaving and coming back, which has to lead to both the new day and the offer of an ad.
        host.Stage.Pause(true);
        host.Stage.Pause(false);

        Assert.Equal(["Allowed app_open_backto"], decisions);
    }

    [Fact]
    public void A_unit_on_both_lists_serves_both()
    {
        // One Loaded message for the shared unit has to raise both counts.
        var ads = Start("{}", loaded: false, settings: """{"Application.AppLovinUnit.Interstitial": "[\"x\"]", "Application.AppLovinUnit.Interstitial5s": "[\"x\"]"}""");
        service.Tell(AdStep.Loaded, AdType.Interstitial, "x");

        Assert.Equal((1, 1), (ads.InterstitialAdAvailableCount(), ads.FiveSecInterstitialCount()));
    }

    private AppLovinMediationAdapter Start(string topic, bool loaded = true, string settings = "{}")
    {
        // Three dollar signs make three braces the mark of an inserted value, so single braces
        // stay plain JSON.
        player.Configure($$$"""{"settings": {{{settings}}}, "topics": {"topic-inter-ads": {{{topic}}}}}""");
        PlatformBridge.Native.Refresh();
        var ads = FakeService.Connect(service, host.Stage);
        ads.Happened += news =>
        {
            // Allowed news has no reason, and TrimEnd removes the space this would leave at the
            // end.
            if (news.Step is AdStep.Allowed or AdStep.Refused) decisions.Add($"{news.Step} {news.Entrance} {news.Reason}".TrimEnd());
        };
        // Gives the adapter a second to get going before the ad is told as loaded.
        host.Run(1);
        if (loaded) service.Tell(AdStep.Loaded, AdType.Interstitial, "interstitial");
        return ads;
    }
}
