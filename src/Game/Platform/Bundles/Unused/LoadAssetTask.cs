/*
 * Loads one asset of a bundle along with the assets it depends on, over several updates. Execute
 * opens the bundle if need be and asks for the dependencies; Update then waits until their count
 * in left is 0, reads the bytes on a pool thread and makes the object from them. Success and
 * failure both leave through End, which sets the state before it calls back.
 */
namespace ResourceTools;

/// <summary>Reads a file of a bundle on another thread, after those that it needs.</summary>
public sealed class LoadAssetTask(TaskExcutor owner, AssetRuntimeInfo asset, LoadAssetTask.OnFinished? onFinished) : BaseTask(owner, asset.Name)
{
    private BundleRuntimeInfo bundle = null!;
    private int left;
    private Task<byte[]?>? reading;

    public delegate void OnFinished(bool success, object? asset);

    public override Delegate? FinishedCallback
    {
        get => onFinished;
        set => onFinished = (OnFinished?)value;
    }

    public override void Execute()
    {
        TaskState = TaskStatus.Waiting;

        // A newer bundle may have come since somebody asked.
        asset = AssetBundlesManager.Assets[Name];
        bundle = AssetBundlesManager.BundleInfoDict[asset.BundleName];
        if (bundle.Bundle is null && AssetBundlesManager.LoadAssetBundle(asset.BundleName) is null)
        {
            Util.Log.Error($"Asset加载失败：{Name}");
            End(false, null);
            return;
        }

        AssetBundlesManager.Use(asset);
        var dependencies = AssetBundlesManager.NeedsOf(asset);
        left = dependencies.Length;
        foreach (var needed in dependencies)
        {
            AssetBundlesManager.LoadAssetAsync(needed, (success, _) =>
            {
                // A failed dependency counts down too, so the asset goes on without it; only a
                // successful one is tied to the bundle.
                left--;
                if (success) AssetBundlesManager.Depend(bundle, AssetBundlesManager.Assets[needed]);
            });
        }
    }

    public override void Update()
    {
        if (left > 0 || TaskState == TaskStatus.Finished) return;
        if (asset.Asset is null && !bundle.ManifestInfo.IsScene)
        {
            TaskState = TaskStatus.Executing;
            var read = bundle.Bundle!;
            // Started once, however often Update comes by. The local keeps the reader even if the
            // bundle's own is cleared meanwhile.
            reading ??= Task.Run(() => read(asset.Name));
            if (!reading.IsCompleted) return;

            // Templates are made on the game's own thread.
            AssetBundlesManager.Keep(asset, AssetBundlesManager.Try(() => asset.Make(reading.GetAwaiter().GetResult(), typeof(object))));
        }

        // A scene has no object here, so null is a success for it and a failure for other files.
        var made = AssetBundlesManager.EndLoad(asset);
        End(made is not null || bundle.ManifestInfo.IsScene, made);
    }

    private void End(bool success, object? made)
    {
        TaskState = TaskStatus.Finished;
        if (success) Util.Log.Log($"Asset加载成功：{Name}");
        onFinished?.Invoke(success, made);
    }
}
