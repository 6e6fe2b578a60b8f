using System.Text.Json;
using HotFixTag;
using HotFixTag.EventSystem;
using KVNetwork;
using KVNetwork.Internal;
using Patio.Engine;
using ResourceTools;
using static KVNetwork.KVNetworkEvent;

namespace Patio.Game;

/// <summary>What <see cref="RareDivizOzozivIzarazovi"/> does next. It waits in <see cref="None"/>.</summary>
public enum LoadState
{
    None = 0,
    CreateEssentialFile = 1,
    LoadVersionFile = 2,
    DownloadManifest = 3,
    CheckoutBundles = 4,
    LoadBundleData = 5,
}

/// <summary>
/// Looks for new content once in each start. First it says <see cref="EventId.LoadManifestEnd"/>, so that the game goes on with
/// what is here; when that has its screen, the server is asked. Whatever fails there is tried again at the next start.
/// </summary>
/// <remarks>Without a server it says its word and does nothing else.</remarks>
public sealed class RareDivizOzozivIzarazovi : Component
{
    private const string TAG = "========RareDivizOzozivIzarazovi ";

    private readonly string versionFile = Util.GetReadWritePath(AssetBundlesConfig.VersionFileName);
    private readonly string manifestFile = Util.GetReadWritePath(AssetBundlesConfig.ManifestFileName);
    private LoadState _state;
    private AssetBundlesVersion? newest;

    /// <summary>The server that the settings name has failed, and the one that the game came with is asked.</summary>
    private bool hasTurnedBack;

    /// <summary>
    /// Asks the server before the game goes on, and lets it go on after any failure. Whoever wants that sets the server and who
    /// hears of the steps himself.
    /// </summary>
    public bool AsksFirst { get; init; }

    public RunMode RunMode { get; init; } = RunMode.Updatable;

    public int MaxTaskExcuteCount { get; init; } = 10;

    public float UnloadDelayTime { get; init; } = 5;

    /// <summary>Where a notice keeps the player out, nothing is being read, and only the server may have the settings that let him in.</summary>
    private bool IsLoading => Owner.Stage.Scenes.IsOpen("loading") && !Owner.Stage.GetAll<Notice>().Any();

    protected override void OnCreated()
    {
        Owner.KeepAcrossScenes();
        if (!AsksFirst && !FindServer())
        {
            Enabled = false;
            After(0, () =>
            {
                EventCenter.Broadcast(EventId.LoadManifestEnd);
                Owner.Destroy();
            });
            return;
        }

        AssetBundlesManager.RunMode = RunMode;
        AssetBundlesManager.MaxTaskExcuteCount = MaxTaskExcuteCount;
        AssetBundlesManager.UnloadDelayTime = UnloadDelayTime;
        _state = LoadState.CreateEssentialFile;
    }

    protected override void OnStep()
    {
        AssetBundlesManager.Update();

        // The player is waiting for his board, and the content he gets must not change while it is read.
        if (_state == LoadState.LoadVersionFile && !AsksFirst && (IsLoading || DownloadedContent.WasSetAside)) return;
        var state = _state;
        _state = LoadState.None;
        switch (state)
        {
            case LoadState.CreateEssentialFile:
                CreateEssentialFiles();
                break;
            case LoadState.LoadVersionFile:
                Try(CheckVersion);
                break;
            case LoadState.DownloadManifest:
                Try(DownloadManifest);
                break;
            case LoadState.CheckoutBundles:
                AssetBundlesManager.SendEvent("CheckoutBundles");

                // It is refused then, and nobody hears of that.
                if (RunMode == RunMode.PackageOnly) GiveUp();
                AssetBundlesManager.CheckoutBundles(checkoutBundles);
                break;
            case LoadState.LoadBundleData:
                AssetBundlesManager.SendEvent("LoadBundles");
                AssetBundlesManager.CheckPackageManifest(CheckedPackage);
                break;
        }
    }

    private static async Task<KVHttpResponse> Request(RequestType type, string url, string file = "")
    {
        var response = await KVHttpManager.GetInstance().SendMessageAsync(type, url, file);
        (response.Data as IDisposable)?.Dispose();
        return response;
    }

    private static bool FindServer()
    {
        var server = GameConfig.BundleRemotUrl;

        // Settings that were downloaded may lack it or have it wrong, and nobody could send better ones then.
        if (!HttpClients.IsSafe(server) && DownloadedContent.Bundles.Count > 0) server = FindShippedServer();
        if (server.Length == 0) return false;
        if (!HttpClients.IsSafe(server))
        {
            Log.Warning($"Content comes only over https, and not from \"{server}\"");
            return false;
        }

        AssetBundlesManager.RemoteUrl = FolderOn(server);
        AssetBundlesManager.SendEventAction = AssetBundlesManager.DebugEventAction = PlatformBridge.logESEvent;
        return true;
    }

    private static string FolderOn(string server) => server.TrimEnd('/') + "/Android";

    private static string FindShippedServer()
    {
        var settings = new RemoteConfiguration(("the shipped settings", static () => ContentFile.On(Path.Combine(ContentFiles.Folder, "settings", "remote.json"))));
        return settings.GetTopicValue(GameConfig.BUNDLE_TOPIC_ID, "bundle_link_prefix").Text();
    }

    private void GiveUp() => _state = AsksFirst ? LoadState.LoadBundleData : TurnBack() ? LoadState.LoadVersionFile : LoadState.None;

    /// <summary>Where downloaded settings lead to a server without content, only the one that the game came with can send better ones.</summary>
    private bool TurnBack()
    {
        if (hasTurnedBack || DownloadedContent.Bundles.Count == 0) return false;
        var server = FindShippedServer();
        if (!HttpClients.IsSafe(server) || FolderOn(server) == AssetBundlesManager.RemoteUrl) return false;
        AssetBundlesManager.RemoteUrl = FolderOn(server);
        return hasTurnedBack = true;
    }

    private async void Try(Func<Task> step)
    {
        try
        {
            await step();
        }
        catch (Exception exception)
        {
            Log.Error($"{TAG} Exception = {exception.Message}");
            GiveUp();
        }
    }

    private void CreateEssentialFiles()
    {
        var failure = "Create_Persistent_Path_Error";
        try
        {
            AssetBundlesManager.SendEvent("Check_Essential_File");
            if (!Directory.Exists(Util.GetPersistentDataPath()))
            {
                AssetBundlesManager.SendEvent("Create_Persistent_Path");
                Directory.CreateDirectory(Util.GetPersistentDataPath());
            }

            failure = "CopyVersionFile_Error : ";
            if (!File.Exists(versionFile))
            {
                // A game that came without a list of bundles is older than anything that was published for it.
                var shipped = Util.GetReadOnlyPathRequest(AssetBundlesConfig.VersionFileName);
                FileUtil.CreateFile(versionFile, File.Exists(shipped) ? AssetBundlesVersion.Parse(File.ReadAllText(shipped)) : new() { AppVersion = Util.AppVersion });
                AssetBundlesManager.SendEvent("Copy_Version_File");
            }

            failure = "Create_CacheBundle_File_Error";
            AssetBundlesManager.SendEvent("Check_Cache_File");
            var cacheFile = Util.GetReadWritePath(AssetBundlesConfig.CacheFileName);
            if (!File.Exists(cacheFile))
            {
                AssetBundlesManager.SendEvent("Create_CacheBundle_File");
                FileUtil.CreateFile(cacheFile, "");
            }

            _state = AsksFirst ? LoadState.LoadVersionFile : LoadState.LoadBundleData;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or JsonException)
        {
            // The game goes on without.
            AssetBundlesManager.SendEvent(failure.EndsWith(' ') ? failure + Util.WithoutFolders(exception.Message) : failure);
            _state = LoadState.LoadBundleData;
        }
    }

    private void CheckedPackage(bool success)
    {
        EventCenter.Broadcast(EventId.LoadManifestEnd);
        if (!success) Log.Error("检查资源失败");
        else if (!AsksFirst) _state = LoadState.LoadVersionFile;
    }

    private async Task CheckVersion()
    {
        AssetBundlesManager.SendEvent("Check_Persistent_Version_File");
        if (!File.Exists(versionFile))
        {
            // It was written a moment ago, if anything can be written here.
            AssetBundlesManager.SendEvent("Persistent_Version_File_Not_Fount");
            GiveUp();
            return;
        }

        if (AssetBundlesVersion.Find(versionFile) is not { } local)
        {
            AssetBundlesManager.SendEvent("Persistent_Version_Is_Null");
            File.Delete(versionFile);
            File.Delete(manifestFile);
            _state = AsksFirst ? LoadState.LoadBundleData : LoadState.CreateEssentialFile;
            return;
        }

        AssetBundlesManager.SendEvent("Request_Remote_Version_File");
        var response = await Request(RequestType.REQUEST_TEXT, $"{Util.GetRemoteUrl()}/{AssetBundlesConfig.VersionFileName}");
        if (!response.IsSuccess)
        {
            AssetBundlesManager.SendEvent("RequestRemoteVersionFile Fail");
            GiveUp();
            return;
        }

        AssetBundlesManager.SendEvent("RequestRemoteVersionFile Success");
        newest = AssetBundlesVersion.Parse((string)response.Data!);

        // Who has moved to another server may have left old content on this one.
        var isOld = Util.IsOutdated(newest.CodeDate) || (hasTurnedBack && newest.ManifestVersion <= local.ManifestVersion);
        if (isOld || newest.AppVersion != Util.AppVersion || DownloadedContent.IsRefused(newest))
        {
            GiveUp();
            return;
        }

        ResourceToolsUpdater.UpdateUriPrefix = newest.GetRemoteBundleUrl();
        _state = newest == local && await Task.Run(() => IsManifest(manifestFile)) ? LoadState.CheckoutBundles : LoadState.DownloadManifest;
    }

    /// <summary>The version is noted only when its manifest is here: else the next start would believe that it has all.</summary>
    private async Task DownloadManifest()
    {
        AssetBundlesManager.SendEvent("DownloadManifestFile");
        var incoming = manifestFile + ".next";
        var response = await Request(RequestType.REQUEST_FILE, $"{ResourceToolsUpdater.UpdateUriPrefix}/{AssetBundlesConfig.ManifestFileName}", incoming);
        if (!response.IsSuccess || !TakeManifest(incoming))
        {
            AssetBundlesManager.SendEvent("DownloadManifestFile Fail");
            GiveUp();
            return;
        }

        FileUtil.CreateFile(versionFile, newest!);
        AssetBundlesManager.SendEvent("DownloadManifestFile Success");
        _state = LoadState.CheckoutBundles;
    }

    /// <summary>Only a manifest that is one, and the one that was asked for, takes the old one's place.</summary>
    private bool TakeManifest(string incoming)
    {
        try
        {
            if (!IsManifest(incoming)) return false;
            File.Move(incoming, manifestFile, overwrite: true);
            return true;
        }
        finally
        {
            BundleStore.Discard(incoming);
        }
    }

    /// <summary>It can be read, and is that of the newest version.</summary>
    private bool IsManifest(string file)
    {
        try
        {
            if (!File.Exists(file)) return false;
            var manifest = ResourceToolsManifest.Parse(File.ReadAllText(file));
            return manifest.GameVersion == newest!.AppVersion && manifest.ManifestVersion == newest.ManifestVersion ? true : throw new JsonException($"it is number {manifest.ManifestVersion}");
        }
        catch (JsonException exception)
        {
            Log.Error($"{TAG} The manifest {newest!.ManifestVersion} can't be used: {exception.Message}");
            return false;
        }
    }

    private void checkoutBundles(int count, long length)
    {
        AssetBundlesManager.SendEvent($"UpdateBundleCunt {count}");
        var head = $"总的需要更新资源数：{count}\n总大小：{length}\n";
        foreach (var updater in AssetBundlesManager.GetAllUpdater())
        {
            Log.Info($"{head}需要更新的资源组：{updater.UpdateGroup}\n更新文件数：{updater.TotalCount}\n更新大小：{updater.TotalLength}");
            head = "";
            AssetBundlesManager.UpdateAssets(OnFileDownloaded, updater.UpdateGroup);
        }

        if (AsksFirst) _state = LoadState.LoadBundleData;
    }

    private void OnFileDownloaded(bool success, int updatedCount, long updatedLength, int totalCount, long totalLength, string fileName, string group)
    {
        if (!success) return;
        Log.Info($"已更新数量：{updatedCount}\n已更新大小：{updatedLength}\n总数量：{totalCount}\n总大小：{totalLength}\n资源名：{fileName}\n资源组：{group}");
        AssetBundlesManager.SendEvent($"Downloaded_Bundle_Name={fileName}_Group={group}");
        if (updatedCount < totalCount) return;
        Log.Info($"{group}组的所有资源下载完毕\n请打开 {Surroundings.DataFolder}  查看");
        AssetBundlesManager.SendEvent("Downloaded_Bundle_Finish");
        if (AsksFirst) return;
        EventCenter.Broadcast(EventId.DownloaderBundleFinish, group);
        if (group != "Journey") return;

        // One that couldn't read its maps is made anew when it is next needed.
        var manager = Owner.Stage.Find("JourneyManager");
        var isWhole = manager is null || GameFacts.JourneyIsWhole();
        EventCenter.Broadcast(EventId.RefreshJourneyData);
        if (!isWhole) manager!.Destroy();
    }
}
