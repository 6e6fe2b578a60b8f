using System.Text.Json.Nodes;
using Patio.Engine;
using Patio.Jigsaw;

namespace Patio.Game.Tests;

/// <summary>The jigsaws as they are shipped: whoever changes one by hand hears of it here.</summary>
public sealed class JigsawsTests
{
    private static readonly Level[] levels = [.. JsonNode.Parse(Assets.Text("puzzleLevelData"))!["allData"]!.AsArray().Select(static level => new Level(level!))];

    [Fact]
    public void Each_has_its_place_its_picture_and_its_title()
    {
        using var player = new Player();
        using var host = new HeadlessHost(270, 480);
        var small = Drawings.Get("jigsaw-small");
        Assert.Equal(Enumerable.Range(0, 30), levels.Select(static level => level.Id));
        Assert.Equal(levels.Length, levels.DistinctBy(static level => level.Picture).Count());
        Assert.All(levels, level =>
        {
            using var picture = File.OpenText(Path.Combine(Surroundings.ContentFolder, "jigsaw", "pictures", level.Picture + ".svg"));
            Assert.Equal(new(Panel.Width, Panel.Height), Drawing.Read(level.Picture, picture).Art(level.Picture).Size);
            Assert.Equal(new(Panel.Width, Panel.Height), small.Art(level.Picture).Size);
            var title = "jigsaw_" + level.Picture.Replace('-', '_');
            Assert.NotEqual(title, Localization.Localization.Get(title));
        });
    }

    [Fact]
    public void Each_covers_its_board_with_connected_pieces_that_the_tray_has_room_for()
    {
        Assert.All(levels, static level =>
        {
            Assert.Equal(Panel.Rows, level.Rows.Length);
            Assert.All(level.Rows, static row => Assert.Equal(Panel.Columns, row.Length));
            Assert.All(level.Rows.SelectMany(static row => row), static value => Assert.True(value is Panel.Hole or Panel.FixedTile or (>= 1 and <= 100)));
            Assert.All(level.Pieces, static piece =>
            {
                Assert.True(Panel.Box(piece) is { Width: <= 6, Height: <= 6 });
                Assert.Equal(piece, ConnectedPart(piece));
            });
        });
    }

    [Fact]
    public void Three_small_ones_are_a_welcome_and_then_pieces_grow()
    {
        var pieces = levels.Select(static level => level.Pieces.Length).ToArray();
        Assert.All(pieces[..3], static count => Assert.InRange(count, 4, 6));
        Assert.Equal((12, 30), (pieces[3], pieces[^1]));
        Assert.Equal(pieces.Order(), pieces);
    }

    /// <summary>What can be reached from the first cell of a piece without leaving it.</summary>
    private static UInt128 ConnectedPart(UInt128 piece) =>
        Enumerable.Range(0, Panel.Rows * Panel.Columns).Aggregate(piece & (~piece + 1), (part, _) => part | (Panel.Around(part) & piece));

    private sealed class Level(JsonNode level)
    {
        public int Id { get; } = (int)level["levelId"]!;

        public string Picture { get; } = (string)level["picture"]!;

        public int[][] Rows { get; } = [.. level["levelData"]!.AsArray().Select(static row => row!.AsArray().Select(static cell => (int)cell!).ToArray())];

        public UInt128[] Pieces => [.. Rows.SelectMany(static (row, y) => row.Select((id, x) => (Id: id, Cell: Panel.Cell(y, x)))).Where(static cell => cell.Id is >= 1 and <= 100)
            .GroupBy(static cell => cell.Id).Select(static piece => piece.Aggregate(UInt128.Zero, static (all, cell) => all | cell.Cell))];
    }
}
