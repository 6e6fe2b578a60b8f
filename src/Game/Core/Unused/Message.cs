/*
 * Delivers calls by string key to delegates that take up to four arguments. For a key it stores
 * one delegate type and one combined delegate: the first Add fixes the type, and later listeners
 * join only if theirs is the same. Invoke casts the combined delegate to the type its own
 * arguments ask for, and does nothing if the key is unknown or the cast fails. GlobalMessage adds
 * one shared instance.
 */
namespace Korvane.Utility.Message;

/// <summary>A bus of its own. The first listener of a key says which arguments belong to it; others are not heard.</summary>
public class Message(int capacity = 16)
{
    private readonly Dictionary<string, (Type Kind, Delegate? Listeners)> actions = new(capacity);

    public void AddListener(string key, Action listener) => Add(key, listener);

    public void AddListener<T>(string key, Action<T> listener) => Add(key, listener);

    public void AddListener<T0, T1>(string key, Action<T0, T1> listener) => Add(key, listener);

    public void AddListener<T0, T1, T2>(string key, Action<T0, T1, T2> listener) => Add(key, listener);

    public void AddListener<T0, T1, T2, T3>(string key, Action<T0, T1, T2, T3> listener) => Add(key, listener);

    public void RemoveListener(string key, Delegate listener)
    {
        // The entry outlives its last listener: Kind stays beside a null delegate, so a key begun
        // with an int listener still turns away a string one.
        if (listener is not null && Find(key) is { } found && found.Kind == listener.GetType()) actions[key] = (found.Kind, Delegate.Remove(found.Listeners, listener));
    }

    public void Invoke(string key) => (Find(key)?.Listeners as Action)?.Invoke();

    public void Invoke<T>(string key, T first) => (Find(key)?.Listeners as Action<T>)?.Invoke(first);

    public void Invoke<T0, T1>(string key, T0 first, T1 second) => (Find(key)?.Listeners as Action<T0, T1>)?.Invoke(first, second);

    public void Invoke<T0, T1, T2>(string key, T0 first, T1 second, T2 third) => (Find(key)?.Listeners as Action<T0, T1, T2>)?.Invoke(first, second, third);

    public void Invoke<T0, T1, T2, T3>(string key, T0 first, T1 second, T2 third, T3 fourth) =>
        (Find(key)?.Listeners as Action<T0, T1, T2, T3>)?.Invoke(first, second, third, fourth);

    private (Type Kind, Delegate? Listeners)? Find(string key) => !string.IsNullOrEmpty(key) && actions.TryGetValue(key, out var found) ? found : null;

    private void Add(string key, Delegate listener)
    {
        if (string.IsNullOrEmpty(key) || listener is null) return;
        var (kind, listeners) = Find(key) ?? (listener.GetType(), null);
        // Combine makes a new delegate, so a listener added during an Invoke is first called by
        // the next one. Added twice, it is called twice.
        if (kind == listener.GetType()) actions[key] = (kind, Delegate.Combine(listeners, listener));
    }
}

public sealed class GlobalMessage : Message
{
    public static GlobalMessage Instance { get; } = new();
}
