namespace Patio.Game;

/// <summary>What a piece carries on one of its cells: a star, a jewel, a gem.</summary>
/// <param name="Cell">By its place in the shape.</param>
/// <param name="Code">The cell's code on the board.</param>
public readonly record struct Cargo(int Cell, int Code);
