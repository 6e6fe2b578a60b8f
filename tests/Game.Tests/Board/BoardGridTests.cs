/*
 * Checks that the grid lies centred on the origin and that points map to the cell around them,
 * with null below zero but no limit on the far side.
 */
using System.Numerics;

namespace Patio.Game.Tests;

public sealed class BoardGridTests
{
    private static readonly BoardGrid grid = new(10, new(94, 94));

    [Theory]
    [InlineData(3.99f, 0, 3, 0)]
    [InlineData(0, 9.5f, 0, 9)]
    [InlineData(10.5f, 4, 10, 4)]
    [InlineData(-0.01f, 5, null, null)]
    [InlineData(5, -0.01f, null, null)]
    public void A_point_belongs_to_the_cell_around_it(float columns, float rows, int? x, int? y)
    {
        var cell = grid.CellAt(new Vector2(columns - 5, rows - 5) * 94);

        Assert.Equal((x, y), (cell?.X, cell?.Y));
    }

    [Fact]
    public void Rows_count_upwards()
    {
        // (0 + 0.5 - 5) * 94 = -423, the middle of the lowest left cell.
        Assert.Equal(new Vector2(-423, -423), grid.Centre(0, 0));
        Assert.Equal(new Vector2(423, 47), grid.Centre(9, 5));
    }
}
