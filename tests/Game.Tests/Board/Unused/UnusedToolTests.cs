/*
 * Calls the helpers of Tool one after the other on small boards and compares their answers with
 * values that can be worked out by hand. Playing sets the board that many of them read and Allowed
 * the shapes on offer, while others are handed a board. Boards are indexed [x, y], and the lowest
 * line of a picture is y = 0. A piece is laid by its anchor cell: the upright one covers (x, y)
 * and (x, y - 1).
 */
using System.Numerics;
using HotFixTag;
using ZaroRivi;

namespace Patio.Game.Tests;

public class UnusedToolTests : PlayedBoardTests
{
    /// <summary>
    /// Ids of shapes, which count from 1. ById takes one off to get the position in the table.
    /// </summary>
    private const int single = 1, upright = 3, corner = 12, square = 19;

    /// <summary>Room for two by two cells at the lower left, and two cells elsewhere in every line.</summary>
    private static readonly int[,] hole = BoardPicture.Read("""
        #####.###.
        ####.###.#
        ###.###.##
        ##.###.###
        #####.###.
        ####.###.#
        ###.###.##
        ##.###.###
        ..########
        ..########
        """);

    [Fact]
    public void A_move_counts_the_lines_that_it_completes_and_the_goals_beside_it()
    {
        var board = new int[10, 10];
        for (var y = 0; y < 8; y++) board[3, y] = 1;
        // Column 3 is filled from y = 0 to 7. Laid at y = 9 the piece covers 9 and 8 and completes
        // it; at y = 8 it would need the taken cell 7, and -1 says that it doesn't fit.
        Assert.Equal(1, Tool.GetBlockGroupPutClearCount(ById(upright), 3, 9, board));
        Assert.Equal(-1, Tool.GetBlockGroupPutClearCount(ById(upright), 3, 8, board));
        Assert.Equal((-1, 0), Tool.GetBlockGroupPutClearCountAndGoalCount(ById(upright), 3, 8, board));

        // Where the corner's row and column cross, a goal is on two of its lines.
        board[1, 1] = board[0, 9] = 110;
        // The corner covers (0, 1), (0, 0) and (1, 0), so it touches columns 0 and 1 and rows 0
        // and 1. The goal at (1, 1) counts for column 1 and for row 1, the one at (0, 9) for
        // column 0, which makes 3.
        Assert.Equal((0, 3), Tool.GetBlockGroupPutClearCountAndGoalCount(ById(corner), 0, 1, board));
    }

    [Fact]
    public void A_cover_is_lifted_by_one_line_and_goes_where_two_cross()
    {
        // The lowest row and the left column are full. The cover at (0, 0) lies on both and goes,
        // the one at (2, 0) lies on one and becomes a plain tile, and the one at (2, 1) is on
        // neither and stays.
        var board = BoardPicture.Read("""
            #...
            #...
            #.c.
            c#c#
            """);
        Assert.True(Tool.CheckLockElimination(board));
        Assert.Equal(BoardPicture.Read("""
            ....
            ....
            ..c.
            ..#.
            """), board);
        Assert.False(Tool.CheckElimination(board));
    }

    [Fact]
    public void Shapes_that_fit_but_clear_nothing_differ_from_shapes_that_do_not_fit()
    {
        Playing = hole;
        Assert.Equal(0, Tool.numOfCanDestroy(ById(single)));
        // The count comes first, then x and y, which are -1 if nothing is cleared.
        Assert.Equal(new(0, -1, -1), Tool.numOfCanDestroyPosition(ById(single)));
        Assert.Equal(-1, Tool.numOfCanDestroy(ById(square)));
        // The upright piece completes column 0 at (0, 1) and column 1 at (1, 1). Both clear one
        // line, and the second is the answer.
        Assert.Equal(new(1, 1, 1), Tool.numOfCanDestroyPosition(ById(upright)));
        Assert.True(Tool.numOfCanDestroy(ById(upright), 1, null, [1], []));
        Assert.False(Tool.numOfCanDestroy(ById(upright), 2, null, [1], []));
        Assert.False(Tool.numOfCanDestroy(ById(upright), 0, hole, [2], [0]));
        Assert.True(Tool.IsValidPlacementWithoutRemoval(single, hole));
        Assert.False(Tool.IsValidPlacementWithoutRemoval(square, hole));
        // It fits in two places only, and completes a column in each.
        Assert.False(Tool.IsValidPlacementWithoutRemoval(upright, hole));

        // 2 × 2 clears both rows and both columns.
        Assert.Equal(16, Tool.getChessDestroyMaxCountId(hole));
        // Keyed by the number of lines: for 4 there is shape 16 at (0, 1).
        Assert.Equal([new(16, 0, 1)], Tool.getDestroyMaxCountId()[4]);
        Assert.Equal(1, Tool.getChessDestroyMaxCountId(new int[10, 10]));
    }

    [Fact]
    public void A_shape_that_fits_nowhere_ends_the_search_for_a_clearing_one()
    {
        Playing = hole;
        // Only 16, which clears, and the square, which fits nowhere, are left to draw from.
        var others = ShapeTable.Current.All.Select(shape => shape.Id).Except([16, square]).ToArray();
        // Which of the two is drawn is up to chance. Fifty tries make it all but certain that both
        // answers turn up.
        var answers = Enumerable.Range(0, 50).Select(_ => Tool.getCanDestroyId(1, others)).ToHashSet();
        Assert.Equal([-1, 16], answers.Order());
    }

    [Fact]
    public void Two_shapes_that_clear_the_same_column_count_once()
    {
        var board = new int[10, 10];
        // Only (4, 0) and (8, 0) are free in these columns. The upright piece would need a second
        // free cell there and can't clear them. Shape 2 brings nothing that the single tile hasn't
        // cleared, so it is left out.
        for (var y = 1; y < 10; y++) board[4, y] = board[8, y] = 1;
        Playing = board;
        Allowed = [single, 2, upright];
        Assert.Equal([single], Tool.GetContinuousClearData());
    }

    [Fact]
    public void Only_a_piece_with_a_single_place_shows_it()
    {
        Playing = hole;
        // Shape 16 has just one place on this board, and its cells are named from the anchor on.
        // The upright piece has two places and the square none, and both give an empty list.
        Assert.Equal([new(0, 1), new(0, 0), new(1, 1), new(1, 0)], Tool.GetBlockDataOnlyPutPosition(ById(16)));
        Assert.Empty(Tool.GetBlockDataOnlyPutPosition(ById(upright)));
        Assert.Empty(Tool.GetBlockDataOnlyPutPosition(ById(square)));
    }

    [Fact]
    public void A_full_board_has_room_for_nothing()
    {
        var full = new int[10, 10];
        Tools.ArrayTools.ResetArray(full, 1);
        Playing = full;
        // With no room left these two still answer, with shape 1 and with the key 0, instead of
        // nothing.
        Assert.Equal(1, Tool.getPlaceBlockGroupId());
        Assert.Equal([0], Tool.getPlaceList().Keys);
        Assert.All(Tool.GetBlockGroupsPutData(full).Values, data => Assert.Equal(0, data.PutCount));
        Assert.Empty(Tool.GetTwoBlockCombNotClear());
    }

    [Fact]
    public void An_empty_offer_allows_every_shape_except_where_one_is_drawn_from_it()
    {
        Playing = new int[10, 10];
        Assert.Equal(ShapeTable.Current.Count, Tool.GetBlockGroupsPutData(new int[10, 10]).Count);
        Assert.Empty(Tool.GetCanPutBlock(1));

        Allowed = [single, corner, square];
        Assert.Equal([single, corner, square], Tool.GetBlockGroupsPutData(new int[10, 10]).Keys.Order());
        // Two pieces drawn together are never the same shape here, though only three are allowed.
        Assert.Equal(2, Tool.GetCanPutBlock(2).Distinct().Count());
    }

    [Fact]
    public void Quiet_shapes_come_in_pairs_if_the_partner_stays_quiet()
    {
        Allowed = [single];
        Playing = new int[10, 10];
        Assert.Equal([single, single], Tool.GetTwoBlockCombNotClear());
        Playing = hole;
        // Each line of this board has two free cells. One tile completes nothing, but a second one
        // in the same line would, so the tile comes without a partner.
        Assert.Equal([single], Tool.GetTwoBlockCombNotClear());
    }

    [Fact]
    public void A_piece_can_write_codes_of_its_own()
    {
        var board = new int[10, 10];
        // The keys are offsets from the anchor (4, 5). 101 goes to (4, 4), while the 0 for (5, 4)
        // counts as no code, and that cell gets 1 like the anchor.
        Tool.PlaceBlock(corner, board, 4, 5, new Dictionary<string, int> { ["0,-1"] = 101, ["1,-1"] = 0 });
        Assert.Equal((1, 101, 1), (board[4, 5], board[4, 4], board[5, 4]));
    }

    [Theory]
    [InlineData("abc", "26435")]
    [InlineData("", "0")]
    [InlineData("\u00ff", "1")]
    [InlineData("\uffff", "1")]
    public void A_text_has_an_id(string text, string id) => Assert.Equal(id, Tool.GenerateStringID(text, "topic"));

    [Fact]
    public void Numbers()
    {
        Assert.Equal(["ab", "ac", "ba", "bc", "ca", "cb"], Tool.GetPermutations("abc", 2).Select(letters => string.Concat(letters)));
        Assert.Equal([0, 1], Enumerable.Range(0, 50).Select(_ => Tool.GetNumFromRange(0, 1)).Distinct().Order());
        // Point 2 of 4 is the middle, where the weights are 1/8, 3/8, 3/8 and 1/8: x is 3/8 + 1/8
        // = 0.5 and y is 3/8 + 3/8 = 0.75.
        Assert.Equal(new Vector2(0.5f, 0.75f), Tool.GetPointsFromBezier(4, Vector2.Zero, new(0, 1), new(1, 1), new(1, 0))[2]);
    }

    /// <summary>Only a single tile fits, in ten places, and completes a row and a column in each.</summary>
    [Fact]
    public void On_a_crowded_board_all_lists_name_the_only_shape()
    {
        RecordData.hData.chessData = BoardPicture.Read(BoardPicture.Crowded);

        Assert.Equal([single], Tool.GetPutIntoGroupId());
        Assert.Equal([single], Tool.getPlaceListBlockID());
        Assert.Equal([single], Tool.GetDestroyBlockGroupId());
        Assert.Equal(10, Tool.GetClearIds().Count);
        Assert.Equal(10, Tool.GetAllGroupPlacePosition().Single().Value.Count);
        Assert.Empty(Tool.GetAllGroupPlacePosition([square]));
        Assert.Equal(10, Tool.GetDeadNums(RecordData.hData.chessData));
    }

    [Theory]
    [InlineData(0, 0, 4)]
    [InlineData(5, 5, 4)]
    [InlineData(0, 9, 0)]
    [InlineData(10, 0, 0)]
    public void The_outer_edge_grows_along_the_border_too(int x, int y, int change)
    {
        var board = new int[10, 10];
        (board[1, 9], board[0, 8]) = (1, 1);

        // A tile standing alone adds four edges, even at (0, 0). At (0, 9) both neighbours are
        // taken, so two edges go and two come, which makes 0. At x = 10 it is off the board and
        // changes nothing.
        Assert.Equal(change, Tool.GetChangeOutChessEdge(board, single, new SecondData<int, int>(x, y)));
    }

    /// <summary>
    /// "7" has no colon and "1:2:3" has two, so both are dropped.
    /// </summary>
    [Fact]
    public void Pairs_are_read_and_all_else_is_left_out() => Assert.Equal([[1, 2.5f], [3, 4]], Tool.getTopicList("1:2.5,7,3:4,1:2:3"));

    [Fact]
    public void A_copy_of_a_record_shares_nothing_with_it()
    {
        RecordData.HighFrequencyData record = new() { score = 7, placedBlock = [5] };
        var copy = Tool.DeepCopyHelper.DeepCopy(record)!;
        (record.chessData[1, 2], record.randomShowStarId[1]) = (1, 3);
        record.placedBlock.Add(6);

        Assert.Equal((7, 0, 0), (copy.score, copy.chessData[1, 2], copy.randomShowStarId.Count));
        Assert.Equal([5], copy.placedBlock);
    }

    private static Shape ById(int id) => ShapeTable.Current.At(id - 1);
}
