using Patio.Engine;
using Patio.Game;

namespace Patio.Desktop;

/// <summary>Draws a screen of the game, or a drawing, into a file.</summary>
internal static class Shot
{
    /// <summary>By then whatever enters a screen has arrived.</summary>
    private const double Seconds = 2;

    public static void Save(ProgramOptions options, string name, string file)
    {
        var (width, height) = options.Size ?? (540, 960);
        using var host = new HeadlessHost(width, height);
        using var game = new GameProgram(host.Stage, options);
        game.Show(name);
        host.Run(Seconds);
        host.Save(file);
    }
}
