using Patio.Game;

namespace HotFixTag.EventSystem;

/// <summary>
/// The game's event bus. Each id has handlers of one signature; a broadcast calls them at once, in the order in which
/// they came. Who joins or leaves during a broadcast counts from the next one on.
/// </summary>
/// <remarks>An error of a handler stops the later ones and reaches the sender. For the game's own thread only.</remarks>
public static partial class EventCenter
{
    private static readonly Dictionary<EventId, Delegate?> mEventTable = [];
    private static readonly List<EventId> mPermanentMessages = [];

    static EventCenter() => StaticState.OnReset(() =>
    {
        mEventTable.Clear();
        mPermanentMessages.Clear();
    });

    private static void Add(EventId id, Delegate handler)
    {
        var handlers = mEventTable.GetValueOrDefault(id);
        if (handlers is not null && handlers.GetType() != handler.GetType())
        {
            throw new ListenerException($"Attempting to add listener with inconsistent signature for event type {id}. " +
                $"Current listeners have type {handlers.GetType().Name} and listener being added has type {handler.GetType().Name}");
        }

        mEventTable[id] = Delegate.Combine(handlers, handler);
    }

    private static void Remove(EventId id, Delegate handler)
    {
        if (!mEventTable.TryGetValue(id, out var handlers))
            throw new ListenerException($"Attempting to remove listener for type \"{id}\" but Messenger doesn't know about this event type.");
        if (handlers is null)
            throw new ListenerException($"Attempting to remove listener with for event type \"{id}\" but current listener is null.");
        if (handlers.GetType() != handler.GetType())
        {
            throw new ListenerException($"Attempting to remove listener with inconsistent signature for event type {id}. " +
                $"Current listeners have type {handlers.GetType().Name} and listener being removed has type {handler.GetType().Name}");
        }

        if (Delegate.Remove(handlers, handler) is { } rest) mEventTable[id] = rest;
        else mEventTable.Remove(id);
    }

    /// <summary>None when nobody listens, which is normal.</summary>
    private static T? Handlers<T>(EventId id) where T : Delegate
    {
        if (!mEventTable.TryGetValue(id, out var handlers)) return null;
        return handlers as T ?? throw new BroadcastException(
            $"Broadcasting message \"{id}\" but listeners have a different signature than the broadcaster.");
    }

    /// <summary>A handler whose signature doesn't suit the others of its id, or one that left twice.</summary>
    public sealed class ListenerException(string message) : Exception(message);

    public sealed class BroadcastException(string message) : Exception(message);
}
