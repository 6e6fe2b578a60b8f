using System.Reflection;

namespace Patio.Game;

public static class SingletonCreator
{
    /// <summary>Only a hidden constructor will do, so that nobody makes a second one by hand.</summary>
    public static T CreatSingleton<T>() where T : class, ISingleton
    {
        var constructor = typeof(T).GetConstructor(BindingFlags.Instance | BindingFlags.NonPublic, []) ??
            throw new InvalidOperationException($"Not Find Non-Public ctors(){typeof(T)}");
        var instance = (T)constructor.Invoke(BindingFlags.DoNotWrapExceptions, null, null, null);
        instance.OnSingletonInit();
        return instance;
    }
}
