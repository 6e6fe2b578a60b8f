using System.Text.Json;

namespace ResourceTools;

/// <summary>Which content is the newest: the small file that every start asks the server for.</summary>
public sealed record AssetBundlesVersion
{
    public string AppVersion { get; set; } = "";

    public int ManifestVersion { get; set; }

    public string? Platform { get; set; }

    /// <summary>Of the last commit when it was published, in Unix seconds.</summary>
    public long CodeDate { get; set; }

    public static AssetBundlesVersion Parse(string text)
    {
        var version = JsonSerializer.Deserialize(text, BundleJson.Default.AssetBundlesVersion) ?? throw new JsonException("it holds no version");
        Util.CheckVersion(version.AppVersion);
        return version;
    }

    /// <summary>The one that a note in the player's folder names. None if there is no such note, and a damaged one says no more than that.</summary>
    public static AssetBundlesVersion? Find(string note)
    {
        try
        {
            return File.Exists(note) ? Parse(File.ReadAllText(note)) : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    /// <summary>The folder of its manifest on the server.</summary>
    public string GetRemoteBundleUrl() => $"{Util.GetRemoteUrl()}/{AppVersion}{AssetBundlesConfig.Splicing}{ManifestVersion}";

    public bool Equals(AssetBundlesVersion? other) => other is not null && AppVersion == other.AppVersion && ManifestVersion == other.ManifestVersion;

    public override int GetHashCode() => HashCode.Combine(AppVersion, ManifestVersion);
}
