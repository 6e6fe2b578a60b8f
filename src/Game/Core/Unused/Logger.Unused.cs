using System.Globalization;

namespace Korvane.Utility.Log;

public sealed partial class Logger
{
    public void Log(object? value) => Log(value?.ToString());

    /// <summary>All in one word, or nothing if one is missing.</summary>
    public void Log<T>(IEnumerable<T>? values)
    {
        if (Level <= LogLevel.Log && values?.ToList() is { } all && all.TrueForAll(static value => value is not null)) Log(string.Concat(all));
    }

    /// <summary>For loggers that are made from now on.</summary>
    public static void SetLogger(ILogOutput? output) => LoggerUtility.DefaultLogOutput = output;

    public void LogFormat(string format, params object?[]? arguments) => Fill(LogLevel.Log, format, arguments);

    public void WarningFormat(string format, params object?[]? arguments) => Fill(LogLevel.Warning, format, arguments);

    public void ErrorFormat(string format, params object?[]? arguments) => Fill(LogLevel.Error, format, arguments);

    public void LogExceptionFormat(string format, params object?[]? arguments) => Fill(LogLevel.Exception, format, arguments);

    /// <summary>A format that asks for more than it gets is written as it stands: nobody may fail for a line in the log.</summary>
    private void Fill(LogLevel level, string? format, object?[]? arguments)
    {
        if (Level > level || format is null || arguments is null) return;
        try
        {
            Write(level, string.Format(CultureInfo.InvariantCulture, format, arguments));
        }
        catch (FormatException)
        {
            Write(level, format);
        }
    }
}
