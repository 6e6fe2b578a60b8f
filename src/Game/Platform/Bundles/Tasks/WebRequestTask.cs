/*
 * Execute starts the read on a pool thread, and Update looks in each step whether it has ended, so
 * the callback runs on the executor's thread.
 */
namespace ResourceTools;

/// <summary>Reads a small text that lies beside the program or in the player's folder, on another thread.</summary>
public sealed class WebRequestTask(TaskExcutor owner, string file, WebRequestTask.OnFinished? onFinished) : BaseTask(owner, file)
{
    private Task<string>? op;

    public delegate void OnFinished(bool success, string? error, string text);

    public override Delegate? FinishedCallback
    {
        get => onFinished;
        set => onFinished = (OnFinished?)value;
    }

    public override void Execute()
    {
        op = Task.Run(() => File.ReadAllText(Name));
        TaskState = TaskStatus.Executing;
    }

    public override void Update()
    {
        // The executor calls Execute before the first Update, so op is set by now.
        if (!op!.IsCompleted) return;
        TaskState = TaskStatus.Finished;
        // A failed read is wrapped in an AggregateException; its base exception has the message
        // that tells the cause.
        if (op.IsCompletedSuccessfully) onFinished?.Invoke(true, null, op.Result);
        else onFinished?.Invoke(false, op.Exception!.GetBaseException().Message, "");
    }
}
