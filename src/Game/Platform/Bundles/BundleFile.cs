using System.IO.Compression;

namespace ResourceTools;

/// <summary>
/// The files of a bundle. It is open only while one of them is read: several threads may, and an open file can't be replaced
/// everywhere.
/// </summary>
public sealed class BundleFile
{
    private const long LongestFile = 64 << 20;
    private readonly string path;
    private readonly HashSet<string> names;

    public BundleFile(string path)
    {
        this.path = path;
        using var archive = ZipFile.OpenRead(path);
        names = [.. archive.Entries.Select(static entry => entry.FullName)];
    }

    public bool Contains(string name) => names.Contains(name);

    public byte[]? Read(string name) => Read(path, name);

    /// <summary>None if it has no such file.</summary>
    public static byte[]? Read(string path, string name)
    {
        using var archive = ZipFile.OpenRead(path);
        if (archive.GetEntry(name) is not { } entry) return null;
        if (entry.Length > LongestFile) throw new InvalidDataException($"{name} is too long");
        var bytes = new byte[entry.Length];
        using var stream = entry.Open();
        stream.ReadExactly(bytes);
        return bytes;
    }
}
