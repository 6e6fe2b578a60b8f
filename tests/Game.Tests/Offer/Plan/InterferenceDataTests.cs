/*
 * Checks InterferenceData, which may replace the proposed pieces of a tray by others that suit a
 * purpose, such as shapes that fit nowhere, clear lines or lie snugly. A test prepares the board
 * and the record, builds a plan from JSON and an order of names with Plan, and asks for the three
 * pieces with Deal. The first call, with -1, settles which way owns the tray, and the calls with 0
 * and 1 follow it. What comes back is compared with the proposal, with the board and with the
 * counters in the round's record.
 */
using System.Globalization;
using HotFixTag;
using HotFixTag.BaseDifficult;
using static HotFixTag.BaseDifficult.InterferenceData;

namespace Patio.Game.Tests;

public sealed class InterferenceDataTests
{
    /// <summary>
    /// A place that comes back as 50 was left alone. Places in the shape table count from 0 and
    /// shape ids from 1, so id 19 is place 18 and the proposal itself is id 51.
    /// </summary>
    private const int proposal = 50;

    private readonly RoundState round = Rounds.NewState();
    /// <summary>
    /// One generator serves the deals of a test, so repeated deals go on in its sequence instead of
    /// repeating the same tray.
    /// </summary>
    private readonly Random random = new(1);

    private RecordData.HighFrequencyData High => round.High;

    /// <summary>Two rows lack three cells and one lacks one, so that shapes can clear while large ones fit nowhere.</summary>
    private static int[,] Tight => BoardPicture.Read("""
        ##.##.##.#
        #.##.##.##
        .##.##.##.
        ##.##.##.#
        #.##.##.##
        .##.##.##.
        ##.##.##.#
        #######...
        #######...
        .#########
        """);

    /// <summary>The first in the order that can and may, and no other: neither is asked after it nor counted.</summary>
    [Theory]
    [InlineData(1, 1, InterferenceType.unavailable_random, 1, 0)]
    [InlineData(0, 1, InterferenceType.combo_chance, 1, 1)]
    [InlineData(-1, -1, InterferenceType.None, 1, 1)]
    public void The_first_way_whose_chance_comes_owns_the_tray(int greyRate, int comboRate, InterferenceType owner, int greyChances, int comboChances)
    {
        round.Board = Tight;
        // The invariant culture keeps the minus of -1 a plain hyphen, which JSON needs. The order
        // starts with a name that has no entry in the plan, and the search has to pass over it.
        var plan = Plan(string.Create(CultureInfo.InvariantCulture, $$"""{"unavailable_random":[{"rate":{{greyRate}},"step":[0,9],"grey_block":1}],"combo_chance":[{"rate":{{comboRate}},"step":[0,9],"combo_number":1}]}"""),
            "nobody", "unavailable_random", "combo_chance");

        Deal(plan);

        // Three pieces were asked for, yet a chance is counted once for the tray. With a grey rate
        // of 0 the first way is counted but misses, and the second gets its turn.
        Assert.Equal((owner, greyChances, comboChances), (plan.CurrentType, High.chance_unavailable_random, High.chance_combo));
        Assert.Equal((owner == InterferenceType.unavailable_random, owner == InterferenceType.combo_chance), (High.unavailable_random_times == 1, High.combo_chance_times == 1));
    }

    [Theory]
    [InlineData(-1, 3, 0, true)]
    [InlineData(-1, 4, 0, false)]
    [InlineData(4000, 99, 2, true)] // 2 % of the best score
    [InlineData(4000, 99, 4, false)]
    public void Windows_count_trays_or_percents_of_the_best_score(int defaultBest, int trays, int percent, bool isInTime)
    {
        // The window is 1 to 3 with both ends inside. Without a default best score it counts
        // trays, so 3 is in and 4 is out. With one it counts percents: 20 of 1000 is 2 % and comes
        // in time although 99 trays have gone.
        round.Board = Tight;
        (High.CreateBlockGroupStep, High.gameOverCount, High.oldBestScore, High.oldScore) = (trays, 2, 1000, percent * 10);
        RoundProgress now = new(round, () => 0) { DefaultBestScore = defaultBest };
        // Built here and not by Plan, because the progress needs its own default best score.
        InterferenceData plan = new(LitJsonTool.ToObject("""{"unavailable_random":[{"rate":1,"step":[1,3],"grey_block":1}]}"""), now, () => ["unavailable_random"]);

        Assert.Equal(isInTime, Deal(plan)[0] != proposal);
    }

    [Fact]
    public void Grey_pieces_fit_nowhere_and_are_written_down_tray_by_tray()
    {
        round.Board = Tight;
        var plan = Plan("""{"unavailable_random":[{"rate":1,"step":[0,9],"grey_block":2}]}""", "unavailable_random");

        int[] first = Deal(plan), second = Deal(plan);

        Assert.All(first[..2].Concat(second[..2]), index => Assert.False(Fits.Anywhere(round.Board, Rounds.Shapes.At(index))));
        Assert.Equal((proposal, proposal), (first[2], second[2]));
        // The list holds ids, hence the + 1. A semicolon divides trays and a comma follows the
        // last id: places 18 and 16, then 91 and 17, would read 19,17;92,18, in the record.
        Assert.Equal($"{first[0] + 1},{first[1] + 1};{second[0] + 1},{second[1] + 1},", High.GreyList);
    }

    /// <summary>With a blocked hold slot one more piece that fits nowhere would be the end.</summary>
    [Theory]
    [InlineData("unavailable_random")]
    [InlineData("grey_can_put")]
    public void No_grey_piece_comes_while_the_hold_slot_is_blocked(string name)
    {
        round.Board = Tight;
        var plan = Plan($$"""{"{{name}}":[{"rate":1,"step":[0,9],"grey_block":2}]}""", name);
        // Built by hand because Deal passes a hold slot that is not blocked.
        BaseDifficultModes facts = new(round, Rounds.Shapes, () => [1, 4, 5, 19, 16], unavailable: true, new(1));

        Assert.Equal(proposal, plan.GetInterferenceGroupId(proposal, -1, facts));
    }

    /// <summary>Only the large square and one rectangle clear several rows at once; long lines fit nowhere.</summary>
    [Theory]
    [InlineData(2, "", 1, 0)]
    [InlineData(2, ""","fill_combo":3""", 2, 0)]
    [InlineData(2, ""","other_block_grey_rate":1""", 1, 2)]
    [InlineData(2, ""","no_combo_set":[19]""", 1, 0)]
    [InlineData(4, "", 0, 0)]
    public void Combos_come_first_and_grey_pieces_may_fill_the_tray(int number, string more, int combos, int greys)
    {
        // The open square at the bottom is three rows high and no other line can be filled, so a
        // combo of four lines finds no shape and the tray stays as proposed.
        round.Board = BoardPicture.Read("""
            ##.##.##.#
            #.##.##.##
            .##.##.##.
            ##.##.##.#
            #.##.##.##
            .##.##.##.
            ##.##.##.#
            #######...
            #######...
            #######...
            """);
        Board board = round.Board;
        var plan = Plan($$"""{"combo_chance":[{"rate":1,"step":[0,9],"combo_number":{{number}}{{more}}}]}""", "combo_chance");

        // The numbers are allowed shape ids. Places left at the proposal are dropped, so that just
        // the replaced pieces are counted below.
        var tray = Deal(plan, 4, 5, 17, 18, 19, 92, 91).Where(index => index != proposal).Select(index => Rounds.Shapes.At(index)).ToArray();

        // TakeWhile stops at the first piece that clears fewer than two lines, so a grey piece
        // ahead of a combo would make this count too small.
        Assert.Equal(combos, tray.TakeWhile(shape => Clears.Best(board, shape)?.Lines >= 2).Count());
        Assert.Equal(greys, tray.Count(shape => !Fits.Anywhere(board, shape)));
    }

    [Theory]
    [InlineData(30, 40, true)]
    [InlineData(0, 30, false)]
    public void Clearing_pieces_come_while_so_much_of_the_board_is_empty(int least, int most, bool comes)
    {
        // Two rows with three open cells and five with one make 11, and the three untouched rows
        // add 30, which gives 41. One more filled cell brings the board to exactly 40 %, so the
        // first case also shows that the upper limit is included.
        for (var y = 0; y < 7; y++) round.FillRow(y, open: y < 2 ? 3 : 1);
        Assert.Equal(41, ((Board)round.Board).Empty.Count);
        round.Board[0, 9] = 1;
        var plan = Plan($$"""{"blank_percent":[{"type":"multi_clear","percent":[{{least}},{{most}}],"array":[{"rate":1,"step":[0,9],"multi_clear":2}]}]}""", "blank_percent");

        var tray = Deal(plan);

        Assert.Equal(comes, tray[0] != proposal);
        if (comes) Assert.All(tray[..2], index => Assert.False(Clears.Places(round.Board, Rounds.Shapes.At(index)).IsEmpty));
        // multi_clear asks for two pieces, so the third keeps the proposal.
        Assert.Equal((proposal, null), (tray[2], plan.CurrentInterferenceData));
    }

    /// <summary>The first shape of a row gets one draw more than it weighs, the last one fewer.</summary>
    [Theory]
    [InlineData("""{"blockId_6":1,"blockId_19":2}""", 600)]
    [InlineData("""{"blockId_6":2000000000,"blockId_19":2000000000}""", 450)]
    public void An_emptying_board_may_switch_to_other_weights(string weights, int ofTheFirst)
    {
        using Player player = Offers.Player(("block_weight", $$"""{"weight_blank":{"few":[{{weights}}]} }"""));
        // The weights must be read again after the player with this table exists, since the plan
        // finds the set "few" through them.
        GameConfig.ReloadDifficultData();
        var plan = Plan("""{"blank_percent":[{"type":"switch_set","percent":[0,100],"array":[{"rate":1,"step":[0,9],"switch_set":"few"}]}]}""", "blank_percent");

        var dealt = Enumerable.Range(0, 300).SelectMany(_ => Deal(plan)).ToLookup(index => index + 1);

        Assert.Equal([6, 19], dealt.Select(group => group.Key).Order());
        // 300 trays make 900 pieces. With weights 1 and 2 the first shape gets 2 draws of 3, which
        // is 600. The two large weights add up to more than an int can hold, and the shapes must
        // still share the draws evenly, 450 each.
        Assert.InRange(dealt[6].Count(), ofTheFirst - 80, ofTheFirst + 80);
    }

    [Fact]
    public void A_clearing_piece_makes_room_for_one_that_fits_nowhere_yet()
    {
        round.Board = Tight;
        var plan = Plan("""{"grey_can_put":[{"rate":1,"step":[0,9],"third_block":"white"}]}""", "grey_can_put");

        for (var deal = 0; deal < 20; deal++)
        {
            var tray = Deal(plan, [.. Enumerable.Range(1, 19)]).Select(index => Rounds.Shapes.At(index)).ToArray();
            Board board = round.Board;

            Assert.False(Fits.Anywhere(board, tray[1]));
            // At least one clearing place of the first piece must, once its full lines are swept
            // away, leave room for the second.
            Assert.Contains(Clears.Places(board, tray[0]).Ascending, place => Fits.Anywhere(Clears.Sweep(board.With(tray[0].At(place.X, place.Y))), tray[1]));
        }

        // Whichever of the two counters a tray goes to, together they grow by one a tray.
        Assert.Equal(20, High.grey_can_put_grey1_num + High.grey_can_put_grey2_num);
    }

    [Fact]
    public void Well_matched_pieces_prefer_two_lines_to_a_smooth_board()
    {
        for (var y = 0; y < 2; y++) round.FillRow(y, open: 1);
        // The entry's key is fit_block_2 while the order calls the same way fit2_block. Both
        // spellings are needed for it to come.
        var plan = Plan("""{"fit_block_2":[{"rate":1,"step":[0,9],"block_num":1}]}""", "fit2_block");

        // A column of two closes both rows; the bent piece only fills a corner.
        Assert.Equal([2, proposal, proposal], Deal(plan, 3, 12));
        Assert.True(Assert.Single(High.Fit2GroupDatas).ClearData);
    }

    [Fact]
    public void Pieces_that_leave_the_board_rough_are_judged_by_the_worst_place()
    {
        round.Board = Tight;
        var plan = Plan("""{"add_edge_max":[{"rate":1,"step":[0,9]}]}""", "add_edge_max");

        Assert.Equal([proposal, proposal, proposal], Deal(plan, 19, 17));

        // A new array holds zeros, which is an empty board. Here the large square, id 19, is
        // expected in the last slot.
        round.Board = new int[10, 10];
        var tray = Deal(plan, 1, 2, 19, 16);
        Assert.Equal(18, tray[2]);
        Assert.Equal(InterferenceType.add_edge_max, plan.CurrentType);
    }

    [Theory]
    [InlineData("""{"weapons_priority":["a"],"priority":[]}""", 1, "a")]
    [InlineData("""{"weapons_priority":[],"priority":[{"step":[3,5],"weapons_priority":["b"]},{"step":[5,-1]}]}""", 4, "b")]
    [InlineData("""{"priority":[{"step":[3,5],"weapons_priority":["b"]},{"step":[5,-1]}]}""", 5, "")]
    [InlineData("""{"priority":[{"step":[3,5],"weapons_priority":["b"]}]}""", 2, "grey_can_put")]
    [InlineData("""{"priority":[{"progress":[0,20],"weapons_priority":["c"]},{"progress":[20,50],"weapons_priority":["d"]}]}""", 1, "d")]
    public void The_order_may_change_in_the_course_of_a_round(string text, int trays, string first)
    {
        (High.CreateBlockGroupStep, High.gameOverCount, High.oldBestScore, High.oldScore) = (trays, 2, 1000, 200);

        // Where two entries meet, the later one holds: tray 5 belongs to [5,-1], which has no list
        // and so gives an empty order, and 200 of 1000 is 20 % and belongs to [20,50]. Before the
        // first entry, at tray 2, a default order applies that begins with grey_can_put.
        Assert.Equal(first, PriorityDifficultyData.Choose(LitJsonTool.ToObject(text), new(round, () => 0)).FirstOrDefault(""));
    }

    /// <summary>A square of nine cells is open. A line and a rectangle lie snugly along its edges, and an L would leave it ragged.</summary>
    [Theory]
    [InlineData("fit_block", """ "fit_set":"5,8,92","fit_set_close":"19","block_num":3""", new[] { 18, 91, 4 })]
    [InlineData("flipped_fit", """ "fit_set":"5","block_num":2,"rotate_switch":"true" """, new[] { 3, proposal, proposal })]
    [InlineData("grey_fit_combo", """ "fit_set":"5,17,19" """, new[] { 4, 18, 16 })]
    public void Snug_places_are_offered_the_largest_shape_first(string name, string entry, int[] expected)
    {
        round.Board = Tight;
        // Opens the nine cells at x 7 to 9 and y 0 to 2. The next loop fills row 0 to the left of
        // them and the cells next to them in row 3, so that the square has firm edges.
        for (var x = 7; x < 10; x++) round.Board[x, 0] = round.Board[x, 1] = round.Board[x, 2] = 0;
        for (var x = 0; x < 9; x++) round.Board[x, x < 7 ? 0 : 3] = 1;
        High.rotateBlockGroupCount = 1;
        var plan = Plan($$"""{"{{name}}":[{ {{entry}},"rate":1,"step":[0,9]}]}""", name);
        // The list of allowed shapes is empty, so what is offered has to come from the sets in the
        // entry itself.
        BaseDifficultModes facts = new(round, Rounds.Shapes, () => [], false, new(1));

        var first = plan.GetInterferenceGroupId(proposal, -1, facts);
        // The guide has to be looked at between the first piece and the others, because it is off
        // again once the tray is complete.
        Assert.Equal(name == "flipped_fit", plan.ShowRotateGuide);
        Assert.Equal(expected, new[] { first, plan.GetInterferenceGroupId(proposal, 0, facts), plan.GetInterferenceGroupId(proposal, 1, facts) });
        Assert.False(plan.ShowRotateGuide);
        // Of the places found, exactly one may be the intended one, and it must belong to the
        // shape that was offered first.
        if (plan.CurrentInterferenceData is InterferenceFitBlock snug)
            Assert.Equal(expected[0] + 1, facts.fitBlockArray.Single(fit => snug.IsMeant(fit.groupId, fit.x, fit.y)).groupId);
    }

    [Fact]
    public void A_way_is_counted_as_often_as_the_order_names_it()
    {
        round.Board = Tight;
        Deal(Plan("""{"unavailable_random":[{"rate":1,"step":[0,9],"grey_block":1}]}""", "unavailable_random", "unavailable_random"));

        // Being named twice raises the count of chances to 2, but the tray is still taken over
        // just once.
        Assert.Equal((2, 1), (High.chance_unavailable_random, High.unavailable_random_times));
    }

    private InterferenceData Plan(string plan, params string[] order) => new(LitJsonTool.ToObject(plan), new(round, () => 0), () => order);

    /// <summary>
    /// Asks for a whole tray with one set of facts, in the order -1, 0, 1. Without ids the allowed
    /// list is empty, and ways such as unavailable_random still find shapes.
    /// </summary>
    private int[] Deal(InterferenceData plan, params int[] allowed)
    {
        BaseDifficultModes facts = new(round, Rounds.Shapes, () => allowed, false, random);
        return [.. Enumerable.Range(-1, 3).Select(call => plan.GetInterferenceGroupId(proposal, call, facts))];
    }
}
