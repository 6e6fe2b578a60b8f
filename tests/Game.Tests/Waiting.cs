using Patio.Engine;

namespace Patio.Game.Tests;

internal static class Waiting
{
    /// <summary>For what other threads, disks or servers have to do: no turned clock makes them faster.</summary>
    public static void WaitUntil(this HeadlessHost host, Func<bool> condition)
    {
        for (var patience = 10_000; !condition(); patience--)
        {
            if (patience == 0) throw new TimeoutException("It never happened");
            host.Step();
            Thread.Sleep(1);
        }
    }
}
