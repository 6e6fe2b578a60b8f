/*
 * Checks the order, the waking and the handling of errors in a thread that runs actions when they
 * are due. Time stands still until a test turns the clock. Post queues an action that notes its
 * name, and Pass turns the clock and waits until the thread has finished, so that the list can be
 * read afterwards.
 */
using KVF.Lib;
using Patio.Engine;

namespace Patio.Game.Tests;

/// <summary>Work that waits for its time on another thread.</summary>
public sealed class KVFLoopThreadTests
{
    /// <summary>
    /// Real time, unlike the clock: a limit for a thread that hangs, not a delay.
    /// </summary>
    private static readonly TimeSpan patience = TimeSpan.FromSeconds(20);

    private readonly TurnedClock clock = new(new(2026, 5, 4, 10, 0, 0, default));
    private readonly List<string> done = [];
    private readonly KVFLoopThread thread;

    public KVFLoopThreadTests() => thread = new("test", clock);

    [Fact]
    public void Actions_come_as_they_are_due_and_equals_in_their_order()
    {
        Post("100", 100);
        Post("50", 50);
        Post("50 again", 50);
        Post("now", 0);
        Post("late already", -5);
        Pass(0);
        // Zero and a negative delay are both due at once and keep the order in which they were
        // posted.
        Assert.Equal(["now", "late already"], done);

        Pass(40);
        // Posted at 40, this is due at 45, before the two that have waited for 50 since the start.
        // The next passes stop at 45, 50 and 100.
        Post("between", 5);
        Pass(5);
        Pass(5);
        Assert.Equal(["between", "50", "50 again"], done.Skip(2));
        Pass(50);
        Assert.Equal("100", done[^1]);
    }

    [Fact]
    public void An_alarm_wakes_the_thread_for_what_is_due()
    {
        using var rung = new ManualResetEventSlim();
        thread.AddTask(rung.Set, TimeSpan.FromSeconds(40));
        Pass(0);
        Assert.False(rung.IsSet);

        // Turned directly and not through Pass, so that the thread has to be woken by the clock
        // and not by a call of WaitUntilDone.
        clock.Turn(TimeSpan.FromSeconds(40));
        Assert.True(rung.Wait(patience, TestContext.Current.CancellationToken));
    }

    [Fact]
    public void An_action_that_fails_stops_nobody()
    {
        thread.AddTask(static () => throw new InvalidOperationException("as planned"));
        Post("next", 0);
        Pass(0);

        Assert.Equal(["next"], done);
    }

    private void Post(string name, int milliseconds) => thread.AddTask(() => done.Add(name), TimeSpan.FromMilliseconds(milliseconds));

    private void Pass(int milliseconds)
    {
        clock.Turn(TimeSpan.FromMilliseconds(milliseconds));
        Assert.True(thread.WaitUntilDone(patience));
    }
}
