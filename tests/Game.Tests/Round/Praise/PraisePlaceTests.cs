using System.Numerics;
using Patio.Engine;

namespace Patio.Game.Tests;

/// <summary>On a bed with cells of 94 units, measured from its middle.</summary>
public sealed class PraisePlaceTests
{
    private static readonly BoardGrid bed = new(10, new(94));

    /// <param name="columns">Those that were cleared, and the rows.</param>
    /// <param name="x">The cell of the piece.</param>
    /// <param name="top">The uppermost row on which a word may lie.</param>
    /// <param name="hidden">Cells beside the cleared ones of which the word hides more than a quarter.</param>
    [Theory]
    [InlineData("", "0", 4, 0, 400, 9, 0)]
    [InlineData("", "89", 0, 8, 400, 9, 0)]
    [InlineData("", "34567", 9, 5, 700, 9, 0)]
    [InlineData("3", "6", 3, 6, 700, 9, 0)]
    [InlineData("012", "", 1, 4, 260, 9, 0)]
    [InlineData("45", "", 4, 4, 400, 9, 3)]
    [InlineData("", "9", 4, 9, 400, 7, 5)]
    public void A_word_hides_as_few_cells_as_it_can_and_lies_near_the_piece(string columns, string rows, int x, int y, float width, int top, int hidden)
    {
        Vector2 size = new(width, 110), piece = bed.Centre(x, y);
        Box room = new(new(-482), new(482, bed.Centre(0, top).Y + 59));

        var place = PraisePlace.Find(bed, piece, size, room, [], (column, row) => IsCleared(column, row) ? 0 : 1);

        Box word = new(place - size / 2, place + size / 2);
        Assert.True(room.Contains(word.Min) && room.Contains(word.Max));
        Assert.Equal(hidden, Enumerable.Range(0, 100).Count(cell => !IsCleared(cell / 10, cell % 10) && word.SharedWith(Cell(cell / 10, cell % 10)) > 94 * 94 / 4));
        Assert.InRange(Vector2.Distance(place, piece), 0, Math.Max(width / 2, (y - top) * 94 + 59));

        bool IsCleared(int column, int row) => columns.Contains((char)('0' + column)) || rows.Contains((char)('0' + row));
    }

    [Fact]
    public void Where_it_must_hide_some_it_takes_those_that_the_player_needs_least()
    {
        var place = PraisePlace.Find(bed, default, new(376, 94), new(new(-470), new(470)), [], static (x, y) => y == 1 && x > 4 ? 0.1f : 1);
        Assert.Equal(bed.Centre(6.5f, 1), place);
    }

    private static Box Cell(int x, int y) => new(bed.Centre(x, y) - bed.Pitch / 2, bed.Centre(x, y) + bed.Pitch / 2);
}
