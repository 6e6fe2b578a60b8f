using Korvane.Utility.Log;
using Patio.Engine;

namespace Korvane.Utility.AsyncOperation;

public static class AnimatorExtensions
{
    /// <summary>Where nothing in the drawing tells when a clip is as far as others wait for.</summary>
    private const float defaultDelay = 1;

    /// <summary>
    /// Plays a clip of the drawing and ends as the <see cref="AnimatorStateAwaiterBase"/> beside the player says: the one with the clip's
    /// name, or else the last one without a name.
    /// </summary>
    public static IAwaiter PlayAsync(this ClipPlayer? animator, string? stateName)
    {
        if (string.IsNullOrEmpty(stateName) || !animator.Exists())
        {
            Logger.GlobalLogger.LogException($"PlayAsync stateName:{stateName}, animator is null");
            return NullAsyncOperation.DefaultObject;
        }

        var awaiters = animator.Owner.Components.OfType<AnimatorStateAwaiterBase>().ToList();
        var found = awaiters.Find(awaiter => awaiter.Name == stateName) ?? awaiters.FindLast(static awaiter => awaiter.Name == "");
        found?.ResetState();
        animator.Play(stateName);
        return found as IAwaiter ?? AwaitAsync.Delay(defaultDelay);
    }
}

/// <summary>Stands beside a <see cref="ClipPlayer"/> and ends with a step of its clip, or with the object.</summary>
public abstract class AnimatorStateAwaiterBase : AwaitableComponent
{
    private bool isPlaying;

    /// <summary>Of the clip. Where it is empty, any will do.</summary>
    public string Name { get; set; } = "";

    public override bool IsValid => !IsDestroyed;

    public void ResetState()
    {
        isPlaying = false;
        Reopen();
    }

    protected override void OnStep()
    {
        var plays = Get<ClipPlayer>()?.Playing is { } clip && (Name == "" || clip.Name == Name);
        if (plays != isPlaying && plays == EndsWithEntry) InvokeCompletionEvent();
        isPlaying = plays;
    }

    protected override void OnDestroyed() => InvokeCompletionEvent();

    protected abstract bool EndsWithEntry { get; }
}

public sealed class AnimatorStateEnterAwaiter : AnimatorStateAwaiterBase
{
    protected override bool EndsWithEntry => true;
}

public sealed class AnimatorStateExitAwaiter : AnimatorStateAwaiterBase
{
    protected override bool EndsWithEntry => false;
}
