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
    public void Only_what_changes_within_a_vignette_is_drawn_alone()
    {
        var frame = new SceneObject("frame") { Size = new(100, 100) };
        frame.Add(new Vignette { Margin = 10 });
        var (inside, outside) = (new SceneObject("inside", frame), new SceneObject("outside"));

        Assert.Equal(new SKRectI(480, 900, 600, 1020), ChangedBy(() => inside.X++));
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
        host.Stage.NeedsDrawing = false;
        host.Run(seconds);
        host.Stage.NeedsDrawing = false;
    }

    private SKRectI? ChangedBy(Action change)
    {
        host.Stage.NeedsDrawing = false;
        change();
        Assert.True(host.Stage.NeedsDrawing);
        return Painter.ChangedPart(host.Stage);
    }
}
