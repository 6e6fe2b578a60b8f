namespace Patio.Game.Benchmarks;

/// <summary>How a round went.</summary>
/// <param name="Design">The name of its configuration, or of its script.</param>
/// <param name="Pieces">That were placed.</param>
/// <param name="Turns">Each of them went on where nothing fitted any more.</param>
/// <param name="Chests">Jars that points have opened.</param>
/// <param name="Offers">Moments that brought turns.</param>
/// <param name="Stars">That were cleared: they mend the places of the story.</param>
/// <param name="TinyPieces">Dealt pieces of one or two cells. Too many of them are dull.</param>
/// <param name="GreyTrays">Trays that began with a piece that fitted nowhere.</param>
/// <param name="Pinches">How often the board was nearly full.</param>
/// <param name="Comebacks">How often it was cleared again after that.</param>
/// <param name="WasSolvable">Other moves would have placed the whole last tray.</param>
/// <param name="LackedOneCell">At the end a piece found a place where only one cell was in its way.</param>
/// <param name="Cells">Of the board.</param>
/// <param name="Filled">Full cells when each tray came.</param>
/// <param name="Modules">Where scripts deal: the modules in the order in which they took over, each with the score by the older formula.</param>
/// <param name="Weapons">Trays by weapon.</param>
public sealed record RoundReport(
    string Design, int Number, int Trays, int Pieces, int Score, bool IsBest, int Turns, int Chests, int Offers, int Stars, int TinyPieces, int GreyTrays, int Pinches,
    int Comebacks, bool WasSolvable, bool LackedOneCell, int Cells, IReadOnlyList<int> Filled,
    IReadOnlyList<(string Name, int Score)> Modules, IReadOnlyDictionary<string, int> Weapons)
{
    /// <summary>From taking up a piece to the next one, with the waiting in between.</summary>
    public const double SecondsPerPiece = 3.5;

    /// <summary>Percent of the cells up to which nobody understands why nothing could be placed.</summary>
    private const int halfEmpty = 55;

    /// <summary>Nobody could have placed the last tray, in any order, though there was room when it came.</summary>
    public bool IsMean => !WasSolvable && Filled[^1] * 100 <= halfEmpty * Cells;

    public bool IsNearMiss => WasSolvable || LackedOneCell;

    public double Minutes => Pieces * SecondsPerPiece / 60;
}
