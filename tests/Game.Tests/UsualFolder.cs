using System.Runtime.CompilerServices;

namespace Patio.Game.Tests;

internal static class UsualFolder
{
    /// <summary>A test that forgets to name a folder must not write into the records of whoever runs it.</summary>
    [ModuleInitializer]
    internal static void Replace()
    {
        var folder = Directory.CreateTempSubdirectory("patio-tests-").FullName;
        Surroundings.DataFolder = Surroundings.UsualDataFolder = folder;
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Directory.Delete(folder, true);
    }
}
