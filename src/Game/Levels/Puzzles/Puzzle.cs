namespace Patio.Game;

/// <summary>A board, the cells that must be cleared from it, and the pieces that are left for that. A value: trying a move is free.</summary>
/// <param name="Pieces">One bit for each piece of the level that wasn't placed yet.</param>
public readonly record struct Puzzle(Board Board, CellSet Goal, int Pieces)
{
    public bool IsSolved => Goal.IsEmpty;

    /// <summary>After a piece came down there, and full lines are gone.</summary>
    public Puzzle After(int piece, CellSet cells)
    {
        var filled = Board.With(cells);
        var (columns, rows) = Clears.Full(filled);
        return new(filled.Without(columns | rows), Goal - (columns | rows), Pieces & ~(1 << piece));
    }
}
