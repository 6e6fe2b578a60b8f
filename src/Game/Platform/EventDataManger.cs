using HotFixTag;

namespace Patio.Game;

/// <summary>
/// The settings that shape play, each with its built-in default, and the events that tell what the player does, each with
/// its channels. Both change from outside and are read where they are used, never kept.
/// </summary>
/// <remarks>
/// A report that names a board, a map or an ad is written in their folder, in a part of this class: nobody down here has to know
/// them. What a report changes in the records has a method of its own beside it, since it must happen whether anybody hears the
/// report or not.
/// </remarks>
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

    /// <summary>The pipeline for events with fields; nobody while none is heard.</summary>
    private static EventWriter? Events => PlatformBridge.Events;

    private static void Fire(string name, params ReadOnlySpan<Action<string>> channels)
    {
        foreach (var channel in channels) channel(name);
    }

    /// <summary>Some flags are words in the reports, for whoever has read them so from the start.</summary>
    private static string Word(bool flag) => flag ? "true" : "false";

    private static int TopicInt(string topic, string variation, int defaultValue) =>
        (int)PlatformBridge.GetDoubleToTestNow(topic, variation, defaultValue);
}
