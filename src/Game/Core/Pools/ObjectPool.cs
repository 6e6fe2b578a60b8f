using Patio.Engine;
using ZaroRivi;

namespace Patio.Game;

/// <summary>
/// Keeps short-lived objects for the next time. Effects and tips go by <see cref="getObj"/> and <see cref="recycleObj"/>,
/// board cells and jigsaw pieces by <see cref="getPoolObj"/> and <see cref="RecyclePoolObj"/>. Both give nothing at
/// first: the caller then makes the object from its template.
/// </summary>
public static class ObjectPool
{
    private const string CloneMark = "(Clone)";
    private static readonly Dictionary<string, List<SceneObject>> effects = [];
    private static readonly HashSet<string> clearedEffects = [];
    private static readonly Dictionary<string, SpawnPool> pools = [];
    private static SceneObject? shelf;

    static ObjectPool() => StaticState.OnReset(() =>
    {
        effects.Clear();
        clearedEffects.Clear();
        pools.Clear();
        shelf = null;
    });

    /// <summary>Where idle objects lie. It survives a change of scene, and so do they.</summary>
    internal static SceneObject Shelf
    {
        get
        {
            if (shelf.Exists()) return shelf;
            shelf = new SceneObject("ObjectPool");
            shelf.KeepAcrossScenes();
            return shelf;
        }
    }

    /// <summary>An active object of that name, or none. The last idle one stays and is copied, so there is always one more.</summary>
    public static SceneObject? getObj(string name)
    {
        if (!effects.TryGetValue(name, out var idle)) effects[name] = idle = [];
        idle.RemoveAll(static lost => !lost.Exists());
        if (idle.Count == 0) return null;

        var found = idle[0];
        if (idle.Count == 1)
        {
            found = found.Copy();
            found.Name = idle[0].Name;
        }
        else
        {
            idle.RemoveAt(0);
        }

        found.Active = true;
        return found;
    }

    /// <summary>Takes an object back if <see cref="getObj"/> was ever asked for its name; any other stays as it is.</summary>
    public static void recycleObj(SceneObject obj)
    {
        var name = NameOf(obj);
        if (!effects.TryGetValue(name, out var idle))
        {
            // It was still playing when the pool was cleared, and nobody else would take it off the screen.
            if (clearedEffects.Contains(name)) obj.Destroy();
            return;
        }

        if (!idle.Contains(obj)) idle.Add(obj);
        obj.Get<BasePool>()?.RecycleObj();
        obj.Active = false;
    }

    /// <summary>A free object of that pool, active again, or none.</summary>
    public static SceneObject? getPoolObj(string name) => PoolOf(name).Spawn();

    /// <summary>Tells the pool of an object that the caller has made and uses now.</summary>
    public static void RegisterPoolObj(string name, SceneObject obj) => PoolOf(name).Register(obj);

    public static void RecyclePoolObj(SceneObject obj) => PoolOf(NameOf(obj)).Unspawn(obj);

    /// <summary>It won't come back: it stays with what it is part of, also when the pools are cleared.</summary>
    public static void KeepPoolObj(SceneObject obj) => PoolOf(NameOf(obj)).Forget(obj);

    /// <summary>Destroys what is idle and forgets everything, since another mode or scene begins.</summary>
    public static void ClearPoolObject()
    {
        clearedEffects.UnionWith(effects.Keys);

        // Some lie in layers that outlive the scene.
        foreach (var idle in effects.Values.SelectMany(static idle => idle)) idle.Destroy();
        effects.Clear();
        UnspawnAll();
    }

    /// <summary>Destroys all objects of the pools, those in use too.</summary>
    public static void UnspawnAll()
    {
        foreach (var pool in pools.Values) pool.Shutdown();
        pools.Clear();
    }

    private static SpawnPool PoolOf(string name)
    {
        if (!pools.TryGetValue(name, out var pool)) pools[name] = pool = new();
        return pool;
    }

    private static string NameOf(SceneObject obj) => obj.Name.EndsWith(CloneMark) ? obj.Name[..^CloneMark.Length] : obj.Name;
}
