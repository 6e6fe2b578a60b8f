namespace Patio.Game;

public sealed partial class EventManager
{
    /// <summary>For those who have an event or none: calls it at once.</summary>
    public void PostMessage(Action? action) => action?.Invoke();
}
