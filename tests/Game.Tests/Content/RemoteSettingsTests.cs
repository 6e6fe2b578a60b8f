/*
 * Reads settings through the game's own classes and checks what they amount to: that each entry of
 * a round plan gets its turn, and what a streak of clears pays. The Player made for each test
 * comes before the static records are used and is disposed after it.
 */
using System.Text.Json.Nodes;
using HotFixTag;

namespace Patio.Game.Tests;

/// <summary>What the shipped settings mean to do, and the game would pass over in silence.</summary>
public sealed class RemoteSettingsTests : IDisposable
{
    private readonly Player player = new();

    public void Dispose() => player.Dispose();

    /// <summary>Of several entries whose time it is the first one counts, so one can be written that never acts.</summary>
    [Theory]
    [InlineData(GameConfig.LT_TOPROUND_PUZZLE_ROUND_DESIGN_TOPIC_ID)]
    [InlineData("topic-nine-round-design")]
    public void Every_entry_of_a_plan_has_its_time(string topic)
    {
        var configs = JsonNode.Parse(PlatformBridge.GetStringToTestNow(topic, "level_round", ""))!["configs"]!.AsArray();
        // Each way of a plan is a list of entries, except blank_percent, which holds several
        // shares with a list of their own in "array".
        var lists = configs.SelectMany(config => config!["levelContent"]!["controlplan"]!.AsObject())
            .SelectMany(way => way.Key == "blank_percent" ? way.Value!.AsArray().Select(share => share!["array"]) : [way.Value]).Select(list => list!.AsArray()).ToArray();

        // Assert.All passes on an empty collection, so this has to come first.
        Assert.NotEmpty(lists);
        Assert.All(lists, list =>
        {
            (int From, int To)[] windows = [.. list.Select(entry => ((int)entry!["step"]![0]!, (int)entry["step"]![1]!))];
            // Gives the first entry for each tray, or -1 where none fits. With the windows 1-5,
            // 3-4 and 6-200 only 0 and 2 turn up, so entry 1 is found out. One that starts after
            // tray 200 counts as never acting, too.
            var acting = Enumerable.Range(1, 200).Select(tray => Array.FindIndex(windows, window => window.From <= tray && tray <= window.To));
            Assert.Equal(Enumerable.Range(0, windows.Length), acting.Where(entry => entry >= 0).Distinct().Order());
        });
    }

    [Fact]
    public void Each_further_clear_in_a_row_pays_more()
    {
        RecordData.lData.newScoreTag = 1;
        ScoreManager score = new(RoundState.Current, ScoreSettings.Load(), (_, _) => { });
        // The streak is read from the shared record, so it is set just before each score is taken.
        // The expected points are 100 for each clear in the streak and 101 besides.
        var points = Enumerable.Range(1, 5).Select(streak =>
        {
            RecordData.hData.ContinuedClearCount = streak;
            return score.GetStepScore(1, 1);
        });

        Assert.Equal([201, 301, 401, 501, 601], points);
    }
}
