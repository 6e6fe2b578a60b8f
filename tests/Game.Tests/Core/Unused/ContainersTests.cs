/*
 * Checks small containers: pools of objects, arrays and scene objects, a list of callbacks, a
 * message bus, a list of repeated steps and a lookup of numbers. The tests fill a container past
 * its limit, or change it while it is being walked through, and then compare what comes out, often
 * with its order. Limits and reuse are told by which instance comes back, not by looking inside
 * the pools.
 */
using Korvane.Utility;
using Korvane.Utility.LinkList;
using Korvane.Utility.Message;
using Korvane.Utility.Pool;
using Korvane.Utility.Update;
using Libs;
using Manager;
using Patio.Engine;

namespace Patio.Game.Tests;

public class ContainersTests
{
    [Fact]
    public void A_pool_keeps_only_so_many()
    {
        var destroyed = new List<string>();
        var pool = new ObjectPool<string>(2, static () => "new", destroyed.Add);

        foreach (var name in new[] { "a", "b", "c" }) pool.Release(name);

        Assert.Equal(["c"], destroyed);
        // The last one released comes out first; once both are gone, the factory makes a new one.
        Assert.Equal(["b", "a", "new"], [pool.Create(), pool.Create(), pool.Create()]);
    }

    [Fact]
    public void Ten_boards_of_a_size_wait_for_their_next_use()
    {
        // All eleven are taken before one is returned, so they are eleven different arrays, one
        // more than the pool keeps.
        var boards = Enumerable.Range(0, 11).Select(_ => ArrayPool.GetArray(10, 10)).ToList();
        boards.ForEach(ArrayPool.ReturnArray);

        Assert.DoesNotContain(ArrayPool.GetArray(9, 10), boards);
        Assert.Equal(10, Enumerable.Range(0, 11).Count(_ => boards.Contains(ArrayPool.GetArray(10, 10))));
    }

    [Fact]
    public void Callbacks_may_join_and_leave_while_they_are_called()
    {
        var called = new List<string>();
        var list = DelegateList<int>.CreateWithGlobalCache();
        Action<int> leaving = _ => called.Add("leaving");
        // Within one Invoke this callback removes the next one, adds another and throws. The
        // removed one must not run any more, the added one must, and the two left are this one and
        // the added one.
        list.Add(_ =>
        {
            list.Remove(leaving);
            if (called.Count == 0) list.Add(_ => called.Add("joined"));
            throw new InvalidOperationException("and this is no reason to stop");
        });
        list.Add(leaving);

        list.Invoke(1);

        Assert.Equal(["joined"], called);
        Assert.Equal(2, list.Count);
    }

    [Fact]
    public void Who_leaves_makes_room_for_who_comes()
    {
        var nodes = new LinkedListNodeCache<Action<int>?>();
        var list = new DelegateList<int>(nodes.Acquire, nodes.Release);
        for (var i = 0; i < 5; i++)
        {
            list.Add(Leave);
            list.Invoke(i);
        }

        Assert.Equal((0, 1, 1), (list.Count, nodes.CreatedNodeCount, nodes.CachedNodeCount));

        void Leave(int value) => list.Clear();
    }

    [Fact]
    public void A_template_has_ten_idle_copies_at_most()
    {
        using var host = new HeadlessHost();
        var template = new SceneObject("cup");
        var pool = new PoolMgr().GetOrCreatePool("cups");
        var cups = Enumerable.Range(0, 11).Select(_ => pool.CreateObject(template)).ToList();

        cups.ForEach(pool.DestoryObject);
        // A second return of a copy that is idle already must change nothing: it is neither stored
        // twice nor destroyed, though the ten places are full.
        pool.DestoryObject(cups[0]);
        host.Step();

        Assert.Equal([cups[10]], cups.Where(static cup => !cup.Exists()));
        Assert.Same(cups[9], pool.CreateObject(template));
        Assert.Same(cups[8], pool.CreateObject(template));
    }

    [Fact]
    public void A_message_keeps_its_arguments_though_all_have_left()
    {
        var heard = 0;
        var bus = new Message();
        Action listener = () => heard++;
        bus.AddListener("cat", listener);
        bus.RemoveListener("cat", listener);

        // The name was first used for a listener without arguments, so this one with a number is
        // not taken, and the 10 is heard by nobody.
        bus.AddListener<int>("cat", number => heard += number);
        bus.AddListener("", listener);
        bus.Invoke("cat", 10);
        bus.Invoke("");
        Assert.Equal(0, heard);

        bus.AddListener("cat", listener);
        bus.Invoke("cat");
        Assert.Equal(1, heard);
    }

    [Fact]
    public void Steps_are_taken_until_they_say_no()
    {
        var taken = "";
        var list = new UpdateList { () => Take("a", false), () => Take("b", true), () => Take("c", false) };

        list.Update();
        list.Update();

        // The first update runs a, c and b, the second b alone, so the order may change when a
        // step drops out.
        Assert.Equal("acbb", taken);

        bool Take(string step, bool again)
        {
            taken += step;
            return again;
        }
    }

    /// <summary>
    /// A stored long that is too large becomes int.MaxValue, but the same number as text counts as
    /// not found.
    /// </summary>
    [Theory]
    [InlineData(5_000_000_000L, true, int.MaxValue)]
    [InlineData("12", true, 12)]
    [InlineData("5000000000", false, 0)]
    [InlineData(1.5, false, 0)]
    [InlineData("abc", false, 0)]
    [InlineData(null, false, 0)]
    public void A_number_may_stand_as_a_text(object? stored, bool found, int expected)
    {
        Assert.Equal(found, DicUtility.TryGetInt(new Dictionary<string, object?> { ["a"] = stored }, "a", out int value));
        Assert.Equal(expected, value);
    }
}
