using Patio.Engine;
using Patio.Game;

namespace Patio.Desktop;

/// <summary>Draws a screen of the game, or a drawing, into a file.</summary>
internal static class Shot
{
    /// <summary>By then whatever enters a screen has arrived.</summary>
    private const double Seconds = 2;

    /// <summary>The game saves while its picture is taken, but only into a copy of the player's folder.</summary>
    public static void Save(ProgramOptions options, string name, string file)
    {
        var folder = Directory.CreateTempSubdirectory("patio-shot-").FullName;
        try
        {
            if (options.Data is not null) Copy(options.Data, folder);
            else LessonCourse.MarkAsTaken(folder);
            var (width, height) = options.Size ?? (540, 960);
            using var host = new HeadlessHost(width, height);
            using var game = new GameProgram(host.Stage, options with { Data = folder });
            game.Show(name);
            host.Run(Seconds);
            host.Save(file);
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    private static void Copy(string from, string to)
    {
        foreach (var file in Directory.Exists(from) ? Directory.GetFiles(from, "*", SearchOption.AllDirectories) : [])
        {
            if (Path.GetFileName(file) == Claim.Locked) continue;
            var copy = Path.Combine(to, Path.GetRelativePath(from, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
    }
}
