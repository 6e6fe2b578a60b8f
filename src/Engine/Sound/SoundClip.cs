using System.Buffers.Binary;
using System.Runtime.InteropServices;

namespace Patio.Engine;

/// <summary>A recorded sound, whole in memory: samples of 16 bits, those of the channels in turns.</summary>
public sealed record SoundClip(string Name, short[] Samples, int Channels, int Rate)
{
    private const int Header = 12;

    public double Seconds => (double)Samples.Length / Channels / Rate;

    /// <summary>Reads a .wav file of 16 or 32 bits, which sound editors like to write. Anything else is an <see cref="InvalidDataException"/>.</summary>
    public static SoundClip Parse(string name, ReadOnlySpan<byte> file)
    {
        if (file.Length < Header || !file.StartsWith("RIFF"u8) || !file[8..].StartsWith("WAVE"u8)) throw Unreadable(name, "no .wav file");
        var (channels, rate) = (0, 0);
        var form = (Kind: 0, Bits: 0);
        for (var rest = file[Header..]; rest.Length >= 8;)
        {
            var size = BinaryPrimitives.ReadUInt32LittleEndian(rest[4..]);
            var chunk = rest[8..(int)Math.Min(rest.Length, 8L + size)];
            if (rest.StartsWith("fmt "u8))
            {
                if (chunk.Length < 16) throw Unreadable(name, "no form");

                // Newer files say "extensible" first and what they hold further down.
                form = (chunk[0] == 0xFE && chunk.Length > 24 ? chunk[24] : chunk[0], chunk[14]);
                (channels, rate) = (chunk[2], BinaryPrimitives.ReadInt32LittleEndian(chunk[4..]));
            }
            else if (rest.StartsWith("data"u8))
            {
                if (channels is not (1 or 2) || rate <= 0) throw Unreadable(name, "neither one channel nor two");
                var samples = form switch
                {
                    (1, 16) => MemoryMarshal.Cast<byte, short>(chunk).ToArray(),
                    (1, 32) => Array.ConvertAll(MemoryMarshal.Cast<byte, int>(chunk).ToArray(), static sample => (short)(sample >> 16)),
                    (3, 32) => Array.ConvertAll(MemoryMarshal.Cast<byte, float>(chunk).ToArray(),
                        static sample => (short)Math.Clamp(sample * 32768, short.MinValue, short.MaxValue)),
                    _ => throw Unreadable(name, "neither 16 nor 32 bits"),
                };
                var odd = samples.Length % channels;
                return new(name, odd == 0 ? samples : samples[..^odd], channels, rate);
            }

            // Chunks begin at even places.
            rest = rest[(int)Math.Min(rest.Length, 8L + size + size % 2)..];
        }

        throw Unreadable(name, "no samples");
    }

    private static InvalidDataException Unreadable(string name, string why) => new($"The sound \"{name}\" can't be read: {why}");
}
