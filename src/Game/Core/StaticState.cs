namespace Patio.Game;

/// <summary>
/// Records, configuration and buses are static, since the whole game shares them. Each type that keeps such
/// state says here how to forget it, so that one call gives a test a game that was never started.
/// </summary>
public static class StaticState
{
    private static readonly List<Action> resets = [];

    /// <summary>Call it from a static constructor: a type that nobody touched has nothing to forget.</summary>
    public static void OnReset(Action reset)
    {
        lock (resets) resets.Add(reset);
    }

    public static void Reset()
    {
        Action[] all;
        lock (resets) all = [.. resets];
        foreach (var reset in all) reset();
    }
}
