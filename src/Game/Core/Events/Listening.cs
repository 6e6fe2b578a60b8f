/*
 * Ties EventCenter's add and remove calls to a component: each overload hands Component.Listen one
 * lambda that adds a listener and one that removes it, both for the same id, and differs only in
 * how many arguments the handler takes.
 */
using Patio.Engine;

namespace HotFixTag.EventSystem;

/// <summary>How a component hears the event bus. It leaves by itself, as <see cref="Component.Listen"/> says.</summary>
public static class Listening
{
    /// <summary>
    /// Both lambdas act on the delegate passed to them as call, so adding and removing must keep
    /// the same id.
    /// </summary>
    public static void Listen(this Component listener, EventId id, CallbackE handler) =>
        listener.Listen(call => EventCenter.AddListener(id, call), call => EventCenter.RemoveListener(id, call), handler);

    public static void Listen<T>(this Component listener, EventId id, CallbackE<T> handler) =>
        listener.Listen(call => EventCenter.AddListener(id, call), call => EventCenter.RemoveListener(id, call), handler);

    public static void Listen<T1, T2>(this Component listener, EventId id, CallbackE<T1, T2> handler) =>
        listener.Listen(call => EventCenter.AddListener(id, call), call => EventCenter.RemoveListener(id, call), handler);

    public static void Listen<T1, T2, T3>(this Component listener, EventId id, CallbackE<T1, T2, T3> handler) =>
        listener.Listen(call => EventCenter.AddListener(id, call), call => EventCenter.RemoveListener(id, call), handler);
}
