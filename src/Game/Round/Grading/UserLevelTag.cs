/*
 * Averages a player's stored round scores and sends the name of the first score range that holds
 * the average. Two built-in JSON plans supply the ranges and the number of rounds: one is used
 * when the count of finished rounds reaches its window, the other on later login days. Both checks
 * read the shared records and change nothing there; a zero sum is logged instead of graded.
 */
using System.Text.Json;
using System.Text.Json.Serialization;
using Patio.Game;
using Tools;
using ZaroRivi;

namespace HotFixTag.UserTag;

/// <summary>How good a player is, by the scores of his recent rounds.</summary>
public sealed partial class UserLevelTag
{
    private const string NewPlayers =
        """
        {"avg_original_score_range":{"lt_n_game":3},"tags":[{"name":"level_tag_super","value":[5500,-1]},{"name":"level_tag_high","value":[1200,5500]},
        {"name":"level_tag_mid","value":[1200,2400]},{"name":"level_tag_low","value":[0,1200]}]}
        """;

    /// <summary>
    /// Neighbouring ranges share a bound, so their order decides: an average of 7000 fits the first
    /// two and earns level_tag_super.
    /// </summary>
    private const string OldPlayers =
        """
        {"avg_original_score_range":{"ageday_range":[2,-1],"n_game":5},"tags":[{"name":"level_tag_super","value":[7000,-1]},{"name":"level_tag_high","value":[3000,7000]},
        {"name":"level_tag_mid","value":[1500,3000]},{"name":"level_tag_low","value":[0,1500]}]}
        """;

    private readonly Plan newPlayers = JsonSerializer.Deserialize(NewPlayers, LevelPlansJson.Default.Plan)!;
    private readonly Plan oldPlayers = JsonSerializer.Deserialize(OldPlayers, LevelPlansJson.Default.Plan)!;

    /// <summary>Rounds to remember.</summary>
    public int FrontRoundScoreCount => Math.Max(newPlayers.avg_original_score_range.lt_n_game, oldPlayers.avg_original_score_range.n_game);

    private static RecordData.HighFrequencyData High => RecordData.hData;

    /// <summary>On each new day, for who has played his first rounds.</summary>
    public void OneDayFirstOpenAppCheckUserTag()
    {
        var (window, days) = (oldPlayers.avg_original_score_range.n_game, oldPlayers.avg_original_score_range.ageday_range!);
        var day = TimeTools.GetLoginDay(false);
        // With these numbers it takes three finished rounds and login day 2 or later; −1 as the
        // last day means no upper limit.
        if (RecordData.lData.surverGameOverCout < newPlayers.avg_original_score_range.lt_n_game || day < days[0] || (days[1] != -1 && day > days[1])) return;
        var scores = High.FrontNRoundScore.Take(window).ToArray();
        // Divides by the scores found, which may be fewer than five. An empty list sums to 0 and
        // so never reaches the division.
        if (scores.Sum() != 0) Tell(TagData.Find(oldPlayers.tags, scores.Sum() / scores.Length));
        else PlatformBridge.Events?.Log("UserLevelTag_Normal", new
        {
            FrontNRoundScore = $"{High.FrontNRoundScore.Count}",
            High.sumScore,
            RoundCount = $"{window}",
            SteerlaneData = Json.Parse(OldPlayers),
        });
    }

    /// <summary>Once, after a new player's first rounds.</summary>
    public void FrontRoundCheckUserTag()
    {
        var window = newPlayers.avg_original_score_range.lt_n_game;
        // Only the exact count passes, so later rounds don't grade him here again.
        if (RecordData.lData.surverGameOverCout != window) return;
        var sum = High.FrontNRoundScore.Take(window).Sum();
        if (sum != 0) Tell(TagData.Find(newPlayers.tags, sum / window));
        else PlatformBridge.Events?.Log("UserLevelTag_New", new
        {
            FrontNRoundScore = $"{High.FrontNRoundScore.Count}",
            sumScore = $"{sum}",
            FrontCount = $"{window}",
            SteerlaneData = Json.Parse(NewPlayers),
        });
    }

    private static void Tell(string? tag)
    {
        // Null means that no range matched, as with a negative average.
        if (tag is not null) QXCustomAudienceProperty.send_level_tag(tag);
    }

    private sealed record Plan(Range avg_original_score_range, TagData[] tags);

    /// <summary>
    /// Each plan fills only its own members; absent ones stay 0 or null, so only the old players'
    /// ageday_range may be read.
    /// </summary>
    private sealed record Range(int lt_n_game, int n_game, int[]? ageday_range);

    [JsonSerializable(typeof(Plan))]
    private sealed partial class LevelPlansJson : JsonSerializerContext;
}
