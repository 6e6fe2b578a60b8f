/*
 * Lends out objects, the last returned first, and counts those in use. Get makes a new one when
 * none is idle.
 */
namespace Patio.Game;

/// <summary>Counts what is out, too.</summary>
public sealed class SimpleObjPool<T>(int max, Action<T>? onRecycle = null, Func<T>? create = null) where T : new()
{
    private readonly Stack<T> stack = new(max);
    private int usedCount;

    public T Get()
    {
        usedCount++;
        return stack.TryPop(out var idle) ? idle : create is null ? new() : create();
    }

    public void Recycle(T item)
    {
        onRecycle?.Invoke(item);
        // Beyond max the item is merely let go, after onRecycle has already run for it.
        if (stack.Count < max) stack.Push(item);
        usedCount--;
    }

    public override string ToString() => $"SimpleObjPool: item=[{typeof(T)}], inUse=[{usedCount}], restInPool=[{stack.Count}/{max}] ";
}
