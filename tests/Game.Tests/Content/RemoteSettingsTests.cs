using System.Text.Json.Nodes;
using HotFixTag;

namespace Patio.Game.Tests;

/// <summary>What the shipped settings mean to do, and the game would pass over in silence.</summary>
public sealed class RemoteSettingsTests : IDisposable
{
    private readonly Player player = new();

    public void Dispose() => player.Dispose();

    /// <summary>
    /// The best score rises with the score, so percents end at 100, and of several entries whose time it is the first one
    /// counts: an entry can be written that never acts.
    /// </summary>
    [Fact]
    public void Every_entry_of_a_plan_that_counts_percents_has_its_time()
    {
        var text = PlatformBridge.GetStringToTestNow(GameConfig.LT_TOPROUND_PUZZLE_ROUND_DESIGN_TOPIC_ID, "level_round", "");
        var contents = JsonNode.Parse(text)!["configs"]!.AsArray().Select(config => config!["levelContent"]!).Where(content => content["default_best_score"] is not null);
        var lists = contents.SelectMany(content => content["controlplan"]!.AsObject())
            .SelectMany(way => way.Key == "blank_percent" ? way.Value!.AsArray().Select(share => share!["array"]) : [way.Value]).Select(list => list!.AsArray()).ToArray();

        Assert.NotEmpty(lists);
        Assert.All(lists, list =>
        {
            (int From, int To)[] windows = [.. list.Select(entry => ((int)entry!["step"]![0]!, (int)entry["step"]![1]!))];
            var acting = Enumerable.Range(0, 201).Select(half => Array.FindIndex(windows, window => window.From <= half / 2f && half / 2f <= window.To));
            Assert.Equal(Enumerable.Range(0, windows.Length), acting.Where(entry => entry >= 0).Distinct().Order());
        });
    }

    [Fact]
    public void Each_further_clear_in_a_row_pays_more()
    {
        RecordData.lData.newScoreTag = 1;
        ScoreManager score = new(RoundState.Current, ScoreSettings.Load(), (_, _) => { });
        var points = Enumerable.Range(1, 5).Select(streak =>
        {
            RecordData.hData.ContinuedClearCount = streak;
            return score.GetStepScore(1, 1);
        });

        Assert.Equal([201, 301, 401, 501, 601], points);
    }
}
