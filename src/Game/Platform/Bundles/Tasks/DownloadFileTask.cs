/*
 * Execute starts the download and returns at its first wait, so the executor's later steps only
 * watch TaskState while Fetch works. Fetch gives null for a bundle that was here already,
 * otherwise a response that also tells whether the bundle passed its check. OnResponseFinish turns
 * either into the end of the task and calls whoever waits.
 */
using KVNetwork;
using KVNetwork.Internal;
using static KVNetwork.KVNetworkEvent;

namespace ResourceTools;

/// <summary>Fetches a bundle. It is done when the bundle has been checked and waits for the others of its group.</summary>
public sealed class DownloadFileTask(TaskExcutor owner, string downloadUri, BundleManifestInfo bundleInfo, Updater updater, DownloadFileTask.OnFinished? onFinished)
    : BaseTask(owner, downloadUri)
{
    /// <param name="response">None if the bundle was here already.</param>
    public delegate void OnFinished(bool success, BundleManifestInfo bundle, KVHttpResponse? response);

    public override Delegate? FinishedCallback
    {
        get => onFinished;
        set => onFinished = (OnFinished?)value;
    }

    public long Downloaded { get; private set; }

    public long DownloadLength { get; private set; }

    /// <summary>
    /// Stays 0 until a report brings a length; then 512 of 2048 bytes give 0.25.
    /// </summary>
    public override float Progress => DownloadLength == 0 ? 0 : (float)Downloaded / DownloadLength;

    public override async void Execute()
    {
        // Still Free, the task takes no place among the running ones, and the executor tries
        // Execute again in a later step.
        if (updater.State == UpdaterStatus.Paused) return;
        TaskState = TaskStatus.Executing;
        KVHttpResponse? response;
        try
        {
            response = await Fetch();
        }
        catch (Exception exception)
        {
            // Nobody can await an async void method, so a failure has to go on as a response, or
            // the callback would never hear of it.
            response = new(-1, exception.Message);
        }

        OnResponseFinish(response);
    }

    public override void Update() { }

    private async Task<KVHttpResponse?> Fetch()
    {
        // Who left in the middle may have left it whole.
        if (await Task.Run(() => BundleStore.IsWaiting(bundleInfo) || (File.Exists(BundleStore.Incoming(bundleInfo)) && BundleStore.Accept(bundleInfo)))) return null;

        var response = await KVHttpManager.GetInstance().SendMessageAsync(RequestType.REQUEST_FILE, Name, BundleStore.Incoming(bundleInfo), bundleInfo.BundleName, progress: OnDownloadProgress,
            mostBytes: bundleInfo.Length);
        (response.Data as IDisposable)?.Dispose();
        // A complete transfer can still be the wrong file: then the success is turned into -1.
        if (response.IsSuccess && !await Task.Run(() => BundleStore.Accept(bundleInfo)))
        {
            response.SetCode(-1);
            response.SetMessage($"{bundleInfo.BundleName} is not what the manifest promises");
        }

        return response;
    }

    private void OnDownloadProgress(long downloaded, long length) => (Downloaded, DownloadLength) = (downloaded, length);

    private void OnResponseFinish(KVHttpResponse? response)
    {
        // Set before the callback, so that the task has ended for the executor even if the
        // callback throws.
        TaskState = TaskStatus.Finished;
        if (response is { IsSuccess: false }) Util.Log.Error($"下载失败：{Name},错误信息：{response.Message}");
        onFinished?.Invoke(response is null or { IsSuccess: true }, bundleInfo, response);
    }
}
