using Patio.Engine;
using Patio.Game;

namespace MyNamespace;

/// <summary>A badge that comes for some seconds to show how far the running task is. A finished task is celebrated.</summary>
public sealed class OvalProgress : Component
{
    [FromDrawing] private Picture progress = null!;
    [FromDrawing] private Picture circleProgress = null!;
    [FromDrawing] private Label font = null!;
    [FromDrawing] private Label circleFont = null!;

    static OvalProgress() => StaticState.OnReset(Forget);

    /// <summary>What the running task has and wants, none without one. Who draws the tasks says it.</summary>
    public static Func<(int Progress, int Target)?> Task { get; set; } = static () => null;

    protected override void OnEnabled()
    {
        if (Task() is not var (done, target))
        {
            Owner.Active = false;
            return;
        }

        progress.Fill = circleProgress.Fill = Math.Clamp(done / (float)target, 0, 1);
        (font.Text, circleFont.Text) = ($"{done}/{target}", $"{done}");
        AudioManager.Instance.PlayStarAuido();
        var isDone = done == target;
        Get<ClipPlayer>()!.Play(isDone ? "run_f" : "run");
        Owner.Timer(isDone ? 4 : 2).OnDone(() => Get<ClipPlayer>()!.Play(isDone ? "close_f" : "close"));
        Owner.Timer(isDone ? 6.2f : 4).OnDone(() => Owner.Active = false);
    }

    private static void Forget() => Task = static () => null;
}
