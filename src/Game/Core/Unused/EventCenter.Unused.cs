/*
 * Tends the table of handlers: drops those of one id, or at Cleanup those of the ids not marked
 * permanent, and sends a CEvent under its own id.
 */
using Patio.Engine;

namespace HotFixTag.EventSystem;

public static partial class EventCenter
{
    public static void RemoveAllListener(EventId id) => mEventTable.Remove(id);

    /// <summary>Lets an id survive <see cref="Cleanup"/>.</summary>
    public static void MarkAsPermanent(EventId id) => mPermanentMessages.Add(id);

    public static void Cleanup()
    {
        // The ids are copied first, since the loop removes from the table they come from.
        foreach (var id in mEventTable.Keys.Except(mPermanentMessages).ToArray()) mEventTable.Remove(id);
    }

    public static void PrEGameEventEventTable()
    {
        foreach (var (id, handlers) in mEventTable) Log.Info($"\t\t\t{id}\t\t{handlers}");
    }

    public static void SendEvent(CEvent message) => Broadcast(message.GetEventId, message);
}
