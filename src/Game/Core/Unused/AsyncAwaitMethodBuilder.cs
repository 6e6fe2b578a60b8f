/*
 * Connects async methods to the operations of this namespace. The compiler's code calls Create,
 * then Start, and hands Task to the caller; the platform's builder in steps runs the method and
 * resumes it after each await. The outcome bypasses steps and goes to task, which is what callers
 * wait on.
 */
using System.Runtime.CompilerServices;

namespace Korvane.Utility.AsyncOperation.CompilerServices;

/// <summary>Lets an async method return an <see cref="IAwaiter"/>. The platform's own builder does the work; only the end is ours.</summary>
public struct AsyncAwaitMethodBuilder
{
    /// <summary>
    /// Must not be readonly: awaiting changes this struct, and the change would be lost on a copy.
    /// </summary>
    private AsyncTaskMethodBuilder steps;
    private SimpleAsyncOperation task;

    public readonly IAwaiter Task => task;

    /// <summary>
    /// The operation is a class instance made here, so copies of the builder share it. A default
    /// builder has none.
    /// </summary>
    public static AsyncAwaitMethodBuilder Create() => new() { task = new() };

    public void Start<TMethod>(ref TMethod method) where TMethod : IAsyncStateMachine => steps.Start(ref method);

    /// <summary>
    /// Nothing to keep, since steps itself holds on to the method when it first awaits.
    /// </summary>
    public readonly void SetStateMachine(IAsyncStateMachine method) { }

    public void AwaitOnCompleted<TAwaiter, TMethod>(ref TAwaiter awaiter, ref TMethod method)
        where TAwaiter : INotifyCompletion where TMethod : IAsyncStateMachine => steps.AwaitOnCompleted(ref awaiter, ref method);

    public void AwaitUnsafeOnCompleted<TAwaiter, TMethod>(ref TAwaiter awaiter, ref TMethod method)
        where TAwaiter : ICriticalNotifyCompletion where TMethod : IAsyncStateMachine => steps.AwaitUnsafeOnCompleted(ref awaiter, ref method);

    /// <summary>
    /// Does nothing if a caller has cancelled the operation. Cancelling doesn't stop the method,
    /// which runs on to its end.
    /// </summary>
    public readonly void SetResult() => task.Done();

    /// <summary>
    /// Only the text of the exception survives, as the operation's Error.
    /// </summary>
    public readonly void SetException(Exception exception) => task.SetError(exception.ToString());
}

/// <inheritdoc cref="AsyncAwaitMethodBuilder"/>
public struct AsyncAwaitMethodBuilder<T>
{
    /// <summary>
    /// The builder without a result is enough, since the result goes to task.
    /// </summary>
    private AsyncTaskMethodBuilder steps;
    private AsyncCompletionSource<T> task;

    public readonly IAwaiter<T> Task => task;

    public static AsyncAwaitMethodBuilder<T> Create() => new() { task = new() };

    public void Start<TMethod>(ref TMethod method) where TMethod : IAsyncStateMachine => steps.Start(ref method);

    public readonly void SetStateMachine(IAsyncStateMachine method) { }

    public void AwaitOnCompleted<TAwaiter, TMethod>(ref TAwaiter awaiter, ref TMethod method)
        where TAwaiter : INotifyCompletion where TMethod : IAsyncStateMachine => steps.AwaitOnCompleted(ref awaiter, ref method);

    public void AwaitUnsafeOnCompleted<TAwaiter, TMethod>(ref TAwaiter awaiter, ref TMethod method)
        where TAwaiter : ICriticalNotifyCompletion where TMethod : IAsyncStateMachine => steps.AwaitUnsafeOnCompleted(ref awaiter, ref method);

    /// <summary>
    /// After a cancel the result is dropped and Result keeps its default.
    /// </summary>
    public readonly void SetResult(T result) => task.Done(result);

    public readonly void SetException(Exception exception) => task.SetError(exception.ToString());
}
