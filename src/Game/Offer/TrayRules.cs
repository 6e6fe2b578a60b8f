namespace Patio.Game;

/// <summary>What a mode wants of its trays, apart from a piece that fits.</summary>
/// <param name="MostCells">Of the three pieces together.</param>
/// <param name="AllowsTriple">All three may be the same shape.</param>
/// <param name="HeedsHold">While the hold slot is blocked by a piece that fits nowhere, every other piece must fit.</param>
/// <param name="BeginsFitting">Every piece of the first tray must fit.</param>
/// <param name="KnowsFits">Plans may offer pieces that fit snugly. Those of levels name them, too, but were balanced without.</param>
/// <param name="WholeBelow">While fewer percent of the board are full, each tray can be placed whole. 0 leaves that to luck, on any board.</param>
public sealed record TrayRules(int MostCells, bool AllowsTriple, bool HeedsHold, bool BeginsFitting, bool KnowsFits, int WholeBelow = 0)
{
    private const int fewestCells = 5;

    public static readonly TrayRules Classic = new(26, AllowsTriple: true, HeedsHold: true, BeginsFitting: false, KnowsFits: true);
    public static readonly TrayRules Journey = new(int.MaxValue, AllowsTriple: false, HeedsHold: false, BeginsFitting: true, KnowsFits: false);

    public bool Allow(Shape first, Shape second, Shape third)
    {
        var cells = first.Count + second.Count + third.Count;
        return cells >= fewestCells && cells <= MostCells && (AllowsTriple || first != second || second != third);
    }

    /// <summary>Whether a tray for the board as it is now must have an order in which all of it can be placed.</summary>
    public bool WantsWhole(RoundState round)
    {
        Board board = round.Board;
        return WholeBelow > 0 && (board.Filled.Count * 100 < WholeBelow * board.Bed.Cells.Count || Rescue.IsFresh(round));
    }
}
