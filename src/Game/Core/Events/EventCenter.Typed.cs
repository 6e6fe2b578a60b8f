/*
 * Puts a typed face on the event bus: the compiler checks a handler's shape here, and the private
 * Add, Remove and Handlers do the work on one shared table. The first handler of an id settles its
 * signature until the last one has left. Adding or removing another signature throws a
 * ListenerException, sending one a BroadcastException.
 */
namespace HotFixTag.EventSystem;

/// <summary>The typed forms, for up to six arguments.</summary>
public static partial class EventCenter
{
    /// <summary>
    /// A handler added twice is called twice, and has to be removed twice.
    /// </summary>
    public static void AddListener(EventId id, CallbackE handler) => Add(id, handler);

    public static void AddListener<T>(EventId id, CallbackE<T> handler) => Add(id, handler);

    public static void AddListener<T1, T2>(EventId id, CallbackE<T1, T2> handler) => Add(id, handler);

    public static void AddListener<T1, T2, T3>(EventId id, CallbackE<T1, T2, T3> handler) => Add(id, handler);

    public static void AddListener<T1, T2, T3, T4>(EventId id, CallbackE<T1, T2, T3, T4> handler) => Add(id, handler);

    public static void AddListener<T1, T2, T3, T4, T5>(EventId id, CallbackE<T1, T2, T3, T4, T5> handler) => Add(id, handler);

    public static void AddListener<T1, T2, T3, T4, T5, T6>(EventId id, CallbackE<T1, T2, T3, T4, T5, T6> handler) => Add(id, handler);

    /// <summary>
    /// Finds the handler by method and target, so pass the same one that was added; a new lambda
    /// matches nothing and is passed over in silence. Once the last handler has left, a further
    /// removal throws.
    /// </summary>
    public static void RemoveListener(EventId id, CallbackE handler) => Remove(id, handler);

    public static void RemoveListener<T>(EventId id, CallbackE<T> handler) => Remove(id, handler);

    public static void RemoveListener<T1, T2>(EventId id, CallbackE<T1, T2> handler) => Remove(id, handler);

    public static void RemoveListener<T1, T2, T3>(EventId id, CallbackE<T1, T2, T3> handler) => Remove(id, handler);

    public static void RemoveListener<T1, T2, T3, T4>(EventId id, CallbackE<T1, T2, T3, T4> handler) => Remove(id, handler);

    public static void RemoveListener<T1, T2, T3, T4, T5>(EventId id, CallbackE<T1, T2, T3, T4, T5> handler) => Remove(id, handler);

    public static void RemoveListener<T1, T2, T3, T4, T5, T6>(EventId id, CallbackE<T1, T2, T3, T4, T5, T6> handler) => Remove(id, handler);

    public static void Broadcast(EventId id) => Handlers<CallbackE>(id)?.Invoke();

    /// <summary>
    /// T comes from the argument's declared type unless it is written out: Broadcast(id, 5) looks
    /// for CallbackE&lt;int&gt;, and throws if the listeners are CallbackE&lt;long&gt;. With no
    /// listeners it does nothing.
    /// </summary>
    public static void Broadcast<T>(EventId id, T argument) => Handlers<CallbackE<T>>(id)?.Invoke(argument);

    public static void Broadcast<T1, T2>(EventId id, T1 first, T2 second) => Handlers<CallbackE<T1, T2>>(id)?.Invoke(first, second);

    public static void Broadcast<T1, T2, T3>(EventId id, T1 first, T2 second, T3 third) =>
        Handlers<CallbackE<T1, T2, T3>>(id)?.Invoke(first, second, third);

    public static void Broadcast<T1, T2, T3, T4>(EventId id, T1 first, T2 second, T3 third, T4 fourth) =>
        Handlers<CallbackE<T1, T2, T3, T4>>(id)?.Invoke(first, second, third, fourth);

    public static void Broadcast<T1, T2, T3, T4, T5>(EventId id, T1 first, T2 second, T3 third, T4 fourth, T5 fifth) =>
        Handlers<CallbackE<T1, T2, T3, T4, T5>>(id)?.Invoke(first, second, third, fourth, fifth);

    /// <summary>
    /// The order of the type arguments counts too, as it is part of the delegate's type.
    /// </summary>
    public static void Broadcast<T1, T2, T3, T4, T5, T6>(EventId id, T1 first, T2 second, T3 third, T4 fourth, T5 fifth, T6 sixth) =>
        Handlers<CallbackE<T1, T2, T3, T4, T5, T6>>(id)?.Invoke(first, second, third, fourth, fifth, sixth);
}
