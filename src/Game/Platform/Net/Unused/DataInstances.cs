using Korvane.Utility.Log;
using SkiaSharp;

namespace KVNetwork.Job;

/// <summary>Makes something of a file, or of bytes if there is no such file.</summary>
public abstract class DataInstance<T>(string path, byte[]? data)
{
    public async Task<T?> InstanceData() => File.Exists(path) ? Make(await File.ReadAllBytesAsync(path)) : data is null ? default : Make(data);

    protected abstract T? Make(byte[] bytes);
}

public sealed class ByteArrayInstance(string path, byte[]? data) : DataInstance<byte[]>(path, data)
{
    protected override byte[] Make(byte[] bytes) => bytes;
}

/// <summary>A picture from a PNG or JPEG file; none if it is neither.</summary>
public sealed class TextureInstance(string path, byte[]? data) : DataInstance<SKImage>(path, data)
{
    private static readonly Logger logger = new("DataInstance");
    private readonly string path = path;

    protected override SKImage? Make(byte[] bytes)
    {
        var image = SKImage.FromEncodedData(bytes);
        if (image is null) logger.LogException($"DecodeTexture: path is {path}, this is no picture");
        return image;
    }
}
