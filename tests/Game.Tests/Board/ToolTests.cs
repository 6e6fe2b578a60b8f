/*
 * Checks the helpers that judge a board and choose shapes for it. Playing and Allowed, from the
 * base class, set the board and the shapes to choose from before BlockManager or Tool is asked.
 */
using HotFixTag;

namespace Patio.Game.Tests;

public class ToolTests : PlayedBoardTests
{
    private const int single = 1, upright = 3, square = 19;

    [Fact]
    public void Grey_shapes_are_found_once_a_tray()
    {
        Playing = BoardPicture.Read(BoardPicture.Crowded);
        Allowed = [single, upright, square];
        BlockManager.Instance.InitStepBlockGroupId();
        Assert.Equal([upright, square], BlockManager.Instance.CanNotPlaceBlockGroupId.Order());
        Playing = new int[10, 10];
        // The board is empty by now, but the list stays as it was until InitStepBlockGroupId runs
        // again for the next tray.
        Assert.Equal(2, BlockManager.Instance.CanNotPlaceBlockGroupId.Count);
        BlockManager.Instance.InitStepBlockGroupId();
        Assert.Empty(BlockManager.Instance.CanNotPlaceBlockGroupId);
    }

    [Fact]
    public void A_full_board_has_no_tray_for_a_revive_and_only_an_outer_edge()
    {
        var full = new int[10, 10];
        Tools.ArrayTools.ResetArray(full, 1);
        Playing = full;
        Assert.Empty(Tool.GetFit2List(3));
        // No filled cell borders a free one, so the inner edge is 0. The outer edge is four sides
        // of ten.
        Assert.Equal((0, 40), (Tool.GetChessEdge(full), Tool.GetChessOutEdge(full)));
    }

    [Fact]
    public void An_empty_board_is_easier_with_a_free_hold_slot()
    {
        Assert.Equal(1.6666f, Tool.getWeightValue(new int[10, 10]), 0.001f);
        // A hold slot without a shape in it. It lowers the weight by 1, and lower means easier.
        BoardFacts.Current.Hold = () => new(null);
        Assert.Equal(0.6666f, Tool.getWeightValue(new int[10, 10]), 0.001f);
    }

    [Fact]
    public void A_revive_prefers_two_lines_to_a_smooth_board_and_keeps_what_it_planned()
    {
        Playing = BoardPicture.Read("""
            ..........
            ..........
            ......###.
            ......#.#.
            ......###.
            ..........
            ..........
            ..........
            .#########
            .#########
            """);
        Allowed = [single, upright];
        Assert.Equal([upright, single], Tool.GetFit2List(2));

        // The upright one would complete two rows.
        Assert.Equal([single, single, single], Tool.GetModestList(3));
        // Read after GetModestList, so this is still the plan of GetFit2List: the upright piece
        // clears two rows from (0, 1), then the single one fills the hole at (7, 6).
        var plan = RecordData.hData.Fit2GroupDatas;
        Assert.Equal([(true, new SecondData<int, int>(0, 1)), (false, new(7, 6))], plan.Select(move => (move.ClearData, move.Position)));
    }

    [Fact]
    public void Numbers()
    {
        // Digits are cut off towards zero, not rounded: neither 2.35 nor -2.35.
        Assert.Equal(2.34f, Tool.FloatRetainN(2.349f, 2));
        Assert.Equal(-2.34f, Tool.FloatRetainN(-2.349f, 2));
        // The mean is 5 and the squares add up to 32. Divided by all eight values that is 4, whose
        // root is 2.
        Assert.Equal(2, Tool.CalculateStdDev([2, 4, 4, 4, 5, 5, 7, 9]));
    }
}
