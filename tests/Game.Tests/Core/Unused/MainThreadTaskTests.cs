/*
 * Checks that work handed over by other threads is done when the game takes a step, in the right
 * place of that step and without losing failures. Initialize runs on the test's thread first,
 * which makes that one the game's; then Elsewhere or Task.Run plays the other thread, and
 * host.Step lets the queued work run.
 */
using KVF.Tasks;
using Patio.Engine;

namespace Patio.Game.Tests;

public sealed class MainThreadTaskTests : IDisposable
{
    private readonly HeadlessHost host = new();
    private readonly List<string> done = [];

    public void Dispose()
    {
        host.Dispose();
        StaticState.Reset();
    }

    [Fact]
    public void What_waits_already_comes_once_and_late_tasks_after_all_steps()
    {
        MainThreadTask.Initialize();
        new SceneObject("walker").Add<Walker>().Stepped = () => Note("step");
        var (task, late) = ((Action)(() => Note("task")), (Action)(() => Note("late")));

        Elsewhere(() =>
        {
            MainThreadTask.AddLateTask(late, ignoreIfExists: true);
            MainThreadTask.AddLateTask(late, ignoreIfExists: true);
            // The first call adds the task, the second finds it waiting and is ignored, the third
            // adds it again regardless: two runs in all.
            MainThreadTask.AddTask(task, ignoreIfExists: false);
            MainThreadTask.AddTask(task, ignoreIfExists: true);
            MainThreadTask.AddTask(task, ignoreIfExists: false);
        });
        host.Step();
        Assert.Equal(["task", "task", "step", "late"], done);

        // The queue was emptied by the step, so the same task is no duplicate now.
        MainThreadTask.AddTask(task, ignoreIfExists: true);
        host.Step();
        Assert.Equal(["task", "step"], done[4..]);
    }

    [Fact]
    public void Another_thread_waits_until_the_game_has_done_it_also_if_that_fails()
    {
        MainThreadTask.Initialize();
        var errors = new List<Exception>();
        host.Stage.Faulted = errors.Add;
        // On the game's own thread the work runs at once and its exception reaches the caller.
        Assert.Throws<FormatException>(static () => MainThreadTask.RunTask(static () => throw new FormatException()));

        var waiting = Task.Run(static () => MainThreadTask.RunTask(static () => throw new FormatException()), TestContext.Current.CancellationToken);
        // The other thread is blocked until a step does its work, so this one has to keep
        // stepping. The failure goes to Faulted, and the waiting call returns normally.
        Assert.True(SpinWait.SpinUntil(() =>
        {
            host.Step();
            return waiting.IsCompletedSuccessfully;
        }, TimeSpan.FromSeconds(20)));
        Assert.Single(errors);
    }

    [Fact]
    public void The_first_call_has_to_come_from_the_game() => Assert.IsType<InvalidOperationException>(Elsewhere(MainThreadTask.Initialize));

    private static Exception? Elsewhere(Action action)
    {
        // Who waits for a task may be made to do it himself.
        Exception? error = null;
        // An exception that left the thread would end the process, so it is recorded and handed
        // back.
        var thread = new Thread(() => error = Record.Exception(action));
        thread.Start();
        thread.Join();
        return error;
    }

    private void Note(string what) => done.Add(what);

    private sealed class Walker : Component
    {
        public Action Stepped { get; set; } = static () => { };

        protected override void OnStep() => Stepped();
    }
}
