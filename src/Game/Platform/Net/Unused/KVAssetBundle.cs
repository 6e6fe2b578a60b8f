using System.Collections.Concurrent;
using System.Text;
using Korvane.Utility.AsyncOperation;
using Korvane.Utility.Log;
using ResourceTools;

namespace KVNetwork.Resources;

[Flags]
public enum UnloadFlags
{
    None = 0,
    ChangeScene = 1,
}

/// <summary>A bundle that is loaded, or will be, or could not be: then the error says why.</summary>
public sealed class KVAssetBundle(string localPath) : AsyncCompletionSource<BundleFile>
{
    public static readonly KVAssetBundle PathIsNull = Failed("path is null");

    public Action<bool>? OnUnload { get; set; }

    /// <summary>When the cache lets go of it.</summary>
    public UnloadFlags UnloadFlags { get; set; }

    /// <summary>By which the server knows its content.</summary>
    public string HashCode { get; internal set; } = "";

    public float Progress => Result is null ? 0 : 1;

    /// <summary>The caller waits. There is none for an empty path.</summary>
    public static KVAssetBundle? LoadFromFile(string path)
    {
        if (path.Length == 0) return null;
        var bundle = new KVAssetBundle(path);
        try
        {
            bundle.Done(new BundleFile(path));
        }
        catch (Exception exception)
        {
            Logger.GlobalLogger.LogException(exception);
            bundle.SetError("assetBundle is null");
        }

        return bundle;
    }

    public static KVAssetBundle LoadFromFileAsync(string path)
    {
        if (path.Length == 0) return Failed("path is null");
        if (!File.Exists(path)) return Failed($"file not find:{path}", path);
        var bundle = new KVAssetBundle(path);
        bundle.Load();
        return bundle;
    }

    public BundleFile? GetAssetBundle() => Result;

    public bool Contains(string name) => Result?.Contains(name) ?? false;

    /// <summary>A file of the bundle as a text or as bytes.</summary>
    public T? LoadAsset<T>(string name) where T : class
    {
        if (Result?.Read(name) is not { } bytes) return null;
        return typeof(T) == typeof(string) ? Encoding.UTF8.GetString(bytes) as T : bytes as T;
    }

    public Task<T?> LoadAssetAsync<T>(string name) where T : class => Task.Run(() => LoadAsset<T>(name));

    public void Unload(bool unloadAllLoadedObjects)
    {
        Cancel();
        try
        {
            OnUnload?.Invoke(unloadAllLoadedObjects);
        }
        catch (Exception exception)
        {
            Logger.GlobalLogger.LogException(exception);
        }

        ClearFromCache();
    }

    /// <summary>Who has it keeps it. The next one who asks for the file reads it anew.</summary>
    public void ClearFromCache() => AssetBundleCache.Remove(localPath, this);

    private static KVAssetBundle Failed(string error, string path = "")
    {
        var bundle = new KVAssetBundle(path);
        bundle.SetError(error);
        return bundle;
    }

    private async void Load()
    {
        try
        {
            Done(await Task.Run(() => new BundleFile(localPath)));
        }
        catch (Exception exception)
        {
            Logger.GlobalLogger.LogException(exception);
            if (!IsDone) SetError("assetBundle is null");
        }
    }
}

/// <summary>Each file is loaded once while its bundle stays here.</summary>
public static class AssetBundleCache
{
    private static readonly ConcurrentDictionary<string, KVAssetBundle> assetBundles = [];

    static AssetBundleCache() => Patio.Game.StaticState.OnReset(assetBundles.Clear);

    public static bool Contain(string path) => assetBundles.ContainsKey(path);

    /// <summary>One that is there already stays.</summary>
    public static void Add(string path, KVAssetBundle bundle)
    {
        if (path.Length > 0) assetBundles.TryAdd(path, bundle);
    }

    public static void Remove(string path) => assetBundles.TryRemove(path, out _);

    public static KVAssetBundle? TryGet(string path) => assetBundles.GetValueOrDefault(path);

    public static void Clear(bool unloadAllLoadedObjects, UnloadFlags flags)
    {
        foreach (var bundle in assetBundles.Values.Where(bundle => (bundle.UnloadFlags & flags) != 0)) bundle.Unload(unloadAllLoadedObjects);
    }

    internal static KVAssetBundle GetOrLoad(string path) => assetBundles.GetOrAdd(path, KVAssetBundle.LoadFromFileAsync);

    internal static void Remove(string path, KVAssetBundle bundle) => assetBundles.TryRemove(new(path, bundle));
}

public static class KVResource
{
    public static string? CombinePath(string path) => path.Length == 0 ? null : Path.Combine(Patio.Game.Surroundings.DataFolder, path);

    public static KVAssetBundle LoadAssetBundleAsync(string path) => path.Length == 0 ? KVAssetBundle.PathIsNull : AssetBundleCache.GetOrLoad(path);

    public static void Clear(bool unloadAllLoadedObjects, UnloadFlags flags) => AssetBundleCache.Clear(unloadAllLoadedObjects, flags);
}

/// <summary>The bundle that a download has brought: the one that is loaded already if the server calls it the same.</summary>
public sealed class AssetBundleInstance(string path, string hash)
{
    public async Task<KVAssetBundle> InstanceData()
    {
        if (AssetBundleCache.TryGet(path) is { } cached)
        {
            await cached;
            if (hash.Length > 0 && cached.HashCode == hash) return cached;
            cached.Unload(false);
        }

        var bundle = KVResource.LoadAssetBundleAsync(path);
        await bundle;
        if (bundle.Result is not null) bundle.HashCode = hash;
        return bundle;
    }
}
