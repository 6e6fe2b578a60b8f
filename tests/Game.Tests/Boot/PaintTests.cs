using Patio.Engine;
using SkiaSharp;

namespace Patio.Game.Tests;

public sealed class PaintTests
{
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
}
