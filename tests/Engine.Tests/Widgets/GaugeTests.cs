/*
 * Checks how bars and rings cut a block to their value, by measuring its ink or testing single
 * points.
 */
using System.Numerics;

namespace Patio.Engine.Tests;

public sealed class GaugeTests : IDisposable
{
    private readonly HeadlessHost host = new(1080, 1920);

    public void Dispose() => host.Dispose();

    [Theory]
    [InlineData(1, 400)]
    [InlineData(0.5, 200)]
    [InlineData(0.05, 20)]
    public void A_bar_shows_its_part_of_the_width(float value, float width)
    {
        // The bar is 400 wide around the origin and is cut from the right: at 0.05 it reaches from
        // -200 to -180.
        Block.Add("bar", new(400, 60)).Add<Bar>().Value = value;

        var ink = Ink.Find(host);

        Assert.Equal(-200, ink.Min.X, 1f);
        Assert.Equal(width, ink.Width, 1f);
    }

    [Fact]
    public void An_empty_gauge_shows_nothing()
    {
        Block.Add("bar", new(400, 60)).Add<Bar>().Value = 0;
        Block.Add("ring", new(400, 400)).Add<Ring>().Value = 0;

        // Each point lies just where its gauge would begin to fill or well inside it, and outside
        // the ink of the other.
        Assert.Equal(0, Ink.At(host, new(-199, 0)).Alpha);
        Assert.Equal(0, Ink.At(host, new(0, 100)).Alpha);
    }

    [Theory]
    [InlineData(0.2, "1000")]
    [InlineData(0.5, "1100")]
    [InlineData(0.7, "1110")]
    [InlineData(1, "1111")]
    public void A_ring_fills_clockwise_from_the_top(float value, string quarters)
    {
        // The points lie about 6 degrees into each quarter, at 6, 96, 186 and 276. A value of 0.7
        // reaches 252 degrees and so covers three of them.
        Block.Add("ring", new(400, 400)).Add<Ring>().Value = value;

        // A little after the start of each quarter.
        Vector2[] points = [new(20, 190), new(190, -20), new(-20, -190), new(-190, 20)];

        Assert.Equal(quarters, string.Concat(points.Select(point => Ink.At(host, point).Alpha > 0 ? '1' : '0')));
    }
}
