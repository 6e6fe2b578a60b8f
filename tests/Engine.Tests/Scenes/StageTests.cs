/*
 * Checks when a window may sleep and what it has to draw again. Quiet gives the seconds until the
 * stage is next due, with 0 while something moves, and NeedsDrawing tells whether a change can be
 * seen. The helpers Show and ChangedBy clear that flag themselves, so that a test sees only the
 * effect of its own change. The host is 1080 by 1920 pixels with the origin in the middle, at
 * (540, 960).
 */
using SkiaSharp;

namespace Patio.Engine.Tests;

public sealed class StageTests : IDisposable
{
    private readonly HeadlessHost host = new(1080, 1920);

    public void Dispose() => host.Dispose();

    [Fact]
    public void The_window_sleeps_until_something_is_due_and_never_while_something_moves()
    {
        var target = new SceneObject("target");
        Show(1);
        Assert.InRange(host.Stage.Quiet, 0.05, 0.1);

        // With nothing to do the stage still wakes up within a tenth of a second; a call that is
        // due sooner shortens that sleep.
        host.Stage.Game.After(0.03, static () => { });
        Assert.InRange(host.Stage.Quiet, 0.02, 0.04);

        Show(0.5);
        target.MoveTo(new(100, 0), 1);
        host.Step();
        Assert.Equal(0, host.Stage.Quiet);

        Show(1.1);
        Show(1);
        Assert.NotEqual(0, host.Stage.Quiet);

        target.X = 5;
        host.Step();
        Assert.Equal(0, host.Stage.Quiet);
    }

    [Fact]
    public void Between_the_movements_of_a_clip_the_window_sleeps()
    {
        var eyes = new SceneObject("eyes") { Active = false };
        var player = eyes.Add<ClipPlayer>();
        // The clip rests until 0.5, moves until 0.6 and rests again until it loops at 1. After
        // 0.46 seconds about 0.04 are left to sleep, and after 0.56 it is in the middle of the
        // movement.
        player.Clips = new(new Clip("blink", 1, [new("", ClipValue.Position, [new(0.5f, new(0, 0)), new(0.6f, new(9, 0)), new(1, new(9, 0))])], [], Loops: true));
        eyes.Active = true;
        Show(1);
        player.Play("blink");
        Show(0.46);
        Assert.InRange(host.Stage.Quiet, 0.02, 0.06);

        Show(0.1);
        Assert.Equal(0, host.Stage.Quiet);

        // As long as a slow one needs until its next picture, though it moves all the time.
        player.Rate = 15;
        Show(0.95);
        Assert.InRange(host.Stage.Quiet, 0.01, 0.07);
    }

    [Fact]
    public void What_lies_behind_a_page_is_neither_drawn_nor_heard_of()
    {
        var behind = Block.Add("behind", new(300));
        var inside = Block.Add("inside", new(10), new("game", behind));
        var page = Block.Add("page", new(200), new("pages"), SKColors.Blue);
        page.Add<Cover>();
        // The point (140, 0) lies on the block behind, which reaches to 150, but outside the page,
        // which ends at 100. It is empty all the same, because a cover hides what is behind it
        // even beyond its own edges.
        Assert.Equal((SKColors.Blue, SKColors.Empty), (Ink.At(host, default), Ink.At(host, new(140, 0))));

        inside.X++;
        behind.Active = false;
        behind.Active = true;
        Assert.False(host.Stage.NeedsDrawing);

        // A page that can be seen through no longer covers, so what is behind it is drawn and its
        // changes count again.
        page.GetOrAdd<Group>().Alpha = 0.5f;
        Assert.Equal(SKColors.Red, Ink.At(host, new(140, 0)));
        inside.X++;
        Assert.True(host.Stage.NeedsDrawing);

        host.Stage.NeedsDrawing = false;
        behind.Add<Group>().Alpha = 0;
        // The picture comes before the change, so that the group has already been drawn at alpha 0
        // when something inside it moves.
        using (host.Picture()) inside.X++;
        Assert.False(host.Stage.NeedsDrawing);
    }

    [Fact]
    public void Only_what_changes_within_a_vignette_is_drawn_alone()
    {
        var frame = new SceneObject("frame") { Size = new(100, 100) };
        frame.Add(new Vignette { Margin = 10 });
        var (inside, outside) = (new SceneObject("inside", frame), new SceneObject("outside"));

        // Half the size plus the margin is 60 on each side of the middle: 540 ± 60 and 960 ± 60.
        Assert.Equal([new(480, 900, 600, 1020)], ChangedBy(() => inside.X++));
        var other = new SceneObject("other") { Size = new(100, 100), X = 200 };
        other.Add(new Vignette { Margin = 10 });
        var within = new SceneObject("within", other);
        Assert.Equal([new(480, 900, 600, 1020), new(680, 900, 800, 1020)], ChangedBy(() =>
        {
            inside.X++;
            within.X++;
        }));
        // Null stands for the whole picture. One change outside a vignette is enough for it,
        // whether it comes before or after one inside, and so is moving the vignette's own object.
        Assert.Null(ChangedBy(() => outside.X++));
        Assert.Null(ChangedBy(() => frame.X++));
        Assert.Null(ChangedBy(() =>
        {
            inside.X++;
            outside.X++;
        }));
        Assert.Null(ChangedBy(() =>
        {
            outside.X++;
            inside.X++;
        }));
    }

    /// <summary>As in a window, which draws what has changed.</summary>
    private void Show(double seconds)
    {
        // Clearing the flag takes the place of drawing, first for what the test has just done and
        // then for what the run has changed.
        host.Stage.NeedsDrawing = false;
        host.Run(seconds);
        host.Stage.NeedsDrawing = false;
    }

    private List<SKRectI>? ChangedBy(Action change)
    {
        host.Stage.NeedsDrawing = false;
        change();
        Assert.True(host.Stage.NeedsDrawing);
        using var changed = Painter.ChangedPart(host.Stage);
        if (changed is null) return null;
        List<SKRectI> parts = [];
        // The rectangles are copied into a list because the region is disposed on return.
        using var all = changed.CreateRectIterator();
        while (all.Next(out var part)) parts.Add(part);
        return parts;
    }
}
