using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;
using Patio.Engine;
using Patio.Game;

namespace ResourceTools;

/// <summary>
/// The downloaded bundles that count: their files lie over the shipped ones. <c>CacheBundles.json</c> lists them. It is written
/// when all bundles of a group are there, so that a group is new or old as a whole, whenever the program ends.
/// </summary>
/// <remarks>
/// Who never downloaded anything pays for one look at the disk. With what was downloaded the game has to get up to its screen, or
/// the shipped content is taken and that version never again.
/// </remarks>
public static class DownloadedContent
{
    /// <summary>So often may a start end early before the content is to blame: the computer may have been switched off.</summary>
    private const int Patience = 2;

    /// <summary>Settings say where better ones would come from, so the shipped ones hold until others make sense.</summary>
    private const string settings = "settings/remote.json";

    private static Dictionary<string, BundleManifestInfo> bundles = [];
    private static string? openedIn;
    private static ResourceToolsManifest header = new();

    static DownloadedContent() => StaticState.OnReset(Forget);

    /// <summary>By their names.</summary>
    public static IReadOnlyDictionary<string, BundleManifestInfo> Bundles => bundles;

    /// <summary>The game hasn't yet shown that it can start with what was downloaded.</summary>
    public static bool IsOnTrial { get; private set; }

    /// <summary>It had to be taken away. Nothing is downloaded until the next start.</summary>
    public static bool WasSetAside { get; private set; }

    private static string List => Util.GetReadWritePath(AssetBundlesConfig.CacheFileName);

    /// <summary>Holds the number of starts that have not ended yet.</summary>
    private static string Trial => Util.GetReadWritePath("Starts.txt");

    private static string Refused => Util.GetReadWritePath("Refused.txt");

    /// <summary>To be called before anybody reads content. Once is enough.</summary>
    public static void Open()
    {
        if (openedIn == Surroundings.DataFolder) return;
        openedIn = Surroundings.DataFolder;
        if (!File.Exists(List)) return;
        try
        {
            var text = File.ReadAllText(List);
            if (text.Length == 0) return;
            header = ResourceToolsManifest.Parse(text);
            Take(header.Bundles);
            BundleStore.Sweep(bundles.Keys);
            if (bundles.Count > 0) ContentFiles.Lay(Finder(Files()));
        }
        catch (Exception exception)
        {
            Util.Log.Error($"What was downloaded can't be used: {exception.Message}");
            Hide();
        }
    }

    /// <summary>The game starts. If it has often ended while it did, the content is to blame.</summary>
    public static void BeginTrial()
    {
        if (IsOnTrial || bundles.Count == 0) return;
        IsOnTrial = true;
        if (ChangeStarts(1) > Patience) SetAside();
    }

    /// <summary>The game has started, so the content is good.</summary>
    public static void Accept()
    {
        if (!IsOnTrial) return;
        IsOnTrial = false;
        File.Delete(Trial);
    }

    /// <summary>The player has left, or may leave now, before anybody could tell. This start doesn't count unless the trial begins anew.</summary>
    public static void BreakOff()
    {
        if (!IsOnTrial) return;
        IsOnTrial = false;
        ChangeStarts(-1);
    }

    /// <summary>The game can't start. True if the fault may be in what was downloaded: the shipped content holds now, and it is worth another try.</summary>
    public static bool SetAside()
    {
        if (!IsOnTrial) return false;
        Util.Log.Error($"The game can't start with content {header.ManifestVersion}, which is set aside");
        var refused = new AssetBundlesVersion { AppVersion = header.GameVersion, ManifestVersion = header.ManifestVersion };
        Hide();
        WasSetAside = true;
        try
        {
            var folder = Util.GetPersistentDataPath();
            var aside = folder + ".unusable";
            if (Directory.Exists(aside)) Directory.Delete(aside, recursive: true);
            Directory.Move(folder, aside);
            FileUtil.CreateFile(Refused, refused);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Util.Log.LogException(exception);
        }

        return true;
    }

    /// <summary>The game has failed to start with that content.</summary>
    public static bool IsRefused(AssetBundlesVersion version) => File.Exists(Refused) && AssetBundlesVersion.Parse(File.ReadAllText(Refused)) == version;

    /// <summary>All bundles of a group are there, or some are needed no more: from now on these count, and after a restart, too.</summary>
    /// <param name="manifest">Where the bundles come from.</param>
    /// <returns>False if that couldn't be written. The next start does it.</returns>
    public static bool Change(ResourceToolsManifest manifest, IReadOnlyCollection<BundleManifestInfo> added, IReadOnlyCollection<string> removed)
    {
        if (WasSetAside) return false;
        var next = bundles.Values.Where(bundle => !removed.Contains(bundle.BundleName) && added.All(other => other.BundleName != bundle.BundleName)).Concat(added).ToList();
        try
        {
            Write(manifest with { Bundles = [.. next] });
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Util.Log.LogException(exception);
            return false;
        }

        bundles = next.ToDictionary(static bundle => bundle.BundleName);
        next.ForEach(BundleStore.SettleIfNew);

        // Drawings fit together, and some have been read: those that were there change at the next start, all at once.
        var files = Files();
        foreach (var drawing in files.Keys.Where(static name => name.EndsWith(".svg", StringComparison.Ordinal)).ToList())
        {
            if (ContentFiles.Find(AssetNames.PathOf(drawing)) is { } old) files[drawing] = old;
        }

        ContentFiles.Lay(Finder(files));
        return true;
    }

    /// <summary>Gives how many starts have not ended yet, with this change.</summary>
    private static int ChangeStarts(int change)
    {
        try
        {
            var starts = File.Exists(Trial) && int.TryParse(File.ReadAllText(Trial), CultureInfo.InvariantCulture, out var earlier) ? earlier : 0;
            File.WriteAllText(Trial, (starts + change).ToString(CultureInfo.InvariantCulture));
            return starts + change;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Util.Log.LogException(exception);
            return 0;
        }
    }

    private static void Write(ResourceToolsManifest list)
    {
        FileUtil.CreateFile(List, list);
        header = list;
    }

    /// <summary>
    /// What a list says counts, but for groups that have lost a file, and unless the game is another one by now: then the shipped
    /// files are the newer ones. Such bundles may soon count again, and stay.
    /// </summary>
    private static void Take(BundleManifestInfo[] listed)
    {
        var fits = header.GameVersion == Util.AppVersion && !Util.IsOutdated(header.CodeDate);
        foreach (var group in listed.GroupBy(static bundle => bundle.Group))
        {
            var counts = fits && group.All(static bundle => BundleStore.Find(bundle) is not null);
            foreach (var bundle in group)
            {
                if (counts) BundleStore.Settle(bundle);
                else BundleStore.PutBack(bundle);
                if (counts) bundles[bundle.BundleName] = bundle;
            }
        }

        if (bundles.Count < listed.Length) Write(header with { Bundles = [.. bundles.Values] });
    }

    private static Func<string, ContentFile?>? Finder(Dictionary<string, ContentFile> files) =>
        files.Count == 0 ? null : path => files.GetValueOrDefault(AssetNames.Of(path));

    /// <summary>All files of the bundles, by the names that they have there.</summary>
    private static Dictionary<string, ContentFile> Files()
    {
        var files = new Dictionary<string, ContentFile>();
        foreach (var bundle in bundles.Values)
        {
            if (BundleStore.Find(bundle) is not { } path) continue;
            var version = (File.GetLastWriteTimeUtc(path), bundle.Length);
            foreach (var asset in bundle.Assets)
            {
                files[asset.AssetName] = new(version, () => Read(path, asset.AssetName));
            }
        }

        if (files.TryGetValue(AssetNames.Of(settings), out var file) && !MakesSense(file)) files.Remove(AssetNames.Of(settings));
        return files;
    }

    private static bool MakesSense(ContentFile file)
    {
        try
        {
            return Json.Parse(file.ReadText(), byHand: true) is JsonObject;
        }
        catch (Exception exception) when (exception is IOException or JsonException)
        {
            Util.Log.LogException(exception);
            return false;
        }
    }

    private static MemoryStream Read(string bundle, string asset)
    {
        try
        {
            return new(BundleFile.Read(bundle, asset) ?? throw new FileNotFoundException($"{bundle} has no {asset}"));
        }
        catch (InvalidDataException exception)
        {
            // Whoever reads a file expects that the disk may fail him, and no more.
            throw new IOException($"{bundle} is damaged: {exception.Message}", exception);
        }
    }

    private static void Hide()
    {
        bundles = [];
        header = new();
        IsOnTrial = false;
        ContentFiles.Lay(null);
        Drawings.Forget();
    }

    private static void Forget()
    {
        if (bundles.Count > 0) Hide();
        (openedIn, IsOnTrial, WasSetAside, header) = (null, false, false, new());
    }
}
