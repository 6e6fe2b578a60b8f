/*
 * Checks when AudienceAbilityGradeStrategy grades a new player and that it does so once. The tests
 * change the round's records directly and then call the strategy as the game would: after a tray
 * is dealt, after a piece is placed, or on a replay. What it has learned must lie in the round's
 * state, as a second strategy made from the same state carries on. Grades are read from the
 * reported events.
 */
namespace Patio.Game.Tests;

public sealed class AudienceAbilityGradeStrategyTests : IDisposable
{
    private readonly Player player = new();
    private readonly RoundState round = Rounds.NewState();

    private RecordData.HighFrequencyData High => round.High;

    private IEnumerable<string> Grades => player.Events.Where(report => report.Name == "audience_ability_grade_new_user").Select(report => $"{report.Fields}");

    public void Dispose() => player.Dispose();

    [Fact]
    public void A_new_player_is_graded_once_in_his_life()
    {
        var grading = Begin();
        grading.CreateBlockGroupEnd();
        Place(6);
        round.Low.firstThreeBlockEdge = Edges.Inner(round.Board) + 3;
        grading.CreateBlockGroupEnd();

        // The program is closed, and the board changes.
        grading = Begin();
        round.FillRow(4, open: 3);
        grading.CreateBlockGroupEnd();
        // Six and thirteen pieces make 19, and no grade comes yet; the next one makes 20 and
        // brings it.
        High.eliminateNumber = 4;
        Place(13);
        grading.PutBlockGroup();
        Assert.Empty(Grades);

        Place(1);
        grading.PutBlockGroup();
        // A repeated call and a replay by a fresh strategy must not add a second grade.
        grading.PutBlockGroup();
        Begin().ReplayGameEvent();
        Assert.Equal(["{ value = 3, apply = False }"], Grades);
    }

    [Fact]
    public void Who_begins_another_round_is_graded_by_what_is_known()
    {
        var grading = Begin();
        grading.ReplayGameEvent();
        Assert.Empty(Grades);

        // With no best score there is nothing to judge by; with 50 a replay grades at once,
        // without waiting for 20 pieces.
        High.bestScore = 50;
        grading.ReplayGameEvent();
        Assert.Single(Grades);
    }

    [Fact]
    public void Levels_and_lessons_tell_nothing()
    {
        (High.isInNormalGame, High.bestScore) = (false, 50);
        Begin().ReplayGameEvent();
        (High.isInNormalGame, round.Low.gameState) = (true, RoundStage.NewPlayer);
        Begin().ReplayGameEvent();

        Assert.Empty(Grades);
    }

    /// <summary>Three large squares lie smoothest in a row from a corner, along the border.</summary>
    [Fact]
    public void The_first_tray_sets_what_could_be_reached()
    {
        Begin().CreateBlockGroupEnd();

        // Edges on the border don't count: nine along the open side of the row and three at its
        // end make 12.
        Assert.Equal(12, round.Low.firstThreeBlockEdge);
    }

    /// <summary>
    /// An empty factor list leaves nothing to wait for, so the grade 7 comes with the first tray.
    /// One grade for two ranges, or text that isn't JSON, is refused, and no grade comes yet.
    /// </summary>
    [Theory]
    [InlineData("""{"factor_list": []}""", """{"grade": [7], "grade_score_range": [1]}""", "{ value = 7, apply = False }")]
    [InlineData("""{"factor_list": []}""", """{"grade": [7], "grade_score_range": [1, 2]}""", null)]
    [InlineData("never", "{broken", null)]
    public void Settings_say_what_counts_and_senseless_ones_give_way(string factors, string grades, string? expected)
    {
        player.Configure(new System.Text.Json.Nodes.JsonObject
        {
            ["topics"] = new System.Text.Json.Nodes.JsonObject
            {
                [GameConfig.AUDIENCE_ABILITY_GRADE_STRATEGY] = new System.Text.Json.Nodes.JsonObject { ["ability_factor"] = factors, ["ability_grade"] = grades },
            },
        }.ToJsonString());
        PlatformBridge.Native.Refresh();

        Begin().CreateBlockGroupEnd();

        Assert.Equal(expected, Grades.SingleOrDefault());
    }

    private AudienceAbilityGradeStrategy Begin() => new(round, static () => [.. Enumerable.Repeat(ShapeTable.Current.At(18), 3)]);

    private void Place(int pieces) => High.placedBlock.AddRange(Enumerable.Repeat(1, pieces));
}
