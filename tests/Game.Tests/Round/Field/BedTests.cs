/*
 * Checks what the bed shows: tiles, prints of a piece that would land, hints, and the effects of
 * tiles that leave. xUnit makes a new object of the class for each test, so each has its own
 * LaidBed, and Dispose ends its game. The tests lay cells or write the record, call the views, and
 * then read the scene itself, through Seen for tiles and through Prints for the marks among them.
 * Those that change the board's model let the game run before they look.
 */
using System.Numerics;
using System.Text;
using System.Text.RegularExpressions;
using Patio.Engine;

namespace Patio.Game.Tests;

public sealed class BedTests : IDisposable
{
    private readonly LaidBed bed = new();

    public void Dispose() => bed.Dispose();

    [Fact]
    public void A_saved_board_lies_on_the_bed_again_with_lower_rows_over_higher_ones()
    {
        // By the code of levels 1232 is kind 12 at column 3, row 2, and the board holds it as 112.
        // Kind 0 becomes a plain 1.
        bed.Lay(34, 1232, 5, 9);
        bed.Views.ClearChessData();
        Assert.Empty(bed.Seen);

        bed.Views.readChessRecord();

        // What comes later in the scene lies on top, so the rows must go down from 9 to 2.
        Assert.Equal([(0, 9, 1), (0, 5, 1), (3, 4, 1), (3, 2, 112)], bed.Seen.Select(cell => (cell.ClearXIndex, cell.ClearYIndex, cell.blockTag)));
        // Cells are 94 wide and the middle of ten is 4.5, so column 3 gives 3 − 4.5 = −1.5 and row
        // 2 gives −2.5.
        Assert.Equal(new Vector2(94 * -1.5f, 94 * -2.5f), bed.Seen[^1].Owner.Position);
    }

    [Fact]
    public void A_board_of_another_size_gives_way_to_an_empty_one()
    {
        RecordData.hData.chessData = new int[9, 9];
        RecordData.hData.chessData[4, 4] = 1;
        bed.Views.ClearChessData();

        bed.Views.readChessRecord();

        Assert.Equal(100, bed.Board.Length);
        Assert.Empty(bed.Seen);
    }

    [Fact]
    public void The_print_lies_where_the_piece_would_land_and_is_the_same_for_every_drag()
    {
        // Its anchor is the upper cell of its left column.
        bed.Views.showBlockPo(new Shape(new[,] { { 1, 1 }, { 0, 1 } }), 0, 1);
        // The first index of the shape is the column, the second the row, counted upwards. So [0,
        // 1] is the anchor at (0, 1), [0, 0] lies below it and [1, 1] to its right.
        var prints = Prints();
        Assert.Equal([(0, 0), (0, 1), (1, 1)], prints.Select(print => bed.Views.Grid.CellAt(print.Position)!.Value).Order());

        bed.Views.showBlockPo(new Shape(new[,] { { 1 } }), 9, 9);
        Assert.Equal((9, 9), bed.Views.Grid.CellAt(Assert.Single(Prints()).Position));
        // The second drag needs one print, which must be one of the three objects from the first.
        Assert.Contains(Prints()[0], prints);

        bed.Views.ClearChessData();
        Assert.Empty(Prints());
    }

    [Fact]
    public void Neighbours_from_the_same_glaze_never_come_from_the_same_firing()
    {
        bed.Lay([.. LaidBed.Row(0), .. LaidBed.Row(1), .. LaidBed.Row(2)]);
        // Listed row by row, so the pairs below also compare the end of a row with the start of
        // the next.
        var firings = Enumerable.Range(0, 3).SelectMany(y => Enumerable.Range(0, 10).Select(x => bed.Views.chessObject[x, y]!.Art.Name)).ToArray();

        Assert.All(firings.Zip(firings.Skip(1)), pair => Assert.NotEqual(pair.First, pair.Second));
        Assert.Equal(4, firings.Distinct().Count());
    }

    [Fact]
    public void A_hint_draws_one_line_around_its_cells_and_goes_with_the_round()
    {
        BlockManager.Instance.ShowHint([(2, 2), (3, 2)], asOutline: true);
        // Neither cell draws the edge they share: the left one lacks its right edge, the right one
        // its left.
        Assert.Equal(["left top bottom", "top right bottom"], Prints().Select(mark => string.Join(' ', mark.Children.Where(edge => edge.Active && edge.Name != "").Select(edge => edge.Name))));

        bed.Views.ClearChessData();
        bed.Game.Step();
        Assert.Empty(Prints());
    }

    [Theory]
    [InlineData(GameConfig.UsualModel)]
    [InlineData(GameConfig.NineModel)]
    public void Hints_and_prints_fill_their_cells_on_any_board(int model)
    {
        RecordData.lData.sprite9GuidanceLevel = 1;
        GameScene.Instance.ChangeGameModel(model);
        bed.Game.Run(1);
        bed.Views.ClearChessData();
        BlockManager.Instance.ShowHint([(2, 2)], asOutline: false);
        bed.Views.showBlockPo(new Shape(new[,] { { 1 } }), 4, 4);

        var marks = Prints();
        Assert.Equal(2, marks.Length);
        Assert.All(marks, mark => Assert.Equal(GameConfig.blockLength, mark.Size.X * mark.Scale.X, 2));
    }

    [Fact]
    public void The_table_of_boards_chooses_the_print_and_the_tips_of_each()
    {
        var table = ContentFiles.Get("tables/chessboard_block.json").ReadText();
        var nine = table.IndexOf("\"nine\"", StringComparison.Ordinal);
        // Replaces both tips from the key of the board of nine onwards. The text before it stays,
        // so the usual board must keep its own marks, also after a visit to the other.
        var changed = table[..nine] + Regex.Replace(table[nine..], "(\"(last_)?placetip\"): \"\\w+\"", "$1: \"VudeHintTips\"");
        ContentFiles.Lay(path => path == "tables/chessboard_block.json" ? new(default, () => new MemoryStream(Encoding.UTF8.GetBytes(changed))) : null);
        try
        {
            RecordData.lData.sprite9GuidanceLevel = 1;
            Assert.Equal(["hint-cell", "preview"], Marks(GameConfig.UsualModel));
            Assert.Equal(["hint-outline", "hint-outline"], Marks(GameConfig.NineModel));
            Assert.Equal(["hint-cell", "preview"], Marks(GameConfig.UsualModel));
        }
        finally
        {
            // The changed table is static state. Without this, also after a failed check, later
            // tests would read it.
            ContentFiles.Lay(null);
        }

        IEnumerable<string> Marks(int model)
        {
            GameScene.Instance.ChangeGameModel(model);
            bed.Game.Run(1);
            bed.Views.ClearChessData();
            BlockManager.Instance.ShowHint([(2, 2)]);
            bed.Views.showBlockPo(new Shape(new[,] { { 1 } }), 4, 4);
            return LayerManager.Instance.chessBoardLayer.Children[0].Children.Where(static child => child.Active).Select(static child => child.Name.Replace("(Clone)", "")).Order();
        }
    }

    [Theory]
    [InlineData(GameConfig.UsualModel)]
    [InlineData(GameConfig.NineModel)]
    public void A_tile_that_leaves_is_as_large_as_it_lay_there(int model)
    {
        RecordData.lData.sprite9GuidanceLevel = 1;
        GameScene.Instance.ChangeGameModel(model);
        bed.Game.Run(1);
        bed.Lay(22);
        var tile = bed.Seen[0];
        var before = Width(tile.Owner.Find("tile")!);
        var effect = AssetManager.Instance.GetDestroyEffect();
        effect.Get<DestroyEffect>()!.ShowDestroyEffect(tile);

        Assert.Equal(before, Width(effect.Find("leaving-tile")!), 1);

        // M11 holds the horizontal scale of all parents together, so this is the width as drawn,
        // provided that nothing is turned.
        static float Width(SceneObject picture) => picture.World.M11 * picture.Get<Picture>()!.Art!.Size.X;
    }

    /// <summary>
    /// Both cases fit 0.9 × 1920 / height: for 2340 that is 0.738.
    /// </summary>
    [Theory]
    [InlineData(1080, 1920, 0.9f)]
    [InlineData(1080, 2340, 0.738f)]
    public void Shards_are_smaller_in_a_tall_window(int width, int height, float scale)
    {
        bed.Game.Stage.Resize(width, height);
        var shards = AssetManager.Instance.GetDestroyEffect().GetAll<ParticleAutoScale>().Single();

        Assert.Equal(scale, shards.scaleCount, 3);
        Assert.Equal(scale, shards.Owner.Scale.X, 3);
    }

    /// <summary>
    /// Takes what is active and carries no Block, so hints and prints are both counted.
    /// </summary>
    private static SceneObject[] Prints() =>
        [.. LayerManager.Instance.chessBoardLayer.Children[0].Children.Where(child => child.Active && child.Get<ZaroRivi.Block.Block>() is null)];
}
