/*
 * Checks awaitable operations: async methods built on them, timeouts, delayed calls, the way back
 * to the game's thread, routines, clips and queued commands. The host field is created before the
 * constructor body runs, so InitContext is called with a host in place. The tests start an
 * operation, let time pass with host.Step or host.Run, and then read IsDone, Result, Error or
 * Status. Where real threads take part, SpinUntil sets an upper limit to the wait.
 */
using EngineExtend;
using Korvane.Utility.AsyncOperation;
using Korvane.Utility.Command;
using Patio.Engine;

namespace Patio.Game.Tests;

public sealed class OperationsTests : IDisposable
{
    private readonly HeadlessHost host = new();

    public OperationsTests() => AwaitAsync.InitContext();

    public void Dispose()
    {
        host.Dispose();
        StaticState.Reset();
    }

    [Fact]
    public void A_method_tells_its_end_and_never_throws()
    {
        var source = new AsyncCompletionSource<int>();
        var half = Half();
        Assert.False(half.IsDone);

        source.Done(8);
        Assert.Equal((4, null), (half.Result, half.Error));
        source = new();
        // The source is done before Half awaits it, so this run also covers the way without
        // waiting. The exception ends up in Error instead of being thrown at the caller.
        source.Done(7);
        Assert.Contains("odd", Half().Error);

        async IAwaiter<int> Half()
        {
            var value = (int)(await source)!;
            return value % 2 == 0 ? value / 2 : throw new ArgumentException("odd");
        }
    }

    [Fact]
    public void Who_waits_is_not_forgotten_when_another_thread_ends_it_just_then()
    {
        // Done may fall between the look at IsDone and the registration of whoever goes on. That
        // moment is short, so many tries are made to hit it.
        for (var i = 0; i < 2000; i++)
        {
            var operation = new SimpleAsyncOperation();
            ThreadPool.UnsafeQueueUserWorkItem(static ending => ending.Done(), operation, false);
            var waiting = Wait(operation);
            Assert.True(SpinWait.SpinUntil(() => waiting.IsDone, 20_000));
        }

        static async IAwaiter Wait(IAwaiter operation) => await operation;
    }

    [Fact]
    public void Time_is_up_only_for_what_has_not_come()
    {
        var (early, late) = (new AsyncCompletionSource<int>(), new AsyncCompletionSource<int>());
        early.Timeout(1);
        late.Timeout(1);

        early.Done(1);
        host.Run(2);
        // This comes after the timeout and is ignored: the result stays 0 and the error stays.
        late.Done(2);

        Assert.Equal((false, null, 1), (early.IsTimeout, early.Error, early.Result));
        Assert.Equal((true, "Timed Out", 0), (late.IsTimeout, late.Error, late.Result));
    }

    [Fact]
    public void A_late_call_that_fails_holds_up_no_other()
    {
        var called = "";
        CustomUpdate.Add(0, () => called += "a");
        CustomUpdate.Add(0, static () => throw new InvalidOperationException("and this is no reason to stop"));
        // Add returns what Remove needs, so b is taken out before the step that would call it.
        CustomUpdate.Remove(CustomUpdate.Add(0, () => called += "b"));
        CustomUpdate.Add(0, () => called += "c");
        Assert.Empty(called);

        host.Step();

        Assert.Equal("ac", called);
    }

    [Fact]
    public void Another_thread_finds_back_to_the_games()
    {
        var thread = 0;
        var switching = Task.Run(async () =>
        {
            await AwaitAsync.SwitchToMainThread();
            thread = Environment.CurrentManagedThreadId;
        }, TestContext.Current.CancellationToken);

        // What follows the switch is run by a step of the host, so this thread steps until the
        // task is over.
        SpinWait.SpinUntil(() =>
        {
            host.Step();
            return switching.IsCompleted;
        }, 20_000);

        Assert.Equal(Environment.CurrentManagedThreadId, thread);
    }

    [Fact]
    public void Several_are_waited_for_together()
    {
        var (first, second) = (new SimpleAsyncOperation(), new SimpleAsyncOperation());
        // A null among the operations is skipped, so the first wait ends with two of them and
        // takes over the error of the second.
        var (all, one) = (AwaitAsync.AwaitAll(first, null, second), AwaitAsync.AwaitOneOf(first, second));

        Assert.Equal((true, true), (AwaitAsync.AwaitAll(null).IsDone, AwaitAsync.AwaitOneOf().IsDone));
        first.Done();
        Assert.Equal((false, true), (all.IsDone, one.IsDone));

        // Nobody has called whoever goes on then, so nobody can be told.
        all.OnCompleted += static _ => throw new InvalidOperationException("and this is no reason to stop");
        second.SetError("lost");
        host.Step();
        Assert.Equal((true, "lost"), (all.IsDone, all.Error));
    }

    [Fact]
    public void A_routine_waits_for_an_operation()
    {
        var work = new SimpleAsyncOperation();
        var seconds = 0.0;
        var waiter = new SceneObject("waiter").Add<Waiter>();
        waiter.Run(Steps());

        host.Run(0.5);
        work.Done();
        host.Run(0.5);

        // The first wait costs no time, as its operation is done from the start, so the routine
        // goes on right after work ends at 0.5 seconds.
        Assert.InRange(seconds, 0.5, 0.6);

        IEnumerator<Wait> Steps()
        {
            yield return waiter.Run(NullAsyncOperation<int>.DefaultObject);
            yield return waiter.Run(work);
            seconds = waiter.Time.Seconds;
        }
    }

    /// <summary>
    /// The awaiter for the beginning is set to the name in, so that clip counts as played at once.
    /// The other two are waited for until their last keys at 1 and 2 seconds.
    /// </summary>
    [Theory]
    [InlineData("in", 0.0)]
    [InlineData("out", 1.0)]
    [InlineData("other", 2.0)]
    public void A_clip_is_waited_for_until_it_begins_or_ends(string name, double seconds)
    {
        var film = Drawing.Read("film.svg", new StringReader("""
            <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 9 9"><metadata>
            <clip name="in"><fade keys="0: 0; 1: 1"/></clip><clip name="out"><fade keys="0: 1; 1: 0"/></clip><clip name="other"><fade keys="0: 1; 2: 0"/></clip>
            </metadata></svg>
            """)).Template.Copy();
        film.Add<AnimatorStateEnterAwaiter>().Name = "in";
        film.Add<AnimatorStateExitAwaiter>();
        // The copy's timeline need not stand at zero, so durations are measured from here.
        var began = film.Timeline.Seconds;

        var played = film.Get<ClipPlayer>().PlayAsync(name);
        while (!played.IsDone) host.Step();

        Assert.InRange(film.Timeline.Seconds - began, seconds, seconds + 0.1);
    }

    [Fact]
    public void Commands_take_turns_and_one_that_fails_holds_nobody_up()
    {
        var errors = new List<string>();
        CommandQueueMgr.UnobservedException += Note;
        var work = new TaskCompletionSource();
        // The first command stays open until the test ends its work; the second has no task and
        // succeeds as soon as it is its turn.
        var (first, second, third) = (new Errand(work), new Errand(null), new Errand(null));

        first.Start();
        second.Start();
        third.Start();
        third.Cancel();
        Assert.Equal((Status.Running, Status.Pending, Status.Canceled), (first.Status, second.Status, third.Status));

        work.SetException(new ArgumentException("no way"));
        host.Run(0.1);

        Assert.Equal((Status.Failed, Status.Success), (first.Status, second.Status));
        Assert.True(first.IsDone);
        Assert.Equal(["no way"], errors);
        Assert.Throws<InvalidOperationException>(second.Start);
        // The event is static and would keep the handler for later tests.
        CommandQueueMgr.UnobservedException -= Note;

        void Note(Exception exception) => errors.Add(exception.Message);
    }

    [Fact]
    public void A_command_that_is_taken_back_stays_so_though_its_work_ends_at_once()
    {
        var errand = new Errand(new TaskCompletionSource());
        errand.Start();

        // Cancel also cancels the work through OnCancel, and the end of that task must not
        // overwrite the status or the error.
        errand.Cancel();
        host.Run(0.1);

        Assert.Equal((Status.Canceled, "cancel by user", true), (errand.Status, errand.Error, errand.IsDone));
    }

    private sealed class Waiter : Component;

    private sealed class Errand(TaskCompletionSource? work) : CommandBase<int>
    {
        protected override Task? OnExecute() => work?.Task;

        protected override void OnCancel() => work?.SetCanceled();
    }
}
