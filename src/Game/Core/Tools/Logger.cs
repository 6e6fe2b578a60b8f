/*
 * Filters messages by a level that all loggers share and hands those that pass to an output. The
 * public methods of Logger differ only in the level they pass to its private Write, which does the
 * filtering. Unless a logger is given another output, its lines go through EngineLogOutput to the
 * engine's log as "channel-message".
 */
namespace Korvane.Utility.Log;

public enum LogLevel
{
    Log = 0,
    Warning = 1,
    Error = 2,
    Exception = 3,
    None = 4,
}

public interface ILogOutput
{
    void Write(LogLevel level, string channel, string message);
}

/// <summary>Lines for the game's log with the name of who writes them. Only what talks to servers has one, all others use <see cref="Patio.Engine.Log"/>.</summary>
public sealed partial class Logger(string channel, ILogOutput? output)
{
    public static readonly Logger GlobalLogger = new("GlobalLogger");

    /// <summary>
    /// Takes the default output once, here. Setting DefaultLogOutput later changes only loggers
    /// made after that.
    /// </summary>
    public Logger(string channel) : this(channel, LoggerUtility.DefaultLogOutput) { }

    /// <summary>The lowest level that is written.</summary>
    public static LogLevel Level { get; set; }

    public void Log(string? message) => Write(LogLevel.Log, message);

    public void Warning(string? message) => Write(LogLevel.Warning, message);

    public void Error(string? message) => Write(LogLevel.Error, message);

    public void LogException(string? message) => Write(LogLevel.Exception, message);

    /// <summary>
    /// A null exception gives a null message, which Write drops.
    /// </summary>
    public void LogException(Exception? exception) => Write(LogLevel.Exception, exception?.ToString());

    private void Write(LogLevel level, string? message)
    {
        // With Level at Warning (1), Log (0) is dropped and Error (2) passes. None (4) lies above
        // the others and so silences them. A null output drops everything.
        if (Level <= level && !string.IsNullOrEmpty(message)) output?.Write(level, channel, message);
    }
}

public static class LoggerUtility
{
    public static ILogOutput? DefaultLogOutput { get; set; } = new EngineLogOutput();
}

public sealed class EngineLogOutput : ILogOutput
{
    public void Write(LogLevel level, string channel, string message)
    {
        switch (level)
        {
            case LogLevel.Log:
                Patio.Engine.Log.Info($"{channel}-{message}");
                break;
            case LogLevel.Warning:
                Patio.Engine.Log.Warning($"{channel}-{message}");
                break;
            case LogLevel.Error:
                Patio.Engine.Log.Error($"{channel}-{message}");
                break;
            case LogLevel.Exception:
                // Shares the engine's error level with Error, so only the prefix tells the two
                // apart.
                Patio.Engine.Log.Error($"[Exception] {channel}-{message}");
                break;
        }
    }
}
