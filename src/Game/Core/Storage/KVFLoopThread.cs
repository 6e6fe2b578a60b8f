namespace KVF.Lib;

/// <summary>A thread for work that must not hold up the game, from its first use to the end of the program.</summary>
public abstract class KVFLoopThread
{
    private readonly KVFLoop loop = new();

    /// <summary>The program may end without it: who needs the work done waits for it.</summary>
    protected KVFLoopThread(string threadName) => new Thread(Run) { Name = threadName, IsBackground = true }.Start();

    public void AddTask(Action action) => loop.AddAction(action);

    /// <summary>Returns when all that was handed over so far is done, or false after <paramref name="patience"/>.</summary>
    public bool WaitUntilDone(TimeSpan patience)
    {
        var done = new ManualResetEventSlim();
        AddTask(done.Set);
        return done.Wait(patience);
    }

    private void Run()
    {
        while (true)
        {
            loop.prepare();
            while (loop.Execute())
            {
            }
        }
    }
}
