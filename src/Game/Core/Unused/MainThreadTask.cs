using Patio.Engine;
using Patio.Game;

namespace KVF.Tasks;

/// <summary>Work that other threads hand to the game's own. The first call has to come from there.</summary>
public static class MainThreadTask
{
    private static readonly List<Action> taskList = [];
    private static readonly List<Action> lateTaskList = [];
    private static SynchronizationContext? mainThread;

    static MainThreadTask() => StaticState.OnReset(static () =>
    {
        mainThread = null;
        taskList.Clear();
        lateTaskList.Clear();
    });

    private static SynchronizationContext Main =>
        mainThread ??= SynchronizationContext.Current ?? throw new InvalidOperationException("Initialize the class on the main thread, please!");

    public static void Initialize() => _ = Main;

    public static bool IsMainThread() => SynchronizationContext.Current == Main;

    /// <summary>Returns when it is done. Only on the game's own thread an error is the caller's.</summary>
    public static void RunTask(Action action)
    {
        if (IsMainThread())
        {
            action();
            return;
        }

        var done = new ManualResetEventSlim();
        Main.Post(_ =>
        {
            try
            {
                action();
            }
            finally
            {
                done.Set();
            }
        }, null);
        done.Wait();
    }

    /// <summary>Runs it at the start of the next frame.</summary>
    /// <param name="ignoreIfExists">Once is enough: if it already waits, nothing.</param>
    public static void AddTask(Action action, bool ignoreIfExists) => Add(taskList, action, ignoreIfExists, static run => run());

    /// <summary>Runs it in the next frame, when all components have made their steps.</summary>
    /// <inheritdoc cref="AddTask"/>
    public static void AddLateTask(Action action, bool ignoreIfExists) => Add(lateTaskList, action, ignoreIfExists, static run => Stage.Current.Game.After(0, run));

    private static void Add(List<Action> waiting, Action action, bool ignoreIfExists, Action<Action> begin)
    {
        lock (waiting)
        {
            if (ignoreIfExists && waiting.Contains(action)) return;
            waiting.Add(action);
        }

        Main.Post(_ => begin(() =>
        {
            lock (waiting) waiting.Remove(action);
            action();
        }), null);
    }
}
