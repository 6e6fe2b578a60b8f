using Patio.Game;

namespace ResourceTools;

/// <summary>The downloads that are to be made, by group.</summary>
public static class ResourceToolsUpdater
{
    private static readonly Dictionary<string, Updater> groupUpdaterDict = [];

    static ResourceToolsUpdater() => StaticState.OnReset(() =>
    {
        groupUpdaterDict.Clear();
        Groups.Clear();
        UpdateUriPrefix = "";
    });

    /// <summary>Where the newest manifest lies on the server.</summary>
    public static string UpdateUriPrefix { get; set; } = "";

    public static IReadOnlyDictionary<string, Updater> Updaters => groupUpdaterDict;

    /// <summary>What the last check has found, by group.</summary>
    internal static Dictionary<string, GroupInfo> Groups { get; } = [];

    public static void CheckoutBundles(Action<int, long> callback) => new Checker(callback).CheckVersion();

    public static void UpdateAssets(Updater.OnUpdated callback, string group)
    {
        if (!groupUpdaterDict.TryGetValue(group, out var updater)) Util.Log.Error($"更新失败，没有找到该资源组的资源更新器：{group}");
        else if (updater.State != UpdaterStatus.Free) Util.Log.Error($"此资源组已在更新中：{group}");
        else updater.UpdateAssets(callback);
    }

    public static void PauseUpdater(bool isPause, string group)
    {
        if (groupUpdaterDict.TryGetValue(group, out var updater)) updater.State = isPause ? UpdaterStatus.Paused : UpdaterStatus.Runing;
        else Util.Log.Error($"暂停失败，没有找到该资源组的资源更新器：{group}");
    }

    /// <summary>
    /// Makes an updater for each group that has something to download. It also gives up what the group doesn't need any more, when all
    /// has come: until then the old bundles count. In other groups that can be done now.
    /// </summary>
    internal static void Plan(ResourceToolsManifest remote, IReadOnlyList<CheckInfo> checks)
    {
        groupUpdaterDict.Clear();
        Groups.Clear();
        foreach (var check in checks)
        {
            if (check.RemoteInfo is not { } bundle) continue;
            var group = GroupOf(bundle.GroupName);
            if (check.State == CheckStatus.NeedUpdate)
            {
                group.AddRemote(bundle);

                // Its file is in no folder of the server, and the others don't wait for it.
                if (string.IsNullOrEmpty(bundle.VersionName)) continue;
                GetOrCreateGroupUpdater(bundle.GroupName, remote).UpdateBundles.Add(bundle);
            }
            else
            {
                group.AddLocal(bundle);
            }
        }

        List<string> removed = [];
        foreach (var check in checks.Where(static check => check.NeedRemove && check.State != CheckStatus.NeedUpdate))
        {
            var old = check.ReadWriteInfo!;
            (groupUpdaterDict.TryGetValue(old.GroupName, out var updater) ? updater.Disused : removed).Add(old.BundleName);
            Util.Log.Log($"删除读写区资源：{old.BundleName}");
        }

        if (removed.Count > 0) DownloadedContent.Change(remote, [], removed, atOnce: false);
        BundleStore.Clean([.. remote.Bundles, .. DownloadedContent.Bundles.Values]);
    }

    internal static GroupInfo GroupOf(string name)
    {
        if (!Groups.TryGetValue(name, out var group)) Groups[name] = group = new(name);
        return group;
    }

    private static Updater GetOrCreateGroupUpdater(string group, ResourceToolsManifest remote)
    {
        if (!groupUpdaterDict.TryGetValue(group, out var updater)) groupUpdaterDict[group] = updater = new(group, remote);
        return updater;
    }

    /// <summary>All bundles of the group are here.</summary>
    internal static void Finish(Updater updater) => groupUpdaterDict.Remove(updater.UpdateGroup);
}
