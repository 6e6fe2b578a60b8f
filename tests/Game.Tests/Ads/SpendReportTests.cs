/*
 * Plays the game against a local web server and checks the encrypted records and the user status
 * request that it sends. Start writes settings that point at this server and then starts the game;
 * nothing is sent until Consent.Give. Records decrypts what arrived at a path, and Videos narrows
 * it to reward videos. As requests travel in real time while the game is stepped by the test, Wait
 * keeps stepping until a condition holds.
 */
using System.Text;
using System.Text.Json.Nodes;

namespace Patio.Game.Tests;

/// <summary>What the servers get that count what ads earn, and who clicks on them like a machine.</summary>
public sealed class SpendReportTests : IDisposable
{
    /// <summary>
    /// Start hands this to the game and Records decrypts with it, so both must use the same value.
    /// </summary>
    private const string Key = "q7hxm2tk9wdr4cvp";

    /// <summary>
    /// Not started at once, because the settings need the address of a server that the constructor
    /// has yet to create.
    /// </summary>
    private readonly PlayedGame game = new(start: false);
    private readonly PlainServer server;
    private string userStatus = "{}";

    /// <summary>
    /// The status text is read at each request, so a test may set it after the server is up. Other
    /// paths get an empty answer.
    /// </summary>
    public SpendReportTests() => server = new(asked => asked.Answer(asked.Path.StartsWith("/f/user_status") ? userStatus : ""));

    public void Dispose()
    {
        game.Dispose();
        server.Dispose();
    }

    [Fact]
    public void The_machine_is_told_of_once_a_day_from_the_moment_the_player_agrees()
    {
        Start();
        game.Run(1);
        Assert.Empty(server.Requests);

        Consent.Give();
        Wait(() => Records("/phoenix").Count == 1);
        // Agreeing again and starting again on the same day should add no record; the second is
        // due only when the clock has moved on by a day.
        Consent.Decline();
        Consent.Give();
        Start();
        game.Run(1);
        game.Clock.Turn(TimeSpan.FromDays(1));
        Tools.TimeTools.CheckIsToday();
        Wait(() => Records("/phoenix").Count == 2);

        var record = Records("/phoenix")[0];
        // Keys are compared as a sequence, so the order of the first 13 matters as well as their
        // names.
        Assert.Equal(
            ["sales_time", "is_allergic", "winter", "variety_id", "allseason", "season_uid", "season_utype", "season", "season_info", "variety_name", "variety_localname", "variety_code", "size"],
            record.AsObject().Select(static member => member.Key).Take(13));
        var headers = server.Requests.First(static asked => asked.Path == "/phoenix").Headers;
        Assert.Equal(("960x540", "Phone"), ((string?)record["size"], (string?)record["sales_media"]));
        Assert.Equal(("sorvel", "application/json"), (headers["group"], headers["Content-Type"]));
    }

    [Fact]
    public void Each_step_of_an_ad_arrives_in_the_words_of_the_server()
    {
        game.Ads = """
            {
              "rewarded": {
                "fill": true, "seconds": 6, "revenue": 0.02, "network": "Google AdMob", "networkPlacement": "p7", "clicks": 1, "away": 2,
                "networks": [{"network": "Verve", "result": "Failed", "latency": 30, "error": {"code": "NoFill", "message": "sold out"}}, {"network": "Google AdMob"}]
              }
            }
            """;
        Start();
        Consent.Give();
        game.RunUntil(PlatformBridge.isRewardVideoReady);

        // It could arrive after that of the next video.
        Wait(() => Videos().Count == 1);
        PlatformBridge.showRewardVideoAd("combo");
        game.RunUntil(() => !game.Stage.IsFrozen, 20);
        game.Run(0.1);
        Wait(() => Videos().Count >= 6);

        var steps = Videos().ToDictionary(static record => (string)record["apple_variety"]!);
        Assert.Equal(["ad_chance", "ad_click", "ad_impression", "ad_return", "ad_reward", "request_summary"], steps.Keys.Order());
        Assert.Null(steps["request_summary"]["variety_type"]);
        // Revenue 0.02 becomes the price 20, a thousand times as much. The failed network carries
        // its latency 30 and its error as "NoFill#sold out"; the one without a result counts as
        // "match".
        Assert.Equal(
            """{"apple_name":"","color":"rewardedvideo","retail_price":20,"apple_list":[{"retailer":"pubnative","color":"rewardedvideo","product_id":"","peddle_time":30,"sold_result":"NoFill#sold out","apple_rc":"NoFill","apple_rm":"sold out","apple_version":""},{"retailer":"admob","color":"rewardedvideo","product_id":"p7","retail_price":20,"sold_result":"match","apple_rc":"no error code","apple_rm":"no message","apple_version":""}]}""",
            steps["request_summary"]["variety_details"]!.ToJsonString(Json.Compact));
        Assert.Equal("""{"apple_name":"combo","color":"rewardedvideo"}""", steps["ad_chance"]["variety_details"]!.ToJsonString());
        // The chance to show an ad has no gala_id, while the load summary and the reward must
        // share one.
        Assert.Null(steps["ad_chance"]["gala_id"]);
        Assert.Equal((string?)steps["request_summary"]["gala_id"], (string?)steps["ad_reward"]["gala_id"]);
        // The 2 seconds away are reported as 2000 milliseconds, give or take 40.
        Assert.Equal(2000, (int)steps["ad_return"]["variety_details"]!["peddle_time"]!, 40.0);
    }

    /// <summary>
    /// Status 3 turns the state from 0 to 1 and status 0 turns it back. An answer without that
    /// field, or one that is no JSON, leaves the state as it was.
    /// </summary>
    [Theory]
    [InlineData(0, """{"user_status":3}""", 1)]
    [InlineData(1, """{"user_status":0}""", 0)]
    [InlineData(1, """{"status":0}""", 1)]
    [InlineData(1, "<html>", 1)]
    [InlineData(0, "{\"user_status\":3,\"note\":\"e\u0301\"}", 0)] // in no form that this server writes
    public void The_server_knows_whose_clicks_are_not_to_be_trusted(int before, string answer, int after)
    {
        userStatus = answer;
        Start();
        // The earlier state is put in place after the start and before consent, since consent is
        // what lets the request go out.
        RecordData.lData.mopubUserState = before;
        RecordData.lData.blackListTime = new(2026, 6, 1);

        Consent.Give();
        Wait(() => server.Requests.Any(static asked => asked.Path.StartsWith("/f/user_status?bundle=com.grainmere.android&uuid=")));
        // Where nothing should change there is no event to wait for, so half a second of play
        // gives a wrong change time to appear.
        if (before == after) game.Run(0.5);
        else Wait(() => RecordData.lData.mopubUserState == after);

        // The time is back at its default only when the state goes from 1 to 0; in the other cases
        // it must still be set.
        Assert.Equal((after, (before, after) != (1, 0)), (RecordData.lData.mopubUserState, RecordData.lData.blackListTime != default));
    }

    private void Start()
    {
        // Three dollar signs make three braces the mark for a value, so the braces of the JSON can
        // stand as they are.
        game.Settings = $$$"""
            {"settings": {"Application.Spend.Host": "{{{server.Address}}}", "Application.Spend.Key": "{{{Key}}}", "Application.UserStatus.Host": "{{{server.Address}}}"}}
            """;
        game.Start();
    }

    /// <summary>
    /// A body is ASCII text that decrypts to one JSON record; a wrong key or a plain body makes the
    /// test fail here.
    /// </summary>
    private List<JsonNode> Records(string path) =>
        [.. server.Requests.Where(asked => asked.Path == path).Select(static asked => JsonNode.Parse(AESUtil.Decrypt(Encoding.ASCII.GetString(asked.Body), Key))!)];

    /// <summary>The first reports of each kind: the next video is loaded as soon as this one is over.</summary>
    private List<JsonNode> Videos() =>
        [.. Records("/dragon").Where(static record => (string?)record["hue_name"] == "RewardedVideo").OrderBy(static record => (long)record["sales_time"]!).DistinctBy(static record => (string?)record["apple_variety"])];

    /// <summary>Answers come on the game's thread.</summary>
    private void Wait(Func<bool> condition)
    {
        // The limit uses the real clock, as tests turn the game's clock by whole days. After 20
        // seconds the test fails instead of hanging.
        var end = DateTime.UtcNow.AddSeconds(20);
        while (!condition())
        {
            Assert.True(DateTime.UtcNow < end);
            game.Step();
            Thread.Sleep(2);
        }
    }
}
