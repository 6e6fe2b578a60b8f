/*
 * Checks where Placement puts a window: First for a new one in the room of a display, Again for
 * one whose rectangle was kept, given the areas of the displays. Both only reckon with rectangles,
 * so no window is opened here.
 */
using SkiaSharp;

namespace Patio.Desktop.Tests;

public sealed class PlacementTests
{
    private static readonly SKRectI main = SKRectI.Create(0, 30, 1920, 1050);

    [Theory]
    [InlineData(1920, 1050, 1.6f)]
    [InlineData(1366, 728, 1.6f)]
    [InlineData(1280, 1000, 1.28f)]
    [InlineData(1080, 1920, 9 / 16f)]
    public void The_first_window_fits_comfortably(int width, int height, float shape)
    {
        var room = SKRectI.Create(10, 20, width, height);

        var window = Placement.First(room);

        // The margin is a 25th of each side: in 1920 x 1050 at least 76 to the left and right, and
        // 42 above and below.
        Assert.True(SKRectI.Inflate(room, -width / 25, -height / 25).Contains(window));
        Assert.Equal(shape, window.Width / (float)window.Height, 0.01f);
        Assert.True(window.Height > 0.85 * height);
    }

    /// <summary>
    /// The area reaches to 1920 and 1080, so a window of 700 x 900 stops at 1220, 180. One that is
    /// too large gets the full width and 1010 of the 1050 in height, from 70 down to 1080.
    /// </summary>
    [Theory]
    [InlineData(300, 60, 700, 900, 300, 60, 700, 900)] // as it was
    [InlineData(2500, 200, 700, 900, 1220, 180, 700, 900)] // on a display that is gone
    [InlineData(-650, 100, 700, 900, 0, 100, 700, 900)] // all but a rim of it
    [InlineData(100, 100, 3000, 1500, 0, 70, 1920, 1010)] // from a larger display
    public void A_window_comes_back_where_it_can_be_seen(int x, int y, int width, int height, params int[] expected) =>
        Assert.Equal(SKRectI.Create(expected[0], expected[1], expected[2], expected[3]), Placement.Again(SKRectI.Create(x, y, width, height), [main]));

    [Fact]
    public void It_stays_on_the_display_that_showed_most_of_it()
    {
        // The window spans 1800 to 2500: 120 of it on the first display and 580 on this one, so it
        // moves right to 1920.
        var second = SKRectI.Create(1920, 0, 1280, 1000);

        Assert.Equal(SKRectI.Create(1920, 50, 700, 900), Placement.Again(SKRectI.Create(1800, 50, 700, 900), [main, second]));
    }
}
