using System.Text.Json;
using System.Text.RegularExpressions;

namespace ResourceTools;

/// <summary>All bundles of a content, or those of them that were downloaded.</summary>
public sealed record ResourceToolsManifest
{
    /// <summary>A hundred times what the game has. A list that promises more would only fill the player's disk.</summary>
    private const long MostBytes = 512 << 20;

    public string GameVersion { get; set; } = "";

    /// <summary>Counts what was published for that version of the game.</summary>
    public int ManifestVersion { get; set; }

    /// <inheritdoc cref="AssetBundlesVersion.CodeDate"/>
    public long CodeDate { get; set; }

    public BundleManifestInfo[] Bundles { get; set; } = [];

    /// <summary>Fails with a <see cref="JsonException"/> when anything in it can't be right: names become files, and hashes are what files are checked by.</summary>
    public static ResourceToolsManifest Parse(string text)
    {
        var manifest = JsonSerializer.Deserialize(text, BundleJson.Default.ResourceToolsManifest) ?? throw new JsonException("it holds no manifest");
        manifest.Bundles ??= [];
        foreach (var bundle in manifest.Bundles) (bundle ?? throw new JsonException("a bundle is null")).Check();
        if (manifest.Bundles.Sum(static bundle => (decimal)bundle.Length) > MostBytes) throw new JsonException("it promises more than a game can have");
        if (manifest.Bundles.DistinctBy(static bundle => bundle.BundleName).Count() < manifest.Bundles.Length) throw new JsonException("a bundle stands in it twice");
        return manifest;
    }

    public bool Contains(BundleManifestInfo bundle) => Contains(bundle.BundleName);

    public bool Contains(string bundle) => Bundles.Any(entry => entry.BundleName == bundle);

    /// <summary>Without such a list none of the server's bundles came with the game, and all of them are downloaded once.</summary>
    internal static void ReadPackage(Action<ResourceToolsManifest?> done)
    {
        var file = Util.GetReadOnlyPathRequest(AssetBundlesConfig.ManifestFileName);
        if (File.Exists(file)) Read(file, done);
        else done(new() { GameVersion = Util.AppVersion });
    }

    /// <summary>Gives none if the file can't be read.</summary>
    internal static void Read(string file, Action<ResourceToolsManifest?> done) => AssetBundlesManager.Tasks.AddTask(new WebRequestTask(AssetBundlesManager.Tasks, file, (success, error, text) =>
    {
        ResourceToolsManifest? manifest = null;
        try
        {
            if (success) manifest = Parse(text);
        }
        catch (JsonException exception)
        {
            error = exception.Message;
        }

        if (manifest is null) Util.Log.Error($"{file} can't be read: {error}");
        done(manifest);
    }));
}

/// <summary>One bundle: a zip file with some files of the content.</summary>
public sealed partial record BundleManifestInfo
{
    /// <summary>Its file.</summary>
    public string BundleName { get; set; } = "";

    /// <summary>In bytes.</summary>
    public long Length { get; set; }

    /// <summary>The MD5 of the file, in 32 hexadecimal digits.</summary>
    public string Hash { get; set; } = "";

    public bool IsScene { get; set; }

    /// <summary>Bundles that only make sense together.</summary>
    public string? Group
    {
        get;
        set => field = string.IsNullOrEmpty(value) ? null : value;
    }

    internal string GroupName => Group ?? "";

    /// <summary>Which version of the game it was first published for; with <see cref="VersionCode"/> its folder on the server.</summary>
    public string? VersionName { get; set; }

    /// <summary>In which manifest it was new.</summary>
    public int VersionCode { get; set; }

    public AssetManifestInfo[] Assets { get; set; } = [];

    /// <summary>Two are equal if their content is, wherever it lies on the server.</summary>
    public bool Equals(BundleManifestInfo? other) =>
        other is not null && BundleName == other.BundleName && Length == other.Length && Group == other.Group && string.Equals(Hash, other.Hash, StringComparison.OrdinalIgnoreCase);

    public override int GetHashCode() => HashCode.Combine(BundleName, Length);

    internal void Check()
    {
        Assets ??= [];
        if (!Names().IsMatch(BundleName ?? "")) throw new JsonException($"\"{BundleName}\" is no name for a bundle");
        if (!Hashes().IsMatch(Hash ?? "")) throw new JsonException($"\"{Hash}\" is no hash");
        Util.CheckVersion(VersionName);
        if (Length < 0 || Assets.Any(static asset => asset?.AssetName is null)) throw new JsonException($"{BundleName} can't be like this");
    }

    [GeneratedRegex(@"\A[a-z0-9_-]+\.bundle\z")]
    private static partial Regex Names();

    [GeneratedRegex(@"\A[0-9a-fA-F]{32}\z")]
    private static partial Regex Hashes();
}

/// <summary>A file of a bundle.</summary>
public sealed record AssetManifestInfo
{
    /// <summary>See <see cref="AssetNames"/>.</summary>
    public string AssetName { get; set; } = "";

    public string? Type { get; set; }

    public string[]? Dependencies { get; set; }
}
