/*
 * Covers the two pools of ObjectPool and the delayed calls of CoroutineUtil. Effects go through
 * getObj and recycleObj and are copied when only one is left; cells are registered first and come
 * back through getPoolObj as themselves. The host supplies the stage and its time, and the static
 * state is reset after each test.
 */
using Libs;
using Patio.Engine;
using ZaroRivi;

namespace Patio.Game.Tests;

public sealed class PoolTests : IDisposable
{
    private readonly HeadlessHost host = new();

    public void Dispose()
    {
        host.Dispose();
        StaticState.Reset();
    }

    [Fact]
    public void One_returned_effect_is_copied_and_two_are_handed_out_in_turn()
    {
        Assert.Null(ObjectPool.getObj("spark"));
        // The "(Clone)" is no part of the name under which the pool keeps it.
        var first = new SceneObject("spark(Clone)");
        ObjectPool.recycleObj(first);

        var copy = ObjectPool.getObj("spark")!;
        Assert.NotSame(first, copy);
        Assert.True(copy.Active);
        Assert.False(first.Active);

        ObjectPool.recycleObj(copy);
        // Two are idle now, so the first is handed out itself. That leaves only the copy, which is
        // then copied in its turn.
        Assert.Same(first, ObjectPool.getObj("spark"));
        Assert.NotSame(copy, ObjectPool.getObj("spark"));
    }

    [Fact]
    public void No_effect_outlives_a_change_of_mode_for_long()
    {
        // Asking makes the name known to the pool. Nobody has asked for "sign", so that object is
        // left alone and stays active.
        ObjectPool.getObj("spark");
        var idle = new SceneObject("spark");
        var late = new SceneObject("spark");
        var stranger = new SceneObject("sign");
        ObjectPool.recycleObj(idle);

        ObjectPool.ClearPoolObject();
        // Returned after the clearing, yet it has to go as well.
        ObjectPool.recycleObj(late);
        ObjectPool.recycleObj(stranger);
        host.Step();

        Assert.Equal((false, false), (idle.Exists(), late.Exists()));
        Assert.True(stranger.Active);
    }

    [Fact]
    public void A_cell_is_told_when_it_leaves_the_pool_and_when_it_returns()
    {
        Assert.Null(ObjectPool.getPoolObj("cell"));
        var cell = new SceneObject("cell(Clone)");
        var diary = cell.Add<Cell>();
        ObjectPool.RegisterPoolObj("cell", cell);

        // The only cell is in use, and unlike an effect it isn't copied.
        Assert.Null(ObjectPool.getPoolObj("cell"));
        ObjectPool.RecyclePoolObj(cell);
        Assert.False(cell.Active);
        Assert.Same(cell, ObjectPool.getPoolObj("cell"));

        ObjectPool.ClearPoolObject();
        host.Step();
        // Registering writes no line. The cell is in use when the pool is cleared, and is
        // destroyed all the same.
        Assert.Equal(["back", "out"], diary.Lines);
        Assert.False(cell.Exists());
    }

    [Fact]
    public void A_free_call_outlives_its_caller_and_one_with_a_context_does_not()
    {
        var calls = new List<string>();
        var caller = new SceneObject("caller").Add<Cell>();
        // At half speed 0.5 seconds of game time take a whole real second. So nothing has happened
        // at 0.45, the real-time call has come by 0.55 and the other by 1.05. The call with a
        // context never comes, for its caller is destroyed first.
        host.Stage.Game.Speed = 0.5f;
        CoroutineUtil.DispatchAfter(0.5f, () => calls.Add("game time"));
        CoroutineUtil.DoDelayRealTimeAction(0.5f, () => calls.Add("real time"));
        CoroutineUtil.DoDelayByContext(caller, 0.5f, () => calls.Add("context"));
        caller.Owner.DestroyNow();

        host.Run(0.45);
        Assert.Empty(calls);
        host.Run(0.1);
        Assert.Equal(["real time"], calls);
        host.Run(0.5);
        Assert.Equal(["real time", "game time"], calls);
    }

    private sealed class Cell : Component, BasePool
    {
        public List<string> Lines { get; } = [];

        public void OnSpawn() => Lines.Add("out");

        public void OnUnspawn() => Lines.Add("back");

        public void RecycleObj() { }
    }
}
