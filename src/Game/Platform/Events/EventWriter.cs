namespace Patio.Game;

/// <summary>Writes events with fields. Get it from <see cref="PlatformBridge.Events"/>, which knows whether anybody hears them.</summary>
public sealed class EventWriter
{
    internal static readonly EventWriter Instance = new();

    private EventWriter() { }

    /// <param name="fields">A table, or an object whose members are the fields.</param>
    public void Log(string name, object fields) => PlatformBridge.logESEvent(name, ReportWriter.Instance.Write(fields));
}
