namespace ResourceTools;

/// <summary>What the last check has found of a group: bundles that are here, and those that are still to come.</summary>
public sealed class GroupInfo(string groupName)
{
    public string GroupName => groupName;

    public List<string> RemoteBunldes { get; } = [];

    public long RemoteLength { get; private set; }

    public List<string> LocalBundles { get; } = [];

    public long LocalLength { get; private set; }

    internal void AddRemote(BundleManifestInfo bundle)
    {
        RemoteBunldes.Add(bundle.BundleName);
        RemoteLength += bundle.Length;
    }

    internal void AddLocal(BundleManifestInfo bundle)
    {
        LocalBundles.Add(bundle.BundleName);
        LocalLength += bundle.Length;
    }
}
