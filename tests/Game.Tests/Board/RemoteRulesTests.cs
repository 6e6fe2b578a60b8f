/*
 * Feeds the scoring and streak rules with remote settings, partly broken, through a Player whose
 * topics are serialized by the Scoring helper. Rules that can't be read must fall back to the
 * built-in ones without disturbing the others.
 */
using System.Text.Json;
using Manager;

namespace Patio.Game.Tests;

public sealed class RemoteRulesTests
{
    /// <summary>A buff that doubles single lines, and one that can't be read: the built-in one adds 100 to a streak of two.</summary>
    [Theory]
    [InlineData("{ \"op\":\"add\", \"para\":[[2,")]
    [InlineData("[]")]
    [InlineData("{\"para\": 7}")]
    public void Scoring_that_can_not_be_read_is_reported_and_the_built_in_one_holds(string broken)
    {
        using Player player = new(Scoring(new()
        {
            ["score_base"] = 50.9,
            ["buff_combo"] = """{ "op":"multiply", "para":[[1,2]]}""",
            ["buff_continuous"] = broken,
        }));
        RecordData.lData.newScoreTag = 1;
        RecordData.hData.CreateBlockGroupStep = 1;
        // A streak of two, the case for which the built-in rule adds 100.
        RecordData.hData.ContinuedClearCount = 2;

        // Three cells and one line: the base 50.9 is cut to 50, the streak adds 100, the readable
        // buff doubles the sum, and the cells come on top undoubled, giving 303.
        Assert.Equal((50 + 100) * 2 + 3, ScoreManager.Instance.GetStepScore(3, 1));
        Assert.Equal("ES ExceptionEvent", Assert.Single(player.Reports));
    }

    [Theory]
    [InlineData("""{"streak_calculate":"block_interval"}""", StreakManager.Model.Block)]
    [InlineData("""{"streak_calculate":""", StreakManager.Model.Old)]
    public void The_streak_rule_comes_from_the_scoring_topic(string text, StreakManager.Model expected)
    {
        using Player player = new(Scoring(new() { ["streak_calculation_method"] = text }));

        Assert.Equal(expected, new StreakManager().StreakModel);
    }

    private static string Scoring(Dictionary<string, object> values) => JsonSerializer.Serialize(new
    {
        topics = new Dictionary<string, object> { [GameConfig.THENEWSCORE_TOPIC_ID] = values },
    });
}
