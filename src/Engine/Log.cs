namespace Patio.Engine;

/// <summary>One place for what a developer wants to read afterwards. The program decides where the lines go.</summary>
public static class Log
{
    /// <summary>Gets the level ("info", "warning", "error") and the line.</summary>
    public static Action<string, string> Write { get; set; } = (level, line) =>
    {
        if (level != "info") Console.Error.WriteLine($"{level}: {line}");
    };

    public static void Info(string line) => Write("info", line);

    public static void Warning(string line) => Write("warning", line);

    public static void Error(string line) => Write("error", line);

    public static void Error(Exception exception) => Write("error", exception.ToString());
}
