/*
 * The component ends through InvokeCompletionEvent or Cancel, and IsDone turns any later end into
 * a no-op until Reopen.
 */
using Patio.Engine;

namespace Korvane.Utility.AsyncOperation;

/// <summary>A component that others can wait for.</summary>
public abstract class AwaitableComponent : Component, IAwaiter
{
    public event Action<IAwaiter>? OnCompleted;

    public bool IsDone { get; private set; }

    public virtual bool IsValid => true;

    public string? Error { get; private set; }

    public virtual object? Result { get; protected set; }

    public void Cancel()
    {
        if (IsDone) return;
        // Set before the handlers run, so that they can read it; OnCancel comes after them.
        Error = AwaiterError.Cancel;
        InvokeCompletionEvent();
        OnCancel();
    }

    protected virtual void OnCancel() { }

    protected void InvokeCompletionEvent()
    {
        if (IsDone) return;
        IsDone = true;
        // Emptied before the call, so a handler that reopens and subscribes again keeps its new
        // subscription.
        var handlers = OnCompleted;
        OnCompleted = null;
        handlers?.Invoke(this);
    }

    /// <summary>It can end once more, and forgets who waited.</summary>
    protected void Reopen() => (IsDone, Error, OnCompleted) = (false, null, null);
}
