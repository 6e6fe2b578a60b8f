using Patio.Engine;

namespace ResourceTools;

/// <summary>
/// Files by the names that they have in bundles, loaded once and counted, for those who want to say when they are done with
/// them. The game reads its content through <see cref="ContentFiles"/>.
/// </summary>
public static partial class AssetBundlesManager
{
    private static readonly Dictionary<string, BundleRuntimeInfo> bundleInfoDict = [];
    private static readonly Dictionary<string, AssetRuntimeInfo> assetInfoDict = [];
    private static readonly Dictionary<object, AssetRuntimeInfo> assetToAssetInfoDict = new(ReferenceEqualityComparer.Instance);

    public static IReadOnlyDictionary<string, BundleRuntimeInfo> BundleInfoDict => bundleInfoDict;

    internal static IReadOnlyDictionary<string, AssetRuntimeInfo> Assets => assetInfoDict;

    /// <inheritdoc cref="ResourceToolsUpdater.UpdateUriPrefix"/>
    public static string UpdateUriPrefix
    {
        get => ResourceToolsUpdater.UpdateUriPrefix;
        set => ResourceToolsUpdater.UpdateUriPrefix = value;
    }

    /// <summary>A list names it, and its files can be read.</summary>
    public static bool IsBundleInLocality(string bundle) => bundleInfoDict.TryGetValue(bundle, out var info) && (!info.InReadWrite || BundleStore.Find(info.ManifestInfo) is not null);

    /// <summary>Another name for <see cref="CheckIsDownloadGroup"/>.</summary>
    public static bool IsBundleNeedUpdate(string group) => CheckIsDownloadGroup(group);

    public static GroupInfo GetOrCreateGroupInfo(string group) => ResourceToolsUpdater.GroupOf(group);

    public static GroupInfo? GetGroupInfo(string group)
    {
        if (ResourceToolsUpdater.Groups.TryGetValue(group, out var info)) return info;
        Util.Log.Error($"不存在此资源组：{group}");
        return null;
    }

    public static List<GroupInfo> GetAllGroup() => [.. ResourceToolsUpdater.Groups.Values];

    /// <summary>From now on the files of that bundle are its own. What was loaded of an older one stays with who has it.</summary>
    public static void InitRuntimeInfo(BundleManifestInfo bundle, bool inReadWrite)
    {
        var old = bundleInfoDict.GetValueOrDefault(bundle.BundleName);
        bundleInfoDict[bundle.BundleName] = new(bundle, inReadWrite) { UsedAssets = old?.UsedAssets ?? [], DependencyBundles = old?.DependencyBundles ?? [] };
        foreach (var asset in bundle.Assets) assetInfoDict[asset.AssetName] = new(bundle.BundleName, asset);
    }

    public static bool CheckAssetReady(string name) => assetInfoDict.ContainsKey(name);

    /// <summary>A text, bytes, a sound or the template of a drawing. None if there is no such file, or it can't be that.</summary>
    public static T? LoadAsset<T>(string name) where T : class
    {
        if (!assetInfoDict.TryGetValue(name, out var asset))
        {
            SendDebugEvent($"Load_Bundle_Fail_AssetName_{name}_NotFind");
            Util.Log.Error($"{name} 资源不存在");
            return null;
        }

        var bundle = bundleInfoDict[asset.BundleName];
        if (bundle.Bundle is null && LoadAssetBundle(asset.BundleName) is null) return null;
        Use(asset);
        foreach (var needed in NeedsOf(asset))
        {
            if (!CheckAssetReady(needed)) continue;
            LoadAsset<object>(needed);
            Depend(bundle, assetInfoDict[needed]);
        }

        if (asset.Asset is not T) Keep(asset, Try(() => asset.Make(bundle.Bundle!(name), typeof(T))));
        return EndLoad(asset) as T;
    }

    public static Func<string, byte[]?>? LoadAssetBundle(string name)
    {
        if (!bundleInfoDict.TryGetValue(name, out var bundle))
        {
            SendDebugEvent($"Load_Bundle_Fail{name}_NotFind");
            Util.Log.Error($"{name} 资源不存在");
            return null;
        }

        bundle.Bundle = bundle.Open();
        if (bundle.Bundle is null)
        {
            // Without its folder, which may name the player.
            SendDebugEvent($"Load_Bundle_Fail_Name_{name}_AssetName_{name}");
            Util.Log.Error($"Bundle加载失败：{name}");
            return null;
        }

        Util.Log.Log($"Bundle加载成功：{name}");
        return bundle.Bundle;
    }

    /// <summary>Who asks while the same file is being loaded gets the same.</summary>
    public static void LoadAssetAsync(string name, LoadAssetTask.OnFinished callback)
    {
        if (CheckAssetReady(name)) Tasks.AddTask(new LoadAssetTask(Tasks, assetInfoDict[name], callback));
        else callback(false, null);
    }

    /// <summary>Gives all of them at once, in their order, with none for those that failed.</summary>
    public static void LoadAssetsAsync(IReadOnlyList<string>? names, Action<List<object?>> callback)
    {
        if (names is null or [])
        {
            Util.Log.Error("批量加载Asset失败，assetNames为空或数量为0");
            return;
        }

        var left = names.Count;
        foreach (var name in names)
        {
            LoadAssetAsync(name, (_, _) =>
            {
                if (--left == 0) callback([.. names.Select(static name => assetInfoDict.GetValueOrDefault(name)?.Asset)]);
            });
        }
    }

    /// <summary>Opens a scene in place of the others. It waits, ready, until the caller lets it.</summary>
    public static void LoadScene(string name, Action<bool, SceneLoad?> callback)
    {
        if (CheckAssetReady(name)) Tasks.AddTask(new LoadSceneTask(Tasks, name, hold: true, callback));
    }

    /// <summary>Opens a scene in place of the others.</summary>
    public static void LoadScene(string name, Action<bool> callback)
    {
        if (CheckAssetReady(name)) Tasks.AddTask(new LoadSceneTask(Tasks, name, hold: false, (success, _) => callback(success)));
    }

    /// <summary>To be called as often as it was loaded.</summary>
    public static void UnloadAsset(object? asset)
    {
        if (asset is null) return;
        if (assetToAssetInfoDict.TryGetValue(asset, out var info)) InternalUnloadAsset(info);
        else Util.Log.Error($"要卸载的Asset未加载过：{asset}");
    }

    public static void UnloadScene(string name)
    {
        if (assetInfoDict.TryGetValue(name, out var scene)) InternalUnloadAsset(scene);
        else Util.Log.Error($"要卸载的Scene不在资源清单中：{name}");
    }

    internal static void InternalUnloadAsset(AssetRuntimeInfo asset)
    {
        if (asset.RefCount == 0) return;
        UnloadDependencies(asset);
        if (bundleInfoDict[asset.BundleName].ManifestInfo.IsScene) Stage.Current.Scenes.Unload(LoadSceneTask.NameOf(asset.Name));
        if (--asset.RefCount == 0) Leave(asset);
    }

    /// <summary>A bundle that nobody needs goes after a while, if nobody has come back to it.</summary>
    internal static void CheckBundleLifeCycle(BundleRuntimeInfo bundle)
    {
        if (!bundle.IsNeeded) Tasks.AddTask(new UnloadBundleTask(Tasks, bundle));
    }

    /// <summary>What has to be there before it. Files that need each other in a circle would wait for ever, so they don't wait.</summary>
    internal static string[] NeedsOf(AssetRuntimeInfo asset)
    {
        return [.. (asset.ManifestInfo.Dependencies ?? []).Where(needed => !LeadsBack(needed, []))];

        bool LeadsBack(string name, HashSet<string> seen) =>
            name == asset.Name || (seen.Add(name) && (assetInfoDict.GetValueOrDefault(name)?.ManifestInfo.Dependencies ?? []).Any(next => LeadsBack(next, seen)));
    }

    internal static void Use(AssetRuntimeInfo asset)
    {
        asset.RefCount++;
        bundleInfoDict[asset.BundleName].UsedAssets.Add(asset.Name);
    }

    /// <summary>A bundle stays as long as another one that is loaded has files which need it.</summary>
    internal static void Depend(BundleRuntimeInfo bundle, AssetRuntimeInfo needed)
    {
        if (needed.BundleName != bundle.ManifestInfo.BundleName && bundle.DependencyBundles.Add(needed.BundleName)) bundleInfoDict[needed.BundleName].DependencyCount++;
    }

    internal static void Keep(AssetRuntimeInfo asset, object? made)
    {
        asset.Asset = made;
        if (made is not null) assetToAssetInfoDict[made] = asset;
    }

    /// <summary>What a load has come to. One that failed needs nothing any more.</summary>
    internal static object? EndLoad(AssetRuntimeInfo asset)
    {
        if (asset.Asset is not null || bundleInfoDict[asset.BundleName].ManifestInfo.IsScene) return asset.Asset;
        Util.Log.Error($"Asset加载失败：{asset.Name}");
        asset.RefCount = 0;
        Leave(asset);
        UnloadDependencies(asset);
        return null;
    }

    internal static void Unload(BundleRuntimeInfo bundle)
    {
        foreach (var name in bundle.ManifestInfo.Assets.Select(static asset => asset.AssetName))
        {
            if (assetInfoDict[name].Asset is not { } made) continue;
            assetToAssetInfoDict.Remove(made);
            assetInfoDict[name].Asset = null;
        }

        foreach (var needed in bundle.DependencyBundles.Select(static name => bundleInfoDict[name]))
        {
            needed.DependencyCount--;
            CheckBundleLifeCycle(needed);
        }

        bundle.DependencyBundles.Clear();
        bundle.Bundle = null;
        Util.Log.Log($"已卸载Bundle:{bundle.ManifestInfo.BundleName}");
    }

    /// <summary>A damaged file is one that can't be loaded, and no more.</summary>
    internal static object? Try(Func<object?> make)
    {
        try
        {
            return make();
        }
        catch (Exception exception) when (exception is IOException or InvalidDataException or DrawingException)
        {
            Util.Log.LogException(exception);
            return null;
        }
    }

    private static void Leave(AssetRuntimeInfo asset)
    {
        var bundle = bundleInfoDict[asset.BundleName];
        bundle.UsedAssets.Remove(asset.Name);
        CheckBundleLifeCycle(bundle);
    }

    private static void UnloadDependencies(AssetRuntimeInfo asset)
    {
        foreach (var needed in NeedsOf(asset)) UnloadAsset(assetInfoDict.GetValueOrDefault(needed)?.Asset);
    }

    private static void ForgetAssets()
    {
        bundleInfoDict.Clear();
        assetInfoDict.Clear();
        assetToAssetInfoDict.Clear();
    }
}
