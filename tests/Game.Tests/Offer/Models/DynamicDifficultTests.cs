/*
 * Tests the model that aims at a certain tightness of the tray. A curve, over trays or over the
 * score, gives the wanted share of places and a list of shapes to leave out, and RoomyTriple looks
 * for three shapes whose numbers of places come close to it. DynamicDifficultConfig joins the two
 * and is asked three times for a tray, with -1, 0 and 1. The curves read the shared High record,
 * so the tests set placed blocks or scores there first.
 */
using Difficult.DynamicDifficult;
using HotFixTag;

namespace Patio.Game.Tests;

public sealed class DynamicDifficultTests
{
    private readonly RoundState round = Rounds.NewState();

    private RecordData.HighFrequencyData High => round.High;

    /// <summary>
    /// The target is the average number of places out of 100: 20, 25 and 35 give 80 / 3 = 26.7,
    /// close to 0.27.
    /// </summary>
    [Theory]
    [InlineData(new[] { 3, 3, 10, 40 }, 0.17f, null)] // too uneven
    [InlineData(new[] { 20, 25, 35 }, 0.27f, "20 25 35")]
    [InlineData(new[] { 20, 20 }, 0.2f, null)] // one class alone is too even
    public void Three_numbers_of_places_make_a_tray_as_roomy_as_wanted(int[] places, float target, string? expected)
    {
        // Groups shape ids by their number of places: 3, 3, 10, 40 becomes 3 with ids 1 and 2, 10
        // with id 3, and 40 with id 4.
        var classes = places.Index().GroupBy(shape => shape.Item, shape => shape.Index + 1).ToDictionary(group => group.Key, group => group.ToList());

        var (triple, _) = RoomyTriple.Find(classes, 100, target);

        // The pattern doesn't match null, so a search that found nothing gives null here.
        Assert.Equal(expected, triple is var (a, b, c) ? $"{a} {b} {c}" : null);
    }

    /// <summary>Before the first step the last one holds, and no step is taken back.</summary>
    [Theory]
    [InlineData(15, 0.2f)]
    [InlineData(21, 0.3f)]
    [InlineData(33, 0.2f)]
    public void A_curve_over_trays_goes_step_by_step(int placed, float expected)
    {
        // Three blocks make a tray: 21 blocks are 7 trays, so the eighth is next and its 0.3
        // holds. After 15 blocks the sixth is next, before any step, and the last weight of 0.2 is
        // used.
        High.placedBlock = [.. new int[placed]];
        var curve = Curve("""{"step":{"datas":[{"step_num":8,"step_weight_num":0.3},{"step_num":12,"step_weight_num":0.2}]}}""");

        Assert.Equal(expected, curve.GetWeightNum());
    }

    [Fact]
    public void A_curve_over_the_score_has_a_stand_in_for_the_first_best_one()
    {
        High.oldScore = 1500;
        var curve = Curve("""{"score":{"datas":[{"best_score_ratio":[0,24],"best_score_weight_num":0.5},{"best_score_ratio":[25,30],"best_score_weight_num":0.4,"unexpected_block_list":[19]}]}}""");

        Assert.Equal(0.4f, curve.GetWeightNum());
        Assert.Equal([19], curve.GetIgnoredList());
    }

    /// <summary>The held shape stays out of this tray only: the curve's own list is not for it.</summary>
    [Fact]
    public void Later_trays_are_as_tight_as_the_curve_says_and_leave_out_what_blocks_the_hold_slot()
    {
        for (var y = 0; y < 4; y++) round.FillRow(y, open: 1);
        // Five trays are done, so the rules for the first trays no longer apply.
        High.placedBlock = [.. new int[15]];
        (round.HoldIsBlocked, round.Hold[0]) = (true, "16&1&2");
        var curve = Curve("""{"step":{"datas":[{"step_num":1,"step_weight_num":0.3,"unexpected_block_list":[19]}]}}""");
        DynamicDifficultConfig model = new(curve, round, Rounds.Shapes, new(1));
        Board board = round.Board;
        HashSet<int> seen = [];
        for (var deal = 0; deal < 60; deal++)
        {
            // The order of the calls matters: -1 starts a new tray, 0 and 1 take the rest of it.
            int[] tray = [model.GetBlockGroupDataId(-1), model.GetBlockGroupDataId(0), model.GetBlockGroupDataId(1)];
            seen.UnionWith(tray);
            // The curve wants 0.3, about 30 places out of 100 on average, with some room to either
            // side.
            Assert.InRange(tray.Average(id => Rounds.Shapes.At(id - 1).Fits(board).Count), 22, 34);
        }

        Assert.DoesNotContain(16, seen);
        Assert.DoesNotContain(19, seen);
        // Shape 16 was held back without being added to the curve's list, or it would stay out of
        // later trays too.
        Assert.Equal([19], curve.GetIgnoredList());
        Assert.Matches("^0.[23][0-9]:0.[23][0-9]:", High.dynamicDifficultStepEsValue);
    }

    [Fact]
    public void The_first_trays_have_neither_tiny_shapes_nor_three_of_a_kind()
    {
        // The curve has no steps and no block is placed, so only the rules for the first trays
        // decide.
        DynamicDifficultConfig model = new(Curve("""{"step":{}}"""), round, Rounds.Shapes, new(1));
        for (var deal = 0; deal < 300; deal++)
        {
            Shape[] tray = [.. Enumerable.Range(-1, 3).Select(call => Rounds.Shapes.At(model.GetBlockGroupDataId(call) - 1))];
            Assert.All(tray, shape => Assert.InRange(shape.Count, 3, 9));
            Assert.NotEqual(1, tray.DistinctBy(shape => shape.Type).Count());
        }
    }

    [Theory]
    [InlineData(0, "1:0.13;2:0.25;3:0.35;4:0.4;5:0.45;6:0.5;7:0.55;8:0.6;9:0.65;10:0.7;11:0.75;12:0.8")]
    [InlineData(4, "1:0.13;2:0.25;3:0.3;4:0.35;5:0.4;6:0.45;7:0.5;8:0.55")]
    public void Settings_may_name_one_of_ten_curves(int level, string expected)
    {
        using Player player = new($$"""{"topics":{"{{GameConfig.EASYMODE_DIFF_TOPIC_ID}}":{"diff_mode":2,"diff_level":{{level}} } } }""");
        // Reading the instance is enough to take the curve from the settings.
        _ = HotFixTag.BaseDifficult.BaseDifficult.Instance;

        Assert.Equal(expected, EventDataManger.Instance.getBlockDifficultLevel());
    }

    private IDynamicDifficult Curve(string text) => DynamicDifficultConfig.ReadCurve(LitJsonTool.ToObject(text), High);
}
