/*
 * Reads both jigsaw tables into Level objects once and compares them with the pictures, the titles
 * and the limits of their boards. A Level keeps its rows of numbers as they stand in the table,
 * and Pieces turns them into bit masks, one bit for each cell, which the Panel can measure and
 * ConnectedPart can follow.
 */
using System.Text.Json.Nodes;
using Patio.Engine;
using Patio.Jigsaw;

namespace Patio.Game.Tests;

/// <summary>The jigsaws as they are shipped: whoever changes one by hand hears of it here.</summary>
public sealed class JigsawsTests
{
    private static readonly Level[] levels = Read("puzzleLevelData", Panel.Large);

    /// <summary>Those that mend something in the story.</summary>
    private static readonly Level[] small = Read("JigsawConfig", Panel.Small);

    [Fact]
    public void Each_has_its_place_its_picture_and_its_title()
    {
        using var player = new Player();
        using var host = new HeadlessHost(270, 480);
        var gallery = Drawings.Get("jigsaw-small");
        // The ids must run from 0 to 29 in the order of the table, without a gap.
        Assert.Equal(Enumerable.Range(0, 30), levels.Select(static level => level.Id));
        Assert.Equal(levels.Length, levels.DistinctBy(static level => level.Picture).Count());
        Assert.All(levels, level =>
        {
            Assert.Equal(new(Panel.Large.Width, Panel.Large.Height), gallery.Art(level.Picture).Size);
            var title = "jigsaw_" + level.Picture.Replace('-', '_');
            // A text that is missing comes back as its own key, so a title equal to its key has
            // not been written. A picture "a-b" needs the key "jigsaw_a_b".
            Assert.NotEqual(title, Localization.Localization.Get(title));
        });
    }

    [Fact]
    public void Each_picture_is_as_large_as_its_board()
    {
        using var host = new HeadlessHost(270, 480);
        Assert.All(levels.Concat(small), static level =>
        {
            using var picture = File.OpenText(Path.Combine(ContentFiles.Folder, "jigsaw", "pictures", level.Picture + ".svg"));
            Assert.Equal(new(level.Panel.Width, level.Panel.Height), Drawing.Read(level.Picture, picture).Art(level.Picture).Size);
        });
    }

    [Fact]
    public void Each_covers_its_board_with_connected_pieces_that_the_tray_has_room_for()
    {
        Assert.All(levels.Concat(small), static level =>
        {
            var panel = level.Panel;
            Assert.Equal(panel.Rows, level.Rows.Length);
            Assert.All(level.Rows, row => Assert.Equal(panel.Columns, row.Length));
            // A cell is a hole, a fixed tile or the number of its piece, from 1 to 100.
            Assert.All(level.Rows.SelectMany(static row => row), static value => Assert.True(value is Panel.Hole or Panel.FixedTile or (>= 1 and <= 100)));
            var longest = panel == Panel.Small ? 4 : 6;
            Assert.All(level.Pieces, piece =>
            {
                Assert.True(panel.Box(piece) is var box && box.Width <= longest && box.Height <= longest);
                // ConnectedPart starts from the lowest bit of the piece, for example 0100 of 1100,
                // and adds neighbours once for each cell of the board, which is enough for the
                // longest way. If a number is used in two separate places, the second is missing
                // from the result and the masks differ.
                Assert.Equal(piece, ConnectedPart(panel, piece));
            });
        });
    }

    [Fact]
    public void Three_small_ones_are_a_welcome_and_then_pieces_grow()
    {
        var pieces = levels.Select(static level => level.Pieces.Length).ToArray();
        Assert.All(pieces[..3], static count => Assert.InRange(count, 4, 6));
        Assert.Equal((12, 30), (pieces[3], pieces[^1]));
        // Equal counts may follow each other, but no level may have fewer pieces than the one
        // before.
        Assert.Equal(pieces.Order(), pieces);
    }

    /// <summary>What can be reached from the first cell of a piece without leaving it.</summary>
    private static UInt128 ConnectedPart(Panel panel, UInt128 piece) =>
        Enumerable.Range(0, panel.Rows * panel.Columns).Aggregate(piece & (~piece + 1), (part, _) => part | (panel.Around(part) & piece));

    /// <summary>
    /// Both tables keep their levels under "allData". The panel is not in the table, so the caller
    /// has to name the one that fits.
    /// </summary>
    private static Level[] Read(string table, Panel panel) => [.. JsonNode.Parse(Assets.Text(table))!["allData"]!.AsArray().Select(level => new Level(level!, panel))];

    private sealed class Level(JsonNode level, Panel panel)
    {
        public Panel Panel => panel;

        public int Id { get; } = (int)level["levelId"]!;

        public string Picture { get; } = (string)level["picture"]!;

        public int[][] Rows { get; } = [.. level["levelData"]!.AsArray().Select(static row => row!.AsArray().Select(static cell => (int)cell!).ToArray())];

        /// <summary>
        /// Holes and fixed tiles are left out, and the cells of each number are joined with OR. The
        /// rows [1, 1] and [1, 2] give two masks, one with three bits and one with a single bit.
        /// They are built anew at each call.
        /// </summary>
        public UInt128[] Pieces => [.. Rows.SelectMany((row, y) => row.Select((id, x) => (Id: id, Cell: panel.Cell(y, x)))).Where(static cell => cell.Id is >= 1 and <= 100)
            .GroupBy(static cell => cell.Id).Select(static piece => piece.Aggregate(UInt128.Zero, static (all, cell) => all | cell.Cell))];
    }
}
