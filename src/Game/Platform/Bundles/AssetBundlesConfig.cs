/*
 * Holds the fixed names from which bundle paths and server addresses are put together.
 */
namespace ResourceTools;

/// <summary>How files are called, here and on the server.</summary>
public static class AssetBundlesConfig
{
    public const string DefaultGroup = "Base";
    public const string ManifestFileName = "AssetManifest.json";
    public const string CacheFileName = "CacheBundles.json";
    public const string AssetBundlesFolderName = "AssetBundles";
    public const string VersionFileName = "Version.txt";
    public const string BundleExtString = ".bundle";
    /// <summary>
    /// Joins app and manifest version in a server folder's name: 1.2.0 and 7 give 1.2.0_7.
    /// </summary>
    public const string Splicing = "_";
}
