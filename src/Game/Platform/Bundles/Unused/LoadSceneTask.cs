using Patio.Engine;

namespace ResourceTools;

/// <summary>Opens a scene of a bundle when all that it needs is there.</summary>
/// <param name="hold">The scene waits until the caller lets it open, and he hears of it when it is ready.</param>
public sealed class LoadSceneTask(TaskExcutor owner, string name, bool hold, Action<bool, SceneLoad?> onFinished) : BaseTask(owner, "LoadScene " + name)
{
    private SceneLoad? load;
    private bool isLoaded;
    private bool isThere;

    public override float Progress => load?.Progress ?? 0;

    /// <summary>Bundles know a scene by the path of its file.</summary>
    public static string NameOf(string path) => Path.GetFileNameWithoutExtension(path);

    public override void Execute()
    {
        TaskState = TaskStatus.Waiting;
        AssetBundlesManager.LoadAssetAsync(name, (success, _) => (isLoaded, isThere) = (true, success));
    }

    public override void Update()
    {
        if (!isLoaded) return;
        if (isThere)
        {
            TaskState = TaskStatus.Executing;
            load ??= Stage.Current.Scenes.Load(NameOf(name), hold: hold);
            if (!(hold ? load.IsReady : load.IsDone)) return;
        }

        TaskState = TaskStatus.Finished;
        onFinished(isThere, load);
    }
}
