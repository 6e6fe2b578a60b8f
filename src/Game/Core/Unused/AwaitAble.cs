namespace Korvane.Utility.AsyncOperation;

public static class AwaiterError
{
    public const string Cancel = "by cancel";
}

/// <summary>An operation that somebody else ends. Any thread may.</summary>
public class AwaitAble : IAwaiter
{
    private SynchronizationContext? context;
    private int done;

    public event Action<IAwaiter>? OnCompleted;

    public bool IsDone => Volatile.Read(ref done) > 0;

    public virtual bool IsValid => true;

    public string? Error { get; protected internal set; }

    public virtual object? Result { get; protected set; }

    public virtual void Cancel()
    {
        if (IsDone) return;
        if (string.IsNullOrEmpty(Error)) Error = AwaiterError.Cancel;
        InvokeCompletionEvent();
        OnCancel();
    }

    /// <summary>Ends it as failed. One that has ended only gets another text.</summary>
    public void SetError(string error)
    {
        Error = error;
        Cancel();
    }

    /// <summary>Who waits goes on where this was called, and not where the operation ends.</summary>
    public void ContinueOnCapturedContext() => context = SynchronizationContext.Current;

    protected void InvokeCompletionEvent()
    {
        if (Interlocked.Exchange(ref done, 1) > 0) return;
        var handlers = Interlocked.Exchange(ref OnCompleted, null);
        if (context is null || context == SynchronizationContext.Current) handlers?.Invoke(this);
        else context.Post(_ => handlers?.Invoke(this), null);
    }

    protected virtual void OnCancel() { }

    /// <summary>It can end once more.</summary>
    protected void Reopen()
    {
        Error = "";
        Volatile.Write(ref done, 0);
    }
}

public class SimpleAsyncOperation : AwaitAble, IAsyncOperation
{
    public void Done() => InvokeCompletionEvent();

    public void Reset() => Reopen();
}

/// <summary>An operation with a result, and a time by which it has to come.</summary>
public class AsyncCompletionSource<T> : AwaitAble, IAsyncOperation, IAwaiter<T>
{
    /// <summary>Failed from the beginning, for those who have nothing to wait for.</summary>
    public static readonly AsyncCompletionSource<T> NullObject = MakeNull();

    private IAwaiter? timeout;

    public bool IsTimeout { get; private set; }

    public new T? Result { get; private set; }

    object? IAwaiter.Result => Result;

    public void Done(T result)
    {
        if (IsDone) return;
        timeout?.Cancel();
        Result = result;
        InvokeCompletionEvent();
    }

    /// <summary>Game time; 0 is for ever. On the game's thread only.</summary>
    public async void Timeout(float seconds)
    {
        if (seconds <= 0) return;
        var delay = timeout = AwaitAsync.Delay(seconds);
        await delay;
        if (delay != timeout || !string.IsNullOrEmpty(delay.Error) || IsDone) return;
        IsTimeout = true;
        SetError("Timed Out");
    }

    public void Reset()
    {
        timeout?.Cancel();
        timeout = null;
        Result = default;
        IsTimeout = false;
        Reopen();
    }

    private static AsyncCompletionSource<T> MakeNull()
    {
        var source = new AsyncCompletionSource<T>();
        source.SetError("null");
        return source;
    }
}
