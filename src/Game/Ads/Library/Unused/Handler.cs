namespace com.zudodovuve.data;

/// <summary>Hands work to the thread of reports, and can take back all of its own that hasn't begun.</summary>
public sealed class Handler
{
    /// <summary>Another one with each time that all is taken back.</summary>
    private volatile object messages = new();

    public void Post(Action action, long delayInMillis = 0)
    {
        var mine = messages;
        ThreadSwitcher.RunOnSerialThread(() =>
        {
            if (mine == messages) action();
        }, delayInMillis);
    }

    public void RemoveMessages() => messages = new();
}
