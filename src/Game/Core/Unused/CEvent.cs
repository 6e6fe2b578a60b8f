namespace HotFixTag.EventSystem;

/// <summary>An event that carries itself to its handlers.</summary>
public sealed record CEvent(EventId type, object? data = null)
{
    public EventId GetEventId => type;
}
