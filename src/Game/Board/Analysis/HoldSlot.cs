namespace Patio.Game;

/// <summary>What lies in the hold slot. A mode without one is none of these at all.</summary>
/// <param name="Piece">None in an empty slot.</param>
/// <param name="IsGrey">The piece is shown grey: it fits nowhere.</param>
public sealed record HoldSlot(Shape? Piece, bool IsGrey = false);
