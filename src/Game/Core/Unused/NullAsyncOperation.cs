namespace Korvane.Utility.AsyncOperation;

/// <summary>There was nothing to do, and that is a failure.</summary>
public static class NullAsyncOperation
{
    public static readonly IAwaiter DefaultObject = new Settled(false, "NullAsyncOperation");
}

/// <summary>There was nothing to do, and that is fine.</summary>
public static class CompletedAsyncOperation
{
    public static readonly IAwaiter DefaultObject = new Settled(true, null);
}

internal sealed class Settled(bool isValid, string? error) : IAwaiter
{
    public event Action<IAwaiter>? OnCompleted
    {
        add { }
        remove { }
    }

    public bool IsDone => true;

    public bool IsValid => isValid;

    public string? Error => error;

    public object? Result => null;

    public void Cancel() { }
}
