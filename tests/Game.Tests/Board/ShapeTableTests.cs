/*
 * Checks the table of shapes and the placing rules that rest on it. Each shape lists its cells as
 * offsets from an anchor, with y growing upwards, and Fits tests these offsets against a board.
 * Ids count from 1 but At counts from 0, hence the "id - 1" in these tests.
 */
namespace Patio.Game.Tests;

public class ShapeTableTests
{
    private static readonly ShapeTable table = ShapeTable.Current;

    [Fact]
    public void Ids_follow_the_order_and_counts_are_true()
    {
        Assert.True(table.Count >= 92);
        for (var index = 0; index < table.Count; index++)
        {
            var shape = table.At(index);
            Assert.Equal(index + 1, shape.Id);
            Assert.Equal(shape.Offsets.Count, shape.Count);
            Assert.Equal(shape.Form.GetLength(0), shape.Form.GetLength(1));
        }

        // No two shapes may have the same cells, or one would come up under two ids.
        Assert.Equal(table.Count, table.All.Select(shape => string.Join(' ', shape.Offsets)).Distinct().Count());
    }

    [Fact]
    public void A_family_is_all_quarter_turns_in_clockwise_order()
    {
        foreach (var family in table.All.GroupBy(shape => shape.Type))
        {
            var members = family.ToArray();
            Assert.True(members.Length is 1 or 2 or 4);
            for (var turn = 0; turn < members.Length; turn++)
            {
                // (x, y) becomes (y, -x), a clockwise quarter turn: the cell above the anchor goes
                // to its right. The last member must turn into the first, so families of one or
                // two are checked for symmetry as well.
                var turned = members[turn].Offsets.Select(cell => (X: cell.Y, Y: -cell.X)).ToArray();
                var next = members[(turn + 1) % members.Length].Offsets;
                Assert.Equal(Placed(next), Placed(turned));
            }
        }

        // Moves the cells to start at (0, 0) and sorts them, since a turn changes which cell is
        // the anchor.
        static IEnumerable<(int X, int Y)> Placed(IReadOnlyCollection<(int X, int Y)> cells) =>
            cells.Select(cell => (cell.X - cells.Min(other => other.X), cell.Y - cells.Min(other => other.Y))).Order();
    }

    /// <summary>
    /// Free anchors are (size - width + 1) × (size - height + 1): the 3 × 3 square has 8 × 8 = 64
    /// on a board of ten and none on a board of two.
    /// </summary>
    [Theory]
    [InlineData(1, 10, 100)]
    [InlineData(12, 10, 81)]
    [InlineData(19, 10, 64)]
    [InlineData(17, 9, 45)]
    [InlineData(19, 2, 0)]
    public void An_empty_board_has_room_for_a_shape_at_so_many_anchors(int id, int size, int places) =>
        Assert.Equal(places, Fits.Places(new int[size, size], table.At(id - 1)).Count());

    [Fact]
    public void An_anchor_is_the_lowest_column_s_highest_cell()
    {
        var corner = table.At(12 - 1);
        Board empty = new int[10, 10];
        Assert.Equal([(0, 0), (0, -1), (1, -1)], corner.Offsets);
        // The corner reaches one row below its anchor and one column to the right, so y = 0 and x
        // = 9 fail.
        Assert.True(Fits.At(empty, corner, 0, 1));
        Assert.False(Fits.At(empty, corner, 0, 0));
        Assert.False(Fits.At(empty, corner, 9, 5));
        Assert.False(Fits.At(empty, corner, 0, 10));
    }
}
