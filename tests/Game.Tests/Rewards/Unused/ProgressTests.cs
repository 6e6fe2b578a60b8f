/*
 * Hangs a ring, a finish mark and a count under one owner and checks that CircleProgress shows the
 * share as fill and swaps the count for the mark once it is full.
 */
using HotFixTag;
using Patio.Engine;

namespace Patio.Game.Tests;

public sealed class ProgressTests : IDisposable
{
    private readonly HeadlessHost host = new();

    public void Dispose() => host.Dispose();

    /// <summary>
    /// 0 of 0 is expected to be full with a fill of 1, where a bare division would give no number.
    /// </summary>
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
