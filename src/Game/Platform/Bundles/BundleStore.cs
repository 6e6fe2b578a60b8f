using System.Security.Cryptography;

namespace ResourceTools;

/// <summary>
/// The files of downloaded bundles. One that has passed its check waits in a folder of its own until all of its group are
/// there. From then on it counts, and takes the place of the old one at the next start, before anybody reads either.
/// </summary>
internal static class BundleStore
{
    private static string WaitingFolder => Util.GetReadWritePath("Next");

    /// <summary>Where a download goes until it has been checked.</summary>
    public static string Incoming(BundleManifestInfo bundle) => Waiting(bundle) + ".download";

    /// <summary>It was downloaded and is what the list says.</summary>
    public static bool IsWaiting(BundleManifestInfo bundle) => IsWhole(Waiting(bundle), bundle);

    /// <summary>Where a bundle that counts lies, or none if its file is gone or was cut.</summary>
    public static string? Find(BundleManifestInfo bundle) =>
        IsWaiting(bundle) ? Waiting(bundle) : IsWhole(Place(bundle), bundle) ? Place(bundle) : null;

    /// <summary>Checks what has come. Anything else than promised is deleted with all that belongs to it, or the next try would keep it.</summary>
    public static bool Accept(BundleManifestInfo bundle)
    {
        var file = Incoming(bundle);
        if (IsWhole(file, bundle) && HashOf(file).Equals(bundle.Hash, StringComparison.OrdinalIgnoreCase))
        {
            // The list that will name it is flushed, too. Else a file of the right length, with nothing in it, may count when the power is back.
            using (var handle = File.OpenHandle(file, access: FileAccess.ReadWrite)) RandomAccess.FlushToDisk(handle);
            File.Move(file, Waiting(bundle), overwrite: true);
            File.Delete(file + ".info");
            return true;
        }

        Discard(file);
        return false;
    }

    /// <summary>Deletes a downloaded file and the tag by which the server knows it.</summary>
    public static void Discard(string file)
    {
        File.Delete(file + ".info");
        File.Delete(file);
    }

    /// <summary>Puts a bundle that counts where it belongs. Nobody may be reading the one that lies there.</summary>
    public static void Settle(BundleManifestInfo bundle)
    {
        if (IsWaiting(bundle)) Move(Waiting(bundle), Place(bundle));
    }

    /// <summary>Nobody reads a bundle that is new here, so it needn't wait for the next start.</summary>
    public static void SettleIfNew(BundleManifestInfo bundle)
    {
        if (!File.Exists(Place(bundle))) Settle(bundle);
    }

    /// <summary>A bundle doesn't count any more, but may again: it needn't be downloaded then.</summary>
    public static void PutBack(BundleManifestInfo bundle)
    {
        if (!IsWhole(Place(bundle), bundle)) return;
        Directory.CreateDirectory(WaitingFolder);
        Move(Place(bundle), Waiting(bundle));
    }

    /// <summary>Deletes what a list doesn't know any more.</summary>
    public static void Clean(IReadOnlyCollection<BundleManifestInfo> wanted)
    {
        if (!Directory.Exists(WaitingFolder)) return;
        var names = wanted.Select(static bundle => Path.GetFileName(Waiting(bundle))).ToList();
        foreach (var file in Directory.GetFiles(WaitingFolder))
        {
            if (!names.Exists(name => Path.GetFileName(file).StartsWith(name, StringComparison.Ordinal))) Drop(file);
        }
    }

    /// <summary>Deletes the bundles that don't count any more, before anybody reads one.</summary>
    public static void Sweep(IEnumerable<string> counting)
    {
        var all = Directory.GetFiles(Util.GetPersistentDataPath(), "*" + AssetBundlesConfig.BundleExtString).Select(static file => Path.GetFileName(file));
        foreach (var old in all.Except(counting).ToList()) Drop(Util.GetReadWritePath(old));
    }

    private static void Drop(string file)
    {
        try
        {
            File.Delete(file);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // Somebody looks into it, a virus scanner for one. It is in nobody's way.
        }
    }

    private static void Move(string from, string to)
    {
        try
        {
            File.Move(from, to, overwrite: true);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // Somebody looks into it, a virus scanner for one. It can be read where it is.
            Util.Log.Warning(exception.Message);
        }
    }

    private static string Place(BundleManifestInfo bundle) => Util.GetReadWritePath(bundle.BundleName);

    private static string Waiting(BundleManifestInfo bundle) => Path.Combine(WaitingFolder, $"{bundle.Hash.ToLowerInvariant()}-{bundle.BundleName}");

    private static bool IsWhole(string file, BundleManifestInfo bundle) => new FileInfo(file) is { Exists: true } found && found.Length == bundle.Length;

    private static string HashOf(string file)
    {
        using var stream = File.OpenRead(file);
        return Convert.ToHexStringLower(MD5.HashData(stream));
    }
}
