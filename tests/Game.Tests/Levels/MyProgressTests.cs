/*
 * Gives a MyProgress a picture and a label on a headless stage, calls SetProgress once and
 * compares the picture's fill and the label's text, also for a sum of zero.
 */
using HotFixTag.MyUI;
using Patio.Engine;

namespace Patio.Game.Tests;

public sealed class MyProgressTests : IDisposable
{
    private readonly HeadlessHost host = new();

    public void Dispose() => host.Dispose();

    /// <summary>
    /// Fill stops at 1 and the percentage at 100%, but a count keeps its real numbers, as in
    /// 1,700/1,500.
    /// </summary>
    [Theory]
    [InlineData(MyProgress.TextType.Count, 3, 5, 0.6f, "3/5")]
    [InlineData(MyProgress.TextType.Count, 1700, 1500, 1, "1,700/1,500")]
    [InlineData(MyProgress.TextType.Progress, 7, 5, 1, "100%")]
    [InlineData(MyProgress.TextType.Progress, 1, 4, 0.25f, "25%")]
    [InlineData(MyProgress.TextType.Progress, 1, 0, 0.5f, "")]
    public void A_bar_is_never_more_than_full(MyProgress.TextType type, int value, int sum, float fill, string text)
    {
        var owner = new SceneObject("bar", host.Stage.Scenes.Root);
        var image = new SceneObject("progress-image", owner).Add<Picture>();
        // With a sum of 0 the expected fill is this same 0.5.
        image.Fill = 0.5f;
        var label = new SceneObject("progress-label", owner).Add<Label>();
        var bar = owner.Add<MyProgress>();
        bar._textType = type;

        bar.SetProgress(value, sum);

        Assert.Equal((fill, text), (image.Fill, label.Text));
    }
}
