using KVNetwork;
using static KVNetwork.KVNetworkEvent;

namespace ResourceTools;

/// <summary>Fetches a text, or a file if it is told where to put it.</summary>
public sealed class NetfetchTask(TaskExcutor owner, string name, string uri, string fileName, NetfetchTask.OnFinished? onFinished) : BaseTask(owner, name)
{
    /// <param name="data">A text, or an open stream, which the caller has to close.</param>
    public delegate void OnFinished(bool success, string message, object? data);

    public NetfetchTask(TaskExcutor owner, string name, string uri, OnFinished onFinished) : this(owner, name, uri, "", onFinished) { }

    public override Delegate? FinishedCallback
    {
        get => onFinished;
        set => onFinished = (OnFinished?)value;
    }

    public override void Execute()
    {
        TaskState = TaskStatus.Executing;
        KVHttpManager.GetInstance().SendMessage(fileName.Length == 0 ? RequestType.REQUEST_TEXT : RequestType.REQUEST_FILE, uri, fileName, "", null, (code, data, message) =>
        {
            TaskState = TaskStatus.Finished;
            onFinished?.Invoke(code == 200, message, code == 200 ? data : null);
        });
    }

    public override void Update() { }
}
