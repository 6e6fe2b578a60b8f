using System.Numerics;

namespace Patio.Game;

/// <summary>
/// 128 bits as two halves. The library's own <see cref="UInt128"/> would do, but code that touches it can't be compiled
/// ahead of time: every search would wait for the compiler when it first runs.
/// </summary>
public readonly record struct Bits(ulong High, ulong Low)
{
    public static Bits One => new(0, 1);

    public static Bits All => new(ulong.MaxValue, ulong.MaxValue);

    public bool IsEmpty => (High | Low) == 0;

    public int Count => BitOperations.PopCount(High) + BitOperations.PopCount(Low);

    /// <summary>The index of the highest bit, of a set that isn't empty.</summary>
    public int Highest => High != 0 ? 127 - BitOperations.LeadingZeroCount(High) : 63 - BitOperations.LeadingZeroCount(Low);

    /// <summary>The index of the lowest bit, of a set that isn't empty.</summary>
    public int Lowest => Low != 0 ? BitOperations.TrailingZeroCount(Low) : 64 + BitOperations.TrailingZeroCount(High);

    public Bits WithoutLowest => Low != 0 ? new(High, Low & Low - 1) : new(High & High - 1, 0);

    public bool this[int index] => ((index < 64 ? Low : High) >> index & 1) != 0;

    public static Bits operator &(Bits left, Bits right) => new(left.High & right.High, left.Low & right.Low);

    public static Bits operator |(Bits left, Bits right) => new(left.High | right.High, left.Low | right.Low);

    public static Bits operator ^(Bits left, Bits right) => new(left.High ^ right.High, left.Low ^ right.Low);

    public static Bits operator ~(Bits bits) => new(~bits.High, ~bits.Low);

    public static Bits operator -(Bits left, Bits right) =>
        new(left.High - right.High - (left.Low < right.Low ? 1ul : 0), left.Low - right.Low);

    /// <summary>By 0 to 127 places. Shifts of a half count only the last six bits of their distance.</summary>
    public static Bits operator <<(Bits bits, int places) => places switch
    {
        0 => bits,
        < 64 => new(bits.High << places | bits.Low >> 64 - places, bits.Low << places),
        _ => new(bits.Low << places - 64, 0),
    };

    /// <inheritdoc cref="op_LeftShift"/>
    public static Bits operator >>(Bits bits, int places) => places switch
    {
        0 => bits,
        < 64 => new(bits.High >> places, bits.Low >> places | bits.High << 64 - places),
        _ => new(0, bits.High >> places - 64),
    };

    /// <summary>The usual text would tell <see cref="WithoutLowest"/>, too, which has one itself, and so on.</summary>
    public override string ToString() => $"{High:X16}{Low:X16}";
}
