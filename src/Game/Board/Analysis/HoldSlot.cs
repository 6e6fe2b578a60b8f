namespace Patio.Game;

/// <summary>The hold slot of a mode that has one.</summary>
/// <param name="Piece">None in an empty slot.</param>
public sealed record HoldSlot(Shape? Piece);
