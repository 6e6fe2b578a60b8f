/*
 * Builds the one T by reflection on first use of Instance and keeps it in a static field until
 * StaticState.Reset clears it; the next use builds another.
 */
using System.Reflection;
using Patio.Engine;
using Patio.Game;

namespace Classic;

/// <summary>For a class that can't derive from a base of ours: the one instance, without a first call on it.</summary>
public static class Singleton<T> where T : class
{
    private static readonly Lock locker = new();
    private static volatile T? uniqueInstance;

    static Singleton() => StaticState.OnReset(() => uniqueInstance = null);

    public static T Instance
    {
        get
        {
            if (uniqueInstance is { } instance) return instance;
            // Another thread may have built it while this one waited, hence the second check.
            lock (locker) return uniqueInstance ??= Create();
        }
    }

    private static T Create()
    {
        var constructor = typeof(T).GetConstructor(BindingFlags.Instance | BindingFlags.NonPublic, []);
        // An internal constructor is logged but still used; only a missing one throws.
        if (constructor is null or { IsAssembly: true })
            Log.Error($"A private or protected constructor is missing for '{typeof(T).Name}'.");
        if (constructor is null) throw new MissingMethodException(typeof(T).Name, ".ctor");
        return (T)constructor.Invoke(BindingFlags.DoNotWrapExceptions, null, null, null);
    }
}
