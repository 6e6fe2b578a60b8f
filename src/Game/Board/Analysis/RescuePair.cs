namespace Patio.Game;

/// <summary>
/// Finds two shapes that make room for a third one: together they fill the gaps of one or two lines that are in its way.
/// </summary>
/// <param name="fillers">Shapes that may fill gaps. Of equal ones the first is taken.</param>
public sealed class RescuePair(Board board, IReadOnlyList<Shape> fillers, Random random)
{
    /// <summary>How far a filler may reach from where its gap begins.</summary>
    private const int farthest = 6;

    /// <summary>A filler is a little larger than its gap, by up to so many cells.</summary>
    private const int mostMore = 4;

    private readonly Bed bed = board.Bed;

    /// <summary>The first place that looks promising decides, whether or not there are shapes for its gaps.</summary>
    public (Shape First, Shape Second)? Find(Shape stuck)
    {
        var (columns, rows) = (Order(), Order());
        foreach (var x in columns)
        {
            foreach (var y in rows)
            {
                var cells = stuck.At(x, y) & bed.Cells;
                if (cells.Count == stuck.Offsets.Count && Obstacle.Find(board, cells) is { } obstacle) return Fill(obstacle, board.Empty - cells);
            }
        }

        return null;
    }

    private int[] Order()
    {
        int[] order = [.. Enumerable.Range(0, bed.Size)];
        random.Shuffle(order);
        return order;
    }

    /// <param name="room">Where a filler may reach beyond its gap. The stuck shape's own cells stay free.</param>
    private (Shape, Shape)? Fill(Obstacle obstacle, CellSet room)
    {
        var (first, second, border) = obstacle.Split(random);
        room |= first | second;
        return Grow(first, room - border) is { } one && Grow(second, room & border) is { } other ? (one, other) : null;
    }

    /// <summary>The filler for this gap, or one that covers some cells more.</summary>
    private Shape? Grow(CellSet gap, CellSet room)
    {
        var found = Filler(gap);
        CellSet seen = default;
        var (x, y) = gap.Ascending.First();
        Visit(x, y, 0, random.Next(mostMore) + 1);
        return found;

        void Visit(int x, int y, int steps, int more)
        {
            if (more == 0 || steps > farthest || !room[x, y] || seen[x, y]) return;
            var cell = CellSet.Of(x, y);
            seen |= cell;
            if (!gap[x, y])
            {
                if (Filler(gap | cell) is not { } larger) return;
                (gap, found) = (gap | cell, larger);
                more--;
            }

            Visit(x + 1, y, steps + 1, more);
            Visit(x - 1, y, steps + 1, more);
            Visit(x, y + 1, steps + 1, more);
            Visit(x, y - 1, steps + 1, more);
        }
    }

    private Shape? Filler(CellSet cells)
    {
        // The anchor is the first column's highest cell.
        var x = cells.Ascending.First().X;
        var y = (cells & bed.Columns[x]).Descending.First().Y;
        return fillers.FirstOrDefault(shape => shape.Offsets.Count == cells.Count && shape.At(x, y) == cells);
    }

    /// <summary>One or two neighbouring lines that a shape can't pass, with at most two gaps.</summary>
    /// <param name="Lines">All columns, or all rows, of the bed.</param>
    /// <param name="Across">The others.</param>
    /// <param name="Band">The lines in the way.</param>
    /// <param name="Gaps">From where to where they are empty.</param>
    private sealed record Obstacle(CellSet[] Lines, CellSet[] Across, CellSet Band, List<(int From, int To)> Gaps)
    {
        /// <summary>None when the shape is blocked in another way, or when the gaps aren't good for two pieces.</summary>
        public static Obstacle? Find(Board board, CellSet shape)
        {
            var (bed, blocked) = (board.Bed, shape & board.Filled);
            if ((blocked & Corners(bed, shape)).IsEmpty || !IsEven(bed.Columns, blocked) || !IsEven(bed.Rows, blocked)) return null;

            CellSet[] columns = [.. bed.Columns.Where(line => Touches(line, blocked))], rows = [.. bed.Rows.Where(line => Touches(line, blocked))];
            var band = (columns.Length < rows.Length ? columns : rows).Aggregate((all, line) => all | line);
            var width = Math.Min(columns.Length, rows.Length);
            var (lines, across) = columns.Length < rows.Length ? (bed.Columns, bed.Rows) : (bed.Rows, bed.Columns);
            if (width > 2 || across.Any(line => (line & band & board.Filled).Count is not 0 and var full && full != width)) return null;

            var gaps = FindGaps(across, band & board.Empty);
            var longest = gaps.Count == 0 ? 0 : gaps.Max(Length);
            var isGood = (width, gaps.Count) switch
            {
                (1, 1) => longest > 1,
                (1, 2) => longest <= 5 && !(gaps.Min(Length) == 1 && HasHole(board.Empty, band)),
                (2, 1) => longest < 6,
                (2, 2) => longest < 4,
                _ => false,
            };
            return isGood ? new(lines, across, band, gaps) : null;
        }

        /// <summary>The gaps for two pieces, and everything from the second one's beginning on. A single gap is divided.</summary>
        public (CellSet First, CellSet Second, CellSet Border) Split(Random random)
        {
            if (Gaps is [var one, var other]) return (Cells(one), Cells(other), From(Across, other.From));
            var length = Length(one = Gaps[0]);
            if (length == 1)
            {
                // Two cells beside one another in two lines.
                var second = Array.FindLastIndex(Lines, line => Touches(line, Band));
                var gap = Cells(one);
                return (gap - Lines[second], gap & Lines[second], From(Lines, second));
            }

            var cut = one.From + random.Next(Math.Max(length - 2, 1)) + 1;
            return (Cells((one.From, cut - 1)), Cells((cut, one.To)), From(Across, cut));
        }

        private static int Length((int From, int To) gap) => gap.To - gap.From + 1;

        private static bool Touches(CellSet line, CellSet cells) => !(line & cells).IsEmpty;

        private static CellSet From(CellSet[] lines, int first) => lines[first..].Aggregate((all, line) => all | line);

        /// <summary>The corners of the rectangle around a shape, whether or not they are its own.</summary>
        private static CellSet Corners(Bed bed, CellSet shape) =>
            (bed.Columns.First(line => Touches(line, shape)) | bed.Columns.Last(line => Touches(line, shape)))
            & (bed.Rows.First(line => Touches(line, shape)) | bed.Rows.Last(line => Touches(line, shape)));

        /// <summary>The lines that hold any of these cells are neighbours and hold equally many.</summary>
        private static bool IsEven(CellSet[] lines, CellSet cells)
        {
            var counts = Array.ConvertAll(lines, line => (line & cells).Count);
            var first = Array.FindIndex(counts, count => count > 0);
            return counts[first..(Array.FindLastIndex(counts, count => count > 0) + 1)].All(count => count == counts[first]);
        }

        private static List<(int From, int To)> FindGaps(CellSet[] across, CellSet empty)
        {
            List<(int From, int To)> gaps = [];
            for (var place = 0; place < across.Length; place++)
            {
                if (!Touches(across[place], empty)) continue;
                if (gaps.Count > 0 && gaps[^1].To == place - 1) gaps[^1] = (gaps[^1].From, place);
                else gaps.Add((place, place));
            }

            return gaps;
        }

        /// <summary>An empty cell without an empty neighbour. No piece but a single cell fills it.</summary>
        private static bool HasHole(CellSet empty, CellSet line) => (line & empty).Ascending.Any(cell =>
            !empty[cell.X + 1, cell.Y] && !empty[cell.X - 1, cell.Y] && !empty[cell.X, cell.Y + 1] && !empty[cell.X, cell.Y - 1]);

        private CellSet Cells((int From, int To) gap) => Across[gap.From..(gap.To + 1)].Aggregate((all, line) => all | line) & Band;
    }
}
