namespace ids;

/// <summary>Takes an answer that comes later.</summary>
public abstract class Callback<T>
{
    public abstract void OnComplete(T result);
}
