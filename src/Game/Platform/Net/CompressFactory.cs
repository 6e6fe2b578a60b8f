/*
 * Hands out one shared compressor per type, made on first request and kept for the life of the
 * process, so an ICompress used here must hold no state between calls.
 */
using System.Collections.Concurrent;
using Korvane.Utility.Log;

namespace KVNetwork.Compress;

public sealed class CompressFactory
{
    private static readonly CompressFactory instance = new();
    private static readonly Logger logger = new("CompressFactory");

    private readonly ConcurrentDictionary<CompressType, ICompress> compresses = [];

    public enum CompressType : byte
    {
        None = 0,
        Gzip = 1,
        Zip = 2,
    }

    public static CompressFactory GetInstance() => instance;

    public ICompress Compressor(CompressType type) => compresses.GetOrAdd(type, Create);

    public ICompress Decompressor(CompressType type) => Compressor(type);

    private static ICompress Create(CompressType type)
    {
        switch (type)
        {
            case CompressType.Gzip:
                return new Gzip();
            case CompressType.Zip:
                return new Zip();
            // None lands here too and gets Identity, whose Compress returns false, so a caller
            // that checks the result sends its bytes unchanged.
            default:
                logger.Log($"CompressFactory, Create:  invalid compress type {type}");
                return new Identity();
        }
    }
}
