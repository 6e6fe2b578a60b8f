/*
 * Keeps one combined delegate for each name in a static table, which Add and Remove change and
 * Broadcast looks up and calls at once. The first handler under a name settles the delegate type
 * until the last one leaves or the table is cleared.
 */
namespace Patio.Game;

/// <summary>
/// A small bus whose messages have a text for a name. Who sends other arguments than the listeners take is not heard,
/// and that is no error.
/// </summary>
public static class Messenger
{
    private static readonly Dictionary<string, Delegate> eventTable = [];

    /// <summary>
    /// Runs before the table is first used, so the clearing is registered before any listener can
    /// be added.
    /// </summary>
    static Messenger() => StaticState.OnReset(eventTable.Clear);

    public static void AddListener(string name, Action handler) => Add(name, handler);

    public static void AddListener<T>(string name, Action<T> handler) => Add(name, handler);

    public static void AddListener<T1, T2>(string name, Action<T1, T2> handler) => Add(name, handler);

    public static void AddListener<T1, T2, T3>(string name, Action<T1, T2, T3> handler) => Add(name, handler);

    public static void AddListener<T1, T2, T3, T4>(string name, Action<T1, T2, T3, T4> handler) => Add(name, handler);

    public static void RemoveListener(string name, Action handler) => Remove(name, handler);

    public static void RemoveListener<T>(string name, Action<T> handler) => Remove(name, handler);

    public static void RemoveListener<T1, T2>(string name, Action<T1, T2> handler) => Remove(name, handler);

    public static void RemoveListener<T1, T2, T3>(string name, Action<T1, T2, T3> handler) => Remove(name, handler);

    public static void RemoveListener<T1, T2, T3, T4>(string name, Action<T1, T2, T3, T4> handler) => Remove(name, handler);

    /// <summary>
    /// Delegates are immutable: a handler that adds or removes listeners meanwhile changes only
    /// later broadcasts.
    /// </summary>
    public static void Broadcast(string name) => Handlers<Action>(name)?.Invoke();

    public static void Broadcast<T>(string name, T argument) => Handlers<Action<T>>(name)?.Invoke(argument);

    public static void Broadcast<T1, T2>(string name, T1 first, T2 second) => Handlers<Action<T1, T2>>(name)?.Invoke(first, second);

    public static void Broadcast<T1, T2, T3>(string name, T1 first, T2 second, T3 third) =>
        Handlers<Action<T1, T2, T3>>(name)?.Invoke(first, second, third);

    public static void Broadcast<T1, T2, T3, T4>(string name, T1 first, T2 second, T3 third, T4 fourth) =>
        Handlers<Action<T1, T2, T3, T4>>(name)?.Invoke(first, second, third, fourth);

    /// <summary>
    /// Null for an unknown name and, through the as cast, for a delegate of another type.
    /// </summary>
    private static T? Handlers<T>(string name) where T : Delegate => eventTable.GetValueOrDefault(name) as T;

    /// <summary>
    /// The cast throws if the name holds another type, such as Action&lt;int&gt; when a plain
    /// Action is added. A handler added twice runs twice.
    /// </summary>
    private static void Add<T>(string name, T handler) where T : Delegate =>
        eventTable[name] = Delegate.Combine((T?)eventTable.GetValueOrDefault(name), handler);

    private static void Remove<T>(string name, T handler) where T : Delegate
    {
        if (!eventTable.TryGetValue(name, out var handlers)) return;
        // Takes out one occurrence of the handler. When none is left the result is null and the
        // name goes too, free for another delegate type.
        if (Delegate.Remove((T)handlers, handler) is { } rest) eventTable[name] = rest;
        else eventTable.Remove(name);
    }
}
