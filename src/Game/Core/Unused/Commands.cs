using Korvane.Utility.AsyncOperation;
using Korvane.Utility.Log;

namespace Korvane.Utility.Command;

public enum Status
{
    Unknow = 0,
    Pending = 1,
    Running = 2,
    Success = 3,
    Failed = 4,
    Canceled = 5,
}

public interface ICommand
{
    Status Status { get; }

    Task Execute();

    void Cancel();
}

/// <summary>Work that waits for its turn. Each layer has its own queue.</summary>
public abstract class CommandBase<T>(object? context = null, CommandQueue? queue = null) : AwaitAble, IAsyncOperation<T>, ICommand
{
    private readonly WeakReference<object>? context = context is null ? null : new(context);
    private CommandQueue? queue = queue;

    public Status Status { get; private set; }

    public new T? Result { get; protected set; }

    object? IAwaiter.Result => Result;

    public override bool IsValid => GetContext() is not null;

    protected virtual int Layer => CommandQueueLayer.Normal;

    public IAsyncOperation<T> Start()
    {
        if (Status != Status.Unknow) throw new InvalidOperationException("the command has start");
        Status = Status.Pending;
        queue ??= CommandQueueMgr.GetQueue(Layer);
        queue.Add(this);
        return this;
    }

    public async Task Execute()
    {
        if (IsDone || Status == Status.Running) return;
        Status = Status.Running;
        try
        {
            if (OnExecute() is { } work) await work;
        }
        catch (Exception exception)
        {
            // The queue tells of it; who waits for the command must not wait for ever.
            if (Status == Status.Running) Error = exception.ToString();
            End();
            throw;
        }

        End();
    }

    public override void Cancel()
    {
        if (IsDone || Status == Status.Canceled) return;
        (Status, Error) = (Status.Canceled, "cancel by user");

        // The work may end in there, and is canceled all the same.
        OnCancel();
        InvokeCompletionEvent();
    }

    /// <summary>It can be started once more.</summary>
    public void Reset()
    {
        Reopen();
        Status = Status.Unknow;
    }

    /// <returns>None if the work is done already.</returns>
    protected abstract Task? OnExecute();

    /// <returns>Whom the command serves, while he is there. Where nobody was named, that is the command itself.</returns>
    protected object? GetContext() => context is null ? this : context.TryGetTarget(out var found) ? found : null;

    private void End()
    {
        if (Status != Status.Running) return;
        Status = string.IsNullOrEmpty(Error) ? Status.Success : Status.Failed;
        InvokeCompletionEvent();
    }
}

public abstract class CommandBase(object? context = null, CommandQueue? queue = null) : CommandBase<object>(context, queue);

public static class CommandQueueLayer
{
    public const int Normal = 0;

    /// <summary>Before the first command of that layer.</summary>
    public static void Add(int layer, int capacity, int jobs) => QueueConfig.AddConfig(layer, capacity, jobs);
}

/// <param name="Capacity">For how many commands there is room from the beginning. No limit.</param>
/// <param name="Jobs">How many run at once.</param>
public readonly record struct QueueConfig(int Capacity, int Jobs)
{
    public const int DefaultCapacity = 128;

    private static readonly Dictionary<int, QueueConfig> configs = new() { [CommandQueueLayer.Normal] = new(DefaultCapacity, 1) };

    public static void AddConfig(int layer, int capacity, int jobs)
    {
        if (!configs.TryAdd(layer, new(capacity, jobs))) throw new InvalidOperationException($"the layer has exist {layer}");
    }

    public static QueueConfig GetConfig(int layer)
    {
        configs.TryAdd(layer, new(DefaultCapacity, 1));
        return configs[layer];
    }
}

public static class CommandQueueMgr
{
    private static readonly Dictionary<int, CommandQueue> queueLayers = [];

    /// <summary>Errors of commands. Without a listener they go to the log.</summary>
    public static event Action<Exception>? UnobservedException;

    internal static CommandQueue GetQueue(int layer)
    {
        if (queueLayers.TryGetValue(layer, out var queue)) return queue;
        var config = QueueConfig.GetConfig(layer);
        return queueLayers[layer] = new(config.Capacity, config.Jobs, PublishUnobservedException);
    }

    private static void PublishUnobservedException(Exception exception) => (UnobservedException ?? Logger.GlobalLogger.LogException)(exception);
}

/// <summary>First come, first served, so many at once. On one thread.</summary>
public sealed class CommandQueue
{
    private readonly Queue<ICommand> commands;
    private readonly List<ICommand> running = [];
    private readonly int jobs;
    private readonly Action<Exception>? onUnobservedException;

    internal CommandQueue(int capacity = QueueConfig.DefaultCapacity, int jobs = 1, Action<Exception>? handler = null) =>
        (commands, this.jobs, onUnobservedException) = (new(capacity), jobs, handler);

    public void CancelAll()
    {
        foreach (var command in running.Concat(commands).ToList()) command.Cancel();
        running.Clear();
        commands.Clear();
    }

    internal void Add(ICommand command)
    {
        commands.Enqueue(command);
        Pump();
    }

    private void Pump()
    {
        while (running.Count < jobs && commands.TryDequeue(out var command))
        {
            running.Add(command);
            Run(command);
        }
    }

    private async void Run(ICommand command)
    {
        try
        {
            await command.Execute();
        }
        catch (Exception exception)
        {
            onUnobservedException?.Invoke(exception);
        }

        running.Remove(command);
        Pump();
    }
}
