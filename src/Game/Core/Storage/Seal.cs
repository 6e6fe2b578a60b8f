using System.Numerics;

namespace Patio.Game;

/// <summary>
/// A check sum at the end of a text, written in spaces and tabs. Whoever reads JSON skips it, earlier versions of the
/// game included, and what they write has none; a file of its own would soon belong to another text.
/// </summary>
internal static class Seal
{
    private const char Start = '\n';
    private const char One = '\t';
    private const char Zero = ' ';
    private const int Bits = 32;

    public static string Add(string text) => text + Of(text);

    /// <summary>False if the text isn't the one that was sealed. One without a seal is taken at its word.</summary>
    public static bool Fits(string text)
    {
        // An editor ends a file with an empty line.
        return text.Length - text.AsSpan().TrimEnd().Length <= "\r\n".Length || IsWhole(text);
    }

    /// <summary>True only for a text that was sealed and is still the same.</summary>
    public static bool IsWhole(string text)
    {
        var record = text.AsSpan().TrimEnd();
        return text.AsSpan(record.Length).SequenceEqual(Of(record));
    }

    private static string Of(ReadOnlySpan<char> text)
    {
        var sum = uint.MaxValue;
        foreach (var letter in text) sum = BitOperations.Crc32C(sum, letter);
        return Start + string.Create(Bits, sum, static (seal, sum) =>
        {
            for (var bit = 0; bit < Bits; bit++) seal[bit] = (sum >> bit & 1) == 0 ? Zero : One;
        });
    }
}
