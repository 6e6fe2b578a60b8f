using Patio.Engine;
using ResourceTools;

namespace Patio.Content;

/// <summary>Builds every drawing as the game does: nobody gets one that his version of the game can't show.</summary>
internal static class DrawingCheck
{
    /// <summary>What is wrong with the drawings of that folder.</summary>
    public static List<string> Run(string content)
    {
        using var host = new HeadlessHost();
        Drawings.ComponentsFrom(typeof(Util).Assembly);
        ContentFiles.Lay(path => ContentFile.On(Path.Combine(content, path)));
        var faults = new List<string>();
        foreach (var file in Directory.GetFiles(Path.Combine(content, "drawings"), "*.svg"))
        {
            try
            {
                Drawings.Load(Path.GetFileNameWithoutExtension(file));
            }
            catch (DrawingException exception)
            {
                faults.Add(exception.Message);
            }
        }

        return faults;
    }
}
