/*
 * Pins the JSON form of the two record classes against fixture files: defaults, a full round trip,
 * damaged members, numbers that are not finite, and times. The constructor swaps the static log
 * and clock, so that complaints can be counted and local time is known, and Dispose puts them
 * back. AssertSame compares parsed trees, so white space and the order of members do not matter.
 */
using System.Text.Json.Nodes;
using Patio.Engine;

namespace Patio.Game.Tests;

/// <summary>The saved files outlive every version of the game: what these tests hold on to is what players have on disk.</summary>
public sealed class RecordJsonTests : IDisposable
{
    private readonly List<string> log = [];
    /// <summary>
    /// Field initialisers run before the constructor body, so this holds the delegate from before
    /// the swap and not the one of the test.
    /// </summary>
    private readonly Action<string, string> usualLog = Log.Write;

    public RecordJsonTests()
    {
        Log.Write = (_, line) => log.Add(line);
        Surroundings.Clock = new TurnedClock(new(2026, 7, 14, 9, 30, 0, TimeSpan.Zero));
    }

    public void Dispose()
    {
        StaticState.Reset();
        Log.Write = usualLog;
    }

    [Fact]
    public void A_new_player_begins_with_the_known_records()
    {
        AssertSame(Fixture("new.hData.json"), RecordJson.Write(new RecordData.HighFrequencyData()));
        AssertSame(Fixture("new.lData.json"), RecordJson.Write(new RecordData.LowFrequencyData()));
    }

    /// <summary>Other programs read these files too: what a part of the game wants to remember besides goes into the stored settings.</summary>
    [Fact]
    public void The_records_keep_their_members()
    {
        // These are counts of the fixtures, not of the classes. The test above ties the two
        // together by comparing their keys: a new member fails there first, and here once the
        // fixture has been brought up to date.
        Assert.Equal((503, 155), (Count("new.hData.json"), Count("new.lData.json")));

        static int Count(string fixture) => JsonNode.Parse(Fixture(fixture))!.AsObject().Count;
    }

    [Fact]
    public void A_full_save_comes_back_member_for_member()
    {
        AssertSame(Fixture("full.hData.json"), RecordJson.Write(RecordJson.Read<RecordData.HighFrequencyData>(Fixture("full.hData.json"))));
        AssertSame(Fixture("full.lData.json"), RecordJson.Write(RecordJson.Read<RecordData.LowFrequencyData>(Fixture("full.lData.json"))));
        // Equal output alone would not show that a member had been refused and replaced by an
        // equal default. The empty log does.
        Assert.Empty(log);
    }

    [Fact]
    public void A_member_that_cannot_be_read_keeps_its_default_alone()
    {
        var record = RecordJson.Read<RecordData.HighFrequencyData>(
            """
            {
              "score": 5, "bestScore": 1200.0, "sumCount": null, "gameOverCount": "many", "normalScore": 99999999999,
              "scoreList": null, "placedBlock": [1, "x"], "bottomBlock": ["12&3&0", null, "7&1&2"], "chessData": [[1, 2], [3]],
              "journeyBottomBlock": ["12&3&0"], "holdBottomBlock": [], "bonusChessData": [[1, 2]], "journeyChessData": [[1, 2], [3, 4]],
              "DailyNeedCollections": {"collect_9": 1}, "_BonusItemDatas": [null], "revokeData": {"score": [], "bestScore": 7}, "gameTime": 1e300, "zzz": 1
            }
            """);

        // 1200.0 passes as a whole number. Null, a word and 99999999999, which is too large for an
        // int, leave the defaults 1, 1 and -1.
        Assert.Equal((5, 1200, 1, 1, -1), (record.score, record.bestScore, record.sumCount, record.gameOverCount, record.normalScore));
        Assert.Empty(record.scoreList);
        // One bad element, the "x", costs the whole list: the 1 before it is not kept.
        Assert.Empty(record.placedBlock);
        Assert.Equal(["12&3&0", null, "7&1&2"], record.bottomBlock);
        // A tray of one piece does not fit three places and falls back to three empty ones, while
        // the full tray above keeps its null in the middle.
        Assert.Equal([null, null, null], record.journeyBottomBlock);
        Assert.Equal([null], record.holdBottomBlock);
        // Rows of unequal length, and a single row of two, give way to the default board of 100
        // cells. Two rows of two are accepted and make 4 cells.
        Assert.Equal((100, 100, 4), (record.chessData.Length, record.bonusChessData.Length, record.journeyChessData.Length));
        Assert.Empty(record.DailyNeedCollections);
        Assert.Empty(record._BonusItemDatas);
        // Inside a nested object the rule is the same: the bad score becomes 0 and its neighbour 7
        // stays.
        Assert.Equal((0, 7), (record.revokeData.score, record.revokeData.bestScore));
        Assert.Equal(0, record.gameTime);
        Assert.Equal(11, log.Count);
    }

    [Fact]
    public void A_number_that_is_none_is_saved_as_0()
    {
        var record = new RecordData.HighFrequencyData { gameTime = float.NaN, SumRevenue = 1, OptimalVauleListAll = [[float.PositiveInfinity, 2]] };

        var saved = RecordJson.Read<RecordData.HighFrequencyData>(RecordJson.Write(record));

        // JSON has no number for NaN or infinity. Those two become 0, their neighbours 1 and 2
        // stay, and the log has two lines.
        Assert.Equal((0, 1), (saved.gameTime, saved.SumRevenue));
        Assert.Equal([0, 2], saved.OptimalVauleListAll.Single());
        Assert.Equal(2, log.Count);
    }

    [Fact]
    public void Times_follow_the_player_to_another_time_zone_and_days_stay_days()
    {
        var record = RecordJson.Read<RecordData.LowFrequencyData>(
            """{"LoginDay": "2026-07-13T00:00:00-08:00", "upLoginTime": "2026-07-13T20:00:00.5-08:00"}""");

        // A day is taken as written. Converted like a time, this midnight would have become 08:00.
        Assert.Equal(new DateTime(2026, 7, 13), record.LoginDay);
        // 20:00:00.5 at eight hours behind UTC is 04:00:00.5 on the next day at the zero offset of
        // the clock set in the constructor.
        Assert.Equal(new DateTime(2026, 7, 14, 4, 0, 0, 500), record.upLoginTime);
    }

    private static void AssertSame(string expected, string actual)
    {
        var (left, right) = (JsonNode.Parse(expected)!.AsObject(), JsonNode.Parse(actual)!.AsObject());
        // The keys are compared first because the next check walks over the expected members alone
        // and would not notice an extra one.
        Assert.Equal(left.Select(member => member.Key).Order(), right.Select(member => member.Key).Order());
        Assert.All(left, member => Assert.True(JsonNode.DeepEquals(member.Value, right[member.Key]), $"{member.Key}: {member.Value} became {right[member.Key]}"));
    }

    private static string Fixture(string name) => File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "Core", "Records", name));
}
