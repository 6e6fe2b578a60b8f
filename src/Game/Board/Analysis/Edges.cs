namespace Patio.Game;

/// <summary>How ragged a board is: the sides where a full cell meets an empty one.</summary>
public static class Edges
{
    /// <summary>Sides along the border don't count.</summary>
    public static int Inner(Board board)
    {
        var (cells, bed) = (board.Filled.Bits, board.Bed);
        return (new CellSet(cells ^ cells >> CellSet.Stride) & bed.HasRight).Count + (new CellSet(cells ^ cells >> 1) & bed.HasAbove).Count;
    }

    /// <summary>With the sides of full cells along the border.</summary>
    public static int Outer(Board board)
    {
        var (filled, bed) = (board.Filled, board.Bed);
        return Inner(board)
            + (filled & bed.Columns[0]).Count + (filled & bed.Columns[^1]).Count
            + (filled & bed.Rows[0]).Count + (filled & bed.Rows[^1]).Count;
    }

    /// <summary>
    /// What a shape changes of the inner edge when it lies there and no line goes; 0 when it would leave the board.
    /// </summary>
    public static int Change(Board board, Shape shape, int x, int y)
    {
        var cells = shape.At(x, y) & board.Bed.Cells;
        return cells.Count == shape.Offsets.Count ? Inner(board.With(cells)) - Inner(board) : 0;
    }

    /// <summary>How loosely cells would lie: the lines of the empty cells beside them, rows for those above and below, columns for the others.</summary>
    public static int Looseness(Board board, CellSet cells)
    {
        var (bed, empty) = (board.Bed, board.Empty - cells);
        var above = new CellSet((cells & bed.HasAbove).Bits << 1) | (new CellSet(cells.Bits >> 1) & bed.HasAbove);
        var beside = new CellSet((cells & bed.HasRight).Bits << CellSet.Stride | cells.Bits >> CellSet.Stride);
        return bed.Rows.Count(row => !(row & above & empty).IsEmpty) + bed.Columns.Count(column => !(column & beside & empty).IsEmpty);
    }
}
