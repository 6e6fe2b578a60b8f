using Korvane.Utility.Log;
using SkiaSharp;

namespace KVNetwork.Job;

/// <summary>Makes something of a file, or of bytes if there is no such file.</summary>
/// <param name="step">What the log calls it.</param>
/// <param name="mayFail">A file that can't be read gives none.</param>
public abstract class DataInstance<T>(string path, byte[]? data, string step, bool mayFail)
{
    private static readonly Logger logger = new("DataInstance");

    public async Task<T?> InstanceData()
    {
        try
        {
            return File.Exists(path) ? Make(await File.ReadAllBytesAsync(path)) : data is null ? default : Make(data);
        }
        catch (Exception exception)
        {
            logger.LogException($"{step}: path is {path}, {exception}");
            if (mayFail) return default;
            throw;
        }
    }

    protected abstract T? Make(byte[] bytes);
}

public sealed class ByteArrayInstance(string path, byte[]? data) : DataInstance<byte[]>(path, data, "DecodeBytes", mayFail: false)
{
    protected override byte[] Make(byte[] bytes) => bytes;
}

/// <summary>A picture from a PNG or JPEG file. What is neither becomes a small empty one, so that there is something to show.</summary>
public sealed class TextureInstance(string path, byte[]? data) : DataInstance<SKImage>(path, data, "DecodeTexture", mayFail: true)
{
    protected override SKImage Make(byte[] bytes)
    {
        using var empty = new SKBitmap(2, 2);
        return (bytes.Length > 0 ? SKImage.FromEncodedData(bytes) : null) ?? SKImage.FromBitmap(empty);
    }
}
