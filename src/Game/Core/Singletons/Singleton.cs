namespace Patio.Game;

/// <summary>
/// A manager of which there is one, made on first use, from any thread. The class itself keeps its constructor
/// without parameters private or protected.
/// </summary>
public abstract class Singleton<T> : ISingleton where T : Singleton<T>
{
    private static readonly Lock mLockObj = new();
    private static T? mInstance;

    static Singleton() => StaticState.OnReset(() => mInstance = null);

    public static T Instance
    {
        get
        {
            lock (mLockObj) return mInstance ??= SingletonCreator.CreatSingleton<T>();
        }
    }

    /// <summary>Forgets the instance: the next use makes a new one.</summary>
    public virtual void OnDispose() => mInstance = null;

    public virtual void OnSingletonInit() { }
}
