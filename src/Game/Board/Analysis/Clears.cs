namespace Patio.Game;

/// <summary>Which lines moves complete. Rows, columns and boxes count alike, and a cell's kind makes no difference.</summary>
public static class Clears
{
    /// <summary>The lines that these empty cells would complete.</summary>
    public static int Count(Board board, CellSet cells)
    {
        var (columns, rows) = CountApart(board, cells);
        return columns + rows + FullBoxes(board.With(cells)) - FullBoxes(board);
    }

    /// <summary>The columns and rows that these empty cells would complete, without boxes.</summary>
    public static (int Columns, int Rows) CountApart(Board board, CellSet cells)
    {
        var (before, after) = (FirstCells(board), FirstCells(board.With(cells)));
        return (after.Columns.Count - before.Columns.Count, after.Rows.Count - before.Rows.Count);
    }

    /// <summary>The anchors where a shape fits and completes a line.</summary>
    public static CellSet Places(Board board, Shape shape)
    {
        var (bed, empty) = (board.Bed, board.Empty);
        CellSet found = default;
        foreach (var column in bed.Columns) found |= Completing(column, shape.Height);
        foreach (var row in bed.Rows) found |= Completing(row, shape.Width);
        foreach (var box in bed.Boxes) found |= Completing(box, shape.Offsets.Count);
        return found.IsEmpty ? found : found & shape.Fits(board);

        CellSet Completing(CellSet line, int reach)
        {
            var missing = line & empty;
            return missing.IsEmpty || missing.Count > reach ? default : shape.Covering(missing);
        }
    }

    /// <summary>The anchor where a shape completes the most lines, the first of equals from the highest column and row down.</summary>
    public static (int Lines, int X, int Y)? Best(Board board, Shape shape) => Best(board, shape, Places(board, shape).Descending);

    /// <summary>The board after its full lines are gone.</summary>
    public static Board Sweep(Board board)
    {
        var (columns, rows) = Full(board);
        var full = columns | rows;
        foreach (var box in board.Bed.Boxes)
        {
            if ((box & board.Empty).IsEmpty) full |= box;
        }

        return board.Without(full);
    }

    /// <summary>All cells of full columns, and all of full rows.</summary>
    public static (CellSet Columns, CellSet Rows) Full(Board board)
    {
        var (columns, rows) = FirstCells(board);
        var row = rows.Bits;
        row |= row << 10;
        row |= row << 20;
        row |= row << 40 | row << 60;
        return (new CellSet((columns.Bits << CellSet.Stride) - columns.Bits) & board.Bed.Cells, new CellSet(row) & board.Bed.Cells);
    }

    /// <summary>The board after a shape went where it completes the most lines, here the first of equals from the lowest column and row up.</summary>
    public static Board AfterBest(Board board, Shape shape) =>
        Best(board, shape, Places(board, shape).Ascending) is var (_, x, y) ? Sweep(board.With(shape.At(x, y))) : board;

    /// <summary>Full columns and rows, each named by its first cell.</summary>
    private static (CellSet Columns, CellSet Rows) FirstCells(Board board)
    {
        // Each step doubles how many cells one bit speaks for, until it stands for ten in a row.
        var bed = board.Bed;
        var cells = (board.Filled | bed.Walls).Bits;
        var columns = cells & cells >> 1;
        columns &= columns >> 2;
        columns &= columns >> 4 & cells >> 8 & cells >> 9;
        var rows = cells & cells >> 10;
        rows &= rows >> 20;
        rows &= rows >> 40 & cells >> 80 & cells >> 90;
        return (new CellSet(columns) & bed.Rows[0], new CellSet(rows) & bed.Columns[0]);
    }

    private static int FullBoxes(Board board)
    {
        var count = 0;
        foreach (var box in board.Bed.Boxes)
        {
            if ((box & board.Empty).IsEmpty) count++;
        }

        return count;
    }

    private static (int Lines, int X, int Y)? Best(Board board, Shape shape, IEnumerable<(int X, int Y)> places)
    {
        (int Lines, int X, int Y)? best = null;
        foreach (var (x, y) in places)
        {
            var lines = Count(board, shape.At(x, y));
            if (best is null || lines > best.Value.Lines) best = (lines, x, y);
        }

        return best;
    }
}
