/*
 * Keeps scene objects for reuse, in pools found by a string id. An object given back is hidden and
 * stacked, and the last one returned is the first to go out again. PoolMgr creates the pools, and
 * clears those it removes.
 */
using Patio.Engine;
using Patio.Game;

namespace Libs;

/// <summary>Up to ten hidden copies of one template. Who takes one out shows it.</summary>
public sealed class Pool
{
    private const int size = 10;
    private readonly Stack<SceneObject> stack = [];

    /// <summary>
    /// The template counts only when the stack is empty, so one pool has to serve one template.
    /// </summary>
    public SceneObject CreateObject(SceneObject v) => stack.TryPop(out var idle) ? idle : v.Copy();

    public void DestoryObject(SceneObject v)
    {
        // An object stacked twice would later be handed to two owners.
        if (stack.Contains(v)) return;
        if (stack.Count >= size)
        {
            // With ten already idle, the eleventh is destroyed.
            v.Destroy();
            return;
        }

        stack.Push(v);
        v.Active = false;
    }

    public void Clear()
    {
        while (stack.TryPop(out var idle)) idle.Destroy();
    }
}

public sealed class PoolMgr
{
    private readonly Dictionary<string, Pool> pools = [];

    static PoolMgr() => StaticState.OnReset(static () => DefaultPools = new());

    public static PoolMgr DefaultPools { get; private set; } = new();

    public bool HasPool(string id) => pools.ContainsKey(id);

    public Pool? GetPool(string id) => pools.GetValueOrDefault(id);

    /// <summary>Fails where there is one already.</summary>
    public Pool CreatePool(string id)
    {
        Pool pool = new();
        pools.Add(id, pool);
        return pool;
    }

    public Pool GetOrCreatePool(string id) => GetPool(id) ?? CreatePool(id);

    public void RemovePool(string id)
    {
        if (pools.Remove(id, out var pool)) pool.Clear();
    }

    public void RemoveAll()
    {
        foreach (var pool in pools.Values) pool.Clear();
        pools.Clear();
    }
}
