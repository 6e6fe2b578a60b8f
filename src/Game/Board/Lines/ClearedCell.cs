namespace Patio.Game;

/// <summary>What a clear did to one cell of a line. A cell where two lines cross comes twice if the first one left it.</summary>
/// <param name="Line">The line's number; see <see cref="FullLines"/>.</param>
/// <param name="Index">The place along the line, which times the cell's going.</param>
/// <param name="Code">What the cell was before.</param>
/// <param name="Stays">The cell is still there, changed or not.</param>
public readonly record struct ClearedCell(int X, int Y, int Line, int Index, int Code, bool Stays);
