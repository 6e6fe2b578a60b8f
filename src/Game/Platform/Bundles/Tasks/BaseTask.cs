namespace ResourceTools;

public enum TaskStatus
{
    Free = 0,
    Waiting = 1,
    Executing = 2,
    Finished = 3,
}

/// <summary>Something that takes more than one frame. Its name says what it does, so that nothing is done twice at a time.</summary>
public abstract class BaseTask(TaskExcutor owner, string name)
{
    public string Name => name;

    public TaskStatus TaskState { get; protected internal set; }

    /// <summary>Who wants to hear of the end. A second task of the same name only adds its own here.</summary>
    public virtual Delegate? FinishedCallback { get; set; }

    public virtual float Progress => 0;

    protected TaskExcutor Owner => owner;

    public override string ToString() => name;

    public abstract void Execute();

    /// <summary>Called in each frame from the one that began it.</summary>
    public abstract void Update();
}
