/*
 * Plays the game with scripted ads and checks what it reports about videos, interstitials,
 * banners, revenue and undo. A test sets the settings it needs, then Start hands over the ad
 * script, starts the game and lets it run for a moment. After that the tests read game.Events,
 * which has the fields of each report, or the shorter lines of game.Reports. Minimise stands for a
 * player who leaves the window and comes back.
 */
using System.Text.Json.Nodes;
using Patio.Engine;
using Plugins;

namespace Patio.Game.Tests;

/// <summary>What is told of ads while somebody plays, with ads as a script wants them.</summary>
public sealed class AdReportsTests : IDisposable
{
    private readonly PlayedGame game = new(start: false);

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_video_is_told_step_by_step_whoever_clicks_on_it()
    {
        Start("""
            {
              "country": "NO",
              "rewarded": {
                "fill": true, "seconds": 5, "revenue": 0.02, "network": "AdMob", "networkPlacement": "p7", "clicks": 1, "away": 2,
                "networks": [{"network": "Nobody", "result": "Failed", "error": {"code": "NoFill", "message": "sold out"}}, {"network": "AdMob", "latency": 80}]
              }
            }
            """);
        var back = 0L;
        var asked = new List<NetworkAnswer>();
        var ads = (AppLovinMediationAdapter)PlatformBridge.Ads!;
        ads.Happened += news =>
        {
            // The time between the click and the return, which the script sets to 2 seconds. It is
            // taken at the close, when both moments are known.
            if (news.Step == AdStep.Closed) back = ads.LastActivityStartTimestamp - ads.LastAdClickTimestamp;
            if (news.Step == AdStep.Paid) asked.AddRange(news.Ad.Networks);
        };
        game.RunUntil(PlatformBridge.isRewardVideoReady);
        PlatformBridge.showRewardVideoAd("combo");
        game.RunUntil(() => !game.Stage.IsFrozen);
        game.Run(0.5);

        // The order matters: the next video is requested after the reward but before this one
        // closes, and it has loaded only after the close.
        Assert.Equal(
            [
                "Load_Reward_Video", "Reward_Video_Ad_Load_Finish", "Ready_Show_Reward_Video", "Did_Show_Reward_Video", "KV_Reward_Revenue",
                "Reward_Video_Clicked", "Reward_Video_Rewarded", "Load_Reward_Video", "Reward_Video_Closed", "Reward_Video_Ad_Load_Finish",
            ],
            game.Events.Where(report => report.Channel == "ES" && (report.Name.Contains("Reward_Video") || report.Name.StartsWith("KV_"))).Select(report => report.Name));
        Assert.Equal(
            """{"Entrance":"combo","AdUnitID":"reward","AdUnitFormat":"REWARDED","NetworkName":"AdMob","NetworkID":"p7"}""",
            ((JsonObject)game.Events.Single(report => report.Name == "Reward_Video_Clicked").Fields!).ToJsonString());
        Assert.Contains("KV_Country, NO", string.Join(' ', (Dictionary<string, string>)game.Events.First(report => report.Name == "KV_Reward_Revenue").Fields!));
        Assert.Contains("App rewardvideo_show_duration", game.Reports);
        Assert.Equal(2000, back, 40.0);
        Assert.Equal(AdErrorCode.NoFill, asked[0].Error!.Code);
        Assert.Equal("combo", ads.GetRewardType());
    }

    [Fact]
    public void A_refused_interstitial_says_why_and_where()
    {
        Start("{}");
        RecordData.lData.sessionCount = 1;
        PlatformBridge.Ads!.ShowInterstitialAds("roundover", "round_over");

        // The entrance is the second argument of the call, not the first.
        Assert.Equal(
            """{"Entrance":"round_over","Reason":"frequency","Source":"main_game"}""",
            ((JsonObject)game.Events.Single(report => report.Name == "Should_Not_Show_Interstitial_Ad").Fields!).ToJsonString());
    }

    [Fact]
    public void A_new_day_begins_with_the_start_of_the_game_and_only_once()
    {
        game.Settings = """{"settings": {"Application.Revenue": [{"eventName": "half", "revenue": 0.5}]}}""";
        Start("{}");
        Earn(0.5m);
        game.Close();
        game.Clock.Turn(TimeSpan.FromDays(1));
        game.Start();
        // The 0.5 of the day before is gone, so 0.4 stays below the mark of 0.5 and the count
        // remains 1.
        Assert.Equal(0, RecordData.hData.SumRevenue);
        Earn(0.4m);
        Assert.Equal(1, Told());

        // Neither a look at something else nor a program that was killed begins it again.
        Minimise();
        game.Run(2);
        game.Kill();
        game.Start();
        Earn(0.1m);
        // The 0.4 from before the kill and this 0.1 reach 0.5 together. Had the return or the new
        // start begun another day, 0.1 alone would not be enough.
        Assert.Equal(2, Told());
        Minimise();
        Earn(0.5m);
        // The sum is now 1.0, but the mark was already reported today. A new day begun by the
        // return would report it a third time.
        Assert.Equal(2, Told());

        int Told() => game.Reports.Count(report => report == "AF half");

        static void Earn(decimal revenue) => RevenueManager.Instance.AddRevenu(revenue);
    }

    [Fact]
    public void Who_comes_back_may_meet_a_short_ad_but_not_right_after_another_one_or_from_the_page_of_a_banner()
    {
        game.Settings = """{"settings": {"Application.RestartAd.Enable": "true", "Application.AppLovinUnit.Interstitial5s": "[\"short\"]"}}""";
        // Each interstitial fails when it is shown, so every attempt leaves exactly the report
        // that Shown counts.
        Start("""{"interstitial": {"fill": true, "seconds": 2, "showError": "broken"}, "banner": {"fill": true, "clicks": 1}}""");
        game.RunUntil(PlatformBridge.isInterstitialReady5s);
        game.Run(4);

        // The banner was clicked: its page has taken the player away.
        Minimise();
        // The click on the banner excuses only one return; the next one, right after it, already
        // brings an ad.
        Assert.Equal(0, Shown());
        Minimise();
        Assert.Equal(1, Shown());

        // That one has failed a moment ago.
        game.Run(1);
        Minimise();
        // One second after the last attempt is too soon, even though that attempt failed. Three
        // seconds later the next return may bring an ad again.
        Assert.Equal(1, Shown());
        game.Run(3);
        Minimise();
        Assert.Equal(2, Shown());

        int Shown() => game.Reports.Count(report => report == "ES Did_Not_Show_Interstitial_Video");
    }

    [Fact]
    public void Undo_is_asked_for_even_where_there_is_nothing_to_take_back()
    {
        game.Settings = """{"settings": {"Application.Undo.Free": "false"}}""";
        Start("{}");
        // No move has been made yet, but as undo is not free here, the game reports that a video
        // should be shown.
        Revoke.Instance!.ifCanRevoke();

        Assert.Equal("""{"Entrance":"undo"}""", ((JsonObject)game.Events.Single(report => report.Name == "Should_Show_Reward_Video").Fields!).ToJsonString());
    }

    private void Start(string script)
    {
        // The script has to be there before the game starts, because the first ads are requested
        // during the start.
        game.Ads = script;
        game.Start();
        game.Run(1.5);
    }

    private void Minimise()
    {
        game.Stage.Pause(true);
        game.Run(0.1);
        game.Stage.Pause(false);
        game.Run(0.1);
    }
}
