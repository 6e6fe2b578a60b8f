namespace Patio.Game;

/// <summary>
/// Cells of a bed, one bit each. Columns follow one another from the left, each from below, so a step to the right is
/// always ten bits: what asks about many places at once shifts whole sets.
/// </summary>
public readonly record struct CellSet(Bits Bits)
{
    /// <summary>Cells in a column, also on a smaller bed.</summary>
    public const int Stride = 10;

    /// <summary>From the highest column down, in each from the highest row down.</summary>
    public IEnumerable<(int X, int Y)> Descending
    {
        get
        {
            for (var rest = Bits; !rest.IsEmpty; rest ^= Bits.One << rest.Highest) yield return Place(rest.Highest);
        }
    }

    /// <summary>From the lowest column up, in each from the lowest row up.</summary>
    public IEnumerable<(int X, int Y)> Ascending
    {
        get
        {
            for (var rest = Bits; !rest.IsEmpty; rest = rest.WithoutLowest) yield return Place(rest.Lowest);
        }
    }

    public int Count => Bits.Count;

    public bool IsEmpty => Bits.IsEmpty;

    public bool this[int x, int y] => IsOnLargestBed(x, y) && Bits[Index(x, y)];

    public static CellSet operator &(CellSet left, CellSet right) => new(left.Bits & right.Bits);

    public static CellSet operator |(CellSet left, CellSet right) => new(left.Bits | right.Bits);

    /// <summary>The cells of the first set that aren't in the second.</summary>
    public static CellSet operator -(CellSet left, CellSet right) => new(left.Bits & ~right.Bits);

    public static CellSet Of(int x, int y) => new(Bits.One << Index(x, y));

    /// <summary>The lower left corner, so many columns and rows large.</summary>
    public static CellSet Corner(int width, int height)
    {
        Bits bits = default;
        for (var x = 0; x < width; x++) bits |= (Bits.One << height) - Bits.One << Index(x, 0);
        return new(bits);
    }

    internal static int Index(int x, int y) => x * Stride + y;

    internal static (int X, int Y) Place(int index) => (index / Stride, index % Stride);

    internal static bool IsOnLargestBed(int x, int y) => (uint)x < Stride && (uint)y < Stride;
}
