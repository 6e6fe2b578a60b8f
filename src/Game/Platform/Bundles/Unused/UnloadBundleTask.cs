/*
 * Unloads a bundle once its updates have added up to UnloadDelayTime with nobody needing it. Each
 * Update looks at IsNeeded anew, and the first one that finds it true ends the task with the
 * bundle still loaded.
 */
using Patio.Engine;

namespace ResourceTools;

/// <summary>Lets go of a bundle, unless somebody needs it again meanwhile.</summary>
public sealed class UnloadBundleTask(TaskExcutor owner, BundleRuntimeInfo bundle) : BaseTask(owner, bundle.ManifestInfo.BundleName)
{
    private float timer;

    public override float Progress => timer / AssetBundlesManager.UnloadDelayTime;

    public override void Execute() => TaskState = TaskStatus.Waiting;

    public override void Update()
    {
        if (!bundle.IsNeeded)
        {
            timer += Stage.Current.Game.StepTime;
            if (timer < AssetBundlesManager.UnloadDelayTime) return;
            AssetBundlesManager.Unload(bundle);
        }

        TaskState = TaskStatus.Finished;
    }
}
