/*
 * Draws the full lines from which BonusLevel.Make takes its pieces. Draw picks one of six
 * builders, each of which chooses row and column numbers and joins them through Rows and Columns,
 * and then swaps the axes half of the time. The builders rely on 2 to 5 lines.
 */
using Patio.Game;

namespace Patio.Levels;

/// <summary>Lines that look like something together: a level's board begins as one of these.</summary>
internal static class Pattern
{
    private const int size = 10;

    private static readonly Bed bed = Bed.Of(size);

    private static readonly Func<Random, int, CellSet>[] all = [Band, Cross, Frame, Ladder, Corner, Fence];

    /// <summary>About as many lines as asked for.</summary>
    public static CellSet Draw(Random random, int lines) => Turn(all[random.Next(all.Length)](random, lines), random.Next(2) == 0);

    private static CellSet Band(Random random, int lines)
    {
        var first = random.Next(size - lines + 1);
        return Rows(Enumerable.Range(first, lines));
    }

    /// <summary>One thick arm, one thin.</summary>
    private static CellSet Cross(Random random, int lines)
    {
        // An odd count gives the extra line to the columns: 5 lines make 2 rows and 3 columns.
        // Neither arm reaches beyond index 6.
        var rows = Math.Max(lines / 2, 1);
        return Rows(Enumerable.Range(random.Next(2, 8 - rows), rows)) | Columns(Enumerable.Range(random.Next(2, 8 - (lines - rows)), lines - rows));
    }

    private static CellSet Frame(Random random, int lines)
    {
        var edge = random.Next(4);
        // The rows lie equally far from their edges, the columns needn't. Four lines are the most
        // here, even if 5 are asked for.
        int[] rows = [edge, size - 1 - edge], columns = [random.Next(4), size - 1 - random.Next(4)];
        return Rows(rows) | Columns(columns.Take(Math.Max(lines - 2, 0)));
    }

    private static CellSet Ladder(Random random, int lines)
    {
        // Every second row is full, so 5 lines start at 0 or 1 and end at 8 or 9; a sixth would
        // leave the board.
        var first = random.Next(size - 2 * (lines - 1));
        return Rows(Enumerable.Range(0, lines).Select(step => first + 2 * step));
    }

    private static CellSet Corner(Random random, int lines)
    {
        var rows = (lines + 1) / 2;
        return Rows(Enumerable.Range(0, rows)) | Columns(Enumerable.Range(size - (lines - rows), lines - rows));
    }

    /// <summary>
    /// Whole-number division spreads the posts from column 1 on: 4 lines give one row and columns
    /// 1, 3 and 6.
    /// </summary>
    private static CellSet Fence(Random random, int lines) =>
        Rows([random.Next(size)]) | Columns(Enumerable.Range(0, lines - 1).Select(post => 1 + post * (size - 2) / Math.Max(lines - 1, 1)));

    private static CellSet Rows(IEnumerable<int> rows) => rows.Aggregate(default(CellSet), static (cells, row) => cells | bed.Rows[row]);

    private static CellSet Columns(IEnumerable<int> columns) => columns.Aggregate(default(CellSet), static (cells, column) => cells | bed.Columns[column]);

    /// <summary>
    /// Swaps x and y, so rows become columns; this mirrors along the diagonal and isn't a quarter
    /// turn.
    /// </summary>
    private static CellSet Turn(CellSet cells, bool isTurned) =>
        isTurned ? cells.Ascending.Aggregate(default(CellSet), static (turned, cell) => turned | CellSet.Of(cell.Y, cell.X)) : cells;
}
