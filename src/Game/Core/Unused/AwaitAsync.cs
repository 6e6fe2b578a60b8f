using EngineExtend;
using Korvane.Utility.KVException;
using Patio.Game;

namespace Korvane.Utility.AsyncOperation;

/// <summary>Makes operations of time, of other operations and of a change of thread.</summary>
public static class AwaitAsync
{
    private static SynchronizationContext? mainContext;
    private static int mainThreadId;

    static AwaitAsync() => StaticState.OnReset(static () => mainContext = null);

    /// <summary>To be called on the game's thread before others want to come back to it.</summary>
    public static void InitContext() => (mainContext, mainThreadId) = (SynchronizationContext.Current, Environment.CurrentManagedThreadId);

    /// <param name="sync">Waits until it is done.</param>
    public static void RunInMain(Action<object?>? callback, object? argument = null, bool sync = false)
    {
        if (callback is null) return;
        if (mainContext is null || Environment.CurrentManagedThreadId == mainThreadId) callback(argument);
        else if (sync) mainContext.Send(callback.Invoke, argument);
        else mainContext.Post(callback.Invoke, argument);
    }

    /// <summary>What follows the <c>await</c> runs on the game's thread.</summary>
    public static IAwaiter SwitchToMainThread() => new SwitchToMainThreadImpl(false);

    /// <summary>What follows the <c>await</c> runs on the game's thread, while the thread that was left waits.</summary>
    public static IAwaiter SyncSwitchToMainThread() => new SwitchToMainThreadImpl(true);

    public static IAwaiter Delay(float seconds) => new DelayImp(seconds);

    /// <summary>Ends with the last of them, and with the last error.</summary>
    public static IAwaiter AwaitAll(params IAwaiter?[]? entries)
    {
        var all = new SimpleAsyncOperation();
        var left = entries?.Length ?? 0;
        if (left == 0) all.Done();
        foreach (var entry in entries ?? []) _ = Follow(entry);
        return all;

        async Task Follow(IAwaiter? entry)
        {
            await entry;
            if (!string.IsNullOrEmpty(entry?.Error)) all.Error = entry.Error;
            if (Interlocked.Decrement(ref left) == 0) all.Done();
        }
    }

    public static IAwaiter AwaitOneOf(params IAwaiter[]? entries)
    {
        var first = new SimpleAsyncOperation();
        if (entries is null or []) first.Done();
        foreach (var entry in entries ?? [])
        {
            if (!first.IsDone) _ = Follow(entry ?? throw new ParamsNullException());
        }

        return first;

        async Task Follow(IAwaiter entry)
        {
            await entry;
            if (!string.IsNullOrEmpty(entry.Error)) first.Error = entry.Error;
            first.Done();
        }
    }

    /// <summary>Ends when that callback is next called.</summary>
    public static IAwaiter WaitAction(ref Action? callback)
    {
        if (callback is null) return NullAsyncOperation.DefaultObject;
        var called = new SimpleAsyncOperation();
        callback += called.Done;
        return called;
    }

    /// <summary>Ends with the task, whatever became of it.</summary>
    public static async IAwaiter WrapTask(Task task) =>
        await task.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing | ConfigureAwaitOptions.ContinueOnCapturedContext);

    private sealed class DelayImp : AwaitAble
    {
        private readonly ulong uid;

        public DelayImp(float seconds) => uid = CustomUpdate.Add(seconds, InvokeCompletionEvent);

        protected override void OnCancel() => CustomUpdate.Remove(uid);
    }

    /// <summary>Never done: to wait for it is to change the thread.</summary>
    private sealed class SwitchToMainThreadImpl(bool isSync) : IAwaiter
    {
        public event Action<IAwaiter>? OnCompleted
        {
            add => RunInMain(_ => value?.Invoke(this), null, isSync);
            remove { }
        }

        public bool IsDone => false;

        public bool IsValid => true;

        public string? Error => null;

        public object? Result => null;

        public void Cancel() { }
    }
}
