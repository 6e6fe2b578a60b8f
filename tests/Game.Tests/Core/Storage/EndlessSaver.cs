using System.Diagnostics;
using System.Runtime.CompilerServices;

namespace Patio.Game.Tests;

/// <summary>A second process of this program that plays and saves without end. Whoever starts it kills it.</summary>
internal static class EndlessSaver
{
    private const string Folder = "PATIO_TEST_SAVES_IN";

    /// <summary>Long after everybody has lost interest: a test that dies leaves nothing running.</summary>
    private static readonly TimeSpan limit = TimeSpan.FromSeconds(20);

    /// <summary>Each line that it writes is a score that has reached the disk.</summary>
    public static Process Start(string folder)
    {
        var program = new ProcessStartInfo(Path.ChangeExtension(typeof(EndlessSaver).Assembly.Location, OperatingSystem.IsWindows() ? "exe" : null))
        {
            RedirectStandardOutput = true,

            // What a killed process had ready for a debugger would stay in the temporary folder for ever.
            Environment = { [Folder] = folder, ["DOTNET_EnableDiagnostics"] = "0" },
        };
        return Process.Start(program)!;
    }

    /// <summary>Runs before the program begins, so that the second process never comes to its tests.</summary>
    [ModuleInitializer]
    internal static void SaveWithoutEnd()
    {
        if (Environment.GetEnvironmentVariable(Folder) is not { } folder) return;
        Surroundings.DataFolder = folder;
        RecordData.hData = DataStorage.getHData();
        RecordData.lData = DataStorage.getLData();
        for (var time = Stopwatch.StartNew(); time.Elapsed < limit;)
        {
            RecordData.lData.sessionCount = ++RecordData.hData.score;
            StoredSettings.SetWithRecords("save", RecordData.hData.score);
            DataStorage.SaveAndWait();
            Console.WriteLine(RecordData.hData.score);
        }

        Environment.Exit(0);
    }
}
