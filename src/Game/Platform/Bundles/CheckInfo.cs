namespace ResourceTools;

public enum CheckStatus
{
    None = 0,
    NeedUpdate = 1,
    InReadWrite = 2,
    InReadOnly = 3,
    Disuse = 4,
}

/// <summary>One bundle as three lists know it: what came with the game, what was downloaded, and what the server has now.</summary>
public sealed record CheckInfo(BundleManifestInfo? ReadOnlyInfo, BundleManifestInfo? ReadWriteInfo, BundleManifestInfo? RemoteInfo)
{
    /// <summary>The copy that came with the game is preferred to a downloaded one.</summary>
    public CheckStatus State =>
        RemoteInfo is null ? CheckStatus.Disuse
        : RemoteInfo == ReadOnlyInfo ? CheckStatus.InReadOnly
        : RemoteInfo == ReadWriteInfo ? CheckStatus.InReadWrite
        : CheckStatus.NeedUpdate;

    /// <summary>The downloaded copy is of no use any more.</summary>
    public bool NeedRemove => ReadWriteInfo is not null && State != CheckStatus.InReadWrite;
}
