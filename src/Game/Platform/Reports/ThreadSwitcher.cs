using KVF.Lib;
using Patio.Game;

namespace com.zudodovuve.data;

/// <summary>
/// One thread for all that the reports of ads do: their store, what is sent, and what is tried again later. Nothing of it has to be
/// locked. Back to the game leads <c>Stage.Post</c>.
/// </summary>
public static class ThreadSwitcher
{
    private static readonly Lock gate = new();
    private static KVFLoopThread? serial;

    static ThreadSwitcher() => StaticState.OnReset(() =>
    {
        lock (gate)
        {
            serial?.Exit();
            serial = null;
        }
    });

    /// <summary>The thread begins with the first action.</summary>
    public static void RunOnSerialThread(Action action, long delayInMillis = 0)
    {
        lock (gate) serial ??= new("AdReports", Surroundings.Clock);
        serial.AddTask(action, TimeSpan.FromMilliseconds(delayInMillis));
    }

    /// <summary>Returns when all that was due so far is done, or false after <paramref name="patience"/>.</summary>
    public static bool WaitUntilDone(TimeSpan patience) => serial?.WaitUntilDone(patience) ?? true;
}
