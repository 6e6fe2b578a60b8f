namespace Patio.Game;

/// <summary>What there is to show of a move.</summary>
/// <param name="Lines">The cleared lines; see <see cref="FullLines"/>.</param>
/// <param name="Streak">Clearing moves in a row, this one included.</param>
/// <param name="ClearPoints">The points that the praise names: those of the lines, or of the cells if there are none.</param>
public sealed record MoveResult(
    IReadOnlyList<int> Lines, IReadOnlyList<ClearedCell> Cleared, int Streak, int ClearPoints, Praise Praise);
