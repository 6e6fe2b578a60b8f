using HotFixTag;
using HotFixTag.MyUI;
using Patio.Engine;

namespace Patio.Game.Tests;

public sealed class ProgressTests : IDisposable
{
    private readonly HeadlessHost host = new();

    public void Dispose() => host.Dispose();

    [Theory]
    [InlineData(MyProgress.TextType.Count, 3, 5, 60, "3/5")]
    [InlineData(MyProgress.TextType.Count, 7, 5, 100, "7/5")]
    [InlineData(MyProgress.TextType.Progress, 7, 5, 100, "100%")]
    [InlineData(MyProgress.TextType.Progress, 1, 3, 33, "33%")]
    [InlineData(MyProgress.TextType.Progress, 1, 0, 8, "")]
    public void A_bar_is_never_more_than_full(MyProgress.TextType type, int value, int sum, int width, string text)
    {
        var owner = new SceneObject("bar", host.Stage.Scenes.Root);
        var image = new SceneObject("progress-image", owner) { Size = new(8, 20) };
        var label = new SceneObject("progress-label", owner).Add<Label>();
        var bar = owner.Add<MyProgress>();
        bar._textType = type;

        bar.SetProgress(value, sum);

        Assert.Equal((width, 20, text), ((int)image.Size.X, (int)image.Size.Y, label.Text));
    }

    [Theory]
    [InlineData(2, 4, 0.5, false)]
    [InlineData(4, 4, 1, true)]
    [InlineData(0, 0, 1, true)]
    public void A_ring_counts_until_it_is_full(int value, int target, float fill, bool isFull)
    {
        var owner = new SceneObject("ring", host.Stage.Scenes.Root);
        var ring = new SceneObject("progress", owner).Add<Picture>();
        var (finish, count) = (new SceneObject("finish", owner), new SceneObject("count", owner).Add<Label>());

        owner.Add<CircleProgress>().SetProgress((value, target));

        Assert.Equal((fill, isFull, !isFull), (ring.Fill, finish.Active, count.Owner.Active));
    }
}
