/*
 * Loads, holds and replaces scenes on a headless stage. The constructor registers two scenes, each
 * building one object below its root, while the object old lives in the scene that is there from
 * the beginning. A load is only asked for by the call and takes effect in a later step, so the
 * tests step the host before they look.
 */
namespace Patio.Engine.Tests;

public sealed class ScenesTests : IDisposable
{
    private readonly HeadlessHost host = new();
    private readonly SceneObject old = new("old");

    public ScenesTests()
    {
        host.Stage.Scenes.Register("loading", static root => _ = new SceneObject("bar", root));
        host.Stage.Scenes.Register("garden", static root => _ = new SceneObject("pond", root));
    }

    private Scenes Scenes => host.Stage.Scenes;

    public void Dispose() => host.Dispose();

    [Fact]
    public void A_scene_opens_beside_the_others_until_one_replaces_them_all()
    {
        var keeper = new SceneObject("keeper");
        keeper.KeepAcrossScenes();

        var load = Scenes.Load("loading", beside: true);
        Assert.False(load.IsDone);
        host.Step();
        Assert.True(load.IsDone);
        Assert.True(old.Exists());
        Assert.Equal("loading", Scenes.ActiveName);

        Scenes.Load("garden");
        host.Step();
        Assert.Equal(["garden"], Scenes.All.Select(scene => scene.Name));
        Assert.False(old.Exists());
        Assert.True(keeper.Exists() && keeper.ActiveInTree);
        Assert.True(host.Find("pond").ActiveInTree);
    }

    [Fact]
    public void A_held_scene_is_ready_and_waits_until_it_may_open()
    {
        // A held scene stops at a progress of 0.9 and leaves the old one untouched; after Activate
        // it still needs a step to open.
        var load = Scenes.Load("garden", hold: true);
        host.Run(0.5);
        Assert.True(load is { IsReady: true, IsDone: false, Progress: 0.9f });
        Assert.True(old.Exists());

        load.Activate();
        host.Step();
        Assert.Equal(1, load.Progress);
        Assert.Equal("garden", Scenes.ActiveName);
    }

    [Fact]
    public void What_ends_with_its_scene_may_close_another_one()
    {
        Scenes.Load("loading", beside: true);
        host.Step();
        // The component unloads "loading" from its OnDestroyed, while the change to "garden" is
        // itself removing the scenes.
        old.Add<Closer>();

        Scenes.Load("garden");
        host.Run(0.1);

        Assert.Equal(["garden"], Scenes.All.Select(scene => scene.Name));
    }

    private sealed class Closer : Component
    {
        protected override void OnDestroyed() => Owner.Stage.Scenes.Unload("loading");
    }
}
