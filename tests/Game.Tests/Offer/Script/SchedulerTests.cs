/*
 * Checks how the schedulers select a script and a target for a round. Ordinary rules take turns
 * from round to round, special rules take over while their condition and limits allow it, and the
 * turn is kept in StoredSettings so that it outlives a scheduler. Most classic cases run through
 * Play, which builds a new scheduler and asks it for one round after another. The others hold on
 * to a scheduler themselves, to change boards or to pass the setting on to RoundPlanConfig.
 */
using System.Text.Json.Nodes;
using GameStrategyModule;

namespace Patio.Game.Tests;

/// <summary>Which script and which target a classic round gets.</summary>
public sealed class SchedulerTests : IDisposable
{
    /// <summary>
    /// The second rule takes its target score from the best score, and its fuuu_target of -1 raises
    /// that by a tenth: 500 becomes 550.
    /// </summary>
    private const string turns = """[{"script_name":"a","ts":2000},{"script_name":"b","ts":"best_score","fuuu_target":-1},{"script_name":"c","ts":50}]""";
    private const string inARow = """{"continuous_break_LT_best":2,"min_interval":[0,"round"],"max_use_count":-1}""";

    private readonly Player player = new();

    /// <summary>
    /// Read anew at each use, because WakeRound can put another board's record in its place.
    /// </summary>
    private static RecordData.HighFrequencyData High => RecordData.hData;

    public void Dispose() => player.Dispose();

    [Fact]
    public void Rules_take_turns_even_across_a_restart()
    {
        High.oldBestScore = 500;
        Assert.Equal([("a", 2000), ("b", 550)], Play(turns, "", 5, 6));
        // Round 6 is asked again by a new scheduler and keeps b. Rounds 7 and 8 move on to c and
        // then around to a.
        Assert.Equal([("b", 550), ("c", 50), ("a", 2000)], Play(turns, "", 6, 7, 8));
        Assert.Equal("""{"RoundId":8,"SelectPlanName":"a","Ts":2000,"SpecialPlaneCondition":null}""", StoredSettings.GetString("DefaultSchedulerHelper.CurPlanRoundKey"));
    }

    [Fact]
    public void Each_board_goes_on_with_its_own_script()
    {
        VudeSchedulerHelper scheduler = new(SchedulerRule.ReadAll(JsonNode.Parse(turns)), []);
        Assert.Equal(["a", "b"], [Script(1), Script(2)]);

        RecordData.WakeRound(GameConfig.NineModel);
        // The other board begins with the first rule although the round id is the same, and after
        // the return below the first board still has b.
        Assert.Equal("a", Script(2));

        RecordData.WakeRound();
        Assert.Equal("b", Script(2));

        string Script(int round) => scheduler.GetRoundPlanSetting(new() { RoundId = round }, High).SelectPlanName;
    }

    /// <summary>A list of two begins with its second rule.</summary>
    [Fact]
    public void A_run_of_best_scores_takes_rounds_over()
    {
        High.ContinuousBreakLTBest = 2;
        // A special rule is a pair: the condition, then a list that starts with script_owr and
        // goes on with the scripts that take turns.
        var special = $$"""[{{inARow}},["script_owr",{"script_name":"x","ts":1},{"script_name":"y","ts":2}]]""";
        Assert.Equal([("y", 2), ("x", 1), ("y", 2)], Play(turns, special, 5, 6, 7));

        High.ContinuousBreakLTBest = 0;
        // The ordinary rules did not move on while the special one held, so they start with a.
        Assert.Equal([("a", 2000)], Play(turns, special, 8));
    }

    /// <summary>A round on the other board may begin and end while this one rests.</summary>
    [Fact]
    public void A_limit_counts_rounds_that_have_rested()
    {
        VudeSchedulerHelper scheduler = new(
            SchedulerRule.ReadAll(JsonNode.Parse(turns)),
            SpecialSchedulerRule.ReadAll(JsonNode.Parse("""[{"continuous_break_LT_best":0,"max_use_count":1},["script_owr",{"script_name":"x","ts":1}]]""")));
        // This is the one use that the limit allows. It must still count after a round on the
        // other board has ended in between.
        Assert.Equal("x", Script());

        RecordData.WakeRound(GameConfig.NineModel);
        End();
        RecordData.WakeRound();
        End();

        Assert.Equal("a", Script());

        string Script() => scheduler.GetRoundPlanSetting(new() { RoundId = High.gameOverCount }, High).SelectPlanName;

        static void End()
        {
            High.score = 1;
            RecordData.resetData(false, false);
        }
    }

    /// <summary>
    /// The cases ask for round 5. An interval of 6 rounds has not passed by then, a limit of 0
    /// allows no use, and a condition with an unknown name keeps its rule out.
    /// </summary>
    [Theory]
    [InlineData("""{"daily_round":1}""", "x")]
    [InlineData("""{"daily_round":2}""", "a")]
    [InlineData("""{"daily_round":1,"min_interval":[6,"round"]}""", "a")]
    [InlineData("""{"daily_round":1,"max_use_count":0}""", "a")]
    [InlineData("""{"continuous_break_LT_best":0}""", "a")]
    [InlineData("""{"nobody knows it":1}""", "a")]
    public void Special_rules_have_limits(string condition, string script) =>
        Assert.Equal(script, Play(turns, $$"""[{{condition}},["script_owr",{"script_name":"x","ts":1}]]""", 5).Single().Script);

    /// <summary>The bad item is left out, and the round goes on.</summary>
    [Theory]
    [InlineData("[]", "", "")]
    [InlineData("""[{"script_name":"no target"},{"script_name":"a","ts":1,"fuuu_target":"x"}]""", "", "a")]
    [InlineData(turns, """[{"daily_round":1}]""", "a")]
    [InlineData(turns, """[{"daily_round":1},["script_owr"]]""", "a")]
    [InlineData(turns, """[{"daily_round":1},["script_owr",{"script_name":"no target"}]]""", "a")]
    public void Bad_rules_are_left_out(string rules, string special, string script) => Assert.Equal(script, Play(rules, special, 5).Single().Script);

    /// <summary>
    /// Covers plain text, JSON of the wrong kind and JSON that breaks off. The value is stored
    /// before Play, because the scheduler made there reads it.
    /// </summary>
    [Theory]
    [InlineData("CurRuleIndexKey", "seven")]
    [InlineData("SchedulerRuleRoundID", "{}")]
    [InlineData("CurPlanRoundKey", """{"RoundId":""")]
    [InlineData("CurPlanRoundKey", "[]")]
    public void A_turn_that_cannot_be_read_begins_anew(string key, string value)
    {
        StoredSettings.SetString("DefaultSchedulerHelper." + key, value);

        Assert.Equal("a", Play(turns, "", 5).Single().Script);
        // The unreadable value must also be replaced, or the next start would meet it again.
        Assert.NotEqual(value, StoredSettings.GetString("DefaultSchedulerHelper." + key));
    }

    /// <summary>A number that no list has must not stop every deal.</summary>
    [Fact]
    public void A_turn_before_the_first_one_begins_anew()
    {
        // In C# the remainder of a negative number is negative or zero: -7 % 2 is -1, so a
        // remainder alone would not give a usable index.
        StoredSettings.SetString("DefaultSchedulerHelper.SpecialSchedulerRuleKey", "-7");
        StoredSettings.SetString("JourneySchedulerHelper.JourneyCurSingleLvFuuuTargetCycleKey", "-7");
        StoredSettings.SetString("JourneySchedulerHelper.JourneySchedulerRuleRoundID", "0");
        JourneySchedulerHelper journey = new(
            JourneySchedulerRule.ReadAll(JsonNode.Parse("""[{"fuuu_target":[3]}]""")),
            new(JsonNode.Parse("""{"single_lv_fuuu_target_cycle":[1,2],"special_lv_fuuu_target_adj":[{},[]]}""")), []);

        Assert.Equal("x", Play(turns, """[{"daily_round":1},["script_owr",{"script_name":"x","ts":1}]]""", 5).Single().Script);
        // The rule's 3 and the first shift of the cycle, 1, make 4. The second shift would make 5.
        Assert.Equal(4, journey.GetRoundPlanSetting(new(), High).Target);
    }

    /// <summary>While the extra condition of a rule holds, the script uses the modules that it keeps for it.</summary>
    [Theory]
    [InlineData(3, "special")]
    [InlineData(4, "usual")]
    public void A_rule_may_ask_for_other_modules(int tray, string module)
    {
        // Both ends of the range count, so tray 3 still meets the condition and tray 4 does not.
        VudeSchedulerHelper scheduler = new(SchedulerRule.ReadAll(JsonNode.Parse("""[{"script_name":"a","ts":100,"step_num_range":"[1,3]"}]""")), []);
        RoundPlanConfig plans = new(
            JsonNode.Parse("""[{"script_name":"a","script_cfg":[{"mot":0,"module":["special"]},{"ts_range":[50],"module":["usual","late"]}]}]"""), ConditionsHelper.Classic);
        ConditionData data = new() { RoundId = 1, CurStep = tray };

        // The setting carries the rule's extra condition along, and the plan tests it against the
        // tray in data to select between the two entries.
        Assert.Equal(module, plans.GetWeaponPickerName(scheduler.GetRoundPlanSetting(data, High), data));
    }

    /// <summary>
    /// Makes a new scheduler at each call, so just the stored settings and the record link one call
    /// to the next, as after a restart. An empty special text means that there are no special
    /// rules.
    /// </summary>
    private static (string Script, float Ts)[] Play(string rules, string special, params int[] rounds)
    {
        VudeSchedulerHelper scheduler = new(SchedulerRule.ReadAll(JsonNode.Parse(rules)), SpecialSchedulerRule.ReadAll(special == "" ? null : JsonNode.Parse(special)));
        // The rounds are asked in the order given, which matters because each new round id can
        // move the turn on.
        return [.. rounds.Select(round =>
        {
            High.sumCount = round;
            ConditionData data = new() { RoundId = round, BestScore = High.oldBestScore };
            var setting = scheduler.GetRoundPlanSetting(data, High);

            // Each tray of a round asks.
            Assert.Equal(setting, scheduler.GetRoundPlanSetting(data, High));
            return (setting.SelectPlanName, setting.Target);
        })];
    }
}
