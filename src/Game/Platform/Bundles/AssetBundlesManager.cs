using Patio.Game;

namespace ResourceTools;

public enum RunMode
{
    PackageOnly = 0,
    Updatable = 1,
}

/// <summary>
/// The front of all that has to do with bundles. The game itself asks <see cref="Patio.Engine.ContentFiles"/> for its content, and never needs
/// to know whether a file was downloaded.
/// </summary>
public static partial class AssetBundlesManager
{
    public const string ESTag = "AssetFramework_Event";

    static AssetBundlesManager()
    {
        Forget();
        StaticState.OnReset(Forget);
    }

    public static int MaxTaskExcuteCount
    {
        set => Tasks.MaxExcuteCount = value;
    }

    public static RunMode RunMode { get; set; }

    /// <summary>Seconds that a bundle stays loaded when nobody needs it any more.</summary>
    public static float UnloadDelayTime { get; set; }

    /// <summary>The content server's folder for all versions of the game.</summary>
    public static string RemoteUrl { get; set; } = "";

    /// <summary>Hears of each step: its name and its fields.</summary>
    public static Action<string, IReadOnlyDictionary<string, object?>>? SendEventAction { get; set; }

    public static Action<string, IReadOnlyDictionary<string, object?>>? DebugEventAction { get; set; }

    internal static TaskExcutor Tasks { get; private set; } = null!;

    /// <summary>To be called once a frame.</summary>
    public static void Update() => Tasks.Update();

    /// <summary>Reads which bundles came with the game.</summary>
    public static void CheckPackageManifest(Action<bool> callback)
    {
        SendDebugEvent("Load Bundles CheckManifest");
        Util.Log.Log("ManifestFile，获取只读路径下文件");
        ResourceToolsManifest.ReadPackage(manifest =>
        {
            SendDebugEvent(manifest is null ? "Load Bundles StreamingManifest Fail" : "Load Bundles StreamingManifest Success");
            if (manifest is null) Util.Log.Error("资源清单检查失败");
            foreach (var bundle in manifest?.Bundles ?? []) InitRuntimeInfo(bundle, false);
            foreach (var bundle in DownloadedContent.Bundles.Values) InitRuntimeInfo(bundle, true);
            Util.Log.Log("ManifestFile，读取可读可写路径下信息结束");
            callback(manifest is not null);
        });
    }

    /// <summary>Bundles of the group are still to come.</summary>
    public static bool CheckIsDownloadGroup(string group) => ResourceToolsUpdater.Updaters.ContainsKey(group);

    /// <param name="callback">Hears how many bundles are to be downloaded, and how many bytes.</param>
    public static void CheckoutBundles(Action<int, long> callback)
    {
        if (RunMode == RunMode.PackageOnly) Util.Log.Error("PackageOnly模式下不能调用CheckVersion");
        else ResourceToolsUpdater.CheckoutBundles(callback);
    }

    public static void UpdateAssets(Updater.OnUpdated callback, string group)
    {
        if (RunMode == RunMode.PackageOnly) Util.Log.Error("PackageOnly模式下不能调用UpdateAsset");
        else ResourceToolsUpdater.UpdateAssets(callback, group);
    }

    public static void PauseUpdateAsset(string group) => ResourceToolsUpdater.PauseUpdater(true, group);

    public static void ResumeUpdateAsset(string group) => ResourceToolsUpdater.PauseUpdater(false, group);

    public static Updater? GetUpdater(string group) => ResourceToolsUpdater.Updaters.GetValueOrDefault(group);

    public static List<Updater> GetAllUpdater() => [.. ResourceToolsUpdater.Updaters.Values];

    public static void SendEvent(string text) => SendEvent(ESTag, new Dictionary<string, object?> { ["Name"] = text });

    public static void SendEvent(string name, IReadOnlyDictionary<string, object?> fields) => SendEventAction?.Invoke(name, fields);

    public static void SendDebugEvent(string text) => DebugEventAction?.Invoke(ESTag, new Dictionary<string, object?> { ["Name"] = text });

    private static void Forget()
    {
        ForgetAssets();
        Tasks = new();
        (RunMode, UnloadDelayTime, RemoteUrl, SendEventAction, DebugEventAction) = (RunMode.PackageOnly, 0, "", null, null);
    }
}
