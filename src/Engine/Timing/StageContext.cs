using System.Collections.Concurrent;

namespace Patio.Engine;

/// <summary>Brings what other threads have finished back to the game's thread, once a frame.</summary>
internal sealed class StageContext(Stage stage) : SynchronizationContext
{
    private readonly ConcurrentQueue<(SendOrPostCallback Call, object? State)> posts = [];
    private readonly Thread thread = Thread.CurrentThread;

    public override void Post(SendOrPostCallback d, object? state) => posts.Enqueue((d, state));

    /// <summary>Waits until it is done; an error is the caller's.</summary>
    public override void Send(SendOrPostCallback d, object? state)
    {
        if (Thread.CurrentThread == thread)
        {
            d(state);
            return;
        }

        var done = new TaskCompletionSource();
        Post(_ =>
        {
            try
            {
                d(state);
                done.SetResult();
            }
            catch (Exception exception)
            {
                done.SetException(exception);
            }
        }, null);
        done.Task.GetAwaiter().GetResult();
    }

    public override SynchronizationContext CreateCopy() => this;

    /// <summary>What is posted meanwhile waits for the next frame.</summary>
    internal void Drain()
    {
        for (var left = posts.Count; left > 0 && posts.TryDequeue(out var post); left--)
            stage.Guard(post, static due => due.Call(due.State));
    }
}
