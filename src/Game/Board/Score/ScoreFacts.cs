namespace Patio.Game;

/// <summary>The player's progress at the moment of a move, as far as it raises what the move is worth.</summary>
/// <param name="Trays">Trays dealt in this round, the current one included.</param>
/// <param name="Streak">Clearing moves in a row, this one included.</param>
/// <param name="Lines">Lines that this move clears.</param>
/// <param name="Stars">Stars gathered in this round.</param>
/// <param name="PastTrays">Trays of all finished rounds.</param>
/// <param name="PastRounds">Finished rounds.</param>
/// <param name="PastCombos">Praised combos of this round before this move.</param>
public readonly record struct ScoreFacts(int Trays, int Streak, int Lines, int Stars, int PastTrays, int PastRounds, int PastCombos);
