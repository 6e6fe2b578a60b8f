/*
 * Checks how RandomDifficult draws shape ids by weight: the share of the best score, or the number
 * of trays, selects a stretch, and the weights of that stretch decide the draw. A test sets up the
 * round first, then builds a model, starts a tray with SetStepData and asks for its pieces with
 * -1, 0 and 1 in that order. Fixed seeds make the draws repeatable.
 */
using BlockGroupDifficult;

namespace Patio.Game.Tests;

public sealed class RandomDifficultTests
{
    private readonly RoundState round = Rounds.NewState();

    /// <summary>Each stretch has a shape of its own. Between 15 % and 16 % there is none, so the last one holds.</summary>
    [Theory]
    [InlineData(1000, 149, 1)]
    [InlineData(1000, 155, 5)]
    [InlineData(1000, 200, 2)]
    [InlineData(1000, 990, 5)]
    [InlineData(0, 800, 2)]
    public void The_share_of_the_best_score_chooses_the_stretch(int best, int score, int expected)
    {
        (round.High.oldBestScore, round.High.oldScore) = (best, score);

        // 155 of 1000 is 15.5 % and falls into the gap. Without a best score the 5000 steps in, so
        // 800 makes 16 % and lands in the second stretch. An end of -1 leaves a stretch open.
        Assert.Equal(expected, Model(new(0, 15, 5000, Only(1)), new(16, 25, 5000, Only(2)), new(26, -1, 5000, Only(5))).GetBlockGroupDataId(-1));
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 1)]
    [InlineData(2, 2)]
    public void Without_a_stand_in_score_trays_are_counted_the_first_as_0(int before, int expected)
    {
        round.High.CreateBlockGroupStep = before;

        Assert.Equal(expected, Model(new(0, 1, null, Only(1)), new(2, -1, null, Only(2))).GetBlockGroupDataId(-1));
    }

    /// <summary>After two single cells only shapes of four and more may come, after two of nine only smaller ones. Doubles never triple.</summary>
    [Theory]
    [InlineData(new[] { 1 }, new[] { 2, 4, 16, 19 }, new[] { 1 }, new[] { 16, 19 })]
    [InlineData(new[] { 19 }, new[] { 8, 19 }, new[] { 19 }, new[] { 8 })]
    [InlineData(new[] { 16 }, new[] { 4, 16 }, new[] { 16 }, new[] { 4 })]
    public void What_is_drawn_narrows_down_the_last_shape(int[] likely, int[] unlikely, int[] first, int[] last)
    {
        // An unlikely shape weighs a millionth of a likely one, so it turns up just when the
        // likely one is barred from the last slot.
        Dictionary<int, float> weights = unlikely.ToDictionary(id => id, _ => 0.0001f);
        foreach (var id in likely) weights[id] = 100;
        var model = Model(new RandomDifficultData(0, -1, null, weights));
        for (var deal = 0; deal < 40; deal++)
        {
            model.SetStepData();
            Assert.Contains(model.GetBlockGroupDataId(-1), first);
            Assert.Contains(model.GetBlockGroupDataId(0), first);
            Assert.Contains(model.GetBlockGroupDataId(1), last);
        }
    }

    [Fact]
    public void Shapes_come_as_often_as_they_weigh()
    {
        var model = Model(new RandomDifficultData(0, -1, null, new Dictionary<int, float> { [4] = 1, [8] = 3, [16] = 6 }));
        Dictionary<int, int> counts = new() { [4] = 0, [8] = 0, [16] = 0 };
        for (var deal = 0; deal < 5000; deal++)
        {
            model.SetStepData();
            counts[model.GetBlockGroupDataId(-1)]++;
        }

        // The weights add up to 10, so 5000 draws should give about 500 and 1500. Both margins are
        // more than four standard deviations wide, and the count of 16 follows from the other two.
        Assert.InRange(counts[4], 400, 600);
        Assert.InRange(counts[8], 1350, 1650);
    }

    [Theory]
    [InlineData("""{"weight_classic":{"other":[{"startId":0,"endingId":-1,"blockId_7":1}]}}""", 7, 7, 1)]
    [InlineData("""{"weight_classic":{"wanted":[]}}""", 1, 19, 3)]
    [InlineData("""{"weight_classic":{"wanted":[{"startId":0,"endingId":-1,"blockId_7":0}]}}""", 1, 19, 2)]
    [InlineData("""{"weight_classic":""", 1, 92, 2)]
    [InlineData("""{"weight_classic":{"wanted":[{"blockId_7":1}]}}""", 1, 92, 2)]
    public void A_table_that_can_not_be_used_is_reported_and_pieces_come_all_the_same(string text, int least, int most, int reports)
    {
        using Player player = Offers.Player(("block_weight", text));
        GameConfig.ReloadDifficultData();

        var model = RandomDifficult.Load("wanted", round, Rounds.Shapes, new(1));
        model.SetStepData();

        Assert.InRange(model.GetBlockGroupDataId(-1), least, most);
        // The shape does not matter here, but reports made by a second draw belong to the expected
        // number.
        model.GetBlockGroupDataId(0);
        Assert.Equal(Enumerable.Repeat("ES ExceptionEvent", reports), player.Reports);
    }

    private static Dictionary<int, float> Only(int id) => new() { [id] = 1 };

    /// <summary>
    /// The round must be set up before this call, because SetStepData already looks at it.
    /// </summary>
    private RandomDifficult Model(params RandomDifficultData[] stretches)
    {
        RandomDifficult model = new(stretches, round, Rounds.Shapes, new(1));
        model.SetStepData();
        return model;
    }
}
