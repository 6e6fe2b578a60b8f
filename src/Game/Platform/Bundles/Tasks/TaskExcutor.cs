namespace ResourceTools;

/// <summary>Steps tasks once a frame, and lets only so many of them run at a time. Those that wait for others don't count.</summary>
public sealed class TaskExcutor
{
    private readonly Dictionary<string, BaseTask> taskDict = [];
    private readonly List<BaseTask> needAddTasks = [];

    public int MaxExcuteCount { get; set; } = 10;

    /// <summary>It begins with the next step, at the earliest: tasks may add others.</summary>
    public void AddTask(BaseTask task) => needAddTasks.Add(task);

    public bool HasTask(string name) => taskDict.ContainsKey(name);

    public bool HasTask(BaseTask task) => HasTask(task.Name);

    public TaskStatus GetTaskState(string name) => taskDict[name].TaskState;

    public void Update()
    {
        foreach (var task in needAddTasks)
        {
            // A download ends between two steps, and tells nobody any more. And another kind of task gives another kind of answer.
            if (!taskDict.TryGetValue(task.Name, out var same) || same.TaskState == TaskStatus.Finished) taskDict[task.Name] = task;
            else if (same.GetType() == task.GetType()) same.FinishedCallback = Delegate.Combine(same.FinishedCallback, task.FinishedCallback);
        }

        needAddTasks.Clear();
        if (taskDict.Count == 0) return;
        var count = 0;
        List<string> needRemoveTasks = [];
        foreach (var (name, task) in taskDict)
        {
            if (count >= MaxExcuteCount) break;
            Step(task);
            if (task.TaskState is TaskStatus.Executing or TaskStatus.Finished) count++;
            if (task.TaskState == TaskStatus.Finished) needRemoveTasks.Add(name);
        }

        foreach (var name in needRemoveTasks) taskDict.Remove(name);
    }

    private static void Step(BaseTask task)
    {
        try
        {
            if (task.TaskState == TaskStatus.Free) task.Execute();
            task.Update();
        }
        catch (Exception exception)
        {
            // It would fail in each frame from now on, and the others with it.
            Util.Log.LogException(exception);
            task.TaskState = TaskStatus.Finished;
        }
    }
}
