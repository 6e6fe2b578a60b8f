using System.Text;
using Patio.Engine;

namespace Patio.Game;

/// <summary>
/// Whole files of text that are never half written: whoever pulls the plug keeps this text or the one before it.
/// </summary>
public static class SafeFile
{
    private const string Next = ".new";
    private const string Previous = ".old";
    private const string Unreadable = ".unreadable";

    /// <summary>
    /// The earlier text stays beside it as a backup. Without <paramref name="flush"/> only a power cut can cost the
    /// new text, and writing never waits for the disk.
    /// </summary>
    public static void Write(string path, string text, bool flush = true)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        using (var file = File.Create(path + Next))
        {
            file.Write(Encoding.UTF8.GetBytes(text));
            file.Flush(flush);
        }

        if (File.Exists(path)) File.Replace(path + Next, path, path + Previous);
        else File.Move(path + Next, path);
    }

    /// <summary>
    /// Reads the file, or its backup when the file is missing, empty or makes <paramref name="parse"/> fail. A text that
    /// can't be read is set aside under another name, so that the next save doesn't destroy it. None if nothing is left.
    /// </summary>
    public static T? Read<T>(string path, Func<string, T?> parse) where T : class
    {
        foreach (var candidate in new[] { path, path + Previous })
        {
            try
            {
                // A folder of that name is no text either, and would keep every save out.
                if (!Path.Exists(candidate)) continue;
                var text = File.ReadAllText(candidate);
                if (text.Length > 0) return parse(text);

                // Left where it is, it would take the backup's place at the next save.
                File.Delete(candidate);
            }
            catch (Exception exception)
            {
                Log.Error($"{candidate} can't be read and is set aside: {exception.Message}");
                SetAside(candidate);
            }
        }

        return null;
    }

    private static void SetAside(string path)
    {
        try
        {
            if (Directory.Exists(path)) Directory.Move(path, path + Unreadable);
            else File.Move(path, path + Unreadable, overwrite: true);
        }
        catch (Exception exception)
        {
            Log.Error(exception);
        }
    }
}
