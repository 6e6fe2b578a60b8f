using Patio.Game;

namespace Patio.Levels;

/// <summary>Lines that look like something together, the same on the left as on the right. A bonus level's board begins as these.</summary>
internal static class Pattern
{
    private const int size = 10;

    private static readonly Bed bed = Bed.Of(size);

    /// <summary>Each draws rows, and columns of which there is a second one on the other side.</summary>
    private static readonly Func<Random, (int[] Rows, int[] Columns)>[] all =
    [
        static random => (Next(random.Next(8), 2), []),
        static random => (Next(random.Next(7), 3), []),
        static random => (Next(random.Next(2), 3, 2 + random.Next(2)), []),
        static random => ([random.Next(4), 9 - random.Next(4)], []),
        static random => ([random.Next(size)], [random.Next(5)]),
        static random => (Next(random.Next(8), 2), [random.Next(5)]),
        static random => ([random.Next(4), 9 - random.Next(4)], [random.Next(4)]),
        static random => ([], Next(random.Next(4), 2)),
        static random => ([random.Next(size)], [random.Next(2), 3 + random.Next(2)]),
        static random => ([random.Next(3), 4 + random.Next(2), 9 - random.Next(3)], [random.Next(5)]),
    ];

    public static CellSet Draw(Random random)
    {
        var (rows, columns) = all[random.Next(all.Length)](random);
        CellSet cells = default;
        foreach (var row in rows) cells |= bed.Rows[row];
        foreach (var column in columns) cells |= bed.Columns[column] | bed.Columns[size - 1 - column];
        return cells;
    }

    /// <summary>These cells as they look from behind, left and right exchanged.</summary>
    public static CellSet Mirror(CellSet cells) => Map(cells, static (x, y) => (size - 1 - x, y));

    /// <summary>These cells after a quarter turn: shapes have all their turns, but not all their mirror pictures.</summary>
    public static CellSet Turn(CellSet cells) => Map(cells, static (x, y) => (y, size - 1 - x));

    private static CellSet Map(CellSet cells, Func<int, int, (int, int)> place)
    {
        CellSet mapped = default;
        foreach (var (x, y) in cells.Ascending)
        {
            var (newX, newY) = place(x, y);
            mapped |= CellSet.Of(newX, newY);
        }

        return mapped;
    }

    private static int[] Next(int first, int count, int step = 1) => [.. Enumerable.Range(0, count).Select(line => first + line * step)];
}
