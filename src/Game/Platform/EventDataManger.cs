using HotFixTag;

namespace Patio.Game;

/// <summary>
/// The settings that shape play, each with its built-in default, and the events that tell what the player does, each with
/// its channels. Both change from outside and are read where they are used, never kept.
/// </summary>
public sealed partial class EventDataManger
{
    // The channels of an event, in the order in which they are named where it is sent.
    private static readonly Action<string> ES = name => PlatformBridge.logESEvent(name);
    private static readonly Action<string> App = PlatformBridge.LogAppEvent;
    private static readonly Action<string> AF = name => PlatformBridge.logAFEvent(name, null, logFB: true);
    private static readonly Action<string> FB = PlatformBridge.LogFBEvent;
    private static readonly Action<string> Flurry = name => PlatformBridge.logEvent(name);

    private EventDataManger() { }

    public static EventDataManger Instance { get; } = new();

    private static RecordData.HighFrequencyData High => RecordData.hData;

    private static RecordData.LowFrequencyData Low => RecordData.lData;

    /// <summary>The round that is played, counted from 1. Who asks before anything is loaded gets the saved record loaded.</summary>
    public int currentRound() => (RecordData.hData ??= DataStorage.getHData()).sumCount;

    private static void Fire(string name, params ReadOnlySpan<Action<string>> channels)
    {
        foreach (var channel in channels) channel(name);
    }

    /// <summary>An event for the pipeline with the members of an object for its fields.</summary>
    private static void Send<T>(string name, T fields) => PlatformBridge.LogFields(name, fields);

    /// <summary>A report that measures the board, the offer or Journey: those who can fill it in do, or it isn't sent.</summary>
    internal static void SendLong(string name, object? detail = null)
    {
        if (GameFacts.LongReport(name, detail) is { } fields) PlatformBridge.logESEvent(name, fields);
    }

    private static int TopicInt(string topic, string variation, int defaultValue) =>
        (int)PlatformBridge.GetDoubleToTestNow(topic, variation, defaultValue);
}
