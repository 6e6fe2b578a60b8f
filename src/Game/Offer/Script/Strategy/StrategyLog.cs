using Patio.Engine;

namespace GameStrategyModule;

/// <summary>What scripts have decided, and why they couldn't, for designers.</summary>
internal static class StrategyLog
{
    private const string LogTag = "GameStrategyModule";

    public static void Info(string message) => Log.Info(LogTag + message);

    public static void Warning(string message) => Log.Warning(LogTag + message);

    public static void Error(string message) => Log.Error(LogTag + message);
}
