/*
 * Plays clears on a LaidBed and compares the numbers on the board with the tiles on the bed, and
 * watches what flies off, rises or sways. Place resolves a move and starts its clear, and the
 * tiles then leave in game time, so the tests run the game for a chosen number of seconds before
 * they look. Tests of several rounds fill the emptied cells again with Fill, which keeps board and
 * views in step.
 */
using Patio.Engine;
using ZaroRivi.Block;

namespace Patio.Game.Tests;

public sealed class ClearTests : IDisposable
{
    /// <summary>
    /// Shape ids begin at one, and LaidBed.Place takes one off for the table. The corner covers its
    /// anchor, the cell below that and the cell to the right of it.
    /// </summary>
    private const int single = 1;
    private const int corner = 13;

    private readonly LaidBed bed = new();

    public void Dispose() => bed.Dispose();

    [Fact]
    public void A_line_is_lit_and_goes_tile_by_tile_away_from_the_piece()
    {
        bed.Lay(LaidBed.Row(3, without: 2));
        bed.Place(single, 2, 3);

        Assert.All(bed.Seen, cell => Assert.Equal("lit", cell.Art.Name));
        bed.Game.Run(0.06);
        Assert.Equal(10, bed.Seen.Count);

        // Lit for 0.08 s, then one step every 0.03 s to both sides.
        bed.Game.Run(0.09);
        // At 0.15 s the distances 0 to 2 are due (0.08 + 2 × 0.03 = 0.14), so columns 0 to 4 are
        // gone. The farthest tile, seven steps away, is due at 0.29 s, before the last check at
        // 0.35 s.
        Assert.Equal([5, 6, 7, 8, 9], bed.Seen.Select(cell => cell.ClearXIndex).Order());
        bed.Game.Run(0.2);
        Assert.Empty(bed.Seen);
    }

    [Theory]
    [InlineData(1, 100, 9, 0.035f)]
    [InlineData(3, 103, 9, 0.035f)]
    [InlineData(3, 103, 0, 0.35f)]
    [InlineData(3, 7, 0, 0.035f)]
    [InlineData(7, 7, 9, 0.54f)]
    [InlineData(8, 103, 0, 0.06f)]
    [InlineData(9, 103, 9, 0.6f)]
    [InlineData(10, 7, 1, 0.105f)]
    [InlineData(12, 7, 9, 0.35f)]
    [InlineData(3, 204, 8, 0.035f)]
    public void Each_way_of_clearing_has_its_order(int style, int line, int index, float seconds) =>
        Assert.Equal(seconds, ClearOrder.Delay(style, new(0, 0, line, index, 1, false), 10), 4);

    [Theory]
    [InlineData("plain_drop")]
    [InlineData("drop_default")]
    [InlineData("laser_drop")]
    [InlineData("vude_fragment")]
    [InlineData("derodur")]
    [InlineData("boomdisapear")]
    [InlineData("5")]
    [InlineData("10")]
    public void In_every_way_of_clearing_the_bed_shows_what_the_board_holds(string way)
    {
        // Some can be chosen only on the developer's panel, by number.
        GameConfig.EliminateEffectName = way;
        if (int.TryParse(way, out var chosen)) BlockGroupMoveData.Instance.BlockDestroyType = chosen;
        BlockGroupMoveData.Instance.BlockDestroyAnimationType = 1;

        // A lid, a covered flower, a tree and a letter box stand in the row and in the column.
        bed.Lay([.. LaidBed.Row(3, 1, 3, 5, 7, 8), .. LaidBed.Column(7, 3, 5, 6), 213, 433, 2153, 2083, 275, 2076]);
        // The tree loses one apple a round and is gone after five, so the last two rounds run with
        // a plain tile in its place.
        for (var round = 0; round < 7; round++)
        {
            for (var x = 0; x < 10; x++)
            {
                // Here x is the column along row 3, and in the next line the row along column 7.
                // The crossing stays free for the piece, and special cells that still stand are
                // not overwritten.
                if (x != 7 && bed.Board[x, 3] == 0) Fill(x, 3);
                if (x != 3 && bed.Board[7, x] == 0) Fill(7, x);
            }

            Assert.Equal(2, bed.Place(single, 7, 3).Lines.Count);
            bed.Game.Run(2);

            var filled = Enumerable.Range(0, 100).Where(cell => bed.Board[cell / 10, cell % 10] != 0);
            // Both sides are column × 10 + row in rising order, so a missing tile, one left behind
            // and two on the same cell would all fail.
            Assert.Equal(filled, bed.Seen.Select(cell => cell.ClearXIndex * 10 + cell.ClearYIndex).Order());
            Assert.All(bed.Seen, cell => Assert.Same(cell, bed.Views.chessObject[cell.ClearXIndex, cell.ClearYIndex]));
            Assert.DoesNotContain(bed.Seen, cell => cell.Art.Name == "lit");
        }

        // Five apples are gone, and a letter box is for ever.
        Assert.Equal((0, 120), (bed.Board[5, 3], bed.Board[8, 3]));
    }

    /// <summary>The piece is a corner around the cell in which its row and its column cross.</summary>
    [Theory]
    [InlineData(2, 0)]
    [InlineData(4, 0)]
    [InlineData(20, 120)]
    [InlineData(21, 121)]
    public void Where_two_lines_cross_a_special_cell_takes_both_clears(int kind, int left)
    {
        // Row 4 lacks (4, 4) and column 5 lacks (5, 5), since the special cell stands at (5, 4).
        // The corner at (4, 5) fills both.
        bed.Lay([.. LaidBed.Row(4, 4, 5), .. LaidBed.Column(5, 4, 5), (kind * 100) + 54]);

        Assert.Equal(2, bed.Place(corner, 4, 5).Lines.Count);
        bed.Game.Run(2);

        // One cell of the piece lies in neither line.
        Assert.Equal(left, bed.Board[5, 4]);
        // The cell left of the piece is (4, 5). Its row is higher than that of the special cell,
        // so it comes first in the scene.
        Assert.Equal(left == 0 ? [1] : [1, left], bed.Seen.Select(cell => cell.blockTag));
        // Five apples, less one for the row and one for the column.
        if (left == 121) Assert.Equal(3, ((TreeBlock)bed.Seen[1]).EliminateNumber);
    }

    [Fact]
    public void Each_apple_flies_from_its_own_place_even_if_two_lines_take_the_last_ones()
    {
        bed.Lay([.. LaidBed.Row(4, 3, 5), 2154]);
        List<string> flown = [];
        Gathering.Fly += (_, thing) => flown.Add(thing.Name);

        bed.Place(single, 3, 4);
        bed.Game.Run(2);
        Assert.Equal(["apple-5"], flown);

        for (var crossing = 0; crossing < 2; crossing++)
        {
            for (var way = 0; way < 10; way++)
            {
                if (way is not (4 or 5)) Fill(way, 4);
                if (way is not (4 or 5)) Fill(5, way);
            }

            Assert.Equal(2, bed.Place(corner, 4, 5).Lines.Count);
            bed.Game.Run(2);
            // The corner's cell outside both lines must go from the views and from the board, or
            // the next corner would not fit. The apples add up: one for the single piece and two
            // for each crossing.
            bed.Views.Take(4, 5)?.DestroySelf();
            bed.Board[4, 5] = 0;
        }

        Assert.Equal(["apple-5", "apple-4", "apple-3", "apple-2", "apple-1"], flown);
    }

    [Fact]
    public void A_tree_that_a_piece_has_brought_takes_a_clear_for_each_apple()
    {
        RoundState.Current.Tray[0] = new TrayEntry(single, (int)BlockType.Tree, -1).ToString();
        RoundRules.Current.Tray.Restore();
        bed.Game.Run(1);
        bed.Game.Place(0, 5, 4);

        var clears = 0;
        // Asks the rule itself, without a move, so the row need not be full. Lines are numbers
        // here: 104 is row 4.
        for (; bed.Board[5, 4] != 0; clears++) RoundRules.Current.Clearing.Clear(bed.Board, [104]);
        Assert.Equal(5, clears);
    }

    /// <summary>As when a new table knows a kind of cell before there is a drawing for it.</summary>
    [Fact]
    public void A_kind_without_a_drawing_looks_plain_and_goes_with_the_first_clear()
    {
        // Set before Lay, which makes the views. The cell laid as 454 is kind 4 at column 5, row
        // 4.
        AssetManager.NameOfBlock = static code => code == (int)BlockType.SecondFlower ? "NewCell" : null;
        bed.Lay([.. LaidBed.Row(4, 3, 5), 454]);
        Assert.IsType<MainBlock>(bed.Views.chessObject[5, 4]);

        bed.Place(single, 3, 4);
        bed.Game.Run(2);

        Assert.Equal(0, bed.Board[5, 4]);
        Assert.Empty(bed.Seen);
    }

    [Fact]
    public void A_new_round_takes_the_bed_while_the_old_one_still_clears()
    {
        bed.Lay(LaidBed.Row(0, without: 0));
        bed.Place(single, 0, 0);
        // The clear is under way: the first tile is due at 0.08 s, the next at 0.11 s.
        bed.Game.Run(0.1);

        // These tiles are the old ones, out of the pool.
        bed.Lay(LaidBed.Row(5));
        bed.Game.Run(2);

        Assert.Equal(10, bed.Seen.Count);
        // A late step of the old clear would move, shrink or remove a tile that now belongs to the
        // new round.
        Assert.All(bed.Seen, cell => Assert.Equal((5, 1f), (cell.ClearYIndex, cell.Owner.Scale.X)));
    }

    [Fact]
    public void A_cleared_star_counts_at_once_and_flies()
    {
        bed.Lay([.. LaidBed.Row(0, 0, 4), 140]);
        var flown = new List<(int, string)>();
        Gathering.Fly += (code, thing) => flown.Add((code, thing.Name));

        bed.Place(single, 0, 0);
        // Checked before any time passes. The star was laid as 140, kind 1 at column 4, so it
        // flies with the code 101.
        Assert.Equal(1, RecordData.hData.starGetCount);

        bed.Game.Run(1);
        Assert.Equal([(101, "gold-star")], flown);
    }

    [Fact]
    public void Points_rise_where_the_lines_went_but_inside_the_bed()
    {
        bed.Lay(LaidBed.Row(0, without: 9));
        var result = bed.Place(single, 9, 0);
        bed.Game.Run(0.5);

        var tag = bed.Game.Find("points-tag(Clone)");
        Assert.Equal("+" + result.ClearPoints, tag.Find("points")!.Get<Label>()!.Text);
        // Column 9 has its middle at 4.5 × 94 = 423, but the tag stays 300 inside the bed's edge,
        // which is at 5 × 94 = 470.
        Assert.Equal(470 - 300, tag.X, 1);

        bed.Game.Run(1);
        Assert.Equal(0, tag.Find("rising-points")!.Get<Group>()!.Alpha);
    }

    [Fact]
    public void Leaves_sway_once_after_a_clear()
    {
        bed.Lay(LaidBed.Row(0, without: 9));
        var leaves = bed.Game.Find("left-near");
        var rest = leaves.X;

        bed.Place(single, 9, 0);
        bed.Game.Run(1);
        Assert.Equal(rest + 12, leaves.X, 0.5f);
        bed.Game.Run(3);
        Assert.Equal(rest, leaves.X);
    }

    /// <summary>A plain tile, as if a piece had brought it.</summary>
    private void Fill(int x, int y)
    {
        // The rules read the board and the player sees the views, so a tile needs both.
        bed.Board[x, y] = 1;
        BlockManager.creatOneBlock(1, x, y);
    }
}
