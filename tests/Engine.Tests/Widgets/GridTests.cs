/*
 * Checks where a grid puts its children and when it does so. The constructor fills a shelf with
 * four squares of 100, named by their numbers, and makes one step, so each test starts from an
 * arranged grid.
 */
using System.Numerics;

namespace Patio.Engine.Tests;

public sealed class GridTests : IDisposable
{
    private readonly HeadlessHost host = new();
    private readonly SceneObject target = new("shelf") { Size = new(330, 100) };

    public GridTests()
    {
        for (var i = 0; i < 4; i++) _ = new SceneObject($"{i}", target) { Size = new(100), Pivot = new(0, 1) };
        var grid = target.Add<Grid>();
        grid.Spacing = new(10, 20);
        host.Step();
    }

    public void Dispose() => host.Dispose();

    /// <summary>
    /// Three squares and two gaps take 320 of the 330, so the fourth begins a row at 50 - 100 - 20
    /// = -70. Two rows need 220, and the upper edge stays at 50.
    /// </summary>
    [Fact]
    public void It_fills_rows_from_the_upper_left_and_grows_downwards()
    {
        // Each child's origin is its upper left corner here.
        Assert.Equal([new(-165, 50), new(-55, 50), new(55, 50), new(-165, -70)], Places());
        Assert.Equal(220, target.Size.Y);
    }

    [Fact]
    public void It_closes_the_gap_of_a_child_that_goes()
    {
        host.Find("1").Active = false;
        host.Step();
        Assert.Equal(new(-55, 50), host.Find("2").WorldPosition);

        // Places follow the order of the siblings, so a new index moves a child too.
        host.Find("3").SiblingIndex = 0;
        host.Step();
        Assert.Equal(new(-165, 50), host.Find("3").WorldPosition);
    }

    [Fact]
    public void Its_rows_can_share_its_height()
    {
        var grid = target.Get<Grid>()!;
        (target.Size, grid.Columns, grid.SharesHeight) = (new(330, 460), 1, true);
        grid.Arrange();
        // Four rows share 460 less three gaps of 20, which leaves 100 each and a step of 120 from
        // the top at 230.
        Assert.Equal([230, 110, -10, -130], target.Children.Select(child => child.Y));

        // Two rows of 220 remain. The first has its middle at 120, so the upper edge of its square
        // is at 170.
        host.Find("0").Active = host.Find("1").Active = false;
        host.Step();

        // Each in the middle of its half.
        Assert.Equal([170, -70], target.Children.Skip(2).Select(child => child.Y));
        Assert.Equal(460, target.Size.Y);
    }

    [Fact]
    public void It_leaves_its_children_alone_in_between()
    {
        // The grid arranges only when something about its children calls for it, so others may
        // move a child meanwhile.
        host.Find("2").Position += new Vector2(0, 30);
        host.Run(0.1);

        Assert.Equal(new(55, 80), host.Find("2").WorldPosition);
    }

    private Vector2[] Places() => [.. target.Children.Select(child => child.WorldPosition)];
}
