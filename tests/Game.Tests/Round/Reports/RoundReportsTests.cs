/*
 * Checks what is reported when a round ends, starts or passes a milestone, and which stored values
 * change on the way. A test fills the static round data, usually calls roundOverData, then reads
 * the events that the PlayedGame recorded. Reports with JSON fields are looked up through Sent,
 * the others by name in game.Reports or game.Events. The data must be set before the call, because
 * the report is worked out from it at that moment.
 */
using System.Text.Json.Nodes;

namespace Patio.Game.Tests;

public sealed class RoundReportsTests : IDisposable
{
    /// <summary>
    /// xUnit builds a new instance for each test case, rows of a theory included, so no case sees
    /// the events of another.
    /// </summary>
    private readonly PlayedGame game = new();

    private static EventDataManger Facade => EventDataManger.Instance;

    private static RecordData.HighFrequencyData High => RecordData.hData;

    private static RecordData.LowFrequencyData Low => RecordData.lData;

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(false, "false")]
    [InlineData(true, "true")]
    public void A_round_is_measured_and_one_that_was_left_says_so(bool isLeft, string word)
    {
        // With ten placed pieces, 999 points give a ScoringRate of 99, a whole-number division,
        // while 23 / 10 stays 2.3. One fit out of four gives 0.25, and the trailing comma of the
        // GreyList is dropped.
        game.Lay([16, 1, 7], hold: 3, score: 999);
        (High.oldScore, High.placedBlock, High.placeBlockCount) = (999, [1, 2, 3, 4, 5, 6, 7, 8, 9, 10], 23);
        (High.GreyList, High.fitTwo_times, High.Fit2EffectiveNum) = ("3,5,", 4, 1);

        Facade.roundOverData(isLeft);

        var report = Sent("RoundOver");
        Assert.Equal(("999.0", "99", "2.3"), (Text("CurrentScore"), Text("ScoringRate"), Text("block_per_step")));
        Assert.Equal(($"\"{word}\"", "\"3,5\"", "0.25"), (Text("ReplayGame"), Text("GreyList"), Text("Fit2PercentageNum")));
        Assert.Equal("16 1 7 3", string.Join(' ', Enumerable.Range(1, 4).Select(piece => Text($"GameOverBlock{piece}"))));
        // DieComplexity is present only if the round was played to its end; FitList is absent
        // either way.
        Assert.Equal((!isLeft, false), (report.ContainsKey("DieComplexity"), report.ContainsKey("FitList")));

        // Raw JSON keeps the quotes and the number format visible, so "true" as a string differs
        // from a boolean and 999.0 from 999. A missing field gives null.
        string? Text(string field) => report[field]?.ToJsonString();
    }

    [Fact]
    public void A_round_by_scripts_names_what_they_had_planned()
    {
        game.Settings = Scripts.Settings([(GameConfig.CLASSIC_LV_DIFFICULTY, "mode", "script_mode"), .. Scripts.Force("""[{"fit_to_clear_1":{"weight":1}}]""")]);
        game.Lay([16, 1, 7]);
        // The deal comes before the round data is set: it lets the forced script plan this tray,
        // and the report then names that plan.
        RoundRules.Current.Tray.Deal();
        (High.placedBlock, High.oldScore, High.DeathWeaponCount, High.WeaponType) = ([1], 125, 4, 2);

        Facade.roundOverData(false);

        var report = Sent("RoundOver");
        // The gap is score minus target, 125 - 1000 = -875. The ratio 125 / 1000 = 0.125 is sent
        // as 0.12, not 0.13.
        Assert.Equal("\"t\" 1000 -875 0.12 0.25", string.Join(' ', new[] { "Script", "TargetScore", "TargetGapScore", "TargetGapRatio", "DeathWeaponRatio" }.Select(field => report[field]?.ToJsonString())));
        Assert.Equal((0, "m"), ((int)report["hidden_death"]!, (string?)report["DieModule"]));
    }

    /// <summary>The program was started again, and no tray came after that.</summary>
    [Fact]
    public void A_round_by_scripts_names_them_though_it_ends_with_the_tray_that_it_was_taken_up_with()
    {
        // No script is forced and nothing is dealt here, so the name can only come from the stored
        // classicScriptName.
        game.Settings = Scripts.Settings((GameConfig.CLASSIC_LV_DIFFICULTY, "mode", "script_mode"));
        game.Lay([16, 1, 7]);
        (High.placedBlock, High.classicScriptName) = ([1], "t");

        Facade.roundOverData(false);

        Assert.Equal("t", (string?)Sent("RoundOver")["Script"]);
    }

    /// <summary>Between two maps it does, too: the button says when the next one opens.</summary>
    [Theory]
    [InlineData(false, "true")]
    [InlineData(true, "false")]
    public void A_round_tells_whether_its_last_page_leads_to_Journey(bool isAllWon, string word)
    {
        (High.placedBlock, High.sumCount, High.isJourneyOpen, High.journeyCurrentMap, High.journeyIsFinish) = ([3], 5, false, 0, isAllWon);

        Facade.roundOverData(false);

        // The cast to string succeeds only on a JSON string, so the answer must be sent as a word
        // and not as a boolean.
        Assert.Equal(word, (string?)Sent("RoundOver")["IfJourneyIconExist"]);
    }

    /// <summary>The first piece may be taken back, and a level may be played while the counts rest on a milestone.</summary>
    [Fact]
    public void A_round_and_a_milestone_are_told_once()
    {
        High.sumPlaceBlockCount = 98;
        game.Lay([1, 16, 7]);
        game.Place(0, 0, 0);
        // Taking the piece back and laying it again must not send RoundStart a second time.
        Revoke.Instance!.revoke(true);
        game.Run(0.6);
        game.Place(0, 0, 0);
        game.EnterLevel(0);
        High.sumCount = 1;
        // This piece is laid inside the level and counts in journeyPlaceCount; it must not repeat
        // the milestone report.
        game.Place(0, 4, 4);

        Assert.Equal(1, High.journeyPlaceCount);
        Assert.Single(game.Reports, "ES RoundStart");
        Assert.Single(game.Reports, "AF roundover_placeblock_100");
        Assert.DoesNotContain("ES FristRoundEver", game.Reports);
    }

    /// <summary>
    /// An empty placedBlock ends roundOverData before it does anything: no event goes out, and the
    /// flag and the round number keep their values.
    /// </summary>
    [Fact]
    public void A_round_without_a_piece_is_none()
    {
        game.Events.Clear();
        (High.placedBlock, High.IsAutoTestRound, High.score, High.CurrentRound) = ([], true, 5, 3);

        Facade.roundOverData(false);

        Assert.Empty(game.Events);
        Assert.Equal((true, 3), (High.IsAutoTestRound, High.CurrentRound));
    }

    /// <summary>
    /// The null GreyList makes the RoundOver report fail. The failure is itself reported, the later
    /// Round_Over_Mot still goes out, and the auto test flag is still cleared.
    /// </summary>
    [Fact]
    public void The_day_goes_on_when_a_report_can_not_be_written()
    {
        (High.placedBlock, High.IsAutoTestRound, High.GreyList) = ([3], true, null!);

        Facade.roundOverData(false);

        Assert.DoesNotContain("ES RoundOver", game.Reports);
        Assert.Contains("ES ExceptionEvent", game.Reports);
        Assert.Contains("ES Round_Over_Mot", game.Reports);
        Assert.False(High.IsAutoTestRound);
    }

    [Fact]
    public void What_play_depends_on_happens_whether_anybody_listens_or_not()
    {
        // With this platform side PlatformBridge.Events is null, yet the round number must go from
        // 0 to 1 and bestScoreRound must take over the 4.
        PlatformBridge.Native = new DesktopSide();
        Assert.Null(PlatformBridge.Events);
        (High.placedBlock, High.score, High.IsAutoTestRound, High.newHightScore, High.CurrentRound, Low.surverGameOverCout) = ([3], 5, true, true, 0, 4);

        Facade.roundOverData(false);

        Assert.Equal((false, true, 1, 4), (High.IsAutoTestRound, High.IsPlayedAutoTestRound, High.CurrentRound, Low.bestScoreRound));
    }

    /// <summary>
    /// The first best score only stores round 4 and has nothing to compare with. The second, at
    /// round 7, reports 7 - 4 = 3. Single also proves that the first call sent no interval.
    /// </summary>
    [Fact]
    public void Rounds_between_two_best_scores_are_counted_from_the_second_one_on()
    {
        (High.placedBlock, High.newHightScore, Low.surverGameOverCout) = ([3], true, 4);
        Facade.roundOverData(false);
        Low.surverGameOverCout = 7;
        Facade.roundOverData(false);

        Assert.Equal("{ value = 3 }", $"{game.Events.Single(report => report.Name == "bestscore_interval").Fields}");
    }

    [Fact]
    public void A_turn_tells_in_which_mode_it_was_made()
    {
        High.oldScore = 70;
        new TurnPrice(RoundState.Current, RotateStrategyManager.Current).PayForPress();
        Assert.Equal(("\"Classic\"", "70"), (Sent("Rotate_Used")["Feature"]!.ToJsonString(), Sent("Rotate_Used")["Origial_Score"]!.ToJsonString()));

        // Sent accepts exactly one match, so the first Rotate_Used has to go before the second is
        // made.
        game.Events.Clear();
        game.EnterLevel(0);
        new TurnPrice(RoundState.Current, RotateStrategyManager.Current).PayForPress();
        Assert.Equal("\"Journey\"", Sent("Rotate_Used")["Feature"]!.ToJsonString());
    }

    /// <summary>
    /// Throws if the report is missing or was sent twice, so each lookup also checks that it went
    /// out once. The fields must be a JsonObject.
    /// </summary>
    private JsonObject Sent(string name) => (JsonObject)game.Events.Single(report => (report.Channel, report.Name) == ("ES", name)).Fields!;
}
