/*
 * Runs the hint search on small boards where the right answer can be found by hand. Find takes the
 * board and the pieces in tray order, and returns for each kind of hint the index of a piece and
 * its spot. The tests alter clones, because the two-row board is shared.
 */
using ZaroRivi;

namespace Patio.Game.Tests;

public class HintSearchTests
{
    /// <summary>A column of two cells completes the two lowest rows.</summary>
    private static readonly int[,] twoRows = BoardPicture.Read("""
        ..........
        ..........
        ..........
        ..........
        ..........
        ..........
        ..........
        ..........
        .#########
        .#########
        """);

    [Fact]
    public void A_combo_ends_the_search()
    {
        // Both pairs would clear the two rows; the first of them, index 1, is named. The spot is
        // the upper cell, so y = 1 covers rows 1 and 0.
        var hints = HintSearch.Find(twoRows, [ById(1), ById(3), ById(3)], 2);
        Assert.Equal((1, new Spot(ById(3), 0, 1)), hints[VudeHintType.Combo]);
        Assert.Single(hints);
    }

    [Fact]
    public void An_almost_empty_board_has_no_hints()
    {
        var board = (int[,])twoRows.Clone();
        board[9, 0] = 0;
        Assert.Empty(HintSearch.Find(board, [ById(3)], 1));
    }

    [Fact]
    public void A_move_can_prepare_a_combo_for_a_later_piece_only()
    {
        var board = (int[,])twoRows.Clone();
        board[1, 0] = board[1, 1] = 0;
        // Two tiles make up for the two just taken away, keeping the count at 18.
        board[5, 7] = board[6, 7] = 1;
        var (pair, lying) = (ById(3), ById(2));

        var hints = HintSearch.Find(board, [pair, pair], 2);
        Assert.Equal((0, new Spot(pair, 0, 1)), hints[VudeHintType.ComboChance]);
        // After the upright pair a gap one cell wide and two high is left, which a lying pair
        // can't fill.
        Assert.Empty(HintSearch.Find(board, [pair, lying], 2));
    }

    [Fact]
    public void A_piece_with_one_place_left_is_shown_there()
    {
        var board = new int[10, 10];
        Tools.ArrayTools.ResetArray(board, 1);
        // The two holes of a column are three or seven rows apart, so no upright pair fits until
        // (5, 6) opens above (5, 5). Other holes remain in those rows and that column, so no line
        // gets full.
        foreach (var i in Enumerable.Range(0, 10)) board[i, i] = board[i, (i + 3) % 10] = 0;
        board[5, 6] = 0;
        var hints = HintSearch.Find(board, [ById(1), ById(3), ById(3)], 3);
        Assert.Equal([VudeHintType.OnlyPut], hints.Keys);
        Assert.Equal((1, new Spot(ById(3), 5, 6)), hints[VudeHintType.OnlyPut]);
    }

    private static Shape ById(int id) => ShapeTable.Current.At(id - 1);
}
