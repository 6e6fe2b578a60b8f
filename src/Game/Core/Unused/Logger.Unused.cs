namespace Korvane.Utility.Log;

public sealed partial class Logger
{
    public void Log(object? value) => Log(value?.ToString());

    /// <summary>All in one word, or nothing if one is missing.</summary>
    public void Log<T>(IEnumerable<T>? values)
    {
        if (Level <= LogLevel.Log && values?.ToList() is { } all && all.TrueForAll(static value => value is not null)) Log(string.Concat(all));
    }
}
