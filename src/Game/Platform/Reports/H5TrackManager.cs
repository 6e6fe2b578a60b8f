using Patio.Engine;
using Patio.Game;

namespace H5Tracker;

/// <summary>Starts the services of others once the player has agreed, and never twice.</summary>
public sealed class H5TrackManager
{
    private bool hasStarted;

    static H5TrackManager() => StaticState.OnReset(static () => Instance = new());

    private H5TrackManager() { }

    public static H5TrackManager Instance { get; private set; } = new();

    /// <summary>Whoever brings them sets them before that.</summary>
    public ITrackers? Trackers { get; set; }

    /// <summary>They may hear something: they have started, and the player hasn't taken back what he agreed to.</summary>
    public bool IsGranted => hasStarted && Consent.IsGiven;

    public void Start()
    {
        if (hasStarted) return;
        hasStarted = true;
        if (Trackers is null) return;
        if (PlatformBridge.getConfigString("libCommons.Analytics.FlyerKey", "") is { Length: > 0 } key)
            Trackers.InitAppsFlyer(key, PlatformBridge.getPackageName(""), KVF.ESDataBase.GetUUID(), new KVAppsFlyer());
        else Log.Error("FlyerKey 读取失败，需要在yaml中进行配置");
        Trackers.InitFlurry(PlatformBridge.getConfigString("libCommons.Analytics.FlurryKey", ""));
        Trackers.InitFacebook();
    }
}
