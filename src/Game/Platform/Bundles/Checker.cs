/*
 * Reads the package manifest and the one in the writable folder, each through a callback, and
 * keeps them in two fields. Either callback may come first, because refreshCheckInfos does nothing
 * until both fields are set. It then matches both lists with DownloadedContent.Bundles by name,
 * hands the result to ResourceToolsUpdater.Plan and reports the number and total bytes of the
 * bundles to download.
 */
namespace ResourceTools;

/// <summary>Compares what the server has with what is here, and plans what is to be downloaded and what deleted.</summary>
public sealed class Checker(Action<int, long> onVersionChecked)
{
    private ResourceToolsManifest? package;
    private ResourceToolsManifest? remote;

    /// <summary>The lists come on their own time.</summary>
    public void CheckVersion()
    {
        ResourceToolsManifest.ReadPackage(manifest =>
        {
            AssetBundlesManager.SendDebugEvent(manifest is null ? "Check ReadOnlyManifest Fail" : "Check_ReadOnlyManifest_Success");

            if (manifest is null)
            {
                Util.Log.Error("Check ReadOnlyManifest Error! 路径不对 检测是否需要加file://");
                onVersionChecked(0, 0);
            }

            // Without it more is downloaded than need be, and that is all.
            package = manifest ?? new();
            refreshCheckInfos();
        });
        ResourceToolsManifest.Read(Util.GetReadWritePath(AssetBundlesConfig.ManifestFileName), manifest =>
        {
            AssetBundlesManager.SendDebugEvent(manifest is null ? "Check_ReadWriteManifest_Fail" : "Check_ReadWriteManifest_Success");
            remote = manifest;
            if (remote is not null)
            {
                refreshCheckInfos();
                return;
            }

            Util.Log.Error("Check ReadWriteManifest Error! 路径不对 检测是否需要加file://");
            onVersionChecked(0, 0);
        });
    }

    private void refreshCheckInfos()
    {
        if (package is null || remote is null) return;
        AssetBundlesManager.SendDebugEvent("RefreshCheckInfos");
        var here = DownloadedContent.Bundles;
        // Names come from all three lists, so a bundle that the remote one lacks still gets a
        // check, as Disuse, and the plan hears of it.
        var names = package.Bundles.Concat(here.Values).Concat(remote.Bundles).Select(static bundle => bundle.BundleName).Distinct();
        var checks = names.Select(name => new CheckInfo(Find(package, name), here.GetValueOrDefault(name), Find(remote, name))).ToList();
        ResourceToolsUpdater.Plan(remote, checks);
        // RemoteInfo can't be null here, since State is Disuse without it. Two such bundles of 100
        // and 250 bytes are reported as (2, 350).
        var updates = checks.Where(static check => check.State == CheckStatus.NeedUpdate).Select(static check => check.RemoteInfo!).ToList();
        onVersionChecked(updates.Count, updates.Sum(static bundle => bundle.Length));
    }

    private static BundleManifestInfo? Find(ResourceToolsManifest manifest, string name) => Array.Find(manifest.Bundles, bundle => bundle.BundleName == name);
}
