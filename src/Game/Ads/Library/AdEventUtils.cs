using System.ComponentModel;
using System.Diagnostics.CodeAnalysis;
using EventV1;
using Patio.Game;
using ProtoBuf;

namespace com.zudodovuve.data;

/// <summary>
/// Sends events, tries again, and keeps for the rest of the day what doesn't arrive. Runs on the thread of reports.
/// </summary>
public static partial class AdEventUtils
{
    private const int Tries = 3;

    /// <summary>Milliseconds until the second try; each further one waits as much longer.</summary>
    private const int Pause = 5000;

    /// <summary>Stored events are sent a few at a time.</summary>
    private const int Batch = 5;

    private const int MostStored = 200;
    private const string IsStored = "IsDbData";

    private static readonly List<Task> posts = [];

    /// <summary>Events that neither have arrived nor are stored.</summary>
    private static readonly HashSet<GEvent> waiting = [];

    static AdEventUtils() => StaticState.OnReset(static () =>
    {
        posts.Clear();
        waiting.Clear();
    });

    /// <summary>Ends with the last answer to what has been sent so far.</summary>
    public static Task UnderWay => Task.WhenAll(posts);

    public static void UploadEvent(GEvent? gEvent)
    {
        if (gEvent is null) return;
        if (AdHelper.IsTestModeEnabled) LogGEvent(gEvent);
        waiting.Add(gEvent);
        Upload(null, gEvent, Encode(gEvent, isStored: false), 0);
    }

    /// <summary>Sends what an earlier run has kept today. Events of other days are worth nothing any more.</summary>
    public static void UploadAllDatabaseEvent()
    {
        if (AdHelperEventInfoDB.Instance is not { } store) return;
        var delay = 0;
        foreach (var batch in store.ReadCurrentDayEvent(MostStored).Chunk(Batch))
        {
            AdHelper.Run(() =>
            {
                foreach (var stored in batch) Upload(stored.EventId, null, stored.EventData, 0);
            }, delay);
            delay += Pause;
        }

        store.DeletePreDayEvent();
    }

    /// <summary>The program ends: there won't be another try. What is still unanswered may arrive twice then, which is better than never.</summary>
    public static void StoreWaiting()
    {
        foreach (var gEvent in waiting.ToArray()) Store(gEvent);
    }

    /// <summary>The player has taken his consent back.</summary>
    public static void ForgetWaiting() => waiting.Clear();

    /// <summary>An event as the server reads it.</summary>
    /// <remarks>The library asks the attribute by name, which a program that is compiled ahead has to be told.</remarks>
    [DynamicDependency(DynamicallyAccessedMemberTypes.PublicProperties, typeof(DefaultValueAttribute))]
    public static byte[] Serialize(GEvent data)
    {
        using var bytes = new MemoryStream();
        Serializer.Serialize(bytes, data);
        return bytes.ToArray();
    }

    private static byte[] Encode(GEvent gEvent, bool isStored)
    {
        (gEvent.EventMeta ??= new()).Extras[IsStored] = isStored ? "true" : "false";
        return Serialize(gEvent);
    }

    private static void Store(GEvent gEvent)
    {
        waiting.Remove(gEvent);
        AdHelperEventInfoDB.Instance?.Insert(Encode(gEvent, isStored: true));
    }

    /// <param name="row">Where it is stored.</param>
    /// <param name="gEvent">Or the event itself, if it isn't.</param>
    private static void Upload(long? row, GEvent? gEvent, byte[] data, int failures)
    {
        if (AdHelper.ConfigParam is not { } config) return;
        if (failures == Tries)
        {
            if (gEvent is not null) Store(gEvent);
            return;
        }

        posts.RemoveAll(static post => post.IsCompleted);
        posts.Add(CHttpUtils.HttpAsyncRequest($"{config.Host}/api/v1/g_event?gdpr=0", "POST", (_, status, _) =>
        {
            if (status != 200) AdHelper.Run(() => Upload(row, gEvent, data, failures + 1), Pause * (failures + 1));
            else if (row is { } id) AdHelper.Run(() => AdHelperEventInfoDB.Instance?.Delete(id));
            else AdHelper.Run(() => waiting.Remove(gEvent!));
        }, postData: data));
    }

    private static void LogGEvent(GEvent gEvent) => AdHelperLog.D(ReportWriter.Instance.Write(gEvent));
}
