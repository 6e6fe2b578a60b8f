using Patio.Engine;

namespace Patio.Game;

/// <summary>
/// A component of which there is one. It is found in the open scenes or made on an object of its own, and survives
/// every change of scene.
/// </summary>
public abstract class MonoSingleton<T> : Component, ISingleton where T : MonoSingleton<T>, new()
{
    private static T? _Instance;

    static MonoSingleton() => StaticState.OnReset(() => _Instance = null);

    public static T Instance
    {
        get
        {
            if (_Instance.Exists()) return _Instance;
            _Instance = Placed();

            // Adding the component registers it.
            return _Instance ?? new SceneObject(typeof(T).Name).Add<T>();
        }
    }

    public virtual void OnSingletonInit() { }

    public virtual void Dispose() { }

    protected override void OnCreated()
    {
        if (!_Instance.Exists()) _Instance = (T)this;
        Owner.KeepAcrossScenes();
        OnSingletonInit();
    }

    protected override void OnDestroyed()
    {
        Dispose();
        _Instance = null;
        Owner.Destroy();
    }

    private static T? Placed() => Stage.Current.GetAll<T>().FirstOrDefault();
}
