/*
 * Checks which configuration a round is given: by its chapter, by a special round inserted now and
 * then, or by a strategy that answers what happened to the player. New builds a design from JSON
 * texts, Begin starts a round with it and reads the choice, and gameOverFunc ends the round.
 * Designs are thrown away and built anew in the middle of a round, as when the game is restarted,
 * so what has to last is kept in the shared round state and in stored settings. The tests change
 * that state between calls to move sessions, days and scores on.
 */
using HotFixTag;
using HotFixTag.BaseDifficult;

namespace Patio.Game.Tests;

public sealed class InsertBaseDifficultTests : IDisposable
{
    /// <summary>
    /// The name is also given as the base data, so getBaseDataValue tells which configuration was
    /// chosen. The interference text is empty and the index serves as the default best score.
    /// </summary>
    private static readonly InsertConfigData[] configs = [.. new[] { "first", "second", "special" }.Select((name, index) => new InsertConfigData(name, name, "", index))];

    private readonly RoundState round = Rounds.NewState();
    private readonly Random random = new(3);
    /// <summary>
    /// Designs read this through a lambda, so a change also reaches those already built.
    /// </summary>
    private int days;

    private RecordData.LowFrequencyData Low => round.Low;

    /// <summary>
    /// Stored settings outlive the test object, unlike the round state. A design left there could
    /// be taken up again by the next test.
    /// </summary>
    public void Dispose() => StoredSettings.DeleteKey("BaseDifficult.RoundDesign");

    /// <summary>
    /// The ranges end at 10, so round 11 counts as 11 - 10 = 1 and round 20 as 10.
    /// </summary>
    [Theory]
    [InlineData(1, "first")]
    [InlineData(6, "second")]
    [InlineData(10, "second")]
    [InlineData(11, "first")]
    [InlineData(20, "second")]
    public void Chapters_begin_anew_after_the_last_one(int count, string expected)
    {
        Low.BaseDifficultRoundCount = count;

        Assert.Equal(expected, Begin(New("""{"chapter":[{"range":[1,5],"config":"first"},{"range":[6,10],"config":"second"}]}""")));
    }

    [Fact]
    public void An_unknown_name_gives_the_first_configuration_whole()
    {
        var design = New("""{"chapter":[{"range":[1,5],"config":"nobody"}]}""");

        Assert.Equal("first", Begin(design));
        // The empty text and the 0 both belong to the first entry, so not only its name was taken.
        Assert.Equal(("", 0), (design.getInterferenceDataValue(), design.getDefaultBestScore()));
    }

    [Fact]
    public void Without_any_configuration_a_round_has_no_model_and_no_plan()
    {
        // The configuration list is empty here, so there is nothing to fall back on: both texts
        // are null and the best score is -1.
        InsertBaseDifficult design = new(new(new(LitJsonTool.ToObject("{}")), [], []), round, () => 0, random);
        design.initRoundData();

        Assert.Equal((null, null, -1), (design.getBaseDataValue(), design.getInterferenceDataValue(), design.getDefaultBestScore()));
    }

    /// <summary>The game sets up the offer twice when it starts, and once more when the round is taken up again.</summary>
    [Fact]
    public void A_special_round_comes_once_in_its_time_however_often_the_game_is_started()
    {
        // An interval from 2 to 2 leaves nothing to chance: two ordinary rounds, then the special
        // one.
        const string text = """{"chapter":[{"range":[1,5],"config":"first"}],"cycle_insert":[{"range":[0,100],"insert_interval":[2,2],"insert_chapter_list":["special"],"weight_ratio":[1]}]}""";
        List<string> played = [];
        for (var number = 0; number < 7; number++)
        {
            Begin(New(text));
            var name = Begin(New(text));
            // The third start takes up the same round. Had any of the starts counted as a round of
            // its own, the special one would come too early.
            Assert.Equal(name, Begin(New(text)));
            played.Add(name);
            // The design that ends the round never began it, so it has to find the running round
            // in what was kept.
            New(text).gameOverFunc();
        }

        Assert.Equal(["first", "first", "special", "first", "first", "special", "first"], played);
    }

    /// <summary>Three rounds in each session, or on each day.</summary>
    [Theory]
    [InlineData("session")]
    [InlineData("day")]
    public void A_special_round_may_come_in_every_second_session_or_on_every_second_day(string type)
    {
        var text = $$"""{"chapter":[{"range":[1,99],"config":"first"}],"cycle_insert":[{"type":"{{type}}","range":[0,100],"insert_interval":[2,2],"insert_chapter_list":["special"],"weight_ratio":[1]}]}""";
        // Rounds 40 to 54 stay within the chapter's range, so the chapter gives "first" throughout
        // and only the insert can change that.
        Low.BaseDifficultRoundCount = 40;
        List<string> played = [];
        for (var number = 0; number < 15; number++)
        {
            // Whole division puts rounds 0 to 2 on day 0, 3 to 5 on day 1, and so on. Sessions are
            // counted from 1.
            if (type == "day") days = number / 3;
            else Low.sessionCount = 1 + number / 3;
            played.Add(Begin(New(text)));
            New(text).gameOverFunc();
        }

        // Rounds 6 and 12 open the third and fifth group of three. The other rounds in those
        // groups stay ordinary, so it comes once in a session or day.
        Assert.Equal([6, 12], Enumerable.Range(0, 15).Where(number => played[number] == "special"));
    }

    [Fact]
    public void A_round_that_is_taken_up_again_keeps_its_configuration_whatever_happened_since()
    {
        Low.sessionCount = 1;
        const string text = """{"chapter":[{"type":"session","range":[1,1],"config":"first"},{"type":"session","range":[2,2],"config":"second"}]}""";
        Begin(New(text));
        Low.sessionCount = 2;

        // The round was begun in session 1 and never ended. The chapter for session 2 and the
        // strategy would both choose otherwise, but neither is asked until a new round begins.
        Assert.Equal("first", Begin(New(text, """{"returninguser":{"dayCount":0,"action":{"length":1,"config":["special"]}}}""")));
    }

    [Fact]
    public void A_strategy_plays_its_rounds_without_moving_the_chapters_on()
    {
        round.High.newHightScore = true;
        const string text = """{"chapter":[{"range":[1,5],"config":"first"}]}""", strategy = """{"after_bestscore":{"action":{"length":2,"config":["special"]}}}""";
        List<string> played = [];
        for (var number = 0; number < 3; number++)
        {
            var design = New(text, strategy);
            played.Add(Begin(design));
            // The cause is gone after the first round, yet the second is special too: a strategy
            // that has begun plays out its length of 2.
            round.High.newHightScore = false;
            design.gameOverFunc();
        }

        Assert.Equal(["special", "special", "first"], played);
        // Three rounds were ended, but the two special ones left the count alone, so the chapters
        // go on where they stopped.
        Assert.Equal(2, Low.BaseDifficultRoundCount);
    }

    /// <summary>
    /// The day of the first start has age 1, so one day later the age is 2 and [2,-1] fires, with
    /// -1 for no upper end. Four days later it is 5, which is beyond [2,4]. The share of the best
    /// score must lie below its limit, while the plain average may also equal it: 300 fires at 300
    /// but not at 299.
    /// </summary>
    [Theory]
    [InlineData("first_of_the_day", """{"age_day":[2,-1]}""", 1, 0, false)] // the first day with the game
    [InlineData("first_of_the_day", """{"age_day":[2,-1]}""", 1, 1, true)]
    [InlineData("first_of_the_day", """{"age_day":[2,4]}""", 1, 4, false)]
    [InlineData("first_of_the_day", """{"age_day":[2,-1]}""", 0, 9, false)] // played today already
    [InlineData("returninguser", """{"dayCount":2}""", 1, 9, false)]
    [InlineData("returninguser", """{"dayCount":2}""", 2, 9, true)]
    [InlineData("avgscore_by_best_score", """{"avgscore_divide_by_best_score_lower_than":0.5}""", 0, 0, false)] // exactly half
    [InlineData("avgscore_by_best_score", """{"avgscore_divide_by_best_score_lower_than":0.51}""", 0, 0, true)]
    [InlineData("avgscore_by_best_score", """{"roundCount":7,"avgscore_divide_by_best_score_lower_than":0.9}""", 0, 0, false)] // too few rounds
    [InlineData("avgscore_by_level", """{"avgscore_absolute_value_lower_than":300}""", 0, 0, true)]
    [InlineData("avgscore_by_level", """{"avgscore_absolute_value_lower_than":299}""", 0, 0, false)]
    public void Strategies_answer_what_happened_to_the_player(string member, string condition, int daysSinceRound, int daysWithGame, bool fires)
    {
        var now = round.Now.DateTime;
        round.High.lastRoundTime = now.Date.AddDays(-daysSinceRound);
        round.Low.firstOpenAppDateTime = now.Date.AddDays(-daysWithGame);
        // The last five scores average 300, half of the old best score of 600. The 9999 would
        // spoil this if the oldest round were counted, and with six scores a roundCount of 7 can't
        // be met.
        round.High.scoreList = [9999, 100, 200, 300, 400, 500];
        (round.High.oldBestScore, round.High.bestScore) = (600, 6000);
        // The closing brace of the condition is cut off so that the action lands in the same
        // object.
        var text = $$"""{"{{member}}":{{condition[..^1]}},"action":{"length":1,"config":["special"]} } }""";

        // There are no chapters, so "first" is what remains when the strategy doesn't fire.
        Assert.Equal(fires ? "special" : "first", Begin(New("{}", text)));
    }

    private static string Begin(InsertBaseDifficult design)
    {
        // The choice is made here, so it has to run before the value is read.
        design.initRoundData();
        return design.getBaseDataValue()!;
    }

    /// <summary>
    /// Designs made in one test share the round state and the random numbers, which is what lets a
    /// later one go on where an earlier one stopped.
    /// </summary>
    private InsertBaseDifficult New(string rounds, string strategies = "{}") =>
        new(new(new(LitJsonTool.ToObject(rounds)), configs, InsertMicroStrategy.ReadAll(LitJsonTool.ToObject(strategies))), round, () => days, random);
}
