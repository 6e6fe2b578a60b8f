using System.Collections.Concurrent;
using Patio.Engine;

namespace Patio.Game;

/// <summary>Warnings about tuning that is read again and again: each is worth one line in the log, not one a second.</summary>
public static class Complaints
{
    private static readonly ConcurrentDictionary<string, bool> made = [];

    static Complaints() => StaticState.OnReset(made.Clear);

    public static void Once(string line)
    {
        if (made.TryAdd(line, true)) Log.Warning(line);
    }
}
