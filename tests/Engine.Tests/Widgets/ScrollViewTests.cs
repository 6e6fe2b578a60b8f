/*
 * Scrolls a list of twenty rows with finger, wheel and code, and checks where it comes to rest and
 * what is drawn. The constructor builds the same list for each test and runs one step, so that the
 * grid has placed its rows before anything is measured. Gestures go through the host, whose clock
 * moves only as far as a test lets it run, which makes glides repeatable.
 */
using System.Numerics;

namespace Patio.Engine.Tests;

public sealed class ScrollViewTests : IDisposable
{
    private readonly HeadlessHost host = new();
    private readonly ScrollView view;

    public ScrollViewTests()
    {
        var target = new SceneObject("list") { Size = new(400, 600), Position = new(0, 100) };
        // The content begins without height at the top edge of the window, 300 above its middle,
        // and grows downwards with its rows.
        _ = new SceneObject("content", target) { Size = new(400, 0), Y = 300 };
        view = target.Add<ScrollView>();
        var grid = view.Content.Add<Grid>();
        (grid.Cell, grid.Spacing, grid.Columns) = (new(400, 90), new(0, 10), 1);
        for (var i = 0; i < 20; i++) Block.Add($"row {i}", new(400, 90), view.Content);
        host.Step();
    }

    public void Dispose() => host.Dispose();

    [Fact]
    public void It_begins_at_the_top_and_shows_only_its_window()
    {
        // Twenty rows of 90 with 19 gaps of 10 make 1990; less the window of 600, 1390 are left to
        // scroll. The first row's middle lies at 100 + 300 - 45 = 355.
        Assert.Equal((0, 1390), (view.Scroll, view.Length));
        Assert.Equal(355, host.Find("row 0").WorldPosition.Y);

        view.Scroll = 50;
        var ink = Ink.Find(host);
        Assert.Equal(400, ink.Max.Y, 2f);
        Assert.Equal(-200, ink.Min.Y, 2f);
    }

    [Fact]
    public void It_stays_sharp_between_two_pixels()
    {
        view.Scroll = 101;
        using var sharp = host.Picture();
        view.Scroll = 101.6f;
        using var between = host.Picture();

        Assert.Equal(sharp.Bytes, between.Bytes);
    }

    [Fact]
    public void It_follows_the_finger_then_glides_and_rests()
    {
        host.Press(Vector2.Zero);
        host.MoveTo(new(0, 200), 0.1);
        Assert.Equal(200, view.Scroll, 0.1f);

        host.Release();
        host.Run(0.1);
        Assert.InRange(view.Scroll, 250, 500);
        host.Run(3);
        // Taking a picture draws what was still due, so NeedsDrawing then tells whether a resting
        // list asks for more.
        host.Picture().Dispose();
        host.Run(0.1);
        Assert.False(host.Stage.NeedsDrawing);
    }

    [Fact]
    public void A_finger_that_waits_before_it_lets_go_leaves_it_there()
    {
        host.Press(Vector2.Zero);
        host.MoveTo(new(0, 200), 0.1);
        // The pause lets the finger's speed die away; without it the release would start a glide
        // as in the test above.
        host.Run(0.3);
        host.Release();
        host.Run(1);

        Assert.Equal(200, view.Scroll, 1f);
    }

    [Fact]
    public void A_press_stops_it()
    {
        host.Drag(Vector2.Zero, new(0, 200), 0.1);
        host.Run(0.05);
        host.Press(Vector2.Zero);
        var place = view.Scroll;
        host.Run(0.3);

        Assert.Equal(place, view.Scroll, 0.1f);
    }

    [Fact]
    public void It_stops_at_its_ends()
    {
        host.Drag(Vector2.Zero, new(0, -150), 0.05);
        host.Run(1);
        Assert.Equal(0, view.Scroll);

        for (var i = 0; i < 20; i++) host.Stage.Pointer.Wheel(host.Stage.ToPixels(default), new(0, -1));
        host.Run(3);
        Assert.Equal(view.Length, view.Scroll);
    }

    [Fact]
    public void A_row_can_be_clicked_but_a_drag_over_it_scrolls()
    {
        var clicks = 0;
        var button = host.Find("row 3").Add<Button>();
        button.Clicked += () => clicks++;

        host.Drag("row 3", new(0, 200));
        Assert.Equal(0, clicks);
        Assert.True(view.Scroll > 0);

        // The glide has to end first, or it would carry the row away again after Scroll is set to
        // 0.
        host.Run(3);
        view.Scroll = 0;
        host.Click("row 3");
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void Whoever_moves_its_content_has_scrolled_it()
    {
        var places = new List<float>();
        view.Scrolled += () => places.Add(view.Scroll);
        host.Step();
        places.Clear();

        view.Content.MoveBy(new(0, 500), 0.2f);
        host.Run(0.5);

        // The move takes 0.2 of the 0.5 seconds, so the upper limit fails if reports go on while
        // the content rests.
        Assert.InRange(places.Count, 5, 14);
        Assert.Equal(500, places[^1], 0.1f);
    }
}
