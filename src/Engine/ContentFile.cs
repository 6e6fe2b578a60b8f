namespace Patio.Engine;

/// <summary>A file of the content, wherever it lies. It is open only while it is read, so that it can be replaced at any time.</summary>
/// <param name="version">Changes whenever the file does.</param>
public sealed class ContentFile((DateTime Written, long Length) version, Func<Stream> open)
{
    public (DateTime Written, long Length) Version => version;

    /// <summary>A file on the disk, or none.</summary>
    public static ContentFile? On(string path)
    {
        var file = new FileInfo(path);
        return file.Exists ? new((file.LastWriteTimeUtc, file.Length), file.OpenRead) : null;
    }

    public Stream Open() => open();

    public string ReadText()
    {
        using var reader = new StreamReader(open());
        return reader.ReadToEnd();
    }

    public byte[] ReadBytes()
    {
        using var stream = open();
        var bytes = new byte[stream.Length];
        stream.ReadExactly(bytes);
        return bytes;
    }
}
