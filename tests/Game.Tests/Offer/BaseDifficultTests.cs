/*
 * Deals trays through the shared BaseDifficult.Instance, under settings and records that range
 * from ordinary to damaged. A test first makes a Player from settings texts, then takes the
 * instance, starts it with GoOn or BeginRound, and draws trays with Offers.Deal, which gives
 * indexes into Rounds.Shapes. The round itself lies in RecordData.hData, so a test that needs a
 * certain board or count writes it there. Since instance and record are static, the Player has to
 * come first and is disposed at the end of the test.
 */
using HotFixTag.BaseDifficult;

namespace Patio.Game.Tests;

public sealed class BaseDifficultTests
{
    /// <summary>
    /// The csvname picks a list of weights by its name, as "few" does in the block_weight text
    /// further down.
    /// </summary>
    private const string weighted = """{"type":"weighted_random","para":{"csvname":"test_0228_1"}}""";

    /// <summary>
    /// Six kinds of interference, open from step 0 to 99. Those with rate 0.5 step in only some of
    /// the time, so a long run of deals meets trays with and without them.
    /// </summary>
    private const string everything =
        """
        {"fit_block":[{"rate":1,"step":[0,99]}],"combo_chance":[{"rate":1,"step":[0,99],"combo_number":1,"fill_combo":3}],
        "unavailable_random":[{"rate":0.5,"step":[0,99],"grey_block":3}],"grey_can_put":[{"rate":0.5,"step":[0,99]}],
        "fit_block_2":[{"rate":0.5,"step":[0,99]}],"add_edge_max":[{"rate":1,"step":[0,99]}]}
        """;

    /// <summary>Only a single cell fits here, so each tray must hold one.</summary>
    [Theory]
    [InlineData("{}", "{}")]
    [InlineData(weighted, "{}")]
    [InlineData(weighted, everything)]
    [InlineData("""{"type":"preset","para":{"csvname":"tidy"}}""", everything)]
    [InlineData("""{"type":"calculated_1"}""", "{}")]
    [InlineData("{}", everything)]
    [InlineData("""{"type":"probability"}""", "{}")]
    [InlineData("""{"type":"cell_sum"}""", "{}")]
    [InlineData("""{"type":"square_cadence"}""", "{}")]
    [InlineData("""{"type":"segment"}""", "{}")]
    public void Whatever_the_design_a_tray_has_a_piece_that_fits(string model, string plan)
    {
        using Player player = Offers.Player(model, plan, ("weapons_priority", """{"weapons_priority":["unavailable_random","grey_can_put","fit2_block","combo_chance","add_edge_max"]}"""));
        // The board must be full of single holes before the first deal, because the pieces are
        // chosen to suit it.
        Offers.MakeSieve(RecordData.hData.chessData);

        var offer = BaseDifficult.Instance;
        offer.GoOn();
        // Index 0 is the single cell, whose shape id is 1. Trays are drawn at random, so one good
        // tray proves little and 300 are dealt.
        for (var deal = 0; deal < 300; deal++) Assert.Contains(0, Offers.Deal(offer));
    }

    /// <summary>
    /// Each case spoils one settings text: JSON that breaks off, a number or list where an object
    /// belongs, words where numbers belong, or an interval that ends at the largest int, where
    /// adding one would overflow. Neither BeginRound nor the deal may throw, and the pieces must
    /// still come from the shape table.
    /// </summary>
    [Theory]
    [InlineData("level_round", "{")]
    [InlineData("level_round", """{"configs":[7,{"name":"x"},{"levelContent":{"levelbasemode":"no object","controlplan":"["}}]}""")]
    [InlineData("level_round", """{"configs":[{"levelContent":{"levelbasemode":{"type":"weighted_random","para":{"ltround":["1-5"]}},"controlplan":{"combo_chance":[{"no_combo_set":["x"]}]}}}]}""")]
    [InlineData("level_round_design", """{"chapter":[{"range":7}],"cycle_insert":[{"range":[1,99]}]}""")]
    [InlineData("level_round_design", """{"cycle_insert":[{"range":[0,99],"insert_interval":[1,2147483647]}]}""")]
    [InlineData("level_round_design", "[]")]
    [InlineData("micro_strategy", """{"first_of_the_day":{"action":{"length":2147483647,"config":["easy"]}}}""")]
    [InlineData("micro_strategy", """{"first_of_the_day":{"age_day":["x"]}}""")]
    [InlineData("weapons_priority", """{"priority":7,""")]
    [InlineData("weapons_priority", "[1]")]
    [InlineData("block_weight", "null")]
    [InlineData("block_weight", """{"weight_classic":{}}""")]
    public void No_settings_can_stop_a_deal(string variation, string text)
    {
        using Player player = Offers.Player((variation, text));
        // Taken only after the Player has put the damaged text in place, since the instance works
        // from those settings.
        var offer = BaseDifficult.Instance;
        offer.BeginRound();

        Assert.All(Offers.Deal(offer), index => Assert.InRange(index, 0, Rounds.Shapes.Count - 1));
    }

    /// <summary>A damaged record must not keep a round from going on.</summary>
    [Theory]
    [InlineData("calculated_1", -5)]
    [InlineData("segment", -5)]
    [InlineData("probability", -5)]
    [InlineData("probability", int.MaxValue)]
    [InlineData("cell_sum", -5)]
    [InlineData("cell_sum", int.MaxValue)]
    public void Odd_counts_in_a_record_can_not_stop_a_deal(string model, int odd)
    {
        using Player player = Offers.Player($$"""{"type":"{{model}}"}""");
        // Eighteen placed blocks are six full trays, so the round counts as well under way while
        // its other counters make no sense.
        var record = RecordData.hData;
        (record.dynamicStepIndex, record.currentBlockID, record.currentGroupId, record.placedBlock) = (odd, odd, odd, [.. new int[18]]);
        var offer = BaseDifficult.Instance;
        offer.GoOn();

        // Several deals in a row let the model move on from the odd counters, and a tray must
        // still have three pieces.
        for (var deal = 0; deal < 5; deal++) Assert.Equal(3, Offers.Deal(offer).Length);
    }

    /// <summary>
    /// Only shapes 4, 5 and 19 have a weight here, so a search over possible pieces may try no
    /// others.
    /// </summary>
    [Fact]
    public void The_shapes_of_the_weights_are_those_that_searches_may_use()
    {
        using Player player = Offers.Player("""{"type":"weighted_random","para":{"csvname":"few"}}""", "{}",
            ("block_weight", """{"weight_classic":{"few":[{"startId":0,"endingId":-1,"blockId_4":1,"blockId_5":1,"blockId_19":1}]}}"""));
        var offer = BaseDifficult.Instance;
        // BoardFacts.Current is handed no offer, so the one under test is hung on the current
        // round before its facts are read.
        RoundState.Current.Classic.Offer = offer;
        offer.GoOn();

        offer.SetStepData();

        Assert.Equal(7, GameConfig.DifficultType);
        // These are shape ids, which start at 1, and not indexes. They are sorted because their
        // order doesn't matter.
        Assert.Equal([4, 5, 19], BoardFacts.Current.AllowedIds().Order());
    }

    /// <summary>Whoever changes the board goes on with a round, and that is no new one.</summary>
    [Fact]
    public void That_a_written_round_ran_out_is_told_when_the_next_one_begins()
    {
        using Player player = Offers.Player("""{"type":"preset","para":{"csvname":"tidy"}}""");
        var offer = BaseDifficult.Instance;
        offer.GoOn();
        // As many blocks as 33 trays hold put the round past the end of the written list, so the
        // next deal finds nothing left in it.
        RecordData.hData.placedBlock = [.. new int[99]];
        Offers.Deal(offer);
        offer.GoOn();
        Assert.Empty(player.Reports);

        Offers.Deal(offer);
        // Two deals ran past the end, yet one report comes, and only now: GoOn above left the
        // reports empty.
        offer.BeginRound();
        Assert.Equal(["App playback_finished"], player.Reports);
    }

    /// <summary>A design that names no model goes on with the one before, but not with the same bag or plan.</summary>
    [Theory]
    [InlineData("probability")]
    [InlineData("cell_sum")]
    public void A_model_that_stays_deals_no_round_twice(string model)
    {
        using Player player = Offers.Player(
            ("level_round", $$"""{"configs":[{"name":"names","levelContent":{"levelbasemode":{"type":"{{model}}"} } },{"name":"keeps","levelContent":{"levelbasemode":{} } }]}"""),
            ("level_round_design", """{"chapter":[{"range":[1,1],"config":"names"},{"range":[2,9],"config":"keeps"}]}"""),
            ("micro_strategy", "{}"));
        var offer = BaseDifficult.Instance;

        // The calls run from left to right. The first plays round 1, whose configuration names the
        // model, and the second plays round 2, whose levelbasemode is empty.
        var (first, second) = (TraySizes(), TraySizes());

        // A bag or plan used again would match in all 50 trays. By chance some sizes agree, so up
        // to 50 / 3 = 16 are allowed.
        Assert.InRange(first.Zip(second).Count(trays => trays.First == trays.Second), 0, first.Length / 3);

        // Plays one round of 50 trays and gives the number of cells in each. The round is ended
        // and the record reset before it returns, so that the next call begins a new round and
        // doesn't go on with this one.
        int[] TraySizes()
        {
            offer.BeginRound();
            int[] sizes = [.. Enumerable.Range(0, 50).Select(_ => Offers.Deal(offer).Sum(index => Rounds.Shapes.At(index).Count))];
            offer.EndRound();
            RecordData.hData.score = 1;
            RecordData.resetData(false, false);
            return sizes;
        }
    }
}
