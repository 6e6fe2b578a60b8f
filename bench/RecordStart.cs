using System.Diagnostics;

namespace Patio.Game.Benchmarks;

/// <summary>
/// What reading the saved records adds to the start of the game. Most of it is code that runs for the first time, so a
/// process can measure it only once: <code>dotnet run -c Release --project bench -- records FOLDER</code>
/// </summary>
internal static class RecordStart
{
    public static void Measure(string dataFolder)
    {
        Surroundings.DataFolder = dataFolder;
        var time = Stopwatch.StartNew();
        DataStorage.getHData();
        DataStorage.getLData();
        Console.WriteLine($"{time.Elapsed.TotalMilliseconds:0} ms");
    }
}
