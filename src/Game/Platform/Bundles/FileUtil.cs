using System.Text.Json;
using System.Text.Json.Serialization.Metadata;

namespace ResourceTools;

public static class FileUtil
{
    /// <summary>Whoever pulls the plug keeps this text or the one before it. It can be fetched again, so there is no backup as <see cref="Patio.Game.SafeFile"/> keeps.</summary>
    public static void CreateFile(string path, string text)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var next = path + ".new";
        using (var file = File.Create(next))
        {
            file.Write(System.Text.Encoding.UTF8.GetBytes(text));
            file.Flush(flushToDisk: true);
        }

        File.Move(next, path, overwrite: true);
    }

    public static void CreateFile<T>(string path, T document) => CreateFile(path, JsonSerializer.Serialize(document, (JsonTypeInfo<T>)BundleJson.Default.GetTypeInfo(typeof(T))!));
}
