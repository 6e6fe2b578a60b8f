using System.Text.Json;
using System.Text.RegularExpressions;
using Korvane.Utility.Log;
using Patio.Game;

namespace ResourceTools;

/// <summary>Where bundles and their lists lie: beside the program, in the player's folder and on the server.</summary>
public static partial class Util
{
    internal static readonly Logger Log = new("AssetBundles");

    /// <summary>Content is published for one version of the game.</summary>
    public static string AppVersion { get; } = typeof(Util).Assembly.GetName().Version!.ToString(3);

    /// <summary>It was published from older code than this game has, though for the same version: what came with the game is newer.</summary>
    /// <param name="codeDate">0 if nobody knows.</param>
    public static bool IsOutdated(long codeDate) => codeDate != 0 && codeDate < CodeDate;

    /// <summary>What was downloaded.</summary>
    public static string GetPersistentDataPath() => Path.Combine(Surroundings.DataFolder, AssetBundlesConfig.AssetBundlesFolderName);

    /// <summary>What came with the game. Its files lie loose in <c>content/</c>; here a release may list the bundles that hold the same.</summary>
    public static string GetStreamingAssetsPath() => Path.Combine(AppContext.BaseDirectory, AssetBundlesConfig.AssetBundlesFolderName, "Android");

    public static string GetReadWritePath(string name) => Path.Combine(GetPersistentDataPath(), name);

    public static string GetReadOnlyPathRequest(string name) => Path.Combine(GetStreamingAssetsPath(), name);

    /// <summary>The folder of this version of the game.</summary>
    public static string GetRemoteUrl() => GetDownloadUrl() is { Length: > 0 } url ? $"{url}/{AppVersion}" : AppVersion;

    public static string GetDownloadUrl()
    {
        if (AssetBundlesManager.RemoteUrl.Length == 0) Log.Error("The remote Version URL is empty!");
        return AssetBundlesManager.RemoteUrl;
    }

    /// <summary>An error as a server may hear it: the folders of this computer often name the player.</summary>
    internal static string WithoutFolders(string error) => error.Replace(Path.GetFullPath(Surroundings.DataFolder), "").Replace(AppContext.BaseDirectory, "");

    /// <summary>A version names a folder on the server. What a list says of it must not lead to any other.</summary>
    internal static string? CheckVersion(string? version) =>
        string.IsNullOrEmpty(version) || Versions().IsMatch(version) ? version : throw new JsonException($"\"{version}\" is no version");

    [GeneratedRegex(@"\A[0-9A-Za-z][0-9A-Za-z._-]*\z")]
    private static partial Regex Versions();
}
