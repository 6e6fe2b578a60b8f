namespace Korvane.Utility.AsyncOperation;

/// <summary>There was nothing to do, and that is a failure.</summary>
public class NullAsyncOperation() : SettledOperation(false, nameof(NullAsyncOperation))
{
    public static readonly NullAsyncOperation DefaultObject = new();
}

/// <inheritdoc cref="NullAsyncOperation"/>
public sealed class NullAsyncOperation<T> : NullAsyncOperation, IAsyncOperation<T>
{
    public static new readonly NullAsyncOperation<T> DefaultObject = new();

    public new T? Result { get; set; }
}

/// <summary>There was nothing to do, and that is fine.</summary>
public class CompletedAsyncOperation() : SettledOperation(true, null)
{
    public static readonly CompletedAsyncOperation DefaultObject = new();
}

/// <inheritdoc cref="CompletedAsyncOperation"/>
public sealed class CompletedAsyncOperation<T> : CompletedAsyncOperation, IAsyncOperation<T>, IAwaiter<T>
{
    public static new readonly CompletedAsyncOperation<T> DefaultObject = new();

    public new T? Result { get; set; }
}

/// <summary>Over from the beginning, so nobody is ever called.</summary>
public abstract class SettledOperation(bool isValid, string? error) : IAsyncOperation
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

    public void Reset() { }
}
