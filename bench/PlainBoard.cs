/*
 * Answers questions about a square board whose first index is the column and second the row, 0
 * being empty and other numbers full. Places runs Fits over the cells, Place makes a new board
 * with the piece on it, and Lines and Edge judge the outcome; Target, Rough, Complexity and Combo
 * search by chaining these. The size is read from the first dimension alone. No state is kept
 * between calls, and only Clear changes the board it is given, so the searches hand it boards made
 * by Place.
 */
using HotFixTag.BaseDifficult;

namespace Patio.Game.Benchmarks;

/// <summary>
/// The game's questions about boards, answered cell by cell. Slow and easy to follow: the game's own answers are measured
/// against these, and tests check that both agree.
/// </summary>
public static class PlainBoard
{
    /// <summary>
    /// Bounds are tested before the cell is read, and || stops at the first true, so a position
    /// outside the board gives false rather than an exception.
    /// </summary>
    public static bool Fits(int[,] board, Shape shape, int x, int y)
    {
        var (size, offsets) = (board.GetLength(0), shape.Offsets);
        for (var i = 0; i < offsets.Count; i++)
        {
            var (dx, dy) = offsets[i];
            if (x + dx < 0 || x + dx >= size || y + dy < 0 || y + dy >= size || board[x + dx, y + dy] != 0) return false;
        }

        return true;
    }

    /// <summary>From the highest column and row down.</summary>
    public static IEnumerable<(int X, int Y)> Places(int[,] board, Shape shape)
    {
        // Runs lazily, so the board must not change while places are being walked. Target and
        // Rough keep the first of equal results, so this order decides ties.
        for (var x = board.GetLength(0) - 1; x >= 0; x--)
        {
            for (var y = board.GetLength(0) - 1; y >= 0; y--)
            {
                if (Fits(board, shape, x, y)) yield return (x, y);
            }
        }
    }

    public static int CountPlaces(int[,] board, Shape shape)
    {
        var count = 0;
        for (var x = 0; x < board.GetLength(0); x++)
        {
            for (var y = 0; y < board.GetLength(0); y++)
            {
                if (Fits(board, shape, x, y)) count++;
            }
        }

        return count;
    }

    /// <summary>The lines that a piece would complete there, numbered as in <see cref="FullLines"/>; none when it doesn't fit.</summary>
    public static List<int>? Lines(int[,] board, Shape shape, int x, int y)
    {
        // Null means that the piece doesn't fit, an empty list that it fits and completes nothing.
        // ComboFrom needs the difference.
        if (!Fits(board, shape, x, y)) return null;
        List<int> lines = [];
        foreach (var (dx, dy) in shape.Offsets)
        {
            if (!lines.Contains(x + dx)) lines.Add(x + dx);
            if (!lines.Contains(FullLines.FirstRow + y + dy)) lines.Add(FullLines.FirstRow + y + dy);
            // Boxes are numbered along the rows: cell (7, 4) gives 4 / 3 * 3 + 7 / 3 = 3 + 2 = 5.
            var box = FullLines.FirstBox + (y + dy) / 3 * 3 + (x + dx) / 3;
            if (HasBoxes(board) && !lines.Contains(box)) lines.Add(box);
        }

        // Drops candidates with a cell that is neither full nor covered by the piece. Going
        // backwards keeps the remaining indexes valid after RemoveAt.
        for (var k = lines.Count - 1; k >= 0; k--)
        {
            for (var i = board.GetLength(0) - 1; i >= 0; i--)
            {
                // Boxes are tested before rows, since their higher numbers would pass the row test
                // too. Box 5 covers columns 5 % 3 * 3 = 6 to 8 and rows 5 / 3 * 3 = 3 to 5.
                var (cx, cy) = lines[k] switch
                {
                    >= FullLines.FirstBox and var box => ((box - FullLines.FirstBox) % 3 * 3 + i % 3, (box - FullLines.FirstBox) / 3 * 3 + i / 3),
                    >= FullLines.FirstRow and var row => (i, row - FullLines.FirstRow),
                    var column => (column, i),
                };
                if (board[cx, cy] != 0 || shape.Offsets.Contains((cx - x, cy - y))) continue;
                lines.RemoveAt(k);
                break;
            }
        }

        return lines;
    }

    public static int[,] Copy(int[,] board) => (int[,])board.Clone();

    /// <summary>
    /// Doesn't ask Fits: a full cell is overwritten, and one outside the board throws. Completed
    /// lines stay until the caller runs Clear.
    /// </summary>
    public static int[,] Place(int[,] board, Shape shape, int x, int y)
    {
        var copy = Copy(board);
        foreach (var (dx, dy) in shape.Offsets) copy[x + dx, y + dy] = 1;
        return copy;
    }

    /// <summary>
    /// Works in place and tells whether anything was full. All lines are judged before a cell is
    /// emptied, or a cleared column would make a full row that crosses it look incomplete.
    /// </summary>
    public static bool Clear(int[,] board)
    {
        var size = board.GetLength(0);
        var (columns, rows, boxes) = (new bool[size], new bool[size], new bool[size]);
        for (var i = 0; i < size; i++)
        {
            (columns[i], rows[i], boxes[i]) = (true, true, HasBoxes(board));
            for (var k = 0; k < size; k++)
            {
                columns[i] &= board[i, k] != 0;
                rows[i] &= board[k, i] != 0;
                // The && skips the lookup on boards without boxes, where it could leave the array:
                // at size 10, i = 9 starts at row 9 and k = 9 adds 3.
                boxes[i] = boxes[i] && board[i % 3 * 3 + k % 3, i / 3 * 3 + k / 3] != 0;
            }
        }

        for (var x = 0; x < size; x++)
        {
            for (var y = 0; y < size; y++)
            {
                if (columns[x] || rows[y] || (HasBoxes(board) && boxes[y / 3 * 3 + x / 3])) board[x, y] = 0;
            }
        }

        return columns.Contains(true) || rows.Contains(true) || boxes.Contains(true);
    }

    /// <summary>The board of nine has boxes of three by three, which clear as lines do.</summary>
    private static bool HasBoxes(int[,] board) => board.GetLength(0) == 9;

    /// <summary>Sides between full and empty cells, with those along the border on request.</summary>
    public static int Edge(int[,] board, bool border = false)
    {
        var (size, edge) = (board.GetLength(0), 0);
        for (var x = 0; x < size; x++)
        {
            for (var y = 0; y < size; y++)
            {
                // Counting from full cells only takes each side once. A lone full cell in a corner
                // gives 2, or 4 with the border.
                if (board[x, y] == 0) continue;
                foreach (var (nx, ny) in new[] { (x - 1, y), (x + 1, y), (x, y - 1), (x, y + 1) })
                {
                    if (nx < 0 || ny < 0 || nx >= size || ny >= size) edge += border ? 1 : 0;
                    else if (board[nx, ny] == 0) edge++;
                }
            }
        }

        return edge;
    }

    /// <summary>The lines of the empty cells beside a piece: rows for those above and below, columns for the others.</summary>
    public static int Looseness(int[,] board, Shape shape, int x, int y)
    {
        var after = Place(board, shape, x, y);
        HashSet<int> lines = [];
        foreach (var (cx, cy) in shape.Offsets.Select(offset => (x + offset.X, y + offset.Y)))
        {
            foreach (var (nx, ny) in new[] { (cx - 1, cy), (cx + 1, cy), (cx, cy - 1), (cx, cy + 1) })
            {
                if (nx < 0 || ny < 0 || nx >= board.GetLength(0) || ny >= board.GetLength(0) || after[nx, ny] != 0) continue;
                // Adding 10 keeps rows apart from columns on boards up to ten wide. A single cell
                // put at (0, 0) of an empty board gives 1 and 11, so the result is 2.
                lines.Add(ny == cy ? nx : 10 + ny);
            }
        }

        return lines.Count;
    }

    /// <summary>
    /// A place that completes two or more lines wins over all others, even if it lengthens the
    /// edge; among such places the shortest edge counts. Otherwise the edge must fall below the
    /// present one, or the result is null. Completed lines still stand when edges are measured.
    /// </summary>
    public static FitTwoBlockData? Target(int[,] board, IEnumerable<Shape> shapes)
    {
        FitTwoBlockData? lower = null, clear = null;
        var before = Edge(board);
        foreach (var shape in shapes)
        {
            foreach (var (x, y) in Places(board, shape))
            {
                var edge = Edge(Place(board, shape, x, y));
                if (edge < (lower?.Edge ?? before)) lower = new() { Edge = edge, BlockID = shape.Id, Position = new(x, y) };
                if (Lines(board, shape, x, y)!.Count >= 2 && (clear is null || edge < clear.Edge))
                    clear = new() { Edge = edge, BlockID = shape.Id, Position = new(x, y), ClearData = true };
            }
        }

        return clear ?? lower;
    }

    /// <summary>The pair whose best places leave the longest outer edge. Looks at every place of both.</summary>
    public static (Shape First, Shape Second, int Edge)? Rough(int[,] board, IReadOnlyList<Shape> shapes, bool secondAlone)
    {
        (Shape, Shape, int Edge)? best = null;
        foreach (var first in shapes)
        {
            foreach (var second in shapes)
            {
                if (first == second) continue;
                foreach (var (x, y) in Places(board, first))
                {
                    var next = Place(board, first, x, y);
                    Clear(next);
                    foreach (var (sx, sy) in Places(next, second))
                    {
                        // Places for the second piece come from the board after the first piece
                        // and its clearing. With secondAlone it is put on the starting board
                        // instead, so the first piece leaves no trace in the edge.
                        var last = Place(secondAlone ? board : next, second, sx, sy);
                        Clear(last);
                        var edge = Edge(last, border: true);
                        if (best is null || edge > best.Value.Edge) best = (first, second, edge);
                    }
                }
            }
        }

        return best;
    }

    /// <summary>
    /// Scores a board by the places left for five shapes, its empty cells m and the raggedness s of
    /// its lines. A held shape is first put where it completes most lines, which are then cleared.
    /// h adds one to each count of places if the hold slot is empty or the held shape cleared
    /// something.
    /// </summary>
    public static float Complexity(int[,] board, bool hasHold, Shape? held, ShapeTable shapes)
    {
        var (size, copy, h) = (board.GetLength(0), Copy(board), 0);
        if (hasHold && held is null) h = 1;
        if (held is not null)
        {
            var best = 0;
            var after = copy;
            for (var x = 0; x < size; x++)
            {
                for (var y = 0; y < size; y++)
                {
                    if (Lines(board, held, x, y) is not { } lines || lines.Count <= best) continue;
                    (best, after) = (lines.Count, Place(board, held, x, y));
                }
            }

            if (best > 0)
            {
                Clear(after);
                (copy, h) = (after, 1);
            }
        }

        int p19 = Count(19), p7 = Count(7), p6 = Count(6), p91 = Count(91), p92 = Count(92);
        var (m, s) = (0, 0);
        for (var line = 0; line < size; line++)
        {
            var (columnFilled, columnSides, rowFilled, rowSides) = (0, 0, 0, 0);
            for (var i = 0; i < size; i++)
            {
                if (copy[line, i] != 0) columnFilled++;
                else
                {
                    m++;
                    if (i > 0 && copy[line, i - 1] != 0) columnSides++;
                    if (i < size - 1 && copy[line, i + 1] != 0) columnSides++;
                }

                if (copy[i, line] != 0) rowFilled++;
                else
                {
                    if (i > 0 && copy[i - 1, line] != 0) rowSides++;
                    if (i < size - 1 && copy[i + 1, line] != 0) rowSides++;
                }
            }

            // Sides are full neighbours of empty cells along the line. With only cells 0 and 2
            // full, cell 1 has two and cell 3 has one, so the line adds 2 * 3 = 6.
            s += columnFilled * columnSides + rowFilled * rowSides;
        }

        float e = p19 >= 4 ? p19 + 35 : p19 / 3f + p91 / 3f + p92 / 3f + 20 + p7 / 3f + p6 / 3f;
        // Both 72 and 48 empty cells give 144. At 72 this takes 12 off the score; at 48 it adds
        // 12, or 24 where places are scarce.
        float q = (m - 60) * (m - 60);
        if (m >= 60) return s - e - q / 12 + 234;
        return p19 + p91 + p92 >= 8 ? s + 45 - 2 * e + q / 12 + 234 : s + 425 - 18 * e + q / 6 + 234;

        // Reads copy and h as they stand at the call, so the held shape must be dealt with before.
        int Count(int id) => CountPlaces(copy, shapes.At(id - 1)) + h;
    }

    /// <summary>A first shape that completes nothing, and a second that then completes so many columns or rows.</summary>
    public static (Spot First, Spot Second)? Combo(int[,] board, IReadOnlyList<Shape> shapes, int lines)
    {
        if (board.Cast<int>().Count(cell => cell == 0) >= 50) return null;
        foreach (var shape in shapes)
        {
            if (ComboFrom(board.GetLength(0) - 1, Copy(board), shape, shapes, lines) is { } found) return found;
        }

        return null;
    }

    /// <summary>
    /// Recurses to lower columns before trying column i, so column 0 comes first. From a column
    /// with more than five empty cells it jumps over those below that are as empty, though not past
    /// column 1: if 9 to 6 are and 5 isn't, 9 goes straight to 5.
    /// </summary>
    private static (Spot First, Spot Second)? ComboFrom(int i, int[,] board, Shape shape, IReadOnlyList<Shape> shapes, int lines)
    {
        if (i > 0)
        {
            var j = i - 1;
            if (i > 1 && Empty(i) > 5)
            {
                while (j > 1 && Empty(j) > 5) j--;
            }

            if (ComboFrom(j, board, shape, shapes, lines) is { } found) return found;
        }

        for (var y = board.GetLength(0) - 1; y >= 0; y--)
        {
            if (Lines(board, shape, i, y) is not { Count: 0 }) continue;
            var next = Place(board, shape, i, y);
            var columns = shape.Offsets.Select(offset => i + offset.X).Distinct().ToArray();
            var rows = shape.Offsets.Select(offset => y + offset.Y).Distinct().ToArray();
            if (columns.Length < lines && rows.Length < lines) continue;
            foreach (var other in shapes)
            {
                foreach (var (ox, oy) in Places(next, other))
                {
                    // Compares the second piece's position, not its cells, with the columns and
                    // rows that the first one touches.
                    if (!columns.Contains(ox) && !rows.Contains(oy)) continue;
                    var completed = Lines(next, other, ox, oy)!;
                    // Columns and rows are counted apart and boxes not at all: for two lines, one
                    // column and one row are not enough.
                    if (completed.Count(line => line < FullLines.FirstRow) >= lines || completed.Count(FullLines.IsRow) >= lines)
                        return (new(shape, i, y), new(other, ox, oy));
                }
            }
        }

        return null;

        int Empty(int column) => Enumerable.Range(0, board.GetLength(0)).Count(y => board[column, y] == 0);
    }
}
