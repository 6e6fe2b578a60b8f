using System.Globalization;
using System.Text.Json;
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

    /// <summary>These may change while the game runs: whoever keeps what he made of one reads it again when something has come.</summary>
    private static readonly string[] readAgain =
    [
        .. new[] { settings, "texts/Localization.json", "tables/JourneyPara.json", "tables/JigsawConfig.json", "tables/StoryResources.json", "tables/StorySceneJigsaw.json" }.Select(AssetNames.Of),
    ];

    private static Dictionary<string, BundleManifestInfo> bundles = [];

    /// <summary>What lies over the shipped content, by the names that it has in bundles.</summary>
    private static Dictionary<string, ContentFile> files = [];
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
            if (bundles.Count > 0) Lay(bundles.Values);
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
    public static bool IsRefused(AssetBundlesVersion version) => AssetBundlesVersion.Find(Refused) == version;

    /// <summary>
    /// Some of it is another version of what the game may have read. Files of a group fit together, and not to older ones, so all of it
    /// has to wait for the next start. Compares contents: nothing for the game's own thread.
    /// </summary>
    public static bool MustWait(IEnumerable<BundleManifestInfo> added)
    {
        try
        {
            return FilesOf(added).Any(static file => !readAgain.Contains(file.Key) && ContentFiles.Find(AssetNames.PathOf(file.Key)) is { } old && !old.ReadBytes().AsSpan().SequenceEqual(file.Value.ReadBytes()));
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Util.Log.LogException(exception);
            return true;
        }
    }

    /// <summary>All bundles of a group are there, or some are needed no more: these count from the next start on.</summary>
    /// <param name="manifest">Where the bundles come from.</param>
    /// <param name="atOnce">The new ones count now. What isn't needed stays until the game ends: somebody may have read of it.</param>
    /// <returns>False if that couldn't be written. The next start does it.</returns>
    public static bool Change(ResourceToolsManifest manifest, IReadOnlyCollection<BundleManifestInfo> added, IReadOnlyCollection<string> removed, bool atOnce)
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
        if (atOnce) Lay(added);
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

    /// <summary>Lets the files of these bundles hold, too.</summary>
    private static void Lay(IEnumerable<BundleManifestInfo> added)
    {
        // Other threads may be looking for one.
        Dictionary<string, ContentFile> all = new(files);
        foreach (var (name, file) in FilesOf(added)) all[name] = file;
        files = all;
        ContentFiles.Lay(path => all.GetValueOrDefault(AssetNames.Of(path)));
    }

    private static Dictionary<string, ContentFile> FilesOf(IEnumerable<BundleManifestInfo> some)
    {
        var found = new Dictionary<string, ContentFile>();
        foreach (var bundle in some)
        {
            if (BundleStore.Find(bundle) is not { } path) continue;
            var version = (File.GetLastWriteTimeUtc(path), bundle.Length);
            foreach (var asset in bundle.Assets)
            {
                found[asset.AssetName] = new(version, () => Read(path, asset.AssetName));
            }
        }

        if (found.TryGetValue(AssetNames.Of(settings), out var file) && !MakesSense(file)) found.Remove(AssetNames.Of(settings));
        return found;
    }

    private static bool MakesSense(ContentFile file)
    {
        try
        {
            _ = RemoteConfiguration.Read(file);
            return true;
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
        (bundles, files, header) = ([], [], new());
        IsOnTrial = false;
        ContentFiles.Lay(null);
        Drawings.Forget();
    }

    private static void Forget()
    {
        if (bundles.Count + files.Count > 0) Hide();
        (openedIn, WasSetAside, header) = (null, false, new());
    }
}
