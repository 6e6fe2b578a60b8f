/*
 * Keeps callbacks in a linked list and calls them in the order they joined, with a cache that
 * reuses the nodes. Invoke counts its own depth: while it is above zero, Remove and Clear only
 * empty nodes, and the outermost Invoke sweeps the emptied ones out. Drop unlinks a node before it
 * hands it to releaseFunc, because a node can't enter the cache's list while it belongs to
 * another.
 */
using Korvane.Utility.Log;

namespace Korvane.Utility.LinkList;

/// <summary>Callbacks that may join and leave while they are called. Their nodes come from a cache and go back to it.</summary>
public sealed class DelegateList<T>(Func<Action<T>?, LinkedListNode<Action<T>?>> acquireFunc, Action<LinkedListNode<Action<T>?>> releaseFunc)
{
    private readonly Func<Action<T>?, LinkedListNode<Action<T>?>> acquireFunc = acquireFunc ?? throw new ArgumentNullException(nameof(acquireFunc));
    private readonly Action<LinkedListNode<Action<T>?>> releaseFunc = releaseFunc ?? throw new ArgumentNullException(nameof(releaseFunc));
    private readonly LinkedList<Action<T>?> callbacks = [];
    private int invoking;

    /// <summary>Those who leave during a call count until it is over.</summary>
    public int Count => callbacks.Count;

    public static DelegateList<T> CreateWithGlobalCache() =>
        new(GlobalLinkedListNodeCache<Action<T>?>.Acquire, GlobalLinkedListNodeCache<Action<T>?>.Release);

    public void Add(Action<T>? callback)
    {
        if (callback is not null) callbacks.AddLast(acquireFunc(callback));
    }

    /// <summary>The first one, if it was added more than once.</summary>
    public void Remove(Action<T>? callback)
    {
        if (callback is null || callbacks.Find(callback) is not { } node) return;
        // A node unlinked now would lose its Next and cut the running loop short, so it is only
        // emptied.
        if (invoking > 0) node.Value = null;
        else Drop(node);
    }

    public void Invoke(T value)
    {
        invoking++;
        // Next is read after the call, so a callback added meanwhile is still reached in this
        // pass.
        for (var node = callbacks.First; node is not null; node = node.Next)
        {
            try
            {
                node.Value?.Invoke(value);
            }
            catch (Exception exception)
            {
                Logger.GlobalLogger.LogException(exception);
            }
        }

        // At depth 2 the inner call leaves 1 and sweeps nothing, since the outer loop still stands
        // on a node.
        if (--invoking == 0) Sweep(static callback => callback is null);
    }

    public void Clear()
    {
        if (invoking == 0) Sweep(static _ => true);
        else for (var node = callbacks.First; node is not null; node = node.Next) node.Value = null;
    }

    private void Sweep(Predicate<Action<T>?> goes)
    {
        for (var node = callbacks.First; node is not null;)
        {
            // Read before Drop, which clears the node's links and may put it into the cache's
            // list.
            var next = node.Next;
            if (goes(node.Value)) Drop(node);
            node = next;
        }
    }

    private void Drop(LinkedListNode<Action<T>?> node)
    {
        callbacks.Remove(node);
        releaseFunc(node);
    }
}

/// <summary>Spare nodes of lists that change often.</summary>
public sealed class LinkedListNodeCache<T>
{
    private readonly LinkedList<T> spare = [];

    public int CreatedNodeCount { get; private set; }

    public int CachedNodeCount => spare.Count;

    public LinkedListNode<T> Acquire(T value)
    {
        if (spare.First is not { } node)
        {
            CreatedNodeCount++;
            return new(value);
        }

        spare.Remove(node);
        node.Value = value;
        return node;
    }

    /// <param name="node">In no list any more.</param>
    public void Release(LinkedListNode<T> node)
    {
        // Lets go of the value, so that a spare node doesn't keep it alive.
        node.Value = default!;
        spare.AddLast(node);
    }
}

public static class GlobalLinkedListNodeCache<T>
{
    private static readonly LinkedListNodeCache<T> cache = new();

    public static LinkedListNode<T> Acquire(T value) => cache.Acquire(value);

    public static void Release(LinkedListNode<T> node) => cache.Release(node);
}
