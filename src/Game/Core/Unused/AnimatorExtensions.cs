using Korvane.Utility.Log;
using Patio.Engine;

namespace Korvane.Utility.AsyncOperation;

public static class AnimatorExtensions
{
    /// <summary>Plays a clip of the drawing, and ends with it.</summary>
    public static IAwaiter PlayAsync(this ClipPlayer? animator, string? stateName)
    {
        if (string.IsNullOrEmpty(stateName) || !animator.Exists())
        {
            Logger.GlobalLogger.LogException($"PlayAsync stateName:{stateName}, animator is null");
            return NullAsyncOperation.DefaultObject;
        }

        var played = new SimpleAsyncOperation();
        animator.Play(stateName, loop: false, done: played.Done);
        return played;
    }
}
