using Korvane.Utility.KVException;
using Patio.Engine;

namespace Korvane.Utility.Pool;

/// <summary>Keeps a few objects for the next time, and destroys the others.</summary>
public class ObjectPool<T>(int capacity, Func<T> create, Action<T> destroy)
{
    private readonly Stack<T> objects = new(capacity);
    private readonly Func<T> create = create ?? throw new ParamsNullException();
    private readonly Action<T> destroy = destroy ?? throw new ParamsNullException();

    public virtual T Create() => objects.TryPop(out var idle) ? idle : create();

    public virtual void Release(T used)
    {
        if (objects.Count < capacity) objects.Push(used);
        else destroy(used);
    }
}

/// <summary>Keeps a few copies of a template for the next time, hidden, and destroys the others.</summary>
public sealed class GameObjectPool : ObjectPool<SceneObject>
{
    private GameObjectPool(int capacity, Func<SceneObject> create) : base(capacity, create, static used => used.Destroy()) { }

    public static GameObjectPool CreatePool(SceneObject template, SceneObject? parent, int capacity) =>
        template is null ? throw new ParamsNullException() : new(capacity, () => template.Copy(parent));

    public override SceneObject Create()
    {
        var found = base.Create();
        if (found.Exists()) found.Active = true;
        return found;
    }

    public override void Release(SceneObject used)
    {
        if (!used.Exists()) return;
        used.Active = false;
        base.Release(used);
    }
}
