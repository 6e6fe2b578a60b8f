using HotFixTag.MyUI;
using Patio.Engine;
using Patio.Game;

namespace MyNamespace;

/// <summary>A badge that comes for some seconds to show how far a task is. A finished task is celebrated.</summary>
public sealed class OvalProgress : Component
{
    /// <summary>If the last step is still to be seen, this one takes its place without a sound.</summary>
    public void Show(int done, int target)
    {
        var isDone = done >= target;
        if (isDone || !Owner.Active) AudioManager.Instance.PlayStarAuido();
        Owner.StopTweens();
        Owner.Active = true;
        Get<MyProgress>()!.SetProgress(done, target);
        Play(isDone ? "run_f" : "run");
        Owner.Timer(isDone ? 4 : 2).OnDone(() => Play(isDone ? "close_f" : "close"));
        Owner.Timer(isDone ? 6.2f : 4).OnDone(() => Owner.Active = false);
    }

    private void Play(string clip) => Get<ClipPlayer>()!.Play(clip);
}
