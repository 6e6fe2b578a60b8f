namespace Patio.Game;

/// <summary>What a mode wants of its trays, apart from a piece that fits.</summary>
/// <param name="MostCells">Of the three pieces together.</param>
/// <param name="AllowsTriple">All three may be the same shape.</param>
/// <param name="HeedsHold">While the hold slot is blocked by a piece that fits nowhere, every other piece must fit.</param>
/// <param name="BeginsFitting">So it must in the first tray.</param>
/// <param name="KnowsFits">Plans may offer pieces that fit snugly. Those of levels name them, too, but were balanced without.</param>
public sealed record TrayRules(int MostCells, bool AllowsTriple, bool HeedsHold, bool BeginsFitting, bool KnowsFits)
{
    private const int fewestCells = 5;

    public static readonly TrayRules Classic = new(26, AllowsTriple: true, HeedsHold: true, BeginsFitting: false, KnowsFits: true);
    public static readonly TrayRules Journey = new(int.MaxValue, AllowsTriple: false, HeedsHold: false, BeginsFitting: true, KnowsFits: false);

    public bool Allow(Shape first, Shape second, Shape third)
    {
        var cells = first.Count + second.Count + third.Count;
        return cells >= fewestCells && cells <= MostCells && (AllowsTriple || first != second || second != third);
    }
}
