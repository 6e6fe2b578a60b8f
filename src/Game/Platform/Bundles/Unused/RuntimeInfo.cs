using System.Text;
using Patio.Engine;

namespace ResourceTools;

/// <summary>A bundle whose files somebody asks for by name, and who needs it.</summary>
public sealed class BundleRuntimeInfo(BundleManifestInfo manifestInfo, bool inReadWrite)
{
    /// <summary>Its files that are in use.</summary>
    public HashSet<string> UsedAssets { get; init; } = [];

    /// <summary>Others that it needs as long as it is loaded.</summary>
    public HashSet<string> DependencyBundles { get; init; } = [];

    /// <summary>How many others need it.</summary>
    public int DependencyCount { get; set; }

    public BundleManifestInfo ManifestInfo => manifestInfo;

    /// <summary>It was downloaded. Else its files lie loose in the content.</summary>
    public bool InReadWrite => inReadWrite;

    /// <summary>Gives the bytes of its files while it is loaded.</summary>
    public Func<string, byte[]?>? Bundle { get; internal set; }

    internal bool IsNeeded => UsedAssets.Count > 0 || DependencyCount > 0;

    /// <summary>None if its file is gone.</summary>
    internal Func<string, byte[]?>? Open()
    {
        if (!inReadWrite) return static name => ContentFiles.Find(AssetNames.PathOf(name))?.ReadBytes();
        return BundleStore.Find(manifestInfo) is { } path ? name => BundleFile.Read(path, name) : null;
    }
}

/// <summary>A file of a bundle, and what was made of it.</summary>
public sealed class AssetRuntimeInfo(string bundleName, AssetManifestInfo manifestInfo)
{
    public string BundleName => bundleName;

    public AssetManifestInfo ManifestInfo => manifestInfo;

    public object? Asset { get; internal set; }

    public int RefCount { get; internal set; }

    internal string Name => manifestInfo.AssetName;

    /// <summary>What a file becomes for somebody who wants it as <paramref name="type"/>; none if that can't be.</summary>
    internal object? Make(byte[]? bytes, Type type)
    {
        if (bytes is null) return null;
        var kind = type != typeof(object) ? type : Path.GetExtension(Name) switch
        {
            ".svg" => typeof(SceneObject),
            ".wav" => typeof(SoundClip),
            ".json" or ".txt" => typeof(string),
            _ => typeof(byte[]),
        };
        return kind == typeof(byte[]) ? bytes
            : kind == typeof(string) ? Encoding.UTF8.GetString(bytes)
            : kind == typeof(SoundClip) ? SoundClip.Parse(Path.GetFileNameWithoutExtension(Name), bytes)
            : kind == typeof(SceneObject) ? Drawing.Read(Name, new StreamReader(new MemoryStream(bytes))).Template
            : null;
    }
}
