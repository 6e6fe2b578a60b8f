using Patio.Engine;

namespace KVF.Lib;

/// <summary>Actions that wait for a thread, which takes them one at a time in the order in which they came.</summary>
public sealed class KVFLoop
{
    private readonly Queue<Action> messageQueues = [];
    private readonly ManualResetEventSlim semEvent = new();

    public void AddAction(Action action)
    {
        lock (messageQueues) messageQueues.Enqueue(action);
        semEvent.Set();
    }

    /// <summary>Waits for an action. Forgetting the sign before the queue is emptied means that none is ever overlooked.</summary>
    public void prepare()
    {
        semEvent.Wait();
        semEvent.Reset();
    }

    /// <summary>Runs the next action; false if none is left. One that fails doesn't hold up the others.</summary>
    public bool Execute()
    {
        Action? action;
        lock (messageQueues)
        {
            if (!messageQueues.TryDequeue(out action)) return false;
        }

        try
        {
            action();
        }
        catch (Exception exception)
        {
            Log.Error(exception);
        }

        return true;
    }
}
