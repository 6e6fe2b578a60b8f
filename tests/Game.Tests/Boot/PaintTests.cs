using Patio.Engine;
using SkiaSharp;

namespace Patio.Game.Tests;

public sealed class PaintTests
{
    static PaintTests() => Drawings.ComponentsFrom(typeof(GameProgram).Assembly);

    /// <summary>Each of the three has pictures named "closed", "shaking" and "open".</summary>
    [Theory]
    [InlineData("jar-left")]
    [InlineData("jar-middle")]
    [InlineData("jar-right")]
    public void A_jar_that_was_painted_in_advance_opens_without_a_gap(string name)
    {
        using HeadlessHost host = new(1080, 1920);
        Drawings.Paint("jars", host.Stage.PixelScale);
        Drawings.Finish();
        Drawings.Load("jars").Find(name)!.Find("open")!.Copy().Active = true;

        using SKBitmap bitmap = new(1080, 1920);
        using SKCanvas canvas = new(bitmap);
        Painter.Draw(host.Stage, canvas);

        Assert.False(host.Stage.IsUnfinished);
    }

    /// <summary>The story's place is painted while the way to it is seen, smaller than it was drawn. That is no other window.</summary>
    [Fact]
    public void What_is_painted_in_advance_at_another_size_costs_the_screen_none_of_its_pictures()
    {
        using HeadlessHost host = new(1080, 1920);
        Drawings.Load("logo").Copy();
        using var bitmap = host.Picture();
        Drawings.Paint("story-courtyard", host.Stage.PixelScale, 0.7f);
        Drawings.Finish();
        HeadlessHost.CleanUp();

        using SKCanvas canvas = new(bitmap);
        Painter.Draw(host.Stage, canvas);

        Assert.False(host.Stage.IsUnfinished);
    }
}
