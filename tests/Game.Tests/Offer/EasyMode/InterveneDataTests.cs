/*
 * Tests the easy mode, which now and then puts a tray of its own in place of the usual one.
 * CreateBlockGroupId decides by a chance whether to step in, picks a set of pieces by weight and
 * gives shape ids, or null when it stays out. The tray number, the wear of the sets and the trays
 * still to come are kept in the round's High record, so they carry over from one InterveneData to
 * the next. Most tests build theirs with Mode, where a constant chance of 1 steps in whenever a
 * set is left and -1 never does so by itself.
 */
using HotFixTag;
using HotFixTag.BaseDifficult;
using ZaroRivi;

namespace Patio.Game.Tests;

public sealed class InterveneDataTests
{
    private readonly RoundState round = Rounds.NewState();

    private RecordData.HighFrequencyData High => round.High;

    /// <summary>
    /// With "cos" the chance is 0.2 at tray 10, 0.6 at tray 20 and 0.2 again at tray 30, one swing
    /// in 20 trays. Tray 5 comes before the swing and has half of the 0.2. With "con" it stays at
    /// 0.6.
    /// </summary>
    [Theory]
    [InlineData("cos", 5, 0.1f)]
    [InlineData("cos", 10, 0.2f)]
    [InlineData("cos", 20, 0.6f)]
    [InlineData("cos", 30, 0.2f)]
    [InlineData("con", 30, 0.6f)]
    public void The_chance_stays_or_swings(string formula, int tray, float expected)
    {
        High.CreateBlockGroupStep = tray;

        Assert.Equal(expected, Mode(formula, 0.6f, "{}").Chance(), 3);
    }

    [Fact]
    public void As_built_it_never_steps_in()
    {
        using Player player = new();
        GameConfig.InitGameConfigData();
        InterveneData mode = new(EasyModeSettings.Load(), round, Rounds.Shapes, new(1));

        // Null means that the usual offer goes on. It is asked 100 times because a small chance
        // could hide in a single try.
        Assert.All(Enumerable.Range(0, 100), _ => Assert.Null(mode.CreateBlockGroupId()));
    }

    /// <summary>Both sets lose weight with each choice. When one is left it stays.</summary>
    [Fact]
    public void Sets_wear_out_in_the_course_of_a_round()
    {
        High.CreateBlockGroupStep = 1;
        var mode = Mode("con", 1, """{"weight":[{"stepName":"lines","weighting":3},{"stepName":"corners","weighting":1}]}""");
        for (var tray = 0; tray < 20; tray++) Assert.NotNull(mode.CreateBlockGroupId());

        // The first choice takes one from both: lines go from 3 to 2 and corners from 1 to 0.
        // After that only lines are left, which wear no further, so corners are noted just once.
        Assert.Equal(1, High.RemoveEasyDifficultKey["corners"]);
        Assert.All(Enumerable.Range(0, 20), _ => Assert.DoesNotContain(12, mode.CreateBlockGroupId()!));
    }

    /// <summary>Two sets of weight 1 are used up by one tray, and come back with the next span, though they have the same names.</summary>
    [Fact]
    public void Each_span_of_trays_has_fresh_sets()
    {
        const string sets = """[{"stepName":"lines","weighting":1},{"stepName":"corners","weighting":1}]""";
        // The first entry has the same span but no weights. It must be passed over and not hide
        // the one that follows.
        var mode = Mode("con", 1, $$"""{"data":[{"step":[1,2]},{"step":[1,2],"weight":{{sets}}},{"step":[3,9],"weight":{{sets}}}]}""");

        // Tray 1 brings both sets from 1 to 0, so tray 2 finds none. Tray 3 opens the next span
        // with full weights, and tray 4 is again without.
        Assert.Equal([true, false, true, false], Enumerable.Range(1, 4).Select(tray =>
        {
            High.CreateBlockGroupStep = tray;
            return mode.CreateBlockGroupId() is not null;
        }));
    }

    /// <summary>A tray that was chosen brings one or two more, whatever the chance says.</summary>
    [Fact]
    public void Once_it_has_stepped_in_it_goes_on_for_some_trays()
    {
        High.CreateBlockGroupStep = 5;
        // A step may be written as a text or as a list. Tray 5 lies outside [1,4], so [2,3]
        // applies and not [9,9].
        const string weights = """{"data":[{"step":[1,9],"weight":[{"stepName":"lines","weighting":9}]}]}""", lasting = """{"last":[{"step":"[1,4]","para":[9,9]},{"step":[1,9],"para":[2,3]}]}""";
        Mode("con", 1, weights, lasting).CreateBlockGroupId();
        var more = High.DisturbLast;
        // The length of 2 or 3 includes the tray just made, which leaves 1 or 2.
        Assert.InRange(more, 1, 2);

        // A new object with a chance of -1 can only step in because of the count in High, and
        // stops once that is used up.
        var off = Mode("con", -1, weights, lasting);
        Assert.Equal(more, Enumerable.Range(0, 5).Count(_ => off.CreateBlockGroupId() is not null));

        // Tray 10 is past the span [1,9], so there is no set to choose from even with a chance of
        // 1.
        High.CreateBlockGroupStep = 10;
        Assert.Null(Mode("con", 1, weights, lasting).CreateBlockGroupId());
    }

    [Fact]
    public void Huge_numbers_in_its_settings_are_weights_like_others()
    {
        High.CreateBlockGroupStep = 1;
        // The two weights add up to 4294967294, more than an int holds, and the span of the
        // lasting trays starts at the smallest int. Neither sum may wrap round and leave no
        // choice.
        const string weights = """{"weight":[{"stepName":"lines","weighting":2147483647},{"stepName":"corners","weighting":2147483647}]}""";
        var mode = Mode("con", 1, weights, """{"last":[{"step":[1,9],"para":[-2147483648,5]}]}""");

        Assert.All(Enumerable.Range(0, 20), _ => Assert.NotNull(mode.CreateBlockGroupId()));
    }

    /// <summary>Such a table may come with new content. What isn't a piece with its weight would stop a deal.</summary>
    [Fact]
    public void A_list_of_pieces_may_end_with_a_comma()
    {
        using Player player = new();
        // Commas part the pieces and a semicolon parts id and weight. The 12 has no weight and
        // nothing follows the last comma, so both are left out.
        StartTables.ReadHelp(LitJsonTool.ToObject("""{"allData":[{"describe":"set1","groupData":"5;10,12,7;3,"}]}"""));

        Assert.Equal([[5, 10], [7, 3]], GameConfig.InterveneBlockGroupData["set1"]);
    }

    [Fact]
    public void Its_trays_are_varied_and_can_be_played()
    {
        High.CreateBlockGroupStep = 1;
        Offers.MakeSieve(round.Board);
        var mode = Mode("con", 1, """{"weight":[{"stepName":"all","weighting":1}]}""");
        for (var tray = 0; tray < 300; tray++)
        {
            // A draw may come to nothing, and then the usual offer would deal.
            if (mode.CreateBlockGroupId() is not { } ids) continue;
            var drawn = ids.Select(id => Rounds.Shapes.At(id - 1)).ToArray();
            // Only the single cell fits on this board, so a tray without it couldn't be played.
            Assert.Contains(1, ids);
            Assert.InRange(drawn.Sum(shape => shape.Count), 6, 19);
        }
    }

    [Fact]
    public void Its_trays_go_before_all_others_and_are_marked()
    {
        High.CreateBlockGroupStep = 1;
        round.FillRow(0, open: 1);
        InterferenceData plan = new(LitJsonTool.ToObject("""{"combo_chance":[{"rate":1,"step":[0,9],"combo_number":1}]}"""), new(round, () => 0), () => ["combo_chance"]);
        TrayOffer offer = new(round, Rounds.Shapes, new(1)) { Plan = plan };
        // The first deal has no easy mode and lets the plan mark its combo, so that there is a
        // mark to be cleared below.
        Offers.Deal(offer);
        Assert.Equal(InterferenceData.InterferenceType.combo_chance, plan.CurrentType);

        offer.EasyMode = Mode("con", 1, """{"weight":[{"stepName":"lines","weighting":1}]}""");

        // The lines have ids 4 to 7, which are indexes 3 to 6.
        Assert.All(Offers.Deal(offer), index => Assert.InRange(index, 3, 6));
        Assert.Equal(InterferenceData.InterferenceType.None, plan.CurrentType);
        Assert.Equal((true, 1), (High.InterveneTag, High.InterveneCount));
    }

    /// <summary>
    /// Builds the mode with three sets of [id, weight] pairs. For "con" the number a is the chance
    /// itself, for "cos" the top of the swing. The random seed is fixed, so a new mode draws the
    /// same numbers again, while the round state is shared.
    /// </summary>
    private InterveneData Mode(string formula, float a, string weights, string lasting = "{}")
    {
        Dictionary<string, List<int[]>> sets = new()
        {
            ["lines"] = [[4, 1], [5, 1], [6, 1], [7, 1]],
            ["corners"] = [[12, 1], [13, 1], [16, 1], [8, 1]],
            ["all"] = [.. Enumerable.Range(1, 19).Select(id => new[] { id, id == 1 ? 20 : 1 })],
        };
        return new(new(formula, a, 0.2f, 10, 20, EasyModeSettings.ReadWeights(LitJsonTool.ToObject(weights)), EasyModeSettings.ReadLasting(LitJsonTool.ToObject(lasting)), sets),
            round, Rounds.Shapes, new(1));
    }
}
