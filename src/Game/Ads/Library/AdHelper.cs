using Patio.Engine;
using Patio.Game;
using Plugins;

namespace com.zudodovuve.data;

/// <summary>
/// Tells a server of each step of each ad, and of how long the game is in view. The game starts it once the player has agreed, and
/// then only speaks to the <see cref="AdTracker"/>s. All work is done on the thread of <see cref="ThreadSwitcher"/>.
/// </summary>
public static class AdHelper
{
    private const int DeviceEventDelay = 2000;

    /// <summary>What an earlier run has left waits until the start of this one is long over.</summary>
    private const int StoredEventsDelay = 40_000;

    /// <summary>The longest that anybody waits for the disk when he closes the window.</summary>
    private static readonly TimeSpan storing = TimeSpan.FromSeconds(1);

    private static volatile AdHelperConfigParam? config;

    /// <summary>A new one with each start.</summary>
    private static volatile AdHelperCallbacks? sessions;

    static AdHelper() => StaticState.OnReset(static () =>
    {
        (config, sessions) = (null, null);
        (IsTestModeEnabled, IsManualMode) = (false, false);
        (ParseMaxCallBackId, ParseMaxAdInfoId) = (null, null);
    });

    /// <summary>Empty while nothing may be sent, nor kept to be sent later. Each event is made with what stands here then.</summary>
    public static AdHelperConfigParam? ConfigParam => config;

    /// <summary>Events say more about their ad, and the log shows them.</summary>
    public static bool IsTestModeEnabled { get; private set; }

    /// <summary>The game says what to report of its ads. Otherwise the library goes by their news alone. Events tell which.</summary>
    public static bool IsManualMode { get; private set; }

    /// <summary>An id for events that some services give an ad.</summary>
    public static Func<AdInfo, string>? ParseMaxCallBackId { get; set; }

    /// <summary>By what an ad is known again from one step to the next. Without it, ads of the same unit, network and price are one.</summary>
    public static Func<AdInfo, string>? ParseMaxAdInfoId { get; set; }

    /// <summary>While it runs, a second start changes nothing.</summary>
    public static void Init(AdHelperConfigParam configParam, bool useManualMode, bool testMode)
    {
        if (config is not null) return;
        (IsTestModeEnabled, IsManualMode, config) = (testMode, useManualMode, configParam);
        AdHelperLog.SetLogLevel(testMode ? AdHelperLogLevel.Debug : AdHelperLogLevel.Error, auto: true);
        DeviceUtils.Load();
        AttributionUtils.Load();
        DeviceUtils.RefreshGlobalIP();
        sessions = new SceneObject("AdEvents").Add<AdHelperCallbacks>();
        Run(() => AdHelperEventInfoDB.Open(configParam.DatabaseName));
        Run(static () => AdEventUtils.UploadEvent(EventFactory.BuildDeviceInfoEvent()), DeviceEventDelay);
        Run(AdEventUtils.UploadAllDatabaseEvent, StoredEventsDelay);
    }

    /// <summary>Holds whether it is said before the start or after.</summary>
    public static void SetLogLevel(AdHelperLogLevel logLevel) => AdHelperLog.SetLogLevel(logLevel, auto: false);

    /// <summary>Nothing may be sent any more, or not yet: what waits for that is forgotten, also what an earlier run has left.</summary>
    public static void Stop()
    {
        var store = AdHelperEventInfoDB.PathOf((config ?? new("")).DatabaseName);
        if (config is null && !File.Exists(store)) return;
        config = null;
        if (sessions.Exists()) sessions.Owner.Destroy();
        ThreadSwitcher.RunOnSerialThread(() =>
        {
            AdEventUtils.ForgetWaiting();
            AdHelperEventInfoDB.Forget(store);
        });
    }

    /// <summary>The program ends. Gives what is on its way so much time to arrive, and keeps the rest for a later start.</summary>
    public static void Finish(TimeSpan patience)
    {
        if (patience < TimeSpan.Zero) patience = TimeSpan.Zero;
        if (config is null)
        {
            // He may have taken his consent back a moment ago.
            ThreadSwitcher.WaitUntilDone(storing);
            return;
        }

        if (sessions.Exists()) sessions.OnSessionEnd();
        var done = new TaskCompletionSource();
        ThreadSwitcher.RunOnSerialThread(() => Task.WhenAny(AdEventUtils.UnderWay, Task.Delay(patience)).ContinueWith(_ =>

            // What has arrived is noted before that.
            ThreadSwitcher.RunOnSerialThread(() =>
            {
                AdEventUtils.StoreWaiting();
                AdHelperEventInfoDB.Close();
                done.SetResult();
            }), TaskScheduler.Default));
        done.Task.Wait(patience + storing);
        config = null;
    }

    /// <summary>Analytics knows the player by now.</summary>
    public static bool UpdateAppInstanceId(string id)
    {
        if (config is not { } known) return false;
        config = known with { AppInstanceId = id };
        return true;
    }

    /// <summary>There might be an ad now. Later events of the same placement name this moment, also when nobody hears of it yet.</summary>
    public static void LogAdChance(AdChance adChance, string placementName, string placementId, AdFormat adFormat)
    {
        var time = EventParamUtils.GetCurrentTimestamp();
        ThreadSwitcher.RunOnSerialThread(() => AdHeplerChanceUtils.RecordChance($"{adChance}", placementName));
        Report(() => EventFactory.BuildAdChance($"{adChance}", placementName, placementId, adFormat, time));
    }

    public static void LogSlotEvent(int slotId, float value)
    {
        var time = EventParamUtils.GetCurrentTimestamp();
        Report(() => EventFactory.BuildSlotEvent(slotId, value, time));
    }

    /// <summary>Makes an event on the thread of reports, and sends it.</summary>
    internal static void Report(Func<EventV1.GEvent?> build) => Run(() => AdEventUtils.UploadEvent(build()));

    /// <summary>Works on the thread of reports, unless the player takes his consent back before, even if he gives it again.</summary>
    internal static void Run(Action action, int delay = 0)
    {
        if (config is null) return;
        var start = sessions;
        ThreadSwitcher.RunOnSerialThread(() =>
        {
            if (config is not null && sessions == start) action();
        }, delay);
    }
}
