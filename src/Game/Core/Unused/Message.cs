namespace Korvane.Utility.Message;

/// <summary>A bus of its own. The first listener of a key says which arguments belong to it; others are not heard.</summary>
public class Message
{
    private readonly Dictionary<string, Delegate?> actions = [];

    public void AddListener(string key, Action listener) => Add(key, listener);

    public void AddListener<T>(string key, Action<T> listener) => Add(key, listener);

    public void AddListener<T0, T1>(string key, Action<T0, T1> listener) => Add(key, listener);

    public void AddListener<T0, T1, T2>(string key, Action<T0, T1, T2> listener) => Add(key, listener);

    public void AddListener<T0, T1, T2, T3>(string key, Action<T0, T1, T2, T3> listener) => Add(key, listener);

    public void RemoveListener(string key, Delegate listener)
    {
        if (actions.GetValueOrDefault(key) is { } listeners && listeners.GetType() == listener.GetType()) actions[key] = Delegate.Remove(listeners, listener);
    }

    public void Invoke(string key) => (actions.GetValueOrDefault(key) as Action)?.Invoke();

    public void Invoke<T>(string key, T first) => (actions.GetValueOrDefault(key) as Action<T>)?.Invoke(first);

    public void Invoke<T0, T1>(string key, T0 first, T1 second) => (actions.GetValueOrDefault(key) as Action<T0, T1>)?.Invoke(first, second);

    public void Invoke<T0, T1, T2>(string key, T0 first, T1 second, T2 third) =>
        (actions.GetValueOrDefault(key) as Action<T0, T1, T2>)?.Invoke(first, second, third);

    public void Invoke<T0, T1, T2, T3>(string key, T0 first, T1 second, T2 third, T3 fourth) =>
        (actions.GetValueOrDefault(key) as Action<T0, T1, T2, T3>)?.Invoke(first, second, third, fourth);

    private void Add(string key, Delegate listener)
    {
        var listeners = actions.GetValueOrDefault(key);
        if (listeners is null || listeners.GetType() == listener.GetType()) actions[key] = Delegate.Combine(listeners, listener);
    }
}

public sealed class GlobalMessage : Message
{
    public static GlobalMessage Instance { get; } = new();
}
