namespace Patio.Game;

/// <summary>A board, the cells that must be cleared from it, and the pieces that are left for that. A value: trying a move is free.</summary>
/// <param name="Pieces">One bit for each piece of the level that wasn't placed yet.</param>
/// <param name="Covered">Cells of which a line takes only the cover. Two at once take them whole.</param>
/// <param name="Staying">Cells that no line takes.</param>
public readonly record struct Puzzle(Board Board, CellSet Goal, int Pieces, CellSet Covered = default, CellSet Staying = default)
{
    public bool IsSolved => Goal.IsEmpty;

    /// <summary>After a piece came down there, and full lines are gone.</summary>
    public Puzzle After(int piece, CellSet cells)
    {
        var filled = Board.With(cells);
        var (columns, rows) = Clears.Full(filled);
        var hit = columns | rows;
        var gone = hit - (Covered - (columns & rows)) - Staying;
        return new(filled.Without(gone), Goal - gone, Pieces & ~(1 << piece), Covered - hit, Staying);
    }
}
