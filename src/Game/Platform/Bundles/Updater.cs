/*
 * Downloads the bundles listed in UpdateBundles, one task for each, and puts them into use
 * together. UpdateAssets starts the tasks, and each reports to OnDownloadFinished, which collects
 * the successes in downloadBundles. When their count reaches TotalCount, Complete changes the
 * content and registers the bundles, and only then does the callback for the last one go out.
 * UpdateBundles has to be filled before UpdateAssets is called, since the tasks and the totals
 * come from it.
 */
using System.Globalization;
using KVNetwork.Internal;
using Patio.Game;

namespace ResourceTools;

public enum UpdaterStatus
{
    Free = 0,
    Runing = 1,
    Paused = 2,
}

/// <summary>Downloads the bundles of a group. When the last one has come, all of them count.</summary>
public sealed class Updater(string updateGroup, ResourceToolsManifest manifest)
{
    private readonly HashSet<BundleManifestInfo> downloadBundles = [];

    /// <summary>Of all bundles that are here or on their way.</summary>
    private readonly Dictionary<BundleManifestInfo, DownloadFileTask> _tasks = [];
    private OnUpdated onUpdated = static (_, _, _, _, _, _, _) => { };

    public delegate void OnUpdated(bool success, int updatedCount, long updatedLength, int totalCount, long totalLength, string bundleName, string group);

    public string UpdateGroup => updateGroup;

    public UpdaterStatus State { get; internal set; }

    public List<BundleManifestInfo> UpdateBundles { get; } = [];

    public int TotalCount => UpdateBundles.Count;

    public long TotalLength => UpdateBundles.Sum(static bundle => bundle.Length);

    public int UpdatedCount => downloadBundles.Count;

    public long UpdatedLength => downloadBundles.Sum(static bundle => bundle.Length);

    /// <summary>Bundles that the group doesn't need any more when it is complete.</summary>
    internal List<string> Disused { get; } = [];

    public float Progress()
    {
        var (downloaded, total) = GetDownloadedAndTotalLength();
        // Without tasks the total is 0, and dividing by it would give NaN.
        return total == 0 ? 0 : (float)downloaded / total;
    }

    /// <summary>
    /// Sums what the tasks report, whereas UpdatedLength grows by whole bundles.
    /// </summary>
    public (long Downloaded, long Total) GetDownloadedAndTotalLength() => (_tasks.Values.Sum(static task => task.Downloaded), _tasks.Values.Sum(static task => task.DownloadLength));

    internal void UpdateAssets(OnUpdated callback)
    {
        (State, onUpdated) = (UpdaterStatus.Runing, callback);
        // A bundle that has a task is passed over, so a second call starts only what is new or has
        // failed: a failure takes its task out of _tasks.
        foreach (var bundle in UpdateBundles.Except(_tasks.Keys))
        {
            var url = $"{Util.GetDownloadUrl()}/{bundle.VersionName}/{bundle.VersionName}{AssetBundlesConfig.Splicing}{bundle.VersionCode}/{bundle.BundleName}";
            var task = new DownloadFileTask(AssetBundlesManager.Tasks, url, bundle, this, OnDownloadFinished);
            AssetBundlesManager.Tasks.AddTask(task);
            _tasks.Add(bundle, task);
            if (!BundleStore.IsWaiting(bundle)) AssetBundlesManager.SendEvent("Bundle_Download_Start", Facts(bundle));
        }
    }

    private Dictionary<string, object?> Facts(BundleManifestInfo bundle) => new()
    {
        ["BundleGroup"] = UpdateGroup,
        ["BundleName"] = bundle.BundleName,
        ["BundleSize"] = bundle.Length,
    };

    private async void OnDownloadFinished(bool success, BundleManifestInfo bundle, KVHttpResponse? response)
    {
        // How often this very content couldn't be fetched, in all starts.
        var failures = StoredSettings.GetInt(bundle.Hash);
        if (!success) StoredSettings.SetInt(bundle.Hash, ++failures);
        if (response?.Timing?.GetValueOrDefault("FinishedIn") is { } duration)
        {
            Util.Log.Log($"======= OnDownloadFinished BundleName{bundle.BundleName} Download Time = {duration}");
            var facts = Facts(bundle);
            // Whole seconds, cut off and not rounded: "00:00:02.7" becomes 2.
            facts["DownloadTime"] = (int)TimeSpan.Parse(duration, CultureInfo.InvariantCulture).TotalSeconds;
            facts["SumFailedTimes"] = failures;
            if (!success) facts["Reason"] = Util.WithoutFolders(response.Message);
            AssetBundlesManager.SendEvent(success ? "Bundle_Download_Success" : "Bundle_Download_Fail", facts);
        }

        if (success)
        {
            downloadBundles.Add(bundle);
            // The last bundle's success also hangs on Complete: if that returns false, the bundle
            // is reported as failed below.
            if (UpdatedCount >= TotalCount) success = await Complete();
        }

        if (!success)
        {
            Util.Log.Error($"更新{bundle.BundleName}失败");
            // Without its task the bundle is fetched again by the next UpdateAssets. If Complete
            // was what failed, the bundle stays in downloadBundles, so UpdatedCount is already
            // full and its new download leads straight to Complete again.
            _tasks.Remove(bundle);
            State = UpdaterStatus.Free;
        }

        onUpdated(success, UpdatedCount, UpdatedLength, TotalCount, TotalLength, bundle.BundleName, UpdateGroup);
    }

    private async Task<bool> Complete()
    {
        var mustWait = await Task.Run(() => DownloadedContent.MustWait(UpdateBundles));
        // If the change fails, nothing below runs: no bundle is registered and the group isn't
        // finished.
        if (!DownloadedContent.Change(manifest, UpdateBundles, Disused, atOnce: !mustWait)) return false;
        var group = ResourceToolsUpdater.GroupOf(UpdateGroup);
        foreach (var bundle in UpdateBundles)
        {
            AssetBundlesManager.InitRuntimeInfo(bundle, true);
            group.AddLocal(bundle);
        }

        ResourceToolsUpdater.Finish(this);
        return true;
    }
}
