/*
 * Packs and unpacks byte arrays in memory behind one interface, as gzip, as zlib or not at all.
 * The gzip and zlib classes only choose the stream; Streams does the copying and limits the
 * unpacked size. Compress answers with its return value, and on false the caller keeps using its
 * source.
 */
using System.Diagnostics.CodeAnalysis;
using System.IO.Compression;

namespace KVNetwork.Compress;

public interface ICompress
{
    /// <returns>False if the source should go out as it is.</returns>
    bool Compress(byte[]? source, [NotNullWhen(true)] out byte[]? compressed);

    [return: NotNullIfNotNull(nameof(compressed))]
    byte[]? Decompress(byte[]? compressed, int offset = 0);
}

public sealed class Gzip : ICompress
{
    /// <summary>Less isn't worth the trouble.</summary>
    private const int MinCompressLength = 500;

    public bool Compress(byte[]? source, [NotNullWhen(true)] out byte[]? compressed)
    {
        // A null source compares as false, so it gives null just as 499 bytes do; 500 bytes are
        // packed.
        compressed = source?.Length >= MinCompressLength ? Streams.Pack(source, static target => new GZipStream(target, CompressionMode.Compress)) : null;
        return compressed is not null;
    }

    public byte[]? Decompress(byte[]? compressed, int offset = 0) =>
        compressed is null ? null : Streams.Unpack(new GZipStream(new MemoryStream(compressed, offset, compressed.Length - offset), CompressionMode.Decompress));
}

public sealed class Zip : ICompress
{
    public bool Compress(byte[]? source, [NotNullWhen(true)] out byte[]? compressed)
    {
        compressed = source is null ? null : Streams.Pack(source, static target => new ZLibStream(target, CompressionMode.Compress));
        return compressed is not null;
    }

    public byte[]? Decompress(byte[]? compressed, int offset = 0) =>
        compressed is null ? null : Streams.Unpack(new ZLibStream(new MemoryStream(compressed, offset, compressed.Length - offset), CompressionMode.Decompress));
}

public sealed class Identity : ICompress
{
    public bool Compress(byte[]? source, [NotNullWhen(true)] out byte[]? compressed)
    {
        // The source is passed out even though the result is false, so the return value decides,
        // not a null check.
        compressed = source;
        return false;
    }

    public byte[]? Decompress(byte[]? compressed, int offset = 0) => compressed;
}

internal static class Streams
{
    public static byte[] Pack(byte[] source, Func<Stream, Stream> packer)
    {
        var target = new MemoryStream();
        // The packer must be closed before ToArray, since it writes its last block and checksum
        // only then; a closed MemoryStream can still be copied.
        using (var stream = packer(target)) stream.Write(source);
        return target.ToArray();
    }

    public static byte[] Unpack(Stream source)
    {
        using (source)
        {
            var target = new MemoryStream();
            var buffer = new byte[81920];
            while (source.Read(buffer) is var count and > 0)
            {
                // Checked before writing, so the target never exceeds 4194304 bytes; exactly that
                // many still pass. With full reads of 81920, 51 fit (4177920) and the 52nd throws.
                if (target.Length + count > HttpClients.MostBytes) throw new InvalidDataException("it unfolds to more than any answer has");
                target.Write(buffer, 0, count);
            }

            return target.ToArray();
        }
    }
}
