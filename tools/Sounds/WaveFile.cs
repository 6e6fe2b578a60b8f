/*
 * Writes a 44-byte RIFF header sized from the sample count, then the samples as 16-bit PCM.
 */
using System.Text;

namespace Patio.Sounds;

/// <summary>One channel of 16 bits, the form that every player of sounds reads.</summary>
public static class WaveFile
{
    /// <summary>
    /// The rate only goes into the header; nothing is resampled, so a halved sound needs half the
    /// rate.
    /// </summary>
    public static void Write(string path, Sound sound, int rate = Sound.Rate)
    {
        var bytes = 2 * sound.Samples.Length;
        using var file = new BinaryWriter(File.Create(path));
        file.Write(Encoding.ASCII.GetBytes("RIFF"));
        // 36 header bytes follow this field: 4 + 24 + 8.
        file.Write(36 + bytes);
        file.Write(Encoding.ASCII.GetBytes("WAVEfmt "));
        file.Write(16);
        file.Write((short)1);
        file.Write((short)1);
        file.Write(rate);
        file.Write(2 * rate);
        file.Write((short)2);
        file.Write((short)16);
        file.Write(Encoding.ASCII.GetBytes("data"));
        file.Write(bytes);
        // Louder samples are cut off, 1.5 giving 32767, since the cast would wrap.
        foreach (var sample in sound.Samples) file.Write((short)Math.Round(Math.Clamp(sample, -1, 1) * short.MaxValue));
    }
}
