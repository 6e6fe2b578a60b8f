namespace KVF.Lib;

/// <summary>A thread for work that must not hold up the game.</summary>
public class KVFLoopThread
{
    private readonly KVFLoop loop;
    private bool needExit;

    /// <summary>The program may end without it: who needs the work done waits for it.</summary>
    /// <param name="clock">Decides when something is due.</param>
    public KVFLoopThread(string threadName, TimeProvider? clock = null)
    {
        loop = new(clock ?? TimeProvider.System);
        new Thread(Run) { Name = threadName, IsBackground = true }.Start();
    }

    public void AddTask(Action action, TimeSpan delay = default) => loop.AddAction(action, delay);

    /// <summary>Returns when all that was due so far is done, or false after <paramref name="patience"/>.</summary>
    public bool WaitUntilDone(TimeSpan patience)
    {
        var done = new ManualResetEventSlim();
        AddTask(done.Set);
        return done.Wait(patience);
    }

    /// <summary>The thread ends when all that was due so far is done. Whatever comes later is never done.</summary>
    public void Exit() => AddTask(() => needExit = true);

    private void Run()
    {
        while (!needExit)
        {
            loop.prepare();
            while (!needExit && loop.Execute())
            {
            }
        }
    }
}
