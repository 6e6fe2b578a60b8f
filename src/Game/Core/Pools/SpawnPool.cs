using Patio.Engine;
using ZaroRivi;

namespace Patio.Game;

/// <summary>Objects of one kind, each either in use or free.</summary>
internal sealed class SpawnPool
{
    private readonly HashSet<SceneObject> used = [];
    private readonly Stack<SceneObject> free = [];

    public void Register(SceneObject target) => used.Add(target);

    public SceneObject? Spawn()
    {
        while (free.TryPop(out var target))
        {
            if (!target.Exists()) continue;
            used.Add(target);
            target.Active = true;
            target.Get<BasePool>()?.OnSpawn();
            return target;
        }

        return null;
    }

    public void Unspawn(SceneObject target)
    {
        if (!used.Remove(target)) return;
        free.Push(target);
        target.Get<BasePool>()?.OnUnspawn();

        // Not in place: what it was part of may be turning, and its next user would find it askew.
        target.AttachTo(ObjectPool.Shelf);
        target.Active = false;
    }

    public void Forget(SceneObject target) => used.Remove(target);

    public void Shutdown()
    {
        foreach (var target in used.Concat(free)) target.Destroy();
    }
}
