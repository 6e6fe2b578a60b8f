/*
 * Checks the records ESDataBase builds for advertisements and events, and how AttributionData
 * gathers what it is told in several calls. The records depend on static state, the clock and
 * RecordData, so a Player or PlayedGame is created first and the state set afterwards. Results are
 * compared as JSON text where the order of fields matters.
 */
using System.Text.Json.Nodes;
using KVF;

namespace Patio.Game.Tests;

public sealed class ESDataBaseTests
{
    [Fact]
    public void A_banner_that_was_left_tells_for_how_long()
    {
        using var player = new Player();
        Surroundings.Clock = new Patio.Engine.TurnedClock(DateTimeOffset.FromUnixTimeMilliseconds(5000));

        // The clock stands at 5000 and the banner was left at 2000, hence a duration of 3000. The
        // record then takes the present as its event_time, loses the ip, and names the empty
        // chance "unknown".
        var record = ESDataBase.GenerateAdData("""{"event_time": 2000, "ip": "1.2.3.4", "event_meta": {"a": 1}}""", "", isBannerReturn: true);
        Assert.Equal("""{"a":1,"duration":3000,"ad_chance_name":"unknown"}""", record["event_meta"]!.ToJsonString());
        Assert.Equal((5000L, "ad_return", ""), ((long)record["event_time"]!, (string?)record["event_name"], (string?)record["ip"]));

        // Without an event_time there is nothing to subtract from: the duration is 0 and no time
        // is added to the record.
        record = ESDataBase.GenerateAdData("""{"event_meta": {}}""", "home", isBannerReturn: true);
        Assert.Equal("""{"duration":0,"ad_chance_name":"home"}""", record["event_meta"]!.ToJsonString());
        Assert.False(record.ContainsKey("event_time"));
    }

    [Theory]
    [InlineData(0, 0, 0, "false")]
    [InlineData(0, 0, 2, "true")]
    [InlineData(7, 7, 2, "complete")]
    [InlineData(3, 7, 2, "true")]
    public void A_record_says_how_far_the_player_is_in_journey(int level, int total, int won, string expected)
    {
        using var game = new PlayedGame();
        var high = RecordData.hData;
        (high.journeyCurLevelNum, high.journeyTotalLevelNum, high.journeyTotalSuccessCount) = (level, total, won);

        // Level 7 of 7 is "complete", but 0 of 0 is not: there the successes decide between "true"
        // and "false".
        Assert.Equal(expected, (string?)ESDataBase.GenerateData(0, "App_Open", null)["user"]!["JourneyUser"]);
    }

    [Fact]
    public void What_attribution_has_told_is_kept_and_completed()
    {
        using var player = new Player();
        AttributionData.Add("""{"campaign": "spring", "adset": "a_b"}""");
        AttributionData.Add("""{"campaign": "", "agency": "x"}""");
        AttributionData.Add("nonsense");

        // The empty campaign doesn't wipe out "spring", the agency is added, and the nonsense
        // changes nothing. A key nobody has told reads as "".
        var known = AttributionData.Read();
        Assert.Equal(("spring", "a_b", "x", ""), (known["campaign"], known.AdSet, known["agency"], known["site_id"]));
        // Three calls, but the time is reported once.
        Assert.Single(player.Reports, "ES ConversionDataTime");
    }
}
