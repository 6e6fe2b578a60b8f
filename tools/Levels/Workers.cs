using System.Diagnostics;

namespace Patio.Levels;

/// <summary>
/// Runs this program several times at once. The game's records are there once a process, so two levels can't be played side by
/// side in one.
/// </summary>
internal static class Workers
{
    /// <summary>Whoever makes levels wants to go on working meanwhile.</summary>
    public static readonly ParallelOptions Half = new() { MaxDegreeOfParallelism = Math.Max(Environment.ProcessorCount * 5 / 8, 1) };

    /// <summary>The lines that "COMMAND 0", "COMMAND 1" and so on print.</summary>
    public static string[] Ask(string command, int count)
    {
        var lines = new string[count];
        Parallel.For(0, count, Half, number => lines[number] = Run(command, number));
        return lines;
    }

    private static string Run(string command, int number)
    {
        using var process = Process.Start(new ProcessStartInfo("dotnet", [typeof(Workers).Assembly.Location, command, $"{number}"]) { RedirectStandardOutput = true })!;
        var line = process.StandardOutput.ReadToEnd().Trim();
        process.WaitForExit();
        return process.ExitCode == 0 ? line : throw new InvalidOperationException($"{command} {number} has failed");
    }
}
