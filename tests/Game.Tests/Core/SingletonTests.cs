/*
 * Checks two ways to hold a single instance: Singleton for plain classes, and MonoSingleton for
 * components, which takes one from the scene or makes its own. The nested classes count how often
 * they are created or initialised, which the tests compare with what Instance returns. The
 * headless host supplies the stage and is disposed before the static state is reset.
 */
using Patio.Engine;

namespace Patio.Game.Tests;

public sealed class SingletonTests : IDisposable
{
    private readonly HeadlessHost host = new();

    public void Dispose()
    {
        host.Dispose();
        StaticState.Reset();
    }

    [Fact]
    public void Two_threads_get_the_same_instance()
    {
        Plain.Made = 0;
        var found = new Plain[8];

        Parallel.For(0, found.Length, i => found[i] = Plain.Instance);

        Assert.Single(found.Distinct());
        // The constructor counts, so a second instance would be noticed even if it had been thrown
        // away and no thread had received it.
        Assert.Equal(1, Plain.Made);
        Assert.True(found[0].IsReady);
    }

    [Fact]
    public void A_class_that_anybody_can_create_is_no_singleton()
    {
        // Open declares no constructor, so C# gives it a public one, and that is what Instance
        // refuses.
        var error = Assert.Throws<InvalidOperationException>(() => Open.Instance);

        Assert.Equal($"Not Find Non-Public ctors(){typeof(Open)}", error.Message);
    }

    [Fact]
    public void A_component_that_stands_in_a_scene_is_the_instance()
    {
        var placed = new SceneObject("placed").Add<Manager>();

        Assert.Same(placed, Manager.Instance);
    }

    [Fact]
    public void A_made_component_survives_a_change_of_scene_and_comes_back_when_destroyed()
    {
        host.Stage.Scenes.Register("next", _ => { });
        var first = Manager.Instance;

        host.Stage.Scenes.Load("next");
        host.RunUntil(() => host.Stage.Scenes.ActiveName == "next");
        Assert.Same(first, Manager.Instance);
        Assert.Equal("Manager", first.Owner.Name);

        first.Owner.DestroyNow();
        Assert.NotSame(first, Manager.Instance);
        // Each component has its own counter, so 1 means that the replacement was initialised
        // once, although Instance has been read twice since the old one was destroyed.
        Assert.Equal(1, Manager.Instance.Initialised);
    }

    private sealed class Plain : Singleton<Plain>
    {
        public static int Made;

        /// <summary>
        /// Should the lock-out fail, constructors would run side by side, and a plain increment
        /// could lose one of them.
        /// </summary>
        private Plain() => Interlocked.Increment(ref Made);

        public bool IsReady { get; private set; }

        public override void OnSingletonInit() => IsReady = true;
    }

    private sealed class Open : Singleton<Open>;

    private sealed class Manager : MonoSingleton<Manager>
    {
        public int Initialised { get; private set; }

        public override void OnSingletonInit() => Initialised++;
    }
}
