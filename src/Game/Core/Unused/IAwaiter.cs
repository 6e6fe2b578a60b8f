using System.Collections;
using System.Runtime.CompilerServices;
using Korvane.Utility.AsyncOperation.CompilerServices;
using Patio.Engine;

namespace Korvane.Utility.AsyncOperation;

/// <summary>Work that ends once. It never throws where it is awaited: who waits looks at <see cref="Error"/>. An async method may return one.</summary>
[AsyncMethodBuilder(typeof(AsyncAwaitMethodBuilder))]
public interface IAwaiter
{
    /// <summary>Not called for those who come after the end.</summary>
    event Action<IAwaiter>? OnCompleted;

    bool IsDone { get; }

    /// <summary>What it belongs to is still there.</summary>
    bool IsValid { get; }

    /// <summary>Empty after a success.</summary>
    string? Error { get; }

    object? Result { get; }

    void Cancel();
}

[AsyncMethodBuilder(typeof(AsyncAwaitMethodBuilder<>))]
public interface IAwaiter<out T> : IAwaiter
{
    new T? Result { get; }
}

/// <summary>An operation as steps of a routine, which lasts as long as it does: <c>yield return Run(operation)</c>.</summary>
public interface IAsyncOperation : IAwaiter, IEnumerator<Wait>
{
    Wait IEnumerator<Wait>.Current => Wait.NextFrame;

    object IEnumerator.Current => Wait.NextFrame;

    bool IEnumerator.MoveNext() => !IsDone;

    void IDisposable.Dispose() { }
}

public interface IAsyncOperation<out T> : IAsyncOperation
{
    new T? Result { get; }
}

public static class AsyncOperationExtensions
{
    public static Awaiter GetAwaiter(this IAwaiter? operation) => new(operation);
}

/// <summary>Goes on where the operation ends, on whatever thread that is.</summary>
public readonly struct Awaiter(IAwaiter? operation) : INotifyCompletion
{
    public bool IsCompleted => operation?.IsDone ?? true;

    public object? GetResult() => operation?.Result;

    public void OnCompleted(Action continuation)
    {
        if (operation is null)
        {
            continuation();
            return;
        }

        Action? left = continuation;
        operation.OnCompleted += _ => Interlocked.Exchange(ref left, null)?.Invoke();

        // Another thread may have ended it just before we began to listen.
        if (operation.IsDone) Interlocked.Exchange(ref left, null)?.Invoke();
    }
}
