namespace Patio.Game;

public static class Helper
{
    /// <summary>Writes several values into one line of the log, with a tab after each.</summary>
    public static void Log(params object?[] values) => Engine.Log.Info(string.Concat(values.Select(static value => $"{value}\t")));
}
